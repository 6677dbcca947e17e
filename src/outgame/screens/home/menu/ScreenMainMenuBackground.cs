namespace Outgame.UI.Screens;

sealed class PScreenMainMenuBackground : PanelProperties;

/// <summary>The backstage, and its music.</summary>
sealed class ScreenMainMenuBackground : PanelController<PScreenMainMenuBackground>
{
    const string Music = "bgm_home_001";

    protected override void OnPropertiesSet()
    {
        if (UI.Record<PScreenGachaMain>() is { IsFromGachaPerformance: true } gacha)
        {
            gacha.IsFromGachaPerformance = false;
            return;
        }
        AudioManager audio = AudioManager.Instance;
        if (audio.IsPlayingBGM(Music))
            return;
        audio.Unmute();
        audio.EasedStopBGM(Ease.OutQuad, 1);
        audio.EasedPlayBGM(Music, Ease.InQuint, 0.5f, delay: 1);
    }
}
