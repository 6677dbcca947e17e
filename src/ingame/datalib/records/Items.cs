/*
 * Holds the rows for potions and relics, each with its own columns first and its inherited ability
 * columns after them.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>
/// The own keys run from 0 to 9, so the inherited ones start at 10. A new column goes to the end
/// and raises this number by one; putting it in between would shift the keys of the columns behind
/// it.
/// </summary>
[XlsxAble("Tools"), InheritedKeysFrom(10)]
public class PotionData : FourAbilities
{
    [Key(0)] public string? Potionid { get; set; }
    [Key(1)] public string? Potionname { get; set; }
    [Key(2)] public string? Unlockcondition { get; set; }
    [Key(3)] public string? Description { get; set; }
    [Key(4)] public string? Flavour { get; set; }
    [Key(5)] public string? Artwork { get; set; } // a picture of the bundle "potions"
    [Key(6)] public string? Rarity { get; set; }
    [Key(7)] public int Price { get; set; }
    [Key(8)] public int Researchxp { get; set; }
    [Key(9)] public string? Playrequirement { get; set; }
}

public class PotionData_xlsx : JsonXlsxAbleList<PotionData>;

/// <summary>
/// Builds on FiveAbilities, where potions have FourAbilities. Eleven own columns, keys 0 to 10, put
/// the inherited ones at 11.
/// </summary>
[XlsxAble("Tools"), InheritedKeysFrom(11)]
public class RelicData : FiveAbilities
{
    [Key(0)] public string? Relicid { get; set; }
    [Key(1)] public string? Relicname { get; set; }
    [Key(2)] public string? Unlockcondition { get; set; }
    [Key(3)] public string? Description { get; set; }
    [Key(4)] public string? Flavour { get; set; }
    [Key(5)] public string? Artwork { get; set; } // a picture of the bundle "talisman"
    [Key(6)] public string? Category { get; set; }
    [Key(7)] public string? Rarity { get; set; }
    [Key(8)] public string? Availability { get; set; }
    [Key(9)] public int Price { get; set; }
    [Key(10)] public int Unlcoklevel { get; set; }
}

public class RelicData_xlsx : JsonXlsxAbleList<RelicData>;
