using Teka.Theatre;

namespace Teka;

/// <summary>
/// Runs without a home and without a server, for tests, measurements and a developer's shortcuts.
/// What a server would keep about a run that goes on lies in the preferences.
/// </summary>
sealed class Rehearsal : IHome
{
    public enum Stage { NotPlaying, Starting, Continuing, Playing }

    const string dungeonKey = "RunDungeon", heroKey = "RunHero", nameKey = "RunPlayer", cryptoKey = "RunKey", dropsKey = "RunDrops",
        stonesKey = "DropStones", paymentsKey = "RunPayments";

    /// <summary>The most materials that lie on one cell.</summary>
    const int mostMaterials = 2;

    readonly HashSet<string> seenItems = [];

    /// <summary>The one that answers the runs now.</summary>
    public static Rehearsal Current => (Rehearsal)Home.Current;

    /// <summary>No run is being played, and the curtain is open.</summary>
    public static bool IsBetweenRuns => Current.Status == Stage.NotPlaying && !InGame.isInDungeon && Intermission.IsOver;

    public Stage Status { get; private set; }

    public int Stones
    {
        get => Preferences.GetInt(stonesKey);
        set => Preferences.Set(stonesKey, value);
    }

    public int RevivalPrice => 10;

    public int PaidInRun => Preferences.GetInt(paymentsKey);

    public Volumes Volumes => new(0.8f, 0.8f, 0.8f);

    /// <summary>Adds what she brings along to every run that is begun or taken up.</summary>
    public Action<InGameModel.Options>? Outfit { get; set; }

    /// <summary>What the last run brought home, until the program ends.</summary>
    public RunHarvest? LastRun { get; private set; }

    /// <summary>A run was left that can be taken up again.</summary>
    public bool HasOpenRun => Preferences.Has(cryptoKey) && InGame.CanContinue(Preferences.GetText(cryptoKey));

    /// <summary>Takes the home's place. Between runs the stage is empty.</summary>
    public static void Open()
    {
        Home.Current = new Rehearsal();
        InGame.DefineScene();
        // The story is told on the way from the home.
        TalkPart.TalkPartEvent.Instance.ClearDungeon = true;
        Scenes.Define(Home.Scene, Intermission.Open);
    }

    /// <summary>Notes who is to play where; <see cref="StartGame"/> begins it.</summary>
    public void CreatePlayer(string playerName, string dungeonID, EHero hero)
    {
        Preferences.Set(nameKey, playerName);
        Preferences.Set(dungeonKey, dungeonID);
        Preferences.Set(heroKey, UtilEnum.NameOf(hero));
    }

    public void StartGame()
    {
        if (Status > Stage.NotPlaying)
            return;
        Status = Stage.Starting;
        InGame.SetSeenItems([.. seenItems]);
        CoroutineHandler.StartStaticCoroutine(Begin());

        IEnumerator<Wait> Begin()
        {
            yield return Wait.For(Intermission.Close());
            InGame.Start(GenerateInGameModel());
            if (InGame.GameModel?.DungeonID != Dungeon.brevikDungeon)
                yield break;
            yield return Wait.For(TutorialStep_01.EnterBattle());
            TutorialDatabase.IsPauseInGame = false;
        }
    }

    /// <param name="continueCancel">Only takes it up to close it.</param>
    public void ContinueGame(bool continueCancel)
    {
        if (Status > Stage.NotPlaying)
            return;
        Status = Stage.Continuing;
        InGame.SetSeenItems([.. seenItems]);
        CoroutineHandler.StartStaticCoroutine(Resume());

        IEnumerator<Wait> Resume()
        {
            yield return Wait.For(Intermission.Close());
            yield return Wait.For(InGame.Continue(GenerateInGameModel(), Preferences.GetText(cryptoKey), 0, continueCancel));
        }
    }

    /// <summary>Closes the saved run as a lost one.</summary>
    public IEnumerator<Wait> ContinueAndLeaveGame()
    {
        ContinueGame(true);
        while (Status != Stage.NotPlaying && (!InGame.isInDungeon || !InGame.isContinueReady || GameSave.IsLoading()))
            yield return default;
        GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose));
    }

    public InGameModel GenerateInGameModel()
    {
        var options = new InGameModel.Options
        {
            PlayerName = Preferences.GetText(nameKey),
            DungeonID = Preferences.GetText(dungeonKey),
            IsForceTutorial = Preferences.GetText(dungeonKey) == Dungeon.brevikDungeon,
            Hero = UtilEnum.TryParse(Preferences.GetText(heroKey), out EHero hero) ? hero : EHero.Avrel,
        };
        Outfit?.Invoke(options);
        return new(options);
    }

    public void FloorIsSetUp(IReadOnlyDictionary<int, Dictionary<int, string>> enemies)
    {
        if (Status == Stage.Starting)
            DungeonStarted(enemies);
        else if (Status == Stage.Continuing)
            DungeonContinued();
        else if (Status == Stage.Playing)
            NextFloor(enemies);
    }

    public IEnumerator<Wait> PayStones(int price, Action<bool> onAnswer)
    {
        yield return default;
        bool isPaid = Stones >= price;
        if (isPaid)
        {
            Stones -= price;
            Preferences.Set(paymentsKey, PaidInRun + 1);
            Preferences.Save();
        }
        onAnswer(isPaid);
    }

    /// <summary>There is none at a rehearsal.</summary>
    public IEnumerator<Wait> VisitStoneShop()
    {
        yield return default;
    }

    public void OpenSettings() { }

    public void TrackEvent(string category, string name) { }

    /// <summary>It remembers no victories.</summary>
    public bool IsFirstVisit(string dungeonID) => true;

    public void BlockInput(string key, bool isBlocked) { }

    /// <summary>A rehearsal leaves the story out.</summary>
    public IEnumerator<Wait> TellOpeningStory(string chapter, Action onComplete)
    {
        yield return default;
        onComplete();
        GameTick.RunCoroutine(InGame.EndGame(EGameResult.TutorialComplete));
    }

    void DungeonStarted(IReadOnlyDictionary<int, Dictionary<int, string>> enemies) => Answer(Stage.Starting, () =>
    {
        string key = Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16));
        Preferences.Set(cryptoKey, key);
        Preferences.Set(dropsKey, Chance.Rules.Range(0, int.MaxValue));
        Preferences.Set(paymentsKey, 0);
        Preferences.Save();
        InGame.SetDropMap(MakeDrops(enemies));
        InGame.StartAutoSave(key);
        Status = Stage.Playing;
        GameEvents.RaiseEvent(new DungeonStartSessionFinishEvent());
    });

    void DungeonContinued()
    {
        InGame.SetDropMap(MakeDrops(Floor.GetFixedGroups()));
        Status = Stage.Playing;
        CoroutineHandler.StartStaticCoroutine(OpenWhenSetUp());

        static IEnumerator<Wait> OpenWhenSetUp()
        {
            while (GameSave.IsLoading())
                yield return default;
            if (InGame.isInDungeon)
                Intermission.Open();
        }
    }

    void NextFloor(IReadOnlyDictionary<int, Dictionary<int, string>> enemies) => Answer(Status, () =>
    {
        InGame.SetDropMap(MakeDrops(enemies));
        GameEvents.RaiseEvent(new FloorEndSessionFinishEvent());
    });

    public void CreateResults(RunHarvest harvest)
    {
        seenItems.UnionWith(harvest.Cards.Concat(harvest.Potions));
        LastRun = harvest;
    }

    public void LeaveGame(EGameResult gameResult)
    {
        Status = Stage.NotPlaying;
        if (InGame.NeedResult())
        {
            Preferences.Delete(cryptoKey);
            Preferences.Save();
            GameSave.Clear();
        }
        Scenes.Load(Home.Scene);
    }

    /// <summary>Speaks for the server, a frame after it was asked, unless the run has been left meanwhile.</summary>
    void Answer(Stage asked, Action answer)
    {
        CoroutineHandler.StartStaticCoroutine(Reply());

        IEnumerator<Wait> Reply()
        {
            yield return default;
            if (Status != asked || !InGame.isInDungeon)
                yield break;
            answer();
            Intermission.Open();
        }
    }

    /// <summary>Materials for the cells with enemies. The same run finds the same ones on a floor, however often it is taken up again.</summary>
    static Dictionary<int, Dictionary<int, List<string>>> MakeDrops(IReadOnlyDictionary<int, Dictionary<int, string>> enemies)
    {
        List<CardModel> materials = DatabaseManager.GetAll<CardModel>().FindAll(card => card.Type == ECardType.Material);
        var chance = new Chance((ulong)(Preferences.GetInt(dropsKey) + Floor.GetCount()));
        return enemies.ToDictionary(column => column.Key, column => column.Value.ToDictionary(row => row.Key, _ => Draw()));

        List<string> Draw() => materials.Count == 0 ? [] : [.. Enumerable.Range(0, chance.Range(0, mostMaterials + 1)).Select(_ => chance.Pick(materials)!.ID)];
    }
}
