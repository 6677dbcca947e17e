/*
 * Readies the outgame in two stages around the login. RestartGame ends the routines of the round
 * before, sets up sound, scenery and tutorials, and then either rests at the title or leaves
 * Standby, from where Poll carries the boot on. Once the player is logged in, HandOver runs
 * LateInit for the home or LateBattleInit for the tutorial's dungeon. Both wait in LoadBundles for
 * the remote bundles before they call back.
 */
using ABSystem;
using Teka.Theatre;
using TekaTalkPart;

namespace TekaNetwork;

// What is made ready before the server is asked, and after the login.
sealed partial class StartupSequence
{
    /// <summary>Applies the stored volumes.</summary>
    public static void EarlyInit()
    {
        GameSettings settings = LocalDataStorage.Instance.Settings;
        AudioManager audio = AudioManager.Instance;
        TalkPartBoot talk = TalkPartBoot.Instance;
        const float Full = GameSettings.FullVolume;
        // The stored number becomes a share of FullVolume, and the inner assignment hands the same
        // share to the story player: a setting of half FullVolume gives 0.5 to both.
        audio.SetVolumeBGM(talk.BGMVolume = settings.BGM / Full);
        audio.SetVolumeSE(talk.SEVolume = settings.SE / Full);
        audio.SetVolumeVoice(talk.VoiceVolume = settings.Voice / Full);
    }

    /// <summary>The home's scene has been loaded.</summary>
    public void RestartGame()
    {
        Teka.Home.Current = DungeonSession.Instance;
        ResetStartupProcess();
        // Back in Standby with the user check undone, so the server is asked again about the
        // player.
        ConnectionLost();
        SetAutoStart();
        (_time, ProhibitLogin) = (0, false);

        ABManager.Instance.InitializeOffline();
        UI.Show(ScreenEnumerations.ScreenOutgameBackground);
        UI.Show(ScreenEnumerations.ScreenCommonTapEffect);
        TutorialManager.Instance.InitializeOffline();
        AudioManager.Instance.Initialize();
        AudioManager.Instance.Unmute();
        EarlyInit();
        Intermission.Lift();
        if (!UI.autoStart)
        {
            ShowFallback();
            return;
        }
        // Input under this key stays blocked until InitializationCheck or GiveUp removes it.
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.Etc, BlockKey);
        ShowLoading(Tips.ShowPlace.GameStart);
        ApplicationConnectionState = State.LocalLoginInfoCheck;
    }

    /// <summary>A curtain that is closed already stays so, with the new record.</summary>
    public static void ShowLoading(Tips.ShowPlace place)
    {
        UI.Show(new PScreenLoading(place, TutorialManager.TutorialBattleCleared ? PScreenLoading.NeedToShow.Tips : PScreenLoading.NeedToShow.KeyVisual));
        UI.UpdateScreen(ScreenEnumerations.ScreenLoading);
    }

    /// <summary>Turns to the title. Its scenery is set up at once, so that the curtain opens on it.</summary>
    public static void ShowFallback()
    {
        UI.ShowLayout(FallbackLayout);
        UI.Show(ScreenEnumerations.ScreenTitleBackground);
    }

    IEnumerator<Wait> LateInit(Action onFinished)
    {
        yield return Wait.For(LoadBundles(NeedLoaded.Menu));
        // ShowLoading picks tips instead of the key visual from here on. LateBattleInit leaves
        // this unset, since that battle is still to come.
        TutorialManager.TutorialBattleCleared = true;
        NetworkDataStorage.Table<Dungeon>().ReadDungeonInfo();
        SkinManager.Instance.ChangeSkin(NetworkDataStorage.Table<Skin>().GetCurrent()?.ID ?? 0);
        yield return UI.ReadAhead(NeedResults ? LayoutEnumerations.Result : StartingLayout).Done;
        if (NeedResults)
            UI.ShowLayout(LayoutEnumerations.Result);
        // The result screens end this wait by clearing NeedResults; only then may StartGame
        // replace their layout.
        while (NeedResults)
            yield return Wait.Watching;
        onFinished();
    }

    IEnumerator<Wait> LateBattleInit(Action onFinished)
    {
        yield return Wait.For(LoadBundles(NeedLoaded.Battle));
        onFinished();
    }

    static IEnumerator<Wait> LoadBundles(NeedLoaded phase)
    {
        ABManager.Instance.InitializeOnline(ABNotices.CreateController());
        while (!ABManager.Instance.IsReady[ABManager.AvailableCaches.Remote])
            yield return default;
        bool bundlesUpdated = false;
        // The flag is lowered before the call, so a callback that comes at once is not lost.
        ABAssetControl.SetPhase(phase, () => bundlesUpdated = true);
        while (!bundlesUpdated)
            yield return default;
        if (NeedEssentialBundlesReloaded())
            UI.OutgameGarbageCollect();
        TutorialManager.Instance.InitializeOnline();
        TipsManager.Instance.Initialize();
    }

    static bool NeedEssentialBundlesReloaded()
    {
        // Any stops at the first hit, so the marking is a separate pass over the whole list, after
        // the question.
        bool isAnyReplaced = ABAssetControl.ESSENTIAL_BUNDLES.Any(ABManager.Instance.NeedUpdate);
        Array.ForEach(ABAssetControl.ESSENTIAL_BUNDLES, ABManager.Instance.UpdateDone);
        return isAnyReplaced;
    }
}
