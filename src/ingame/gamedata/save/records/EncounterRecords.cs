/*
 * Describes the encounter that was going on when the run was saved. EncounterSaveData is both the
 * envelope, with a slot for each kind, and the base of those kinds, so each kind inherits the
 * slots as well; EncounterSave fills only the envelope's.
 */
using LumiKDX.Serializer;

namespace LumiKDX.TekaSaveData;

/// <summary>The encounter in progress, at most one of them, and the backdrop last shown.</summary>
class EncounterSaveData : SaveData
{
    [Key(10)] public CampData? CampData { get; set; }
    [Key(20)] public TreasureData? TreasureData { get; set; }
    [Key(30)] public ShopData? ShopData { get; set; }
    [Key(40)] public HappeningSaveData? HappeningData { get; set; }
    [Key(50)] public EncounterBackgroundData? Background { get; set; }
}

class CampData : EncounterSaveData
{
    /// <summary>
    /// Own keys start at 100 to stay clear of the inherited 10 to 50.
    /// </summary>
    [Key(100)] public bool IsSpent { get; set; }
}

class TreasureData : EncounterSaveData
{
    [Key(100)] public bool IsOpen { get; set; }
    [Key(101)] public string? ItemID { get; set; }
    /// <summary>What lies before it in a richer chest.</summary>
    [Key(102)] public List<string> OtherItemIDs { get; set => field = value ?? []; } = [];
}

class ShopData : EncounterSaveData
{
    /// <summary>
    /// Items keep their places in the list, sold out ones included.
    /// </summary>
    [Key(100)] public List<ShopItemData> CardList { get; set => field = value ?? []; } = [];
    [Key(101)] public List<ShopItemData> RelicList { get; set => field = value ?? []; } = [];
    [Key(102)] public List<ShopItemData> PotionList { get; set => field = value ?? []; } = [];
    [Key(103)] public bool IsRemoveAvailable { get; set; }
}

class HappeningSaveData : EncounterSaveData
{
    [Key(100)] public bool IsSpining { get; set; }
    [Key(101)] public string? HappeningModel { get; set; }
}

class ShopItemData : SaveData
{
    [Key(10)] public string? ItemID { get; set; }
    /// <summary>
    /// Also true for a place that held no item, where ItemID is null.
    /// </summary>
    [Key(20)] public bool IsSoldOut { get; set; }
    [Key(30)] public bool IsDiscount { get; set; }
}

class EncounterBackgroundData : SaveData
{
    [Key(10)] public string? BackgroundType { get; set; }
    [Key(20)] public string? Name { get; set; }
    [Key(30)] public int Index { get; set; }
}
