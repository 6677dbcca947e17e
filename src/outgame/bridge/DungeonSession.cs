/*
 * Starts, continues and ends a run, with Status as the guard that lets only one be under way.
 * CreatePlayer fills `party`, then StartGame or ContinueGame goes through Enter, which shows the
 * loading screen, loads the battle bundles and only then hands over to the run. LeaveGame sets
 * Status back and chooses between results, home and title. BreakOff is the way out when the server
 * fails or the player logs out, and what it does depends on how far the run has got.
 */
using ABSystem;
using Protocol;
using Teka.SaveSystem;
using Teka.TalkPart;
using TekaFirebaseApi;
using TekaNetwork;
using EGameResult = Teka.EGameResult;
using GameTick = Teka.GameTick;
using InGame = Teka.InGame;

namespace Outgame.UI.Core;

/// <summary>
/// The bridge that carries a run from the home into the dungeon and back. This file has the ways in and out;
/// the others have what the run asks meanwhile, and its results.
/// </summary>
sealed partial class DungeonSession
{
    public enum DungeonStatus { NotPlaying, StartingDungeon, ContinuingDungeon, Started, Continued, Epilogue }

    public const string TutorialSampleBattleDungeonID = "c0-e0-0";
    public const int FirstChallengeLevel = 300001;

    const float MusicFade = 1, ContinueWait = 1;

    Party? party;
    /// <summary>
    /// The routine that prepares the battle. BreakOff stops it, so that a run which is given up on
    /// the way does not begin after all.
    /// </summary>
    Routine? entering;

    public DungeonSession() => UI.LoggingOut.Add(BreakOff);

    public static DungeonSession Instance => OutgameContext.Get<DungeonSession>();

    public DungeonStatus Status { get; set; }

    static UIManager UI => UIManager.Instance;

    Party Party => party ?? throw new InvalidOperationException("nobody has been chosen for a run");

    /// <summary>Notes who is to go where, and with what; <see cref="StartGame"/> begins it.</summary>
    public void CreatePlayer(string playerName, int dungeonID, Character.Type hero, int bpUsage, string deckType, List<int> cardDeck, List<bool> upgradeCardDeck,
        List<int> equipmentList, List<int> potionList, List<int> talismanList, List<bool>? cardStonePayment, List<bool>? potionStonePayment)
    {
        Character heroines = Table<Character>();
        // The dungeon's own heroine comes first, then the one asked for, then the one chosen at
        // home.
        Character.Item heroine = heroines.GetItem(Table<Dungeon>().GetItem(dungeonID)?.Hero ?? 0) ?? heroines.GetItem(hero) ?? heroines.GetChosenCharacter()!;
        // Accessories fit everyone; other pieces must be made for this heroine. Unknown ids are
        // left out here, since Party throws when it looks up a missing row.
        List<int> fitting = equipmentList.FindAll(id => Table<Equipment>().GetItem(id) is { } piece
            && (piece.PositionID == Equipment.ItemType.Accessory || piece.IsFor(heroine.DataType)));
        party = new(playerName, dungeonID, heroine.ID, bpUsage, deckType, cardDeck, upgradeCardDeck, fitting, potionList, talismanList, cardStonePayment,
            potionStonePayment);
        UI.OutgameGarbageCollect();
    }

    public void StartGame()
    {
        if (Status != DungeonStatus.NotPlaying)
            return;
        // CreatePlayer must have been called before, as Enter reads Party at once and throws
        // without one. The model itself is generated only when the bundles are loaded.
        Status = DungeonStatus.StartingDungeon;
        Enter(() => InGame.Start(Party.GenerateInGameModel()));
        if (Party.Kind != DungeonBlock.Item.Type.Free)
            return;
        Character.Type heroine = Party.Hero.DataType;
        // Levels count from FirstChallengeLevel as 0, so dungeon 300005 is sent as Play_Lv4.
        AnalyticsManager.TrackEvent($"{heroine}_ChallengemodeLv", $"Play_Lv{Party.DungeonID - FirstChallengeLevel}");
        foreach (Equipment.Item piece in Party.Worn)
            AnalyticsManager.TrackEvent($"freedungeon_{heroine}Equip", piece.Name);
        foreach (Card.Item card in Party.BroughtCards)
            AnalyticsManager.TrackEvent($"freedungeon_{heroine}Card", card.Name);
    }

    /// <summary>Takes up the run that the server holds open.</summary>
    /// <param name="continueCancel">Only to close it.</param>
    public void ContinueGame(bool continueCancel)
    {
        if (Status != DungeonStatus.NotPlaying)
            return;
        Status = DungeonStatus.ContinuingDungeon;
        // The party is rebuilt from what the server holds, so no earlier CreatePlayer is needed
        // here.
        RecallParty(Table<UserInfo>());
        Enter(() => UI.StartRoutine(InGame.Continue(Party.GenerateInGameModel(), Table<UserInfo>().CryptoKey ?? "", ContinueWait, continueCancel)));
        // Added after Enter, which closes all layouts and would remove them.
        Array.ForEach([LayoutEnumerations.FooterDungeon, LayoutEnumerations.FooterDungeonStoryTitle, LayoutEnumerations.FooterDungeonStorySelect],
            UI.AddLayoutStack);
    }

    /// <summary>Gives the open run up: it ends as a lost one, with its results.</summary>
    public IEnumerator<Wait> ContinueAndLeaveGame()
    {
        if (Status != DungeonStatus.NotPlaying)
            yield break;
        ContinueGame(continueCancel: true);
        // Ending waits until the run is entered, ready and done loading. The test of Status lets
        // the wait finish when the run is broken off on the way and would not become ready.
        while (Status != DungeonStatus.NotPlaying && (!InGame.isInDungeon || !InGame.isContinueReady || GameSave.IsLoading()))
            yield return default;
        End(EGameResult.PlayerLose);
    }

    /// <summary>Books a dungeon that is only a story. Whoever tells it sets <see cref="Status"/> back afterwards.</summary>
    public void EpilogueStarted(Dungeon.Item item, Action onStarted, Action onFailure)
    {
        if (item.IsDebug)
        {
            Begin(null);
            return;
        }
        ServerCall.Send<User.Info>(ApiName.DungeonStart,
            new DungeonStart.Request { dungeon_id = item.ID, character_id = Table<Character>().GetChosenCharacter()?.ID ?? 0 }, Begin, onFailure);

        void Begin(User.Info? user)
        {
            // Status changes only once the story is booked. Until then BreakOff has nothing to
            // end, and a failure leaves Status as it was.
            Book(user);
            Status = DungeonStatus.Epilogue;
            onStarted();
        }
    }

    public void LeaveGame(EGameResult gameResult)
    {
        // The background and the release of input come before the test of Status, so they also
        // happen when the run was already marked as over.
        UI.Show(ScreenEnumerations.ScreenOutgameBackground);
        inputBlocks.Clear();
        InputManager.IsDisable = false;
        if (Status == DungeonStatus.NotPlaying)
            return;
        // Set back before the results are asked for: a BreakOff while that call is pending then
        // finds NotPlaying and does nothing.
        Status = DungeonStatus.NotPlaying;
        if (IsOpeningBattle)
            GoHome(withResults: false);
        else if (InGame.NeedResult())
            ShowResults(() => GoHome(withResults: true));
        else
            ReturnToTitle();
    }

    /// <summary>The run's own curtain hides the change. The save and the server's open run stay: the next login offers to go on.</summary>
    public void ReturnToTitle()
    {
        Status = DungeonStatus.NotPlaying;
        (StartupSequence.NeedResults, UI.autoStart) = (false, false);
        StartupSequence.Instance.NeedNewLogin();
        Scenes.Load(Teka.Home.Scene);
    }

    static void GoHome(bool withResults)
    {
        (StartupSequence.NeedResults, UI.autoStart) = (withResults, true);
        Scenes.Load(Teka.Home.Scene);
    }

    void RecallParty(UserInfo open)
    {
        static List<int> Ids(IEnumerable<uint>? ids) => [.. ids?.Select(id => (int)id) ?? []];
        bool isExam = Table<DungeonBlock>().IsDungeonOfType(Table<Dungeon>().GetItem(open.DungeonId)?.GetParentID() ?? 0, DungeonBlock.Item.Type.Exam);
        IntelligenceAnalysis.Item? exam = isExam ? Table<IntelligenceAnalysis>().GetExam() : null;
        // Only an exam has a prepared deck. When no row is found, the cards are added to her own,
        // none is upgraded, and without item options there are no talismans.
        IntelligenceDeckOptions.Item? deck = Table<IntelligenceDeckOptions>().GetItem(exam?.DeckOptionID ?? 0);
        Dictionary<uint, int> upgraded = deck?.CardDictionary ?? [];
        // The deck says how many copies of a card are upgraded, and each picked copy uses one up:
        // with {7: 1}, picks 7, 7 give true, false. The payments in stones are null because they
        // go into the start request, which a continued run does not send.
        CreatePlayer(open.UserName, open.DungeonId, (Character.Type)PackedId.FetchType(open.CharacterId), open.UseBp,
            deck?.DeckType ?? IntelligenceDeckOptions.DeckTypes.Add,
            Ids(open.PickupCards), open.PickupCards.ConvertAll(card => upgraded.ContainsKey(card) && upgraded[card]-- > 0), Ids(open.PickupEquipments),
                Ids(open.PickupPotions),
            Ids(Table<IntelligenceItemOptions>().GetItem(exam?.ItemOptionID ?? 0)?.TalismanStock), null, null);
    }

    /// <summary>Clears the stage behind the loading screen, and hands it to the run when that has its bundles.</summary>
    void Enter(Action begin)
    {
        // The layouts go first and the loading screen covers the rest. Party is read here already,
        // so it must be set before the call.
        UI.CloseAllLayouts();
        StartupSequence.ShowLoading(Tips.ShowPlace.Battle);
        TalkPartEvent.Instance.ClearDungeon = Party.Dungeon.ClearCount > 0;
        InGame.SetSeenItems(Party.GenerateListOfSeenItems());
        FadeOutMusic();
        entering = UI.StartRoutine(DungeonStartPrepareSequence(begin));
    }

    static void FadeOutMusic()
    {
        if (AudioManager.Instance.IsPlayingBGM())
            AudioManager.Instance.EasedStopBGM(Ease.OutQuad, MusicFade);
        AudioManager.Instance.Mute(MusicFade);
    }

    static IEnumerator<Wait> DungeonStartPrepareSequence(Action onFinished)
    {
        bool isLoaded = false;
        ABAssetControl.SetPhase(NeedLoaded.Battle, () => isLoaded = true);
        // Waits for the bundles and for the loading screen to finish its transition. Only then is
        // the background closed, so that the change stays covered.
        while (!isLoaded || UI.Find(ScreenEnumerations.ScreenLoading) is { IsTransitioning: true })
            yield return default;
        UI.ForceClose(ScreenEnumerations.ScreenOutgameBackground);
        // Collected before the run begins, while the loading screen still hides the pause.
        ABAssetControl.UnloadAndCollect();
        onFinished();
    }

    /// <summary>The server cannot go on with this run now.</summary>
    void BreakOff()
    {
        if (Status == DungeonStatus.NotPlaying)
            return;
        // Inside the dungeon the run is saved first and then ended as a server failure. On the way
        // in, or in a story, there is no run to save: the preparation is stopped and the title
        // shown. In between, with the preparation over but the dungeon not entered, nothing
        // happens.
        if (InGame.isInDungeon)
        {
            GameSave.Save();
            End(EGameResult.ServerFail);
        }
        else if (entering is { HasEnded: false } || Status == DungeonStatus.Epilogue)
        {
            entering?.Stop();
            ReturnToTitle();
        }
    }

    static void End(EGameResult result) => GameTick.RunCoroutine(InGame.EndGame(result));

    /// <summary>
    /// Applies just these categories of a reply. Storage and the event scores are not among them,
    /// so ShowResults applies those itself.
    /// </summary>
    static void Book(User.Info? user) => NetworkDataStorage.Instance.Apply(user,
        [NetworkDataStorage.Category.UserInfo, .. NetworkDataStorage.Holdings, NetworkDataStorage.Category.Mission, NetworkDataStorage.Category.Dungeon,
            NetworkDataStorage.Category.DungeonBlock]);

    static T Table<T>() where T : class, NetworkDataStorage.IDataAccess => NetworkDataStorage.Table<T>();
}
