/*
 * Tests how floors are laid out and how enemy groups are drawn for them. Build sets the seed,
 * makes a floor from line models and lays it; Draw turns the result into text, which serves both
 * to compare floors and to explain a failure. Other tests make a small floor or a spawner by hand
 * to check limits, swapped cells and weights.
 */
namespace Tests.Dungeons;

public class FloorGenerationTests : Fixture
{
    /// <summary>
    /// Row 0 is the start, rows 1 to 11 are mixed and row 12 holds the boss.
    /// </summary>
    const int Rows = 13;

    /// <summary>
    /// The argument is ignored. A function instead of a value gives each row a model of its own,
    /// with two to five cells.
    /// </summary>
    static readonly Func<string, LineModel> camps = _ => new(new Dictionary<EDungeonEncounter, CellChance>
    {
        [EDungeonEncounter.Battle] = new(1, EDungeonEncounter.Battle),
        [EDungeonEncounter.Camp] = new(1, EDungeonEncounter.Camp),
        [EDungeonEncounter.Shop] = new(1, 0, 1, EDungeonEncounter.Shop),
        [EDungeonEncounter.Retreat] = new(0.5f, 0, 1, EDungeonEncounter.Retreat),
    }, new(2, 5));

    public FloorGenerationTests() => Assert.NotNull(GameTick.Instance);

    [Fact]
    public void Every_floor_hangs_together_and_leads_to_the_boss()
    {
        // Many seeds, because the rules must hold for whatever chance lays. The message names the
        // seed, with which Build makes the failing floor again.
        for (ulong seed = 1; seed <= 150; seed++)
        {
            Floor floor = Build(seed);
            IDungeonCell[] cells = [.. floor.Map.SelectMany(column => column).OfType<IDungeonCell>()];
            string floorOf = $"the floor of seed {seed}:\n{Draw(floor)}";
            // The list pattern also demands that there is exactly one boss in the last row.
            Assert.True(floor.GetRow<BossCell>(Rows - 1) is [var boss] && floor.StartCell.CanReach(boss), floorOf);
            foreach (IDungeonCell cell in cells)
            {
                // Whoever nobody can reach is not seen, and falls at once.
                if (cell != floor.StartCell && cell.GetRoots().Count == 0)
                {
                    Assert.True(cell.GetRawView() == null && !floor.StartCell.CanReach(cell), floorOf);
                    continue;
                }
                Assert.True(floor.StartCell.CanReach(cell), floorOf);
                bool isEnd = cell is RetreatCell || cell.GetRow() == Rows - 1;
                // The comparison works both ways: a retreat or a cell of the last row leads
                // nowhere, and any other reachable cell leads somewhere.
                Assert.True(isEnd == (cell.GetBranches().Count == 0), floorOf);
                // There is always another way than out of the dungeon.
                Assert.True(isEnd || cell.GetBranches().Exists(route => route.Destination is not RetreatCell) || floor.GetRow(cell.GetRow() + 1).Count(next => next != null) == 1, floorOf);
                // No shop leads straight to a shop and no camp to a camp; a shop followed by a
                // camp is allowed.
                Assert.True(cell is not (ShopCell or CampCell) || !cell.GetBranches().Exists(route => route.Destination!.GetCellType() == cell.GetCellType()), floorOf);
            }
        }
    }

    [Fact]
    public void The_same_seed_lays_the_same_floor()
    {
        string first = Draw(Build(7));
        Assert.Equal(first, Draw(Build(7)));
        // Without this, a floor that ignored the seed would pass too.
        Assert.NotEqual(first, Draw(Build(8)));
    }

    [Fact]
    public void Priorities_and_limits_decide_what_a_row_holds()
    {
        var floor = new Floor(new FloorModel("f", "F", 3, new()
        {
            [1] = new(new Dictionary<EDungeonEncounter, CellChance>
            {
                [EDungeonEncounter.Elite] = new(1, EPriorityMask.Top, 1, EDungeonEncounter.Elite),
                [EDungeonEncounter.Treassure] = new(1, EPriorityMask.Normal, 2, EDungeonEncounter.Treassure),
            }, new(5, 5)),
            // More than there are columns.
            [2] = new(new IntRange(9, 9)),
        }, null, null, null, null, null, null));
        floor.SetAsCurrent();
        floor.BuildFloor();
        // Of five cells the limits grant one elite and two treasures, and the two left over become
        // battles.
        Assert.Equal([1, 2, 2], new[] { EDungeonEncounter.Elite, EDungeonEncounter.Treassure, EDungeonEncounter.Battle }.Select(kind => floor.CountRowCells(1, kind)));
        Assert.Equal(5, floor.CountRowCells(2));
        // The start stands in the middle of the five columns, 0 to 4.
        Assert.Equal((2, 0), (floor.StartCell.GetColumn(), floor.StartCell.GetRow()));
        Assert.Equal("F_Start[2,0]", floor.StartCell.GetName());
        // With three rows the last is 2, so row 3 counts as empty instead of failing. FindCell
        // pulls a place outside the map back to its edge: column 7, row 20 becomes column 4, row
        // 2.
        Assert.Equal(0, floor.CountRowCells(3));
        Assert.Same(floor[4, 2], floor.FindCell(7, 20));
    }

    [Fact]
    public void A_cell_keeps_its_routes_when_it_changes_its_kind()
    {
        Floor floor = Build(3);
        // A cell without roots would leave the comparison of sources with nothing to compare.
        IDungeonCell cell = floor.GetRow<BattleCell>(4).First(found => found.GetRoots().Count > 0);
        // Copied before the swap, which takes the routes away from the old cell.
        IDungeonCell?[] from = [.. cell.GetRoots().Select(route => route.Source)], to = [.. cell.GetBranches().Select(route => route.Destination)];
        CellFactory.Swap(cell, EDungeonEncounter.Treassure);
        IDungeonCell now = floor[cell.GetColumn(), 4]!;
        Assert.IsType<TreasureCell>(now);
        Assert.Equal(from, now.GetRoots().Select(route => route.Source));
        Assert.Equal(to, now.GetBranches().Select(route => route.Destination));
        Assert.Empty(cell.GetRoots());
    }

    [Fact]
    public void Groups_come_by_weight_and_are_borrowed_from_other_rows()
    {
        EnemyGroupModel often = Group("often"), seldom = Group("seldom"), boss = Group("boss");
        var spawner = new GroupSpawner(new() { [1] = new([new(often, 1, 3, null), new(seldom, 1, 1, null)]) }, null, new() { [10] = new([new(boss, 10, 0, null)]) });
        // The boss group is entered under 10 and asked for at 11, so it is borrowed from another
        // row. Its weight of 0 does not keep it from being found.
        Assert.Same(boss, spawner.GetGroup(ECharacterCategory.Boss, 11));
        // A category without a table gives null and does not borrow from another category.
        Assert.Null(spawner.GetGroup(ECharacterCategory.Minion, 1));
        Assert.Null(spawner.GetGroup(ECharacterCategory.Elite, 1));
        Assert.True(spawner.IsEmpty(ECharacterCategory.Any) && !spawner.IsEmpty(ECharacterCategory.None));
        // Entries without a condition count once there is a player.
        Player.BeginGame(new("Tester", EHero.Avrel, new DeckModel(new List<CardModel>())));
        // Weights of 3 and 1 lead to about 1500 of 2000. The bounds lie roughly five standard
        // deviations away, so chance alone hardly ever breaks them.
        int count = Enumerable.Range(0, 2000).Count(_ => spawner.GetGroup(ECharacterCategory.Normal, 1) == often);
        Assert.InRange(count, 1400, 1600);

        static EnemyGroupModel Group(string id) => new(id, id, new(0, 0), null, ECharacterCategory.Normal, null, null, null);
    }

    static Floor Build(ulong seed)
    {
        // Must come before BuildFloor, which draws from these rules; otherwise the floor would not
        // follow the seed.
        Chance.Rules.Seed = seed;
        Dictionary<int, LineModel> lines = Enumerable.Range(1, Rows - 2).ToDictionary(row => row, _ => camps(""));
        lines[Rows - 1] = new(new Dictionary<EDungeonEncounter, CellChance> { [EDungeonEncounter.Boss] = new(1, EDungeonEncounter.Boss) }, new(1, 1));
        var floor = new Floor(new FloorModel("f", "F", Rows, lines, null, null, null, null, null, null));
        floor.SetAsCurrent();
        floor.BuildFloor();
        return floor;
    }

    /// <summary>
    /// One line for each row, with the columns a cell leads to after its name: a start with ways to
    /// columns 1 and 3 reads F_Start[2,0]&gt;13. Empty places are dropped by OfType.
    /// </summary>
    static string Draw(Floor floor) => string.Join('\n', Enumerable.Range(0, floor.Rows).Select(row => string.Join("  ", floor.GetRow(row).OfType<IDungeonCell>()
        .Select(cell => $"{cell.GetName()}>{string.Concat(cell.GetBranches().Select(route => route.Destination?.GetColumn()))}"))));
}
