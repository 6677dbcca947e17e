/*
 * Sets up a fight by hand, without going through the map, and lets a StandIn play it. Begin builds
 * the game model, player, dungeon, floor and enemy group in that order and enters the battle; the
 * tests then call Act from inside Driver.Until, so she moves once per check until the awaited
 * thing has happened. State describes the fight in the failure message.
 */
using Teka.TestDebug;

namespace Tests.Run;

/// <summary>Whole fights with the game's own tables, from the door to the map.</summary>
public class BattleTests : Fixture
{
    readonly StandIn player = new();

    [Theory]
    [InlineData("こぼれたインク", 1)]
    [InlineData("夜の台所", 2)]
    public void A_fight_is_fought_to_its_end(string group, int enemies)
    {
        Begin(group, DatabaseManager.FindDeck(EHero.Avrel, null));
        Assert.True(Driver.Until(() => Battle.GetCurrent()?.EnemyGroup.GetSize() == enemies), "nobody came");
        // Her death ends the wait as well, so a lost fight fails at the result below and not by
        // running out the limit of 600.
        Assert.True(Driver.Until(() =>
        {
            player.Act();
            return Battle.IsAllowLeave || Player.Hero!.IsDead();
        }, 600), State());
        Assert.Equal(EGameResult.PlayerWin, Battle.GetCurrent()!.BattleResult);

        Battle.Leave();
        Assert.True(Driver.Until(() => !GameState.IsOngoing(EGameState.Battling) && !ActionChain.IsBusy()));
        Driver.Play(1);
        // the floor goes on; whatever belongs to the fight has closed its log book, the last turn too
        Assert.Equal([Floor.GetCurrent()!.GetLog()], GameEvents.Instance.AllListeners.Select(listener => listener.Target).OfType<LogBook>().Distinct());
    }

    [Fact]
    public void A_card_asks_which_potion_to_use_up()
    {
        CardModel flask = DatabaseManager.Find<CardModel>("はじける小瓶")!;
        // With ten copies of one card, whatever she draws from this deck is the card under test.
        Begin("寝る子", new DeckModel([.. Enumerable.Repeat(flask, 10)]));
        new Potion(DatabaseManager.Find<PotionModel>("マナ薬")).ObtainImmediate();
        List<ConsumeEvent<Potion>> used = Hear<ConsumeEvent<Potion>>();
        Assert.True(Driver.Until(() =>
        {
            player.Act();
            return used.Count > 0;
        }, 60), State());
        Assert.Equal(0, PlayerInventory.PotionCount);
    }

    static void Begin(string group, DeckModel deck)
    {
        InGame.DebugSetGameModel(new(null));
        Player.BeginGame(new PlayerModel("座長", EHero.Avrel, deck));
        // the first fight of the story needs no map
        _ = new Dungeon(DatabaseManager.Find<DungeonModel>(Dungeon.brevikDungeon));
        new Floor(DatabaseManager.GetAll<FloorModel>()[0]).SetAsCurrent();
        // Chosen has to be set before Enter, which is not told the group.
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>(group);
        Battle.Enter(null, ECharacterCategory.Normal);
    }

    /// <summary>
    /// Worked out after the wait has ended, even when it succeeded, so it has to bear a missing
    /// round, hand, hero or battle.
    /// </summary>
    static string State() => $"round {Round.GetCurrent()} {Round.GetCurrent()?.GetIndex()}, turn {Turn.GetCurrent()}, pending {Turn.Pending.Count}, switching {Turn.IsSwitching}, chain {ActionChain.IsBusy()}, "
        + $"hand {Hand.Instance?.GetSize()}, hero {Player.Hero?.GetHP()}, enemies {string.Join(" ", Battle.GetCurrent()?.EnemyGroup.GetEnemies().Select(enemy => enemy.GetHP()) ?? [])}, state {GameState.GetFirst()}, end {Battle.CanEndTurn()} {Battle.IsEndTurnEnabled()}";
}
