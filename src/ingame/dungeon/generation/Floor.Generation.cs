/*
 * Fills the floor's grid, either by drawing a new map or from a save. For a new one, all cells are
 * placed first, then LinkRow joins the rows from the top down, and only then are neighbouring
 * shops and camps exchanged, since routes decide who is a neighbour. Both ways clear the
 * CellNavigator first and set up each cell's navigator last, when the routes are final.
 */
namespace Teka.DungeonMap;

// How a floor is laid out.
partial class Floor
{
    /// <summary>Draws a new map.</summary>
    public void BuildFloor()
    {
        CellNavigator.Clear();
        // The Map property then makes an empty grid of the present size at the next write.
        map = null;
        this[CenterColumn, 0] = StartCell;
        CurrentCell = StartCell;
        for (int row = 1; row < Rows; row++)
            CreateCells(row);
        if (Rows > 1)
        {
            // The start leads to every cell of row 1. LinkRow therefore makes no branches for row
            // 0 and seeks no parents for row 1.
            foreach (IDungeonCell? cell in GetRow(1))
                CellFactory.MakeBranch(StartCell, cell);
        }
        // The order matters: a row looks for cells without roots only after the row before it has
        // made its routes and culled its own.
        for (int row = 0; row < Rows; row++)
            LinkRow(row);
        HideLines();
        List<EDungeonEncounter> forbidden = [EDungeonEncounter.Shop, EDungeonEncounter.Camp];
        SwapForbiddenConsecutiveCells<ShopCell>(forbidden);
        SwapForbiddenConsecutiveCells<CampCell>(forbidden);
        InitNavigators();
    }

    /// <summary>Makes the map that was saved.</summary>
    public void BuildFloor(FloorSave? floorSave)
    {
        CellNavigator.Clear();
        // Without a save the present map stays.
        if (floorSave == null)
            return;
        for (int row = 0; row < floorSave.Rows; row++)
            MakeLine(row);
        // before the cells are placed: a boss's shows who waits there
        BattleMap = DrawGroups(floorSave.DeserializeMap(this), floorSave);
        map = floorSave.LoadDungeonMap(this);
        HideLines();
        InitNavigators();
        if (!LastRow)
            CurrentCell?.Leave();
    }

    public void CreateCells(int row)
    {
        LineModel line = LineOf(row);
        List<int> columns = [.. Enumerable.Range(0, Columns)];
        // Each cell takes a column out of the list, so there can be no more cells than columns. A
        // draw of 3 on 5 columns leaves 2 places empty.
        int count = Math.Min(Chance.Rules.Range(line.CellRange.Min, line.CellRange.Max), Columns);
        for (int i = 0; i < count; i++)
        {
            int column = columns.PopRandom();
            // Each cell is placed before the next is drawn, so that it counts towards the limit of
            // its kind in this row.
            this[column, row] = CellFactory.MakeCell(this, KindFor(line, row, null), row, column);
        }
    }

    /// <summary>Of two cells of a kind in a row the earlier becomes another one.</summary>
    public void SwapForbiddenConsecutiveCells<T>(List<EDungeonEncounter> consecutiveForbiddenEncounters) where T : class, IDungeonCell
    {
        for (int row = 0; row < Rows; row++)
        {
            foreach (T cell in GetRow<T>(row))
            {
                List<IDungeonCell> neighbours = [.. cell.GetRoots().Select(static route => route.Source).Concat(cell.GetBranches().Select(static route => route.Destination)).OfType<IDungeonCell>()];
                // Of two joined shops in rows 3 and 4, the one in row 3 is exchanged; the other
                // then no longer has a shop beside it and stays.
                if (!neighbours.Exists(static neighbour => neighbour is T))
                    continue;
                // Retreats are excluded because MakeBranch lets no route start from one, and this
                // cell may have routes onward.
                List<EDungeonEncounter> excluded = [CellFactory.GetEncounterFromCell(cell), EDungeonEncounter.Retreat];
                // Keeps a camp from becoming a shop next to another shop, and the reverse.
                excluded.AddRange(neighbours.Select(CellFactory.GetEncounterFromCell).Where(consecutiveForbiddenEncounters.Contains));
                CellFactory.Swap(cell, KindFor(LineOf(row), row, excluded));
            }
        }
    }

    /// <summary>
    /// A row without a line of its own gets 1 to 5 cells, all battles.
    /// </summary>
    LineModel LineOf(int row) => IrregularLines.GetValueOrDefault(row) ?? new LineModel();

    static EDungeonEncounter KindFor(LineModel line, int row, List<EDungeonEncounter>? excluded)
        => line.SelectCellType(row, false, excluded) is not EDungeonEncounter.None and var kind ? kind : EDungeonEncounter.Battle;

    /// <summary>Leads a row on to the next one, and makes sure that every cell of it can be reached.</summary>
    void LinkRow(int row)
    {
        IDungeonCell?[] cells = GetRow(row);
        if (row > 0)
        {
            foreach (IDungeonCell? cell in cells)
                CellFactory.MakeBranches(cell);
        }
        MakeLine(row);
        foreach (IDungeonCell? cell in cells)
            PlaceInLine(cell, false);
        if (row > 1)
        {
            foreach (IDungeonCell? cell in cells)
            {
                if (cell is not { } orphan || orphan.GetRoots().Count > 0)
                    continue;
                // Neither out of the dungeon nor from where nobody comes.
                bool CanLeadOn(int column) => this[column, row - 1] is { } before and not RetreatCell && before.GetRoots().Count > 0;
                int parent = CellFactory.GetNearestCellExistColumn(this, orphan.GetColumn(), row - 1, CanLeadOn);
                // Asked again because the search gives column 0 even when no cell qualifies.
                if (CanLeadOn(parent))
                    CellFactory.MakeBranch(this[parent, row - 1], orphan);
            }
        }
        foreach (IDungeonCell? cell in cells)
            CellFactory.EnsureCanDivergeWhenNextCellIsRetreatCell(cell);
        foreach (IDungeonCell? cell in cells)
        {
            // The start has no roots either but must stay.
            if (cell != null && cell != StartCell && cell.GetRoots().Count == 0)
                CellFactory.CullOut(cell);
        }
    }

    void InitNavigators()
    {
        foreach (IDungeonCell? cell in Map.SelectMany(static column => column))
            cell?.InitNavigator(cell.GetRow() >= Rows - 1);
    }
}
