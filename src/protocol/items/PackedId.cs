namespace Protocol;

/// <summary>
/// Every item is named by one 32-bit number that packs five fields. Rows hold it signed and the player's record unsigned, so both are taken here.
/// </summary>
public static class PackedId
{
    /// <summary>Premium stones that were bought.</summary>
    public const int PaidStones = 68173824;

    /// <summary>Premium stones that were given.</summary>
    public const int FreeStones = 68190208;

    public const int Giff = 68206592;

    /// <summary>Packs an id; a field that does not fit its bits is refused.</summary>
    public static int Compose(DataClass itemClass, int type, DataRarity rarity, int number, int classification = 1)
        => Place(classification, DataMask.Classification) | Place((int)itemClass, DataMask.Category) | Place(type, DataMask.Type)
            | Place((int)rarity, DataMask.Rarity) | Place(number, DataMask.Number);

    /// <summary>A field, shifted down. Bits under a mask that is no field stay where they are.</summary>
    public static int FetchData(long value, DataMask mask) => (int)(value & (int)mask) >> LowestBit(mask);

    public static int FetchNumber(long value) => FetchData(value, DataMask.Number);

    public static int FetchRarity(long value) => FetchData(value, DataMask.Rarity);

    /// <summary>For cards, equipment and characters the heroine, 0 for what all share; other classes count their own kinds here.</summary>
    public static int FetchType(long value) => FetchData(value, DataMask.Type);

    public static int FetchCategory(long value) => FetchData(value, DataMask.Category);

    public static int FetchClassification(long value) => FetchData(value, DataMask.Classification);

    public static DataClass ClassOf(long value) => (DataClass)FetchCategory(value);

    public static DataRarity RarityOf(long value) => (DataRarity)FetchRarity(value);

    static int LowestBit(DataMask mask) => mask switch
    {
        DataMask.Rarity => 10,
        DataMask.Type => 14,
        DataMask.Category => 20,
        DataMask.Classification => 26,
        _ => 0,
    };

    static int Place(int value, DataMask mask)
        => value >= 0 && value <= (int)mask >> LowestBit(mask)
            ? value << LowestBit(mask)
            : throw new ArgumentOutOfRangeException(nameof(value), value, $"{value} does not fit into an item id's {mask}");
}

/// <summary>The fields of a packed id.</summary>
public enum DataMask
{
    None = 0,
    Number = 0x3FF,
    Rarity = 0x3C00,
    Type = 0xFC000,
    Category = 0x3F00000,
    Classification = 0x7C000000,
}

public enum DataRarity { None, C, R, SR, SSR }

/// <summary>What kind of thing an item is: the Category field of its id.</summary>
public enum DataClass
{
    Currency = 1,
    Material,
    Researchticket,
    GachaTicket,
    RecoveryItem,
    Icon,
    Character,
    Costume,
    Skin,
    Label,
    Title,
    Equipment,
    Card,
    Potion,
    Talisman,
    DungeonUnlockKey,
    Strengthenticket,
    DungeonSkipTicket,
}

public static class DataUtilities
{
    public static string RarityText(DataRarity rarity) => rarity is >= DataRarity.C and <= DataRarity.SSR ? rarity.ToString() : "";

    public static string RarityText(int rarity) => RarityText((DataRarity)rarity);
}
