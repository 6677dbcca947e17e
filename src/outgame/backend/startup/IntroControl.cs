using ABSystem;
using Teka;
using Teka.DatabaseSystem;
using TekaFirebaseApi;

namespace TekaNetwork;

/// <summary>The first scene: the troupe's lantern is lit, while the session comes up and other threads read what follows.</summary>
sealed class IntroControl : Component
{
    public const string Scene = "Intro";

    const float FadeTime = 0.2f;

    [Authored] SceneObject? IntroCanvas, LoadingCanvas;

    public static Template? Template => Assets.Load<Template>("title", "intro");

    /// <summary>An intro that cannot be shown has ended.</summary>
    public static void Make()
    {
        if (Template?.Make<IntroControl>() == null)
            new SceneObject(Scene).Add<IntroControl>();
    }

    /// <summary>For the clip.</summary>
    public void PlaySound(string name) => AudioManager.Instance.PlaySE(name);

    protected override void OnCreate()
    {
        Api.OnError += Overlook;
        NetworkManager.Instance.StartNetworkMonitor();
        ABManager.Instance.InitializeOffline();
        ABManager.StartWarmup();
        StartupSequence.EarlyInit();
    }

    protected override void OnStart() => StartRoutine(Play());

    /// <summary>Nothing could tell the player yet. The watchdog tries again, and a failure that lasts is told then.</summary>
    static void Overlook(Exception failure) => Log.Info($"the first try to connect has failed: {failure.Message}");

    IEnumerator<Wait> Play()
    {
        Errand<bool>[] reading = [Read(DatabaseManager.LoadAll), Read(ReadTitle)];
        while (Get<Animator>() is { StateLength: > 0, StateProgress: < 1 })
            yield return default;
        yield return Wait.For(Blink(() =>
        {
            IntroCanvas?.Switch(false);
            LoadingCanvas?.Switch(true);
        }));
        foreach (Errand<bool> errand in reading.Where(errand => !errand.IsDone))
            yield return errand.Done;
        Api.OnError -= Overlook;
        Scenes.LoadBeside(Home.Scene);
        yield return Wait.For(Blink(() => LoadingCanvas?.Switch(false)));
        Scenes.Unload(Scene);
    }

    static IEnumerator<Wait> Blink(Action inTheDark)
    {
        ScreenFader.FadeOut(FadeTime);
        yield return Wait.For(ScreenFader.WaitForFader());
        inTheDark();
        ScreenFader.FadeIn(FadeTime);
        yield return Wait.For(ScreenFader.WaitForFader());
    }

    /// <summary>What fails here fails again where it is needed, and is told there.</summary>
    static Errand<bool> Read(Action work) => Errand.Start(() =>
    {
        work();
        return true;
    });

    static void ReadTitle()
    {
        foreach (string bundle in (string[])["streaming_screens_customs", "streaming_screens_panels"])
            Parallel.ForEach(ABResourceLoadFactory.LoadAll<Template>(bundle), static template => template.Prepare());
        Assets.Load<Sound>("streaming_bgm", Outgame.UI.Screens.ScreenTitleBackground.Music);
    }
}
