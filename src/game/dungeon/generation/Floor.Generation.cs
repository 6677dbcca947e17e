namespace Teka.DungeonMap;

partial class Floor
{
    /// <summary>Draws a new map.</summary>
    public void BuildFloor() { }
    /// <summary>Makes the map that was saved.</summary>
    public void BuildFloor(FloorSave? floorSave) { }
    public void CreateCells(int row) { }
    public void SwapForbiddenConsecutiveCells<T>(List<EDungeonEncounter> consecutiveForbiddenEncounters) where T : class, IDungeonCell { }
}
