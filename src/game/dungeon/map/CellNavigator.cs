namespace Teka.DungeonMap;

/// <summary>Highlights the ways to the cell that the player asked for, and knows which cell is being entered.</summary>
static class CellNavigator
{
    static CellNavigator() => RunScope.OnReset(Clear);

    public static IDungeonCell? Goal => null;
    public static IDungeonCell? Entering => null;

    public static void Enter(IDungeonCell? cell) { }
    public static void ToggleNavigation(IDungeonCell? cell) { }
    public static void DrawPathTo(IDungeonCell? cell) { }
    public static void ErasePathTo(IDungeonCell? cell) { }
    public static void DrawPathToGoal() { }
    public static void Clear() { }
}
