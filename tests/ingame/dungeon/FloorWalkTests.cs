/*
 * Walks the dungeon map as a player would, by taps, drags and the wheel. The constructor begins a
 * run of two small floors, "a" and "b", and waits until the dungeon is ready, so a test may tap at
 * once. Ahead gives the cells that can be entered next, Tap and Drag turn into pointer input, and
 * the tests then wait for the game to reach the state they check. The test of saving replaces that
 * run with one of the game's own dungeons.
 */
namespace Tests.Dungeons;

public class FloorWalkTests : Fixture
{
    const int Rows = 7;

    public FloorWalkTests()
    {
        Driver.Leaps = false;
        Floor.IsNotifyFloorStart = false;
        Player.BeginGame(new("Tester", EHero.Avrel, new DeckModel(new List<CardModel>())));
        Dungeon.BeginGame(new("d", "Woods", 2, null, null, null, [Model("a"), Model("b")], 1, null, false, false));
        Assert.True(Driver.Until(() => Dungeon.IsReady, 10));
    }

    /// <summary>
    /// Worked out anew at each use from the current cell. Keep a cell in a variable before tapping
    /// it, because afterwards this looks one row further.
    /// </summary>
    static IDungeonCell[] Ahead => [.. Floor.GetCurrent()!.GetRow(Floor.CurrentCell!.GetRow() + 1).OfType<IDungeonCell>().Where(cell => cell.IsReachable())];

    [Fact]
    public void A_run_leads_through_every_floor_to_its_end()
    {
        List<DungeonClearEvent> won = Hear<DungeonClearEvent>();
        foreach (string floor in new[] { "a", "b" })
        {
            Assert.Equal(floor, Floor.GetCurrent()!.GetID());
            // Row 0 is the start and has no encounter, so a floor has six.
            for (int row = 1; row < Rows; row++)
            {
                IDungeonCell cell = Ahead[0];
                Tap(cell);
                // From the tap to the encounter.
                Assert.True(Driver.Until(() => Battle.GetCurrent()?.Cell == cell, 1.1));
                // The chosen cell stays and the others of its row fall.
                Assert.All(Floor.GetCurrent()!.GetRow(row).OfType<IDungeonCell>(), other => Assert.Equal(other != cell, other.IsFallen()));
                // The battle just begun does not count yet. On "a" the first row gives 0 and the
                // last 5; on "b" six are already done, so its first row gives 7 + 1 - 2 = 6.
                Assert.Equal(floor == "a" ? row - 1 : Rows + row - 2, Dungeon.CountAllCells<BattleCell>(true));
                // The battle is left once it has finished starting.
                Assert.True(Driver.Until(() => Battle.Starting == null, 10));
                Battle.Leave();
                // After the last row the end of the battle is not enough: either the run is won or
                // the next floor must stand ready with its start as the current cell. Otherwise
                // the loop would go on with the old floor.
                Assert.True(Driver.Until(() => !GameState.IsOngoing(EGameState.Battling) && (row < Rows - 1 || won.Count > 0 || (Floor.CurrentCell!.GetRow() == 0 && Dungeon.IsReady)), 20));
                Driver.Play(0.5);
            }
        }
        // One event for the whole run, not one for each floor.
        Assert.Single(won);
    }

    [Fact]
    public void The_way_to_a_far_cell_lights_up_until_it_is_tapped_again()
    {
        IDungeonCell goal = Floor.GetCurrent()!.GetRow(2).OfType<IDungeonCell>().First(cell => !cell.IsFallen());
        Tap(goal);
        Assert.Same(goal, CellNavigator.Goal);
        // Both steps must be lit: the routes into the goal and those leading to the cells before
        // it.
        Assert.All(goal.GetRoots(), route => Assert.True(route.IsNavigating && route.Source!.GetRoots().TrueForAll(before => before.IsNavigating)));
        Assert.Equal(0, Floor.CurrentCell!.GetRow());
        Tap(goal);
        Assert.Null(CellNavigator.Goal);
        // Looks at the whole floor, so no route of the old way may stay lit.
        Assert.DoesNotContain(Floor.GetCurrent()!.Map.SelectMany(column => column).OfType<IDungeonCell>().SelectMany(cell => cell.GetBranches()), route => route.IsNavigating);
    }

    [Fact]
    public void The_map_is_dragged_along_its_page_and_no_further()
    {
        SceneObject lines = ((FloorView)Floor.GetCurrent()!.RawView!).Lines!;
        Vector2 start = lines.LocalPosition;
        // The map already stands at its beginning, so pulling it to the right must not move it.
        Drag(new(300, 0));
        Assert.Equal(start, lines.LocalPosition);
        Drag(new(-300, 0));
        Driver.Play(1);
        Vector2 way = lines.LocalPosition - start;
        // A range, because the map may glide on after being let go.
        Assert.InRange(way.X, -1400, -200);
        // The map moves along a slanted line: 388 to the side go with 124 in height, a slope of
        // about 0.32.
        Assert.Equal(124 / 388f, way.Y / way.X, 0.01f);
        Dungeon.ViewCurrent();
        Assert.Equal(start, lines.LocalPosition);
        Floor.GetCurrent()!.OnWheel(-1);
        Driver.Play(1);
        Assert.InRange(lines.LocalPosition.X - start.X, -600, -100);
    }

    [Fact]
    public void The_map_can_be_looked_at_during_an_encounter()
    {
        // Outside an encounter there is nothing to switch, and the answer is false.
        Assert.False(Floor.TogglePreview());
        IDungeonCell cell = Ahead[0];
        Tap(cell);
        Assert.True(Driver.Until(() => GameState.IsOngoing(EGameState.Battling), 2));
        Driver.Play(0.5);
        EntityView map = Floor.GetCurrent()!.RawView!;
        Assert.False(map.IsActive);
        Assert.True(Floor.TogglePreview());
        Assert.True(map.IsActive && GameState.IsOngoing(EGameState.MapPreview));
        // It is only looked at.
        Ahead[0].Enter();
        Assert.Same(cell, Floor.CurrentCell);
        // Meanwhile the last enemy may fall.
        GameState.Start(EGameState.BattleResults);
        // The second switch closes the preview and must leave the results state, begun meanwhile,
        // as it is.
        Assert.True(Floor.TogglePreview());
        Assert.True(GameState.IsOngoing(EGameState.BattleResults));
        Assert.False(map.IsActive || GameState.IsOngoing(EGameState.MapPreview));
        GameTick.RunCoroutine(Battle.GetCurrent()!.ResolveEnd());
        Assert.True(Driver.Until(() => map.IsActive, 10), "the way goes on in the dark");
    }

    [Fact]
    public void A_saved_floor_goes_on_where_it_was_left()
    {
        // The first floor needs more than five rows so that there is a way on after the first
        // step. The pattern also passes over dungeons without floors.
        DungeonModel model = DatabaseManager.GetAll<DungeonModel>().Find(dungeon => dungeon.FloorList is [{ Rows: > 5 }, ..])!;
        RunScope.Reset();
        Floor.IsNotifyFloorStart = false;
        Player.BeginGame(new("Tester", EHero.Avrel, new DeckModel(new List<CardModel>())));
        Dungeon.BeginGame(model);
        Assert.True(Driver.Until(() => Dungeon.IsReady, 10));
        IDungeonCell cell = Ahead[0];
        // Takes one step without an encounter: the cell becomes the current one, what can no
        // longer be reached falls, and the cell is left. The drawing and the save come after that,
        // so both show the same state.
        Floor.CurrentCell = cell;
        cell.GetFloor()!.CollapseUnreachableCells(cell);
        cell.Leave();
        string before = Draw();
        DungeonSaveData saved = new DungeonSave(Dungeon.Instance).GetSaveData()!;

        // Throws away the running dungeon, so what is compared later has to come from the save.
        RunScope.Reset();
        Floor.IsNotifyFloorStart = false;
        Player.BeginGame(new("Tester", EHero.Avrel, new DeckModel(new List<CardModel>())));
        GameTick.RunCoroutine(Dungeon.Load(null, new DungeonSave(saved)));
        Assert.True(Driver.Until(() => Dungeon.IsReady, 10));
        Assert.Equal(before, Draw());
        Assert.Equal(1, Dungeon.Instance!.CurrentFloorNumber);
        // The floor being walked is no longer among those to come.
        Assert.Equal(model.FloorList.Count - 1, Dungeon.Instance.AvailableFloors.Count);
        Assert.True(Ahead[0].GetRawView()!.IsActive);
        Tap(Ahead[0]);
        Assert.Equal(2, Floor.CurrentCell!.GetRow());

        // Draws what a save must keep: which cells have fallen or are cleared, where the player
        // stands and where the routes lead.
        static string Draw() => string.Join('\n', Floor.GetCurrent()!.Map.SelectMany(column => column).OfType<IDungeonCell>().Select(cell =>
            $"{cell.GetName()} {cell.IsFallen()} {cell.IsCleared()} {cell == Floor.CurrentCell} {string.Concat(cell.GetBranches().Select(route => route.Destination?.GetColRowString()))}"));
    }

    void Tap(IDungeonCell cell) => Driver.Press(cell.GetRawView()!.Object.Find("picture")!);

    void Drag(Vector2 by)
    {
        Vector2 from = new(0, -200);
        Pointer.Press(from);
        Driver.Next();
        // Six moves with a frame after each, so the game sees a movement and not a leap: 300
        // becomes steps of 50.
        for (int i = 1; i <= 6; i++)
        {
            Pointer.Move(from + by * (i / 6f));
            Driver.Next();
        }
        Pointer.Release(from + by);
        Driver.Next();
    }

    static FloorModel Model(string id) => new(id, id, Rows, null, null, null, null, null, null, null);
}
