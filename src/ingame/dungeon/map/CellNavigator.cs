/*
 * Keeps at most one goal. DrawPathTo drops the old goal, starts navigation on the routes that lead
 * into the new one and lets ShowPath collect the cells in between, which DungeonCell asks for
 * through IsOnPath. Entering is independent of that: a cell sets it in EnterSequence and gives it
 * back in Leave. All of it is static and is reset with the run.
 */
namespace Teka.DungeonMap;

/// <summary>Highlights the ways to the cell that the player asked for, and knows which cell is being entered.</summary>
static class CellNavigator
{
    static readonly HashSet<IDungeonCell> path = [];

    static CellNavigator() => RunScope.OnReset(() =>
    {
        (Goal, Entering) = (null, null);
        path.Clear();
    });

    public static IDungeonCell? Goal { get; private set; }
    public static IDungeonCell? Entering { get; private set; }

    public static void Enter(IDungeonCell? cell) => Entering = cell;

    public static void ToggleNavigation(IDungeonCell? cell)
    {
        if (cell == Goal)
            ErasePathTo(cell);
        else
            DrawPathTo(cell);
    }

    public static void DrawPathTo(IDungeonCell? cell)
    {
        ErasePathTo(Goal);
        Goal = cell;
        foreach (Route route in cell?.GetRoots() ?? [])
            route.StartNavigation();
        ShowPath();
    }

    public static void ErasePathTo(IDungeonCell? cell)
    {
        // Any cell but the present goal is ignored, so a cell may call this for itself whenever it
        // is hidden.
        if (cell == null || cell != Goal)
            return;
        Goal = null;
        foreach (Route route in cell.GetRoots())
            route.EndNavigation();
        ShowPath();
    }

    /// <summary>After the cells have moved.</summary>
    public static void DrawPathToGoal() => DrawPathTo(Goal);

    public static void Clear()
    {
        Entering = null;
        ErasePathTo(Goal);
    }

    /// <summary>Whether the cell lies on a way from the current one to the goal.</summary>
    public static bool IsOnPath(IDungeonCell cell) => path.Contains(cell);

    /// <summary>Numbers the cells between here and the goal.</summary>
    static void ShowPath()
    {
        // Cells that drop off the path must be refreshed too, or they would keep their Preview
        // look. With A and B before and B and C now, Union gives A, B and C once each.
        IDungeonCell[] before = [.. path];
        path.Clear();
        if (Goal != null && Floor.CurrentCell is { } here && here != Goal && here.CanReach(Goal))
            Collect(Goal, here);
        foreach (IDungeonCell cell in before.Union(path))
        {
            if (cell.GetRawView() is not DungeonCellView { IsActive: true } view)
                continue;
            cell.RefreshView();
            // Steps are rows: row 5 seen from row 2 shows 3.
            view.ShowSteps(cell.GetRow() - (Floor.CurrentCell?.GetRow() ?? 0));
        }
    }

    static void Collect(IDungeonCell cell, IDungeonCell from)
    {
        // Add comes last because it changes the path; it is false for a cell already collected, so
        // joining ways are walked once.
        if (cell == from || cell.IsFallen() || !from.CanReach(cell) || !path.Add(cell))
            return;
        foreach (Route route in cell.GetRoots())
            if (route.Source is { } source)
                Collect(source, from);
    }
}
