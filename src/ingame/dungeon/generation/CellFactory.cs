/*
 * Builds the cells of a floor and keeps the routes between them consistent. A route is listed
 * twice, among the branches of its source and the roots of its destination, so MakeBranch and
 * Unlink work on both ends. Floor's generation first makes cells, then calls MakeBranches row by
 * row, mends the result with EnsureCanDivergeWhenNextCellIsRetreatCell and CullOut, and at last
 * uses Swap to change single kinds. The methods hold no state of their own; all changes go to the
 * cells and their floor.
 */
namespace Teka.DungeonMap;

/// <summary>Makes cells and the routes between them.</summary>
static class CellFactory
{
    public static IDungeonCell? MakeCell(Floor? floor, EDungeonEncounter type, int row, int column)
    {
        // The name gives the row first, as in "[3,2]" for row 3 and column 2, while the floor's
        // indexer takes the column first.
        string name = $"{UtilEnum.NameOf(type)}[{row},{column}]";
        return type switch
        {
            EDungeonEncounter.Battle => new BattleCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Elite => new EliteCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Boss => new BossCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Camp => new CampCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Shop => new ShopCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Treassure => new TreasureCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Happening => new HappeningCell(floor, row, column, new(name, name)),
            EDungeonEncounter.Retreat => new RetreatCell(floor, row, column, new(name, name)),
            _ => null,
        };
    }

    public static IDungeonCell? MakeCell(Floor? floor, CellSaveData? cellData, int row, int column)
    {
        if (cellData == null || !UtilEnum.TryParse(cellData.CellType?.Trim(), out EDungeonEncounter type))
            return null;
        // The other MakeCell has no arm for Start and would give null. The floor's own StartCell
        // is used because it is recognised by comparing references.
        IDungeonCell? cell = type == EDungeonEncounter.Start ? floor?.StartCell : MakeCell(floor, type, row, column);
        cell?.SetFallen(cellData.IsFallen);
        cell?.SetCleared(cellData.IsCleared);
        return cell;
    }

    /// <summary>
    /// The start counts as None, so it never matches a forbidden neighbour.
    /// </summary>
    public static EDungeonEncounter GetEncounterFromCell(IDungeonCell? cell) => cell is null or StartCell ? EDungeonEncounter.None : cell.GetCellType();

    public static void MakeBranch(IDungeonCell? source, IDungeonCell? destination)
    {
        // An existing route between the two is not looked for, so callers must not join the same
        // pair twice.
        if (source == null || destination == null || source == destination || source is RetreatCell || destination.IsInFrontOf(source))
            return;
        var route = new Route(source, destination);
        source.GetBranches().Add(route);
        destination.GetRoots().Add(route);
        route.ShowView((source.GetView() as DungeonCellView)?.ExitPoint);
    }

    /// <summary>Gives the cell its route down: straight if it can be, else to the nearest cell of the next row.</summary>
    public static void MakeBranches(IDungeonCell? cell)
    {
        if (!AssertCellFloor(cell, out Floor? floor) || cell!.GetRow() >= floor.Rows - 1 || cell is RetreatCell)
            return;
        int next = cell.GetRow() + 1;
        // In an empty row the search gives 0, the grid holds null there, and MakeBranch then does
        // nothing.
        MakeBranch(cell, floor[cell.GetColumn(), next] ?? floor[GetNearestCellExistColumn(floor, cell.GetColumn(), next, static _ => true), next]);
    }

    /// <summary>The column of the nearest cell of a row; of two equally near ones the lower. 0 where there is none.</summary>
    public static int GetNearestCellExistColumn(Floor floor, int currentColumn, int targetRow, Func<int, bool> isValidColumn)
    {
        // The width of the floor exceeds any distance within it, so the first valid cell is taken.
        // With cells in columns 1 and 3 seen from column 2, both are 1 away and the strict
        // comparison keeps 1.
        int nearest = 0, least = floor.Columns;
        for (int column = 0; column < floor.Columns; column++)
        {
            int distance = Math.Abs(currentColumn - column);
            if (distance < least && floor[column, targetRow] != null && isValidColumn(column))
                (nearest, least) = (column, distance);
        }
        return nearest;
    }

    /// <summary>A cell whose only way on is a retreat gets a second one.</summary>
    public static void EnsureCanDivergeWhenNextCellIsRetreatCell(IDungeonCell? currentCell)
    {
        if (!AssertCellFloor(currentCell, out Floor? floor) || currentCell!.GetBranches() is not [{ Destination: RetreatCell retreat }])
            return;
        int row = retreat.GetRow(), exit = retreat.GetColumn(), here = currentCell.GetColumn();
        int other = GetNearestCellExistColumn(floor, exit, row, column => column != exit);
        // The search also gives 0 when it finds nothing. That is either the exit itself or an
        // empty place, and both end here.
        if (other == exit || floor[other, row] is not { } detour)
            return;
        MakeBranch(currentCell, detour);
        // No way may cross the new one.
        int side = Math.Sign(other - here);
        // From column 2, with the retreat in 1 and the detour in 3, side is 1: a route from column
        // 3 to the retreat would cross the new one and is removed. Sources in the same column or
        // on the other side keep theirs. The copy is needed because Unlink shortens the list.
        foreach (Route route in retreat.GetRoots().ToArray())
        {
            if (side == 0 || route.Source is not { } source || Math.Sign(source.GetColumn() - here) != side)
                continue;
            Unlink(route);
            // Only a source that has lost its last way on is led to the detour.
            if (source.GetBranches().Count == 0)
                MakeBranch(source, detour);
        }
    }

    /// <summary>A cell to which no way leads stays in the grid, unseen, until the floor first collapses.</summary>
    public static void CullOut(IDungeonCell? cell)
    {
        if (cell == null)
            return;
        // Without this the next row's cells would count as reachable through a cell that nobody
        // can enter.
        foreach (Route route in cell.GetBranches())
            route.Destination?.RemoveParentRoute(route);
        cell.TrashView();
    }

    /// <summary>Puts a cell of another kind in the cell's place, with all its routes.</summary>
    public static void Swap(IDungeonCell? currentCell, EDungeonEncounter newType)
    {
        // Start and None make no cell, so the old one then stays untouched.
        if (!AssertCellFloor(currentCell, out Floor? floor) || MakeCell(floor, newType, currentCell!.GetRow(), currentCell.GetColumn()) is not { } newCell)
            return;
        floor[currentCell.GetColumn(), currentCell.GetRow()] = newCell;
        SceneObject? before = currentCell.GetRawView()?.Object;
        if (before.Exists())
        {
            // The new view takes the old one's place among its siblings too. If no view exists
            // yet, only the grid and the routes change.
            newCell.ShowView(before.Parent);
            if (newCell.GetRawView()?.Object is { } now)
                (now.Position, now.Scale, now.SiblingIndex) = (before.Position, before.Scale, before.SiblingIndex);
        }
        // The routes are made anew rather than redirected, over copies, since Unlink alters the
        // lists.
        foreach (Route route in currentCell.GetRoots().ToArray())
        {
            Unlink(route);
            route.Source?.BranchTo(newCell);
        }
        foreach (Route route in currentCell.GetBranches().ToArray())
        {
            Unlink(route);
            newCell.BranchTo(route.Destination);
        }
        currentCell.TrashView();
    }

    /// <summary>
    /// Answers false instead of throwing. True also means that the cell is not null, which is why
    /// callers may write cell! afterwards.
    /// </summary>
    public static bool AssertCellFloor(IDungeonCell? cell, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Floor? floor) => (floor = cell?.GetFloor()) != null;

    static void Unlink(Route route)
    {
        route.TrashView();
        route.Source?.RemoveBranchRoute(route);
        route.Destination?.RemoveParentRoute(route);
    }
}
