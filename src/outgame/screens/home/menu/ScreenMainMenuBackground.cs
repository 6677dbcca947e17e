/*
 * Starts the home music when the panel gets its properties, except once after a gacha performance,
 * whose flag it clears so that the next time plays again.
 */
namespace Outgame.UI.Screens;

sealed class PScreenMainMenuBackground : PanelProperties;

/// <summary>The backstage, and its music.</summary>
sealed class ScreenMainMenuBackground : PanelController<PScreenMainMenuBackground>
{
    protected override void OnPropertiesSet()
    {
        if (UI.Record<PScreenGachaMain>() is { IsFromGachaPerformance: true } gacha)
            gacha.IsFromGachaPerformance = false;
        else
            AudioManager.Instance.PlayHomeMusic();
    }
}
