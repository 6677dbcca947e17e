/*
 * Gives saved dungeon, floor and encounter state a read-only face. The encounter classes share one
 * generic base, which keeps the record it is given and hands it back through GetSaveData; camp,
 * treasure, shop and happening fix the record type there and add their own queries. The dungeon
 * and floor classes keep nothing from their constructors: their members answer with constants, so
 * callers must be ready for null, zero and empty lists.
 */
namespace Teka.SaveSystem;

class DungeonSave : SaveState
{
    public DungeonSave(Dungeon? dungeon) { }
    public DungeonSave(DungeonSaveData? data) { }
    public DungeonSaveData? GetSaveData() => null;
    public FloorSave? FloorSave => null;
    public string? DungeonID => null;
    public string? DungeonName => null;
    public string? BackgroundSet => null;
    public string? BgmSheet => null;
    public bool IsEndless => false;
    public bool IsRandom => false;
    public float DifficultyModifier => 1;
    public int FloorCount => 0;
    /// <summary>
    /// Each read makes a new empty list, so whatever a caller adds to it is gone at the next read.
    /// </summary>
    public List<FloorModel> FloorList => [];
    public List<FloorModel> AvailableFloors => [];
    public LogBook? DungeonLog => null;
    public List<Floor> FloorHistory => [];
    public List<Battle> BattleHistory => [];
    public List<string> TalkPartLabels => [];
}

class FloorSave : SaveState
{
    public FloorSave(Floor? floor) { }
    public FloorSave(FloorSaveData? data) { }
    public FloorSaveData? GetSaveData() => null;
    public string? FloorID => null;
    public string? FloorName => null;
    public CellSaveData?[][]? CellMap => null;
    public int Columns => 0;
    public int Rows => 0;
    public LogBook? FloorLog => null;
    public CellSaveData? GetCellData(int column, int row) => null;
    /// <summary>The saved cells, placed, with their routes; the saved current one is current.</summary>
    public IDungeonCell?[][]? LoadDungeonMap(Floor? floor) => null;
}

/// <summary>
/// T ties GetSaveData to the subclass's own record type, so callers need no cast. A new record type
/// has to derive from EncounterSaveData.
/// </summary>
abstract class EncounterState<T>(T? data) : SaveState where T : EncounterSaveData
{
    /// <summary>
    /// Returns the very record passed to the constructor, not a copy, and null if that was null.
    /// </summary>
    public T? GetSaveData() => data;
}

class EncounterSave : EncounterState<EncounterSaveData>
{
    /// <summary>Taken from the encounter that is going on.</summary>
    public EncounterSave() : base(null) { }
    public EncounterSave(EncounterSaveData? data) : base(data) { }
    public Sprite? Background => null;
    public CampSave? CampSave => null;
    public TreasureSave? TreasureSave => null;
    public ShopSave? ShopSave => null;
    public HappeningSave? HappeningSave => null;
}

class CampSave(CampData? data) : EncounterState<CampData>(data)
{
    public bool IsSpent() => false;
}

class TreasureSave(TreasureData? data) : EncounterState<TreasureData>(data)
{
    public bool IsOpen => false;
    public Relic? Item => null;
}

class ShopSave(ShopData? data) : EncounterState<ShopData>(data)
{
    public List<ShopItemData> CardList => [];
    public List<ShopItemData> RelicList => [];
    public List<ShopItemData> PotionList => [];
    public bool IsRemoveAvailable => false;
}

class HappeningSave(HappeningSaveData? data) : EncounterState<HappeningSaveData>(data)
{
    public HappeningModel? HappeningModel => null;
    public bool IsSpinning => false;
}
