/*
 * Plays whole floors without a script to show that no encounter gets stuck. The test sets up a run
 * from a fixed seed, then goes row by row: it picks a reachable cell, taps it, waits for its
 * encounter to begin and calls Act again and again until the encounter is over and the cell
 * cleared. Act makes at most one move for each call, and hands battles and open windows to the
 * StandIn.
 */
using Teka.TestDebug;

namespace Tests.Dungeons;

/// <summary>The game's own floors, walked from the start to the leader, with everything on the way.</summary>
public class WayTests : Fixture
{
    readonly StandIn fighter = new();
    /// <summary>
    /// Steers the choice of cells. False sorts before true in MinBy, so a cell of an unseen type
    /// that is no enemy wins; if none is left, the first reachable cell is taken. xUnit builds a
    /// new instance for each seed, so the set starts empty.
    /// </summary>
    readonly HashSet<EDungeonEncounter> seen = [];

    [Theory]
    [InlineData(7)]
    [InlineData(21)]
    public void A_floor_is_walked_whatever_lies_on_it(ulong seed)
    {
        // Set before the run is built, so that the floor and what lies on it come out the same on
        // each run.
        Chance.Rules.Seed = seed;
        Floor.IsNotifyFloorStart = false;
        InGame.DebugSetGameModel(new(null));
        Player.BeginGame(new PlayerModel("座長", EHero.Avrel, DatabaseManager.FindDeck(EHero.Avrel, null)));
        Dungeon.BeginGame(DatabaseManager.GetAll<DungeonModel>().First(dungeon => !TutorialDatabase.DungeonID.Contains(dungeon.ID) && dungeon.FloorList.Count > 0));
        Assert.True(Driver.Until(() => Dungeon.IsReady, 10));
        Floor floor = Floor.GetCurrent()!;
        PlayerInventory.SetGold(300);
        // Leaves out the first and the last row: with ten rows it walks rows 1 to 8.
        for (int row = 1; row < floor.Rows - 1; row++)
        {
            // what has not been seen yet comes first
            IDungeonCell cell = floor.GetRow(row).OfType<IDungeonCell>().Where(cell => cell.IsReachable() && cell is not RetreatCell).MinBy(cell => seen.Contains(cell.GetCellType()) || cell is IEnemyCell)!;
            seen.Add(cell.GetCellType());
            ((IClickableEntity)cell).OnTap(new TapEvent(null, null));
            Assert.True(Driver.Until(() => GameSection.CurrentSection is IEncounter encounter && encounter.Cell == cell && GameState.IsOngoing(encounter.EncounterState), 20), $"{cell.GetCellType()} in row {row} never began");
            // Full health before each encounter keeps losses from adding up, so the run does not
            // end through an early death.
            Hero.GetHP()!.SetToMax();
            Assert.True(Driver.Until(() =>
            {
                // Acts once for each check of the condition. Both ends are needed: the state must
                // be over and the cell marked as cleared.
                Act();
                return !GameState.IsOngoing(((IEncounter)GameSection.CurrentSection!).EncounterState) && cell.IsCleared();
            }, 900), $"{cell.GetCellType()} in row {row} never ended: {GameState.GetFirst()}, {Window.OpenWindows.LastOrDefault()}");
            Driver.Play(2);
        }
        // The first argument is the required part: battle, shop and camp must have been met, and
        // other kinds may have been too.
        Assert.Superset(new HashSet<EDungeonEncounter> { EDungeonEncounter.Battle, EDungeonEncounter.Shop, EDungeonEncounter.Camp }, seen);
    }

    static PlayerCharacter Hero => Player.Hero!;

    /// <summary>One press that a player could make now.</summary>
    void Act()
    {
        if (GameState.IsOngoing(EGameState.Battling) || Window.OpenWindows.Count > 0)
        {
            fighter.Act();
            return;
        }
        // The order is the priority, as the first usable button found is pressed and the call
        // ends. Offers and closing come before taking or healing.
        foreach (string button in new[] { "acceptButton", "closeButton", "getButton", "treasureButton", "rouletteHandler", "healButton" })
            if (Driver.Find(button)?.Get<Button>() is { IsUsable: true } usable)
            {
                usable.Pressed.Raise();
                usable.Clicked.Raise();
                return;
            }
        // With no button left, an event is answered, or a shop or finished battle is left. The
        // IsLeaving checks keep a departure from being started twice while it is under way.
        if (Happening.GetCurrent()?.OptionsHistory.LastOrDefault()?.GetRawView() is { IsActive: true } answer && GameState.IsOngoing(EGameState.InHappening))
            Driver.Press(answer.Object);
        else if (GameState.IsOngoing(EGameState.Shopping) && !Shop.IsLeaving)
            Shop.Leave();
        else if (Battle.IsAllowLeave && GameState.IsOngoing(EGameState.BattleResults) && !Battle.IsLeaving)
            Battle.Leave();
    }
}
