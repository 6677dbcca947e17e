/*
 * Plays the story that follows the opening battle and then brings the player home, keeping the
 * changes of scene behind a black screen. StartScenario fades out, clears the battle, runs the
 * story, reports its end through onComplete and passes on to OpenOnHome, which waits for the home
 * scene and the login. Fade puts the fades in sequence.
 */
using Teka;
using Teka.Common;
using Teka.Encounters;
using TekaNetwork;
using TekaTalkPart;

namespace Outgame.UI.Core;

/// <summary>Leaves the opening battle for its story, and the story for the home.</summary>
static class InGameScenarioLoader
{
    const float BlackoutTime = 2, FadeTime = 1, LookAgain = 0.3f;

    static UIManager UI => UIManager.Instance;

    /// <param name="onComplete">Told when the story is over; it ends the run.</param>
    public static IEnumerator<Wait> StartScenario(string scenarioID, Action onComplete)
    {
        AnalyticsManager.TrackEvent("tutorial", "tutorial_scenario_00");
        // Runs beside the screen's fade and takes as long, so sound and picture go together.
        CoroutineHandler.StartStaticCoroutine(FadeOutBGM(BlackoutTime));
        yield return Wait.For(Fade(ScreenFader.FadeOut, BlackoutTime));

        Battle.GetCurrent()?.ClearStage();
        GameView.Instance?.Object.Switch(false);
        UI.Close(ScreenEnumerations.ScreenOutgameBackground);
        // The fader's canvas is switched off when the story has loaded, or its black would cover
        // the story. It is switched on again below, before the next fade needs it.
        TalkPartBoot.Instance.BeginTalkPart(scenarioID, null, static () => ScreenFader.Canvas?.Enabled = false);
        yield return Wait.For(Wait.Until(static () => !TalkPartBoot.Instance.Talking));

        UI.Show(ScreenEnumerations.ScreenOutgameBackground);
        ScreenFader.Canvas?.Enabled = true;
        yield return Wait.For(Fade(ScreenFader.FadeIn, FadeTime));
        // This must come before OpenOnHome, which waits for the scene that ending the run leads
        // to.
        onComplete();
        yield return Wait.For(OpenOnHome());
    }

    /// <summary>The boot goes through its steps in the dark.</summary>
    static IEnumerator<Wait> OpenOnHome()
    {
        while (Scenes.Active.Name != Home.Scene)
            yield return LookAgain;
        yield return Wait.For(Fade(ScreenFader.FadeOut, FadeTime));
        // A login that fails leads to the title, which must be seen as well.
        while (!StartupSequence.GameStarted && UI.CurrentLayoutID != StartupSequence.FallbackLayout)
            yield return LookAgain;
        yield return UI.LearnLayoutDelay(LayoutEnumerations.MainMenu, inDelay: true);
        yield return Wait.For(Fade(ScreenFader.FadeIn, FadeTime));
    }

    public static IEnumerator<Wait> Fade(Action<float> fade, float seconds)
    {
        // Waits for a fade still running before starting its own, and then for that one to end.
        yield return Wait.For(ScreenFader.WaitForFader());
        fade(seconds);
        yield return Wait.For(ScreenFader.WaitForFader());
    }

    static IEnumerator<Wait> FadeOutBGM(float fadeTime)
    {
        float volume = BGM.GetVolume();
        // The volume falls evenly, to half after half the time. The last frame may stop short of
        // 0, and Stop ends the rest.
        for (float passed = 0; passed <= fadeTime; passed += Clock.FrameTime)
        {
            BGM.SetVolume(float.Lerp(volume, 0, passed / fadeTime));
            yield return default;
        }
        BGM.Stop();
        InGame.InitializeGameSettings();
    }
}
