using System.Globalization;

namespace Bench;

/// <summary>One run from the empty stage to its end, by a <see cref="StandIn"/>, with all that is worth telling about it.</summary>
sealed class PlayedRun(HeadlessDriver driver, int seed, Venture venture)
{
    const double Longest = 7200;

    readonly StandIn player = new((ulong)seed) { Favourites = venture.Way?.Cards ?? [] };
    Battle? battle;
    double start, fightStart;
    /// <summary>
    /// Last values seen inside the dungeon. They are kept here because the records are written when
    /// the hero or the dungeon may be gone already.
    /// </summary>
    int life, lifeBefore, floor, deck, rounds;
    ECharacterCategory lastFoe;

    /// <summary>With nothing brought, and the heroine whose turn it is.</summary>
    public PlayedRun(HeadlessDriver driver, int seed, DungeonModel dungeon) : this(driver, seed, new Venture("tour", dungeon.ID, EHero.Avrel + seed % 3)) { }

    public List<(string Kind, string What, string More)> Told { get; } = [];

    /// <summary>How it went, without the times.</summary>
    public string Story { get; private set; } = "";

    /// <summary>What the heroine has, and where she is.</summary>
    public static string Belongings() => $"{Floor.GetCurrent()?.GetID()} row {Floor.CurrentCell?.GetRow()}, {Player.Hero?.GetHP()}, {PlayerInventory.Gold} gold, "
        + string.Join(' ', [.. PlayerInventory.GetCardsInDeck()!.Select(card => card.GetID()).Order(), .. PlayerInventory.RelicDisc!.InOrder.Select(relic => relic.GetID()), .. PlayerInventory.GetPotions().Select(potion => potion.GetID())]);

    /// <summary>Those that a player can choose.</summary>
    public static List<DungeonModel> Dungeons() => DatabaseManager.GetAll<DungeonModel>().FindAll(dungeon => !TutorialDatabase.DungeonID.Contains(dungeon.ID));

    /// <summary>The program is started, with whatever was saved in the folder before.</summary>
    public static HeadlessDriver Open(int seed = 1, string? playerFolder = null)
    {
        HeadlessDriver driver = HeadlessDriver.Start((ulong)seed, playerFolder);
        Rehearsal.Open();
        Scenes.Load(Home.Scene);
        ComeBack(driver);
        return driver;
    }

    /// <summary>Waits until the stage is empty and calm.</summary>
    public static void ComeBack(HeadlessDriver driver)
    {
        // A timeout is only logged, and the caller goes on all the same.
        if (!driver.Until(() => Rehearsal.IsBetweenRuns, 200))
            Log.Error("the curtain stays closed");
        driver.Play(5);
    }

    /// <summary>
    /// Both seeds are set before the player is created, so that the whole run draws from them: seed
    /// 7 gives 7 for the rules and 8 for the looks. The outfit has to be in place before the game
    /// starts. The clock is read last, so that the way to the map does not count as playing time.
    /// </summary>
    public void Begin()
    {
        (Chance.Rules.Seed, Chance.Looks.Seed) = ((ulong)seed, (ulong)seed + 1);
        Rehearsal.Current.CreatePlayer("soak", venture.Dungeon, venture.Hero);
        Rehearsal.Current.Outfit = venture.Pack;
        Rehearsal.Current.StartGame();
        ComeToTheMap();
        start = Clock.Now;
    }

    /// <summary>Goes on with the run that was left.</summary>
    public void TakeUp()
    {
        // Play waits for a result to appear once the dungeon is left; one from an earlier run
        // would end that wait too soon.
        InGame.ClearResult();
        Rehearsal.Current.ContinueGame(false);
        ComeToTheMap();
    }

    /// <summary>Answers whether it came so far.</summary>
    public bool Play(bool isUntilSecondFloor = false)
    {
        // False means that the time ran out first. Reaching the second floor also answers true,
        // though the run is still going on and no line for it is written.
        bool isOver = driver.Until(() =>
        {
            bool wasPressing = player.IsPressing;
            player.Act();
            // A finger hovers over nothing; to look what lies under a pointer in every frame takes a fifth of the time.
            if (wasPressing)
                Pointer.Leave();
            Look();
            // Being on the second floor is not enough: the map must be at rest, with no cell being
            // entered and no action under way. The last "or" joins only the two states.
            return !InGame.isInDungeon || isUntilSecondFloor && floor == 2 && Dungeon.IsReady && GameState.GetFirst() is EGameState.InMap or EGameState.Idle && CellNavigator.Entering == null && !ActionChain.IsBusy();
        }, Longest);
        if (!InGame.isInDungeon)
        {
            // A run can end in the middle of a fight. Closing it first puts its line before the
            // run's and sets the last foe that the run's line names.
            EndFight();
            driver.Until(() => InGame.Result != null);
            Story += $"{InGame.Result?.Result} with {deck} cards";
            // Fields by tabs: heroine, dungeon, floor, time, deck size, trial, last foe, name of
            // the way.
            Told.Add(("run", $"{InGame.Result?.Result}", string.Create(CultureInfo.InvariantCulture,
                $"{venture.Hero}\t{venture.Dungeon}\t{floor}\t{Clock.Now - start}\t{deck}\t{venture.Trial}\t{lastFoe}\t{venture.Way?.Name}")));
        }
        return isOver;
    }

    public string Where() => $"{venture.Dungeon}, {GameState.GetFirst()}, {Floor.GetCurrent()?.GetID()} row {Floor.CurrentCell?.GetRow()}, {Battle.GetCurrent()?.EnemyGroup.GetID()}, may leave {Battle.IsAllowLeave}, leaving {Battle.IsLeaving}, "
        + $"chain {ActionChain.IsBusy()} {string.Join(" ", ActionChain.Instance.All.Select(action => action.GetType().Name))}, windows {string.Join(" ", Window.OpenWindows.Select(window => window.GetType().Name))}, "
        + $"{Turn.GetCurrent()?.GetType().Name}, switching {Turn.IsSwitching}, preview {Hand.InPreview?.GetID()}, "
        + $"enemies {string.Join(" ", Battle.GetCurrent()?.EnemyGroup.GetEnemies().Select(enemy => $"{enemy.GetHP()} {enemy.GetCurrentZone()}") ?? [])}";

    /// <summary>
    /// The listeners are added only when the dungeon is ready and loading is over, so what was
    /// obtained before that is not noted.
    /// </summary>
    void ComeToTheMap()
    {
        driver.Until(() => InGame.isInDungeon && Dungeon.IsReady && !GameSave.IsLoading(), 100);
        Receipts.Keep();
        GameEvents.AddEventListener<PlayEvent<Card>>(play => Note("played", play.Playable));
        GameEvents.AddEventListener<ObtainEvent<Card>>(got => Note("picked", got.GetPickup()));
        GameEvents.AddEventListener<ObtainEvent<Relic>>(got => Note("talisman", got.GetPickup()));
    }

    void Look()
    {
        if (Player.Hero?.GetHP() is { } hp && InGame.isInDungeon)
            (life, floor, deck) = (hp.CurrentValue, Dungeon.Instance?.CurrentFloorNumber ?? floor, Player.Deck?.GetSize() ?? deck);
        // The results screen no longer counts as battle, so the time spent there is not part of
        // the fight.
        Battle? now = GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.BattleResults) ? Battle.GetCurrent() : null;
        if (now != null)
            rounds = PlayerRound.CurrentCount;
        // From none to a battle opens a fight, from a battle to none closes it, and from one
        // battle straight to another does both.
        if (now == battle)
            return;
        // Must come before the next assignment, since it still needs the old battle, its start and
        // the life at its beginning.
        EndFight();
        (battle, fightStart, lifeBefore) = (now, Clock.Now, life);
    }

    void EndFight()
    {
        if (battle == null)
            return;
        string group = battle.EnemyGroup.GetID();
        Story += $"{group} {lifeBefore}-{life}, ";
        // Fields by tabs: foe category, dungeon, time, life lost, 1 for a death, floor, rounds,
        // trial, heroine. Going from 60 to 45 life is a loss of 15; a gain comes out negative. A
        // hero who is gone counts as dead.
        Told.Add(("fight", group, string.Create(CultureInfo.InvariantCulture,
            $"{battle.EnemyGroup.Category}\t{venture.Dungeon}\t{Clock.Now - fightStart}\t{lifeBefore - life}\t{(Player.Hero?.IsDead() != false || life <= 0 ? 1 : 0)}"
            + $"\t{floor}\t{rounds}\t{venture.Trial}\t{venture.Hero}")));
        lastFoe = battle.EnemyGroup.Category;
        // Makes a second call do nothing, so that no fight is told twice.
        battle = null;
    }

    void Note(string kind, IPickable? what)
    {
        if (what != null)
            Told.Add((kind, what.GetID(), ""));
    }
}
