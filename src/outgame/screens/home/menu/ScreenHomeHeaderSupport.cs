/*
 * Takes the player from the home back to the title, telling the startup sequence beforehand that a
 * new login is needed.
 */
using TekaNetwork;

namespace Outgame.UI.Screens;

sealed class PScreenHomeHeaderSupport : DialogProperties;

/// <summary>The menu behind the bar's cog.</summary>
sealed class ScreenHomeHeaderSupport : DialogController<PScreenHomeHeaderSupport>
{
    [Authored(Required = true)] ScreenChange ReturnToTitle = null!;

    public void ToTitle()
    {
        // Drops a press that comes while a change is under way.
        if (UI.IsChanging)
            return;
        StartupSequence.Instance.NeedNewLogin();
        ReturnToTitle.ChangeScreen();
    }

    protected override void OnCreate() => ReturnToTitle.ActiveButton?.Clicked.Add(ToTitle);
}
