using Teka.Theatre;

namespace Tests.Run;

/// <summary>Whole runs, from the empty stage back to it.</summary>
public class RunTests : Fixture
{
    readonly StandIn player = new();

    /// <summary>
    /// The stage must have settled before a test can begin a run on it.
    /// </summary>
    public RunTests()
    {
        Scenes.Load(Home.Scene);
        ComeBack();
    }

    [Fact]
    public void A_run_is_played_from_its_start_to_its_result()
    {
        Begin(EHero.Nimsa);
        Assert.Equal(EHero.Nimsa, Player.Hero!.HeroType);
        Assert.Equal(Rehearsal.Stage.Playing, Rehearsal.Current.Status);
        // nobody stands still for a minute
        for (string where = ""; InGame.isInDungeon; where = Where())
            Assert.True(Driver.Until(() =>
            {
                // Each wait ends as soon as Where changes or the run is over, and the loop then
                // waits for the next change. A run whose description stays the same until the
                // driver gives up has got stuck.
                player.Act();
                return !InGame.isInDungeon || Where() != where;
            }), $"the run stops: {where}");
        ComeBack();
        Assert.Contains(InGame.Result!.Result, (EGameResult[])[EGameResult.PlayerWin, EGameResult.PlayerLose]);
        Assert.True(Rehearsal.Current.LastRun!.ClearedCells > 0);
    }

    [Fact]
    public void The_stand_in_empties_a_chest_of_two_talismans_and_goes_on()
    {
        Begin();
        int before = PlayerInventory.GetRelics()!.Count;
        // One added treasure makes a chest of two relics, hence the two more expected at the end.
        GameTick.RunCoroutine(Treasure.AddTreasure(1));
        Treasure.Enter(null);
        Assert.True(Driver.Until(() => GameState.IsOngoing(EGameState.InTreassure)));
        Assert.True(Driver.Until(() =>
        {
            player.Act();
            return !GameState.IsOngoing(EGameState.InTreassure);
        }), "she stands before the open chest");
        Assert.Equal(before + 2, PlayerInventory.GetRelics()!.Count);
    }

    [Fact]
    public void Who_begins_while_the_curtain_still_rises_sees_no_change_of_scenes()
    {
        Routines.Start(Intermission.Close());
        Driver.Play(1);
        // Without leaps, the few frames below leave the curtain half risen, which the next
        // assertion confirms.
        Driver.Leaps = false;
        Intermission.Open();
        Driver.Frames(4);
        Assert.False(Rehearsal.IsBetweenRuns);
        bool isSeen = false;
        // Listens only while the run begins, and is taken off again so that later loads do not
        // count.
        Scenes.Loaded += Look;
        Begin();
        Scenes.Loaded -= Look;
        Assert.False(isSeen);

        // A scene that loads while the intermission is over would be seen by the player. One such
        // load is enough, and later ones cannot clear the flag.
        void Look(string scene, bool isBeside) => isSeen |= Intermission.IsOver;
    }

    [Fact]
    public void A_run_leaves_nothing_behind()
    {
        // what the first one makes for good, such as the players of music
        Play(EGameResult.PlayerWin);
        List<string> before = Census.Take();
        // Each way of ending is checked on its own against the same census, so a leftover shows at
        // the ending that causes it.
        foreach (EGameResult end in new[] { EGameResult.PlayerLose, EGameResult.ReturnToTitle, EGameResult.PlayerEscape, EGameResult.PlayerWin })
        {
            Play(end);
            Assert.Equal(before, Census.Take());
        }
    }

    [Fact]
    public void A_run_that_was_left_goes_on_where_it_stopped()
    {
        Begin(EHero.Ostrel);
        // Stops between two cells: the first is cleared, the map is ready and no other cell is
        // being entered, so nothing changes while the state is noted.
        PlayUntil(() => Floor.CurrentCell?.GetRow() == 1 && Floor.CurrentCell.IsCleared() && Dungeon.IsReady && CellNavigator.Entering == null);
        Driver.Play(2);
        // Each potion takes one space, so the loop ends with a full belt and every slot has to be
        // restored.
        while (PlayerInventory.GetPotionSpace() > 0)
            new Potion(Pickup.GetObtainableList<PotionModel>(null)[0]).ObtainImmediate();
        string before = Run();
        LeaveAndResume();
        Driver.Play(2);
        Assert.Equal(before, Run());
        Assert.Equal(Rehearsal.Stage.Playing, Rehearsal.Current.Status);
        GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose));
        ComeBack();
        Assert.False(Rehearsal.Current.HasOpenRun);

        // Cards are sorted, so their order in the deck does not matter here. Potions are read from
        // the belt's visible slots, which also proves that the view was filled again.
        static string Run() => $"{Player.Hero!.GetID()} {Player.Hero.GetHP()} {PlayerInventory.Gold} {Floor.GetCurrent()!.GetID()} {Floor.CurrentCell!.GetColumn()} {Floor.CurrentCell.GetRow()} "
            + $"{string.Join(" ", PlayerInventory.GetCardsInDeck()!.Select(card => card.GetID()).Order())} {string.Join(" ", Belt().ViewSlots.Where(slot => slot.View is { Object.IsOn: true }).Select(slot => slot.Entity!.GetID()))} {string.Join(" ", InGame.DropMap.SelectMany(column => column.Value).SelectMany(row => row.Value))}";

        static PotionBeltView Belt() => (PotionBeltView)PlayerInventory.PotionBelt!.RawView!;
    }

    [Fact]
    public void A_fight_that_was_left_is_still_the_same()
    {
        const string power = "灯りの列";
        Begin();
        PlayUntil(Turn.IsPlayAllowed);
        // The power is added to the fight itself, so it can come back only from the saved fight
        // and not from the hero's own equipment.
        GameTick.RunCoroutine(Player.Hero!.GetPermanentCollection().AddPermanent(null, new Power(DatabaseManager.Find<PowerModel>(power), 1), false));
        Driver.Play(2);
        // a fight is saved when the enemies begin
        Battle.EndTurn();
        // Index counts from zero: 1 is the second round of the player.
        Assert.True(Driver.Until(() => Round.GetCurrent() is PlayerRound { Index: 1 } && Turn.IsPlayAllowed()));
        string before = Fighter();
        // Resuming twice shows that stacks and energy do not grow with each return.
        for (int i = 0; i < 2; i++)
        {
            LeaveAndResume();
            Assert.True(Driver.Until(() => Round.GetCurrent() is PlayerRound { Index: 1 } && Turn.IsPlayAllowed()), Where());
            Assert.Equal(before, Fighter());
        }

        PlayUntil(() => Window.IsAnyOpen<LootWindow>() && !GameState.IsOngoing(EGameState.Battling));
        LeaveAndResume();
        Assert.True(Driver.Until(() => Window.IsAnyOpen<LootWindow>()), $"the loot is gone: {Where()}");

        // given up now, the fight still counts as won
        GameTick.RunCoroutine(InGame.ReturnTitle());
        ComeBack();
        // The old result is kept in order to recognise the new one, as LastRun already holds
        // something before the run is given up.
        RunHarvest? last = Rehearsal.Current.LastRun;
        GameTick.RunCoroutine(Rehearsal.Current.ContinueAndLeaveGame());
        Assert.True(Driver.Until(() => Rehearsal.Current.LastRun != last));
        Assert.Equal(1, Rehearsal.Current.LastRun!.ClearedCells);
        ComeBack();

        static string Fighter() => $"{Player.Hero!.Energy!.MaxValue} {Player.Hero.GetPermanentCollection().GetPermanent(power)?.GetStacks()?.CurrentValue} {string.Join(" ", PlayerInventory.GetCardsInDeck()!.Select(card => card.GetID()))}";
    }

    [Fact]
    public void A_fight_that_was_left_goes_on_in_the_same_turn()
    {
        Begin();
        string left = "";
        // a power that has raised a number does not raise it again
        GameEvents.AddEventListener<TurnStartEvent>(start => BaseAction.Post(start.Turn is HeroTurn ? new AddPower("城壁", 1, 1) : null));
        // Overwritten whenever an enemy turn is about to start, so it holds the latest such
        // moment, the point at which the fight should resume.
        GameEvents.AddEventListener<EarlyTurnStartEvent>(start => left = start.Turn is AiTurn ? Fight() : left);
        PlayToSecondRound();
        GameTick.RunCoroutine(InGame.ReturnTitle());
        ComeBack();
        Rehearsal.Current.ContinueGame(false);
        // Compares as soon as there is a turn at all, before the enemies act and change the
        // numbers.
        Assert.True(Driver.Until(() => Turn.GetCurrent() != null));
        Assert.Equal(left, Fight());
        GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose));
        ComeBack();

        // Includes block, intent, skill history and the order of both piles, so effects applied
        // twice or piles shuffled again are noticed.
        static string Fight() => $"{Round.GetCurrent()} {Round.GetCurrent()!.GetIndex()}, turn {Turn.GetCurrent()!.GetIndex()} of {Turn.GetCount()}, {Player.Hero!.GetHP()} {Player.Hero.GetBlock()!.CurrentValue} {Player.Hero.GetStat(EStat.BlockPreserve)?.Value} "
            + $"{string.Join(' ', Battle.GetCurrent()!.EnemyGroup.GetEnemies().Select(enemy => $"{enemy.GetID()} {enemy.GetHP()} {enemy.GetBlock()!.CurrentValue} {enemy.Intent!.GetID()} {enemy.SkillHistory.Count}"))} "
            + string.Join(' ', Battle.GetCurrent()!.DrawPile.GetEntities().Concat(Battle.GetCurrent()!.DiscardPile.GetEntities()).Select(card => card.GetID()));
    }

    [Fact]
    public void A_fight_that_is_given_up_from_the_door_is_not_won()
    {
        Begin();
        PlayToSecondRound();
        // Noted inside the fight, so the unfinished cell is not in it. Giving up from outside must
        // not add it.
        int finished = InGame.FinishedCells;
        GameTick.RunCoroutine(InGame.ReturnTitle());
        ComeBack();
        RunHarvest? before = Rehearsal.Current.LastRun;
        GameTick.RunCoroutine(Rehearsal.Current.ContinueAndLeaveGame());
        Assert.True(Driver.Until(() => Rehearsal.Current.LastRun != before));
        Assert.Equal(finished, Rehearsal.Current.LastRun!.ClearedCells);
        ComeBack();
    }

    [Fact]
    public void The_same_seed_gives_the_same_run()
    {
        // An earlier run comes first, so the two compared runs must depend on their seeds and not
        // on a fresh program.
        Play(EGameResult.PlayerLose);
        List<string> seen = [.. Enumerable.Range(0, 2).Select(_ =>
        {
            (Chance.Rules.Seed, Chance.Looks.Seed) = (5, 6);
            Begin();
            string floor = $"{Draw(Floor.GetFixedGroups(), group => group)} {Draw(InGame.DropMap, string.Concat)}";
            GameTick.RunCoroutine(Player.LoseGame());
            ComeBack();
            return floor;
        })];
        Assert.Equal(seen[0], seen[1]);

        // Writes each entry as column,row:content, so a group x in column 2 and row 3 becomes
        // 2,3:x. A moved entry is a difference as well as a changed one.
        static string Draw<T>(Dictionary<int, Dictionary<int, T>> map, Func<T, string> say) => string.Join(' ', map.SelectMany(column => column.Value.Select(row => $"{column.Key},{row.Key}:{say(row.Value)}")));
    }

    void Play(EGameResult end)
    {
        Begin();
        PlayToSecondRound();
        // The ending runs as a coroutine, so its result is read only after ComeBack.
        GameTick.RunCoroutine(end switch
        {
            EGameResult.PlayerWin => Player.WinGame(),
            EGameResult.PlayerLose => Player.LoseGame(),
            EGameResult.PlayerEscape => Player.EscapeDungeon(),
            _ => InGame.ReturnTitle(),
        });
        ComeBack();
        Assert.Equal(end, InGame.Result!.Result);
    }

    void PlayUntil(Func<bool> holds) => Assert.True(Driver.Until(() =>
    {
        player.Act();
        return holds();
    }, 600), Where());

    void LeaveAndResume()
    {
        GameTick.RunCoroutine(InGame.ReturnTitle());
        ComeBack();
        Rehearsal.Current.ContinueGame(false);
        // A ready map is not enough, as the save may still be loading.
        Assert.True(Driver.Until(() => Dungeon.IsReady && !GameSave.IsLoading()), $"the run does not come back: {Where()}");
    }

    void PlayToSecondRound()
    {
        int rounds = 0;
        // Counts the player rounds that start after this call. The wait also ends when the run
        // does, since a lost fight has no second round.
        GameEvents.AddEventListener<StartEvent<PlayerRound>>(_ => rounds++);
        PlayUntil(() => rounds == 2 || !InGame.isInDungeon);
    }

    void Begin(EHero hero = EHero.Avrel)
    {
        // Tutorial dungeons are left out; the first other one is taken, so the tests share the
        // same dungeon.
        Rehearsal.Current.CreatePlayer("座長", DatabaseManager.GetAll<DungeonModel>().First(dungeon => !TutorialDatabase.DungeonID.Contains(dungeon.ID)).ID, hero);
        Rehearsal.Current.StartGame();
        Assert.True(Driver.Until(() => Dungeon.IsReady), "the map does not open");
    }

    void ComeBack()
    {
        Assert.True(Driver.Until(() => Rehearsal.IsBetweenRuns), "the curtain stays closed");
        Driver.Play(5);
    }

    /// <summary>
    /// The run test takes a change in this text for progress, so what is added or removed here also
    /// decides when a run counts as stuck.
    /// </summary>
    static string Where() => $"{GameState.GetFirst()}, {Floor.GetCurrent()?.GetID()} row {Floor.CurrentCell?.GetRow()}, {Battle.GetCurrent()?.EnemyGroup.GetID()}, {Round.GetCurrent()} {Round.GetCurrent()?.GetIndex()}, may leave {Battle.IsAllowLeave}, leaving {Battle.IsLeaving}, "
        + $"chain {ActionChain.IsBusy()}, windows {string.Join(" ", Window.OpenWindows)}";
}
