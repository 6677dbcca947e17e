using Outgame.UI.Error;
using Teka.SaveSystem;
using TekaFirebaseApi;
using TekaTalkPart;
using InGame = Teka.InGame;

namespace TekaNetwork;

// What becomes of an open run, and where a player who is logged in is set down.
sealed partial class StartupSequence
{
    const float ReadAheadDelay = 1.5f;

    readonly List<ScreenEnumerations> startingScreens = [];

    LayoutEnumerations startingLayout = LayoutEnumerations.MainMenu;
    bool gameStarted, needResults;
    string waitingDungeonID = "";

    /// <summary>The home has been opened once since the program began.</summary>
    public static bool GameStarted => Instance.gameStarted;

    /// <summary>The page that opens next time; afterwards it is the main menu again.</summary>
    public static LayoutEnumerations StartingLayout
    {
        get => Instance.startingLayout;
        set => Instance.startingLayout = value;
    }

    /// <summary>Opened over it for a player who is in the tutorial.</summary>
    public static List<ScreenEnumerations> StartingScreens => Instance.startingScreens;

    /// <summary>A run waits for its result screens: the boot logs in by itself, shows them, and goes on when they have cleared this.</summary>
    public static bool NeedResults
    {
        get => Instance.needResults;
        set => Instance.needResults = value;
    }

    public static bool NeedBattle => Instance.waitingDungeonID != "";

    /// <summary>The account came from elsewhere. It is stored, since the game may end before the next login.</summary>
    public bool NeedUpdateTutorialStateFromServer
    {
        get => Preferences.Has(NetworkManager.TutorialNeedUpdateKey);
        set
        {
            if (value)
                Preferences.Set(NetworkManager.TutorialNeedUpdateKey, 1);
            else
                Preferences.Delete(NetworkManager.TutorialNeedUpdateKey);
        }
    }

    public static bool NeedStory() => !string.IsNullOrEmpty(TalkPartBoot.Instance.CurrentChapter);

    public static void ResetStartingLayout()
    {
        StartingLayout = LayoutEnumerations.MainMenu;
        StartingScreens.Clear();
    }

    /// <summary>The next login leads into this tutorial's dungeon, not into the home.</summary>
    public void AddBattle(string dungeonID) => waitingDungeonID = dungeonID;

    public void ResetTutorialStartup()
    {
        waitingDungeonID = "";
        TalkPartBoot.Instance.TalkEnd();
    }

    void HandOver()
    {
        if (NeedStory() && !NeedResults)
            TellStory();
        else if (NeedBattle)
            Run(LateBattleInit(StartTutorialDungeon));
        else
            Run(LateInit(StartGame));
    }

    void TellStory()
    {
        TutorialManager.Instance.RestoreMarker();
        UI.ShowStory(TalkPartBoot.Instance.CurrentChapter, loaded: static () => UI.ForceClose(ScreenEnumerations.ScreenLoading), onFinished: () =>
        {
            TalkPartBoot.Instance.CurrentChapter = "";
            ShowLoading(Tips.ShowPlace.MainMenu);
            Login();
        });
    }

    void StartGame()
    {
        TutorialManager.Instance.LateInit();
        if (TutorialManager.Instance.RestoreMarker() is { } marker)
        {
            startingLayout = marker.RestoreLayoutID;
            startingScreens.Clear();
            startingScreens.AddRange(marker.RestoreScreenID);
        }
        if (gameStarted && ProhibitLogin)
        {
            ResetStartingLayout();
            ErrorHandling.Register(PopupInfo.Instance.Get(PopupInfo.Popup.UpdateNeedRestart)!, new(CommError.ErrorType.Critical) { NeedRestart = true });
            return;
        }
        UI.PopulateLayoutStack(startingLayout);
        if (startingLayout is LayoutEnumerations.MainMenu or LayoutEnumerations.FooterDungeon)
            UI.SetTransition(ScreenEnumerations.ScreenMainMenuCharacter, (TransitionPreset)(startingLayout == LayoutEnumerations.MainMenu ? 5 : 43), isIn: true);
        UI.ShowLayout(startingLayout);
        if (!TutorialManager.TutorialCleared)
            startingScreens.ForEach(UI.Show);
        ResetStartingLayout();
        if (!gameStarted && Pictures.Scale > 0)
            UI.StartRoutine(ReadAheadForRuns());
        (gameStarted, ProhibitLogin) = (true, false);
    }

    /// <summary>While the player looks about, another thread reads what every run needs. The home's own pictures come first.</summary>
    static IEnumerator<Wait> ReadAheadForRuns()
    {
        yield return ReadAheadDelay;
        _ = Task.Run(InGame.ReadAhead);
    }

    void StartTutorialDungeon()
    {
        waitingDungeonID = "";
        TutorialManager.Instance.NextTutorial();
        DungeonSession.Instance.TransitionTutorialDungeon(NetworkDataStorage.Table<UserInfo>(), static () =>
        {
            GameSave.Clear();
            ResetStartingLayout();
            TutorialManager.TutorialBattleCleared = true;
            Preferences.Save();
            Teka.GameTick.RunCoroutine(InGame.EndGame(Teka.EGameResult.TutorialComplete));
            TalkPartBoot.Instance.TalkEnd();
        });
    }

    void UpdateTutorialsAfterDeviceChange()
    {
        if (!NeedUpdateTutorialStateFromServer)
            return;
        TutorialManager.Instance.RestoreProgress();
        TutorialHelper.OweReport();
        ResetTutorialStartup();
        NeedUpdateTutorialStateFromServer = false;
        Preferences.Save();
    }

    /// <summary>A run goes on only where the server holds it open and this device has its save.</summary>
    static void JudgeOpenRun(User.Info info)
    {
        if (info.active_dungeon is not { dungeon_id: > 0 } run)
        {
            GameSave.Clear();
            return;
        }
        bool canContinue = InGame.CanContinue(run.crypto_key ?? "");
        if (canContinue && TutorialManager.TutorialCleared)
            return;
        StopDungeon();
        if (canContinue || TutorialManager.TutorialCleared)
            GameSave.Clear();
    }

    static void StopDungeon() => Api.Call<DungeonEnd.Response>(
        ApiName.DungeonEnd,
        new DungeonEnd.Request { status = DungeonEnd.Status.Retire, picked_item_list = [], hold_item_list = [], killed_enemies = new() },
        static reply =>
        {
            // A run that had never begun for her gives back what it has cost.
            NetworkDataStorage.Instance.Apply(reply.user_info,
                NetworkDataStorage.Category.UserInfo, NetworkDataStorage.Category.Dungeon, NetworkDataStorage.Category.DungeonBlock,
                    NetworkDataStorage.Category.Storage);
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuLeftPanel);
        });
}
