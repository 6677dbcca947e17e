using LumiKDX.Serializer;

namespace LumiKDX.TekaSaveData;

// What a saved run is written as. A class and its bases are one object in the file, so their keys never meet.

/// <summary>The common base of everything that a saved run holds.</summary>
class SaveData;

/// <summary>A card, an item, a status or a power with its abilities.</summary>
class AbilityContainerData : SaveData
{
    [Key(10)] public string? ID { get; set; }
    [Key(20)] public List<AbilitySaveData> Abilities { get; set => field = value ?? []; } = [];
    [Key(30)] public bool IsEnabled { get; set; }
}

class PickupSaveData : AbilityContainerData;

class CardSaveData : PickupSaveData
{
    [Key(1000)] public List<ModifierSaveData> CostModifiers { get; set => field = value ?? []; } = [];
}

class RelicSaveData : PickupSaveData;

class PotionSaveData : PickupSaveData;

class EquipmentSaveData : AbilityContainerData
{
    /// <summary>Ids of the enchants on it.</summary>
    [Key(100)] public List<string> Enchants { get; set => field = value ?? []; } = [];
}

class WeaponSaveData : EquipmentSaveData;

class ArmorSaveData : EquipmentSaveData;

class AccessorySaveData : EquipmentSaveData;

class PermanentsSaveData : AbilityContainerData
{
    [Key(200)] public int Stacks { get; set; }
}

class StatusSaveData : PermanentsSaveData;

class PowerSaveData : PermanentsSaveData
{
    /// <summary>None for a power that stays.</summary>
    [Key(300)] public DurationSaveData? Duration { get; set; }
}

class AbilitySaveData : SaveData
{
    [Key(10)] public string? ID { get; set; }
    [Key(20)] public int TriggerCountdown { get; set; }
    [Key(30)] public int DurationTicks { get; set; }
}

/// <summary>Cards in the order in which their pile lists them.</summary>
class DeckSaveData : SaveData
{
    [Key(10)] public List<CardSaveData> CardList { get; set => field = value ?? []; } = [];
}
