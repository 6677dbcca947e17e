using Newtonsoft.Json;

namespace Outgame.UI.Data;

abstract class LocalData(LocalDataStorage.Category infoType) : LocalDataStorage.ILocalData
{
    public LocalDataStorage.Category GetInfoType() => infoType;
}

/// <summary>Volumes, from 0 to 10, and how stamina is spent.</summary>
sealed class GameSettings() : LocalData(LocalDataStorage.Category.GameSettings)
{
    public const int FullVolume = 10;

    public int BGM { get; set => field = Volume(value); } = 5;
    public bool BPConfirmation { get; set; }
    public int BPUsage { get; set => field = Math.Max(0, value); } = 3;
    public int SE { get; set => field = Volume(value); } = 5;
    public string? Skin { get; set; } = "";
    public int Voice { get; set => field = Volume(value); } = 5;

    static int Volume(int wanted) => Math.Clamp(wanted, 0, FullVolume);
}

/// <summary>The items that the player last took along, for each kind of dungeon, heroine, weekday and item class.</summary>
sealed class EquipmentLayout() : LocalData(LocalDataStorage.Category.EquipmentLayout)
{
    /// <summary>The day of dungeons that are not bound to a weekday.</summary>
    public const int AnyDay = 7;

    const int DungeonTypes = 10, CharacterTypes = 15, Days = 8, ItemTypes = 20;

    /// <summary>A file whose array has another shape is not believed.</summary>
    [JsonProperty("_savedEquipment")]
    int[]?[,,,] Saved
    {
        get;
        set => field = value != null && Enumerable.Range(0, 4).All(rank => value.GetLength(rank) == field.GetLength(rank)) ? value : field;
    } = new int[]?[DungeonTypes, CharacterTypes, Days, ItemTypes];

    public int[]? Load(int dungeonType, int characterType, int day, int itemType)
        => Holds(dungeonType, characterType, day, itemType) ? Saved[dungeonType, characterType, day, itemType] : null;

    /// <summary>A choice for which there is no cell is not remembered.</summary>
    public void Save(int dungeonType, int characterType, int day, int itemType, int[]? itemIDs)
    {
        if (Holds(dungeonType, characterType, day, itemType))
            Saved[dungeonType, characterType, day, itemType] = itemIDs;
    }

    static bool Holds(int dungeonType, int characterType, int day, int itemType)
        => (uint)dungeonType < DungeonTypes && (uint)characterType < CharacterTypes && (uint)day < Days && (uint)itemType < ItemTypes;
}
