/*
 * Describes the saved dungeon: the run holds floors, a floor holds a grid of cells, and a cell
 * holds its routes. DungeonSave and FloorSave fill these records and read them back.
 */
using LumiKDX.Serializer;

namespace LumiKDX.TekaSaveData;

class DungeonSaveData : SaveData
{
    [Key(10)] public string? DungeonID { get; set; }
    [Key(20)] public string? DungeonName { get; set; }
    [Key(30)] public bool IsEndless { get; set; }
    [Key(40)] public bool IsRandom { get; set; }
    [Key(50)] public FloorSaveData? CurrentFloor { get; set; }
    /// <summary>
    /// Null becomes an empty list, so DungeonSave reads Count without a check; FloorHistory and
    /// BattleHistory have no such setter, and the reader checks them.
    /// </summary>
    [Key(60)] public List<string> FloorList { get; set => field = value ?? []; } = [];
    [Key(70)] public List<string> AvailableFloors { get; set => field = value ?? []; } = [];
    [Key(71)] public LogSaveData? DungeonLog { get; set; }
    [Key(72)] public List<FloorSaveData>? FloorHistory { get; set; }
    [Key(73)] public List<BattleSaveData>? BattleHistory { get; set; }
    [Key(80)] public List<string>? TalkPartLabels { get; set; }
    [Key(90)] public string? BackgroundSet { get; set; }
    [Key(91)] public string? BgmSheet { get; set; }
    [Key(92)] public float DifficultyModifier { get; set; }
}

class FloorSaveData : SaveData
{
    [Key(10)] public string? FloorID { get; set; }
    [Key(20)] public string? FloorName { get; set; }
    /// <summary>
    /// FloorSave rebuilds the map by Rows and Columns, so cells beyond them would not come back.
    /// </summary>
    [Key(30)] public int Rows { get; set; }
    [Key(40)] public int Columns { get; set; }
    /// <summary>By column, then by row; none where no cell is.</summary>
    [Key(50)] public CellSaveData?[][]? Cells { get; set; }
    [Key(60)] public LogSaveData? FloorLog { get; set; }
}

class CellSaveData : SaveData
{
    [Key(10)] public string? CellType { get; set; }
    [Key(20)] public List<RouteSaveData> Routes { get; set => field = value ?? []; } = [];
    [Key(30)] public bool IsCurrent { get; set; }
    [Key(40)] public bool IsFallen { get; set; }
    [Key(50)] public bool IsCleared { get; set; }
    /// <summary>Who waits there.</summary>
    [Key(60)] public string? GroupID { get; set; }
}

/// <summary>
/// The ends are places, not cells, so routes can be read before the cells exist and joined later.
/// </summary>
class RouteSaveData : SaveData
{
    [Key(10)] public MapVector Source { get; set; }
    [Key(20)] public MapVector Destination { get; set; }
}

/// <summary>
/// The default value is column 0, row 0, which is a place like any other and no sign for none.
/// </summary>
struct MapVector(int column, int row)
{
    [Key(0)] public int Column { get; set; } = column;
    [Key(1)] public int Row { get; set; } = row;
}
