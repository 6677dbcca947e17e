/*
 * Lists the skins by UniqueNumber with the current one marked, and applies a pick through
 * SetNewSkin without asking for confirmation.
 */
namespace Outgame.UI.Screens;

sealed class PScreenHomeProfileSkin : DialogProperties
{
    public Skin Skin = null!;
}

/// <summary>Dresses the home in other paper, at once. The choice stays on this device.</summary>
sealed class ScreenHomeProfileSkin : DialogController<PScreenHomeProfileSkin>
{
    [Authored(Required = true)] WidgetItemBoxSkin boxWidget = null!;

    protected override void OnCreate() => boxWidget.Chosen.Add(skin => SetNewSkin(skin!.ID));

    protected override void OnPropertiesSet()
    {
        boxWidget.Fill(Properties.Skin.Rows.OrderBy(skin => skin.UniqueNumber));
        boxWidget.Set(Properties.Skin.GetCurrent()?.ID ?? 0);
    }

    protected override void OnHideAnimationEnd() => boxWidget.RemoveAll();

    void SetNewSkin(int id)
    {
        // The table must change first: the profile refreshed at the end prints the name of
        // whatever GetCurrent() returns. Save follows the change so that it is included.
        Properties.Skin.SetCurrent(id);
        Preferences.Save();
        SkinManager.Instance.ChangeSkin(id);
        UI.UpdateScreen(ScreenEnumerations.ScreenHomeProfile);
    }
}
