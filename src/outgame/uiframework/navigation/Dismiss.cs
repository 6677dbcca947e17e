namespace Outgame.UI.Core;

/// <summary>Makes the button on its object close the screen that it lies on, as a press beside a dialog does.</summary>
sealed class Dismiss : Component
{
    protected override void OnCreate() => Get<Button>()?.Clicked.Add(() =>
    {
        if (Object.GetAbove<ScreenController>() is { IsBeingShown: true, IsTransitioning: false } screen)
            screen.OnDismiss();
    });
}
