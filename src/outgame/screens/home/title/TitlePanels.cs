/*
 * Runs the title's background, logo and corner tags. The background starts its music when it is
 * set, lets the particles in 0.4 seconds later, and fades the music as it leaves. The header reads
 * ProhibitLogin when it is set, and then follows the UI's NeedNewLogin signal.
 */
using TekaFirebaseWrapper;
using TekaNetwork;

namespace Outgame.UI.Screens;

sealed class PScreenTitleBackground : PanelProperties;

/// <summary>The theatre's front at night, with its music.</summary>
sealed class ScreenTitleBackground : PanelController<PScreenTitleBackground>
{
    public const string Music = "bgm_title_001";

    const float ParticleDelay = 0.4f;

    [Authored(Required = true)] SceneObject Particle = null!;
    [Authored(Required = true), Format(1)] Label VersionInfo = null!;

    /// <summary>
    /// Public because ScreenNewAccount starts the music again when it leaves.
    /// </summary>
    public static void PlayMusic() => AudioManager.Instance.EasedPlayBGM(Music, Ease.InQuint, 0.5f);

    protected override void OnPropertiesSet()
    {
        AudioManager.Instance.StopBGM();
        AudioManager.Instance.Unmute();
        PlayMusic();
        VersionInfo.Fill(ApplicationVersion.Version);
        Particle.Switch(false);
        Tweens.Pause(ParticleDelay, Object).Then(StartParticle);
    }

    protected override void CheckProperties()
    {
        StartupSequence.EarlyInit();
        // Another screen may have started its own track by now, and that one must play on.
        if (AudioManager.Instance.Track == Music)
            AudioManager.Instance.EasedStopBGM(Ease.OutQuad, 1);
    }

    void StartParticle() => Particle.Switch(true);
}

sealed class PScreenTitleLogo : PanelProperties;

sealed class ScreenTitleLogo : PanelController<PScreenTitleLogo>;

sealed class PScreenTitleHeader : PanelProperties;

/// <summary>The tags in the title's corner.</summary>
sealed class ScreenTitleHeader : PanelController<PScreenTitleHeader>
{
    /// <summary>Hangs there once the server has said that it is being worked on.</summary>
    [Authored(Required = true)] SceneObject maintenance = null!;

    protected override void OnCreate() => UI.NeedNewLogin.Add(ShowMaintenance);

    /// <summary>
    /// The manager may be gone before this panel, hence Find and the null check. Without the
    /// removal its signal would go on calling a destroyed panel.
    /// </summary>
    protected override void OnDestroy() => OutgameContext.Find<UIManager>()?.NeedNewLogin.Remove(ShowMaintenance);

    protected override void OnPropertiesSet() => ShowMaintenance(StartupSequence.Instance.ProhibitLogin);

    void ShowMaintenance(bool isOn) => maintenance.Switch(isOn);
}
