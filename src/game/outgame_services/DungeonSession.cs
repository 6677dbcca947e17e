using System.Globalization;
using Teka.Theatre;

namespace Outgame.UI.Teka;

/// <summary>
/// The bridge between the house and a run: starts it, answers for the server at every floor, and takes its results home.
/// There is no server yet, so what it would keep about a run that goes on lies in the preferences.
/// </summary>
class DungeonSession
{
    public enum DungeonStatus
    {
        NotPlaying = 0,
        StartingDungeon = 1,
        ContinuingDungeon = 2,
        Started = 3,
        Continued = 4,
        Epilogue = 5,
    }

    public const string outgameScene = "StartGame";

    const string dungeonKey = "RunDungeon", heroKey = "RunHero", nameKey = "RunPlayer", cryptoKey = "RunKey", dropsKey = "RunDrops";

    /// <summary>The most materials that lie on one cell.</summary>
    const int mostMaterials = 2;

    readonly HashSet<string> seenItems = [];

    public static DungeonSession Instance { get; } = new();

    public DungeonStatus Status { get; set; }

    /// <summary>What the last run brought home, until the program ends.</summary>
    public RunReport? LastRun { get; private set; }

    /// <summary>A run was left that can be taken up again.</summary>
    public bool HasOpenRun => Preferences.Has(cryptoKey) && InGame.CanContinue(Preferences.GetText(cryptoKey));

    /// <summary>Notes who is to play where; <see cref="StartGame"/> begins it.</summary>
    public void CreatePlayer(string playerName, string dungeonID, EHero hero)
    {
        Preferences.Set(nameKey, playerName);
        Preferences.Set(dungeonKey, dungeonID);
        Preferences.Set(heroKey, UtilEnum.NameOf(hero));
    }

    public void StartGame()
    {
        if (Status > DungeonStatus.NotPlaying)
            return;
        Status = DungeonStatus.StartingDungeon;
        InGame.SetSeenItems([.. seenItems]);
        CoroutineHandler.StartStaticCoroutine(Begin());

        IEnumerator<Wait> Begin()
        {
            yield return Wait.For(Intermission.Close());
            InGame.Start(GenerateInGameModel());
        }
    }

    /// <param name="continueCancel">Only takes it up to close it.</param>
    public void ContinueGame(bool continueCancel)
    {
        if (Status > DungeonStatus.NotPlaying)
            return;
        Status = DungeonStatus.ContinuingDungeon;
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
        while (GameSave.IsLoading() || !InGame.isContinueReady)
            yield return default;
        GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose));
    }

    public InGameModel GenerateInGameModel() => new(new()
    {
        PlayerName = Preferences.GetText(nameKey),
        DungeonID = Preferences.GetText(dungeonKey),
        Hero = UtilEnum.TryParse(Preferences.GetText(heroKey), out EHero hero) ? hero : EHero.Avrel,
    });

    /// <param name="enemies">The ids of the floor's enemy groups by column and row.</param>
    public void DungeonStarted(IReadOnlyDictionary<int, Dictionary<int, string>> enemies) => Answer(DungeonStatus.StartingDungeon, () =>
    {
        string key = Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16));
        Preferences.Set(cryptoKey, key);
        Preferences.Set(dropsKey, Chance.Rules.Range(0, int.MaxValue));
        DropStones.BeginRun();
        InGame.SetDropMap(MakeDrops(enemies));
        InGame.StartAutoSave(key);
        Status = DungeonStatus.Started;
        GameEvents.RaiseEvent(new DungeonStartSessionFinishEvent());
    });

    public void DungeonContinued()
    {
        InGame.SetDropMap(MakeDrops(Floor.GetFixedGroups()));
        Status = DungeonStatus.Continued;
        CoroutineHandler.StartStaticCoroutine(OpenWhenSetUp());

        static IEnumerator<Wait> OpenWhenSetUp()
        {
            while (GameSave.IsLoading())
                yield return default;
            if (InGame.isInDungeon)
                Intermission.Open();
        }
    }

    /// <inheritdoc cref="DungeonStarted"/>
    public void NextFloor(IReadOnlyDictionary<int, Dictionary<int, string>> enemies) => Answer(Status, () =>
    {
        InGame.SetDropMap(MakeDrops(enemies));
        GameEvents.RaiseEvent(new FloorEndSessionFinishEvent());
    });

    public void CreateResults(int clearedCells, List<string> materials, List<string> cards, List<string> potions, List<string> talismans, DungeonLog dungeonLog, int clearTime)
    {
        seenItems.UnionWith(cards.Concat(potions));
        int kills = InGame.KilledNormalEnemies + InGame.KilledEliteEnemies + InGame.KilledBossEnemies;
        LastRun = new(InGame.Result?.Result ?? EGameResult.None, InGame.GameModel?.Hero ?? EHero.Avrel, kills, clearedCells, dungeonLog.CardsOwn, dungeonLog.MH, clearTime);
    }

    /// <summary>The run is torn down: the house takes over, also from a run that did not begin here.</summary>
    public void LeaveGame(EGameResult gameResult)
    {
        Status = DungeonStatus.NotPlaying;
        if (InGame.NeedResult())
        {
            Preferences.Delete(cryptoKey);
            Preferences.Save();
            GameSave.Clear();
        }
        Scenes.Load(outgameScene);
    }

    /// <summary>Speaks for the server, a frame after it was asked, unless the run has been left meanwhile.</summary>
    void Answer(DungeonStatus asked, Action answer)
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

/// <summary>What the last run was like.</summary>
/// <param name="Seconds">How long it was played.</param>
record RunReport(EGameResult Result, EHero Hero, int Kills, int ClearedCells, int Cards, int Gold, int Seconds);
