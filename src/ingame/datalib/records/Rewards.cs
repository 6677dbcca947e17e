/*
 * Holds the rarity tables for loot and for shops, both from the workbook "Enemies". The rows only
 * carry numbers and text: nothing here rolls, checks that weights add up to a total, or parses a
 * count. A property that gets no value stays 0, or null for text.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>What a beaten group drops: counts, and the weights of the rarities.</summary>
[XlsxAble("Enemies")]
public class LootData
{
    [Key(0)] public string? Lootid { get; set; }
    [Key(1)] public float Card_common { get; set; }
    [Key(2)] public float Card_rare { get; set; }
    [Key(3)] public float Card_superrare { get; set; }
    [Key(4)] public float Card_upgrade { get; set; } // the chance that a card is already upgraded

    /// <summary>
    /// Text because it can be a range, so it has to be parsed before use. The ordinary cards above
    /// have weights but no such count.
    /// </summary>
    [Key(5)] public string? Gachacards { get; set; } // how many: 1, or 0~2
    [Key(6)] public float Gachacard_common { get; set; }
    [Key(7)] public float Gachacard_rare { get; set; }
    [Key(8)] public float Gachacard_superrare { get; set; }
    [Key(9)] public string? Talismans { get; set; }
    [Key(10)] public float Talismancommon { get; set; }
    [Key(11)] public float Talismanrare { get; set; }
    [Key(12)] public float Talismansuperrare { get; set; }
    [Key(13)] public string? Potions { get; set; }
    [Key(14)] public float Potioncommon { get; set; }
    [Key(15)] public float Potionrare { get; set; }
    [Key(16)] public float Potionsuperrare { get; set; }

    [Key(17)] public float Unlock0 { get; set; }
    [Key(18)] public float Unlock2 { get; set; }
    [Key(19)] public float Unlock4 { get; set; }
    [Key(20)] public float Unlock6 { get; set; }
    [Key(21)] public float Unlock8 { get; set; }
    [Key(22)] public float Unlock11 { get; set; }
    [Key(23)] public float Unlock14 { get; set; }
    [Key(24)] public float Unlock17 { get; set; }
    [Key(25)] public float Unlock20 { get; set; }

    [Key(26)] public string? Talismanboxsize { get; set; }
    /// <summary>
    /// Whole numbers, unlike the float weights above.
    /// </summary>
    [Key(27)] public int Talismanbox_common { get; set; }
    [Key(28)] public int Talismanbox_rare { get; set; }
    [Key(29)] public int Talismanbox_superrare { get; set; }

    /// <summary>
    /// The position is not the number in the name: index 4 is Unlock8, but index 5 is Unlock11.
    /// Built on first read and then kept, so later changes to the properties don't show.
    /// </summary>
    public List<float> GetUnlockList => field ??= [Unlock0, Unlock2, Unlock4, Unlock6, Unlock8, Unlock11, Unlock14, Unlock17, Unlock20];
}

public class LootData_xlsx : JsonXlsxAbleList<LootData>;

/// <summary>
/// Has the same four figures as the cards of LootData, under the same Keys 1 to 4, but keyed by
/// shop.
/// </summary>
[XlsxAble("Enemies")]
public class ShopRarityData
{
    [Key(0)] public string? Shopid { get; set; }
    [Key(1)] public float Common { get; set; }
    [Key(2)] public float Rare { get; set; }
    [Key(3)] public float Superrare { get; set; }
    [Key(4)] public float Upgrade { get; set; }
}

public class ShopRarityData_xlsx : JsonXlsxAbleList<ShopRarityData>;
