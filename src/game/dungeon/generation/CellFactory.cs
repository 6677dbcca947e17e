namespace Teka.DungeonMap;

/// <summary>Makes cells and the routes between them.</summary>
static class CellFactory
{
    public static IDungeonCell? MakeCell(Floor? floor, EDungeonEncounter type, int row, int column) => null;
    public static IDungeonCell? MakeCell(Floor? floor, CellSaveData? cellData, int row, int column) => null;
    public static EDungeonEncounter GetEncounterFromCell(IDungeonCell? cell) => EDungeonEncounter.None;
    public static void MakeBranch(IDungeonCell? source, IDungeonCell? destination) { }
    /// <summary>Gives the cell its route down: straight if it can be, else to the nearest cell of the next row.</summary>
    public static void MakeBranches(IDungeonCell? cell) { }
    public static int GetNearestCellExistColumn(Floor floor, int currentColumn, int targetRow, Func<int, bool> isValidColumn) => 0;
    public static void EnsureCanDivergeWhenNextCellIsRetreatCell(IDungeonCell? currentCell) { }
    public static void CullOut(IDungeonCell? cell) { }
    /// <summary>Puts a cell of another kind in the cell's place, with all its routes.</summary>
    public static void Swap(IDungeonCell? currentCell, EDungeonEncounter newType) { }
    public static bool AssertCellFloor(IDungeonCell? cell, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Floor? floor) => (floor = cell?.GetFloor()) != null;
}
