/*
 * Holds the rows for what a heroine wears and for enchants. Weapons, armour and accessories add
 * only an id and a name to EquipmentRow, which in turn builds on FourAbilities.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>What weapons, armour and accessories have in common.</summary>
[InheritedKeysFrom(5)]
public abstract class EquipmentRow : FourAbilities
{
    [Key(0)] public string? Description { get; set; }
    [Key(1)] public string? Flavour { get; set; }
    [Key(2)] public string? Artwork { get; set; } // a picture of the bundle "sengu_" + category
    [Key(3)] public string? Category { get; set; } // the heroine who can wear it
    [Key(4)] public string? Rarity { get; set; }
}

/// <summary>
/// Keys are stacked along the base classes: the id and name take 0 and 1, the five columns of
/// EquipmentRow follow from 2 to 6, and the abilities come after them from 7.
/// </summary>
[XlsxAble("Tools"), InheritedKeysFrom(2)]
public class WeaponData : EquipmentRow
{
    [Key(0)] public string? Weaponid { get; set; }
    [Key(1)] public string? Weaponname { get; set; }
}

public class WeaponData_xlsx : JsonXlsxAbleList<WeaponData>;

[XlsxAble("Tools"), InheritedKeysFrom(2)]
public class ArmorData : EquipmentRow
{
    [Key(0)] public string? Armorid { get; set; }
    [Key(1)] public string? Armorname { get; set; }
}

public class ArmorData_xlsx : JsonXlsxAbleList<ArmorData>;

[XlsxAble("Tools"), InheritedKeysFrom(2)]
public class AccessoryData : EquipmentRow
{
    [Key(0)] public string? Accessoryid { get; set; }
    [Key(1)] public string? Accessoryname { get; set; }
}

public class AccessoryData_xlsx : JsonXlsxAbleList<AccessoryData>;

/// <summary>
/// Builds on FourAbilities directly, as it has no category or rarity. It declares its own
/// description, flavour and artwork, hence five own keys before the inherited ones.
/// </summary>
[XlsxAble("Tools"), InheritedKeysFrom(5)]
public class EnchantData : FourAbilities
{
    [Key(0)] public string? Enchantid { get; set; }
    [Key(1)] public string? Enchantname { get; set; }
    [Key(2)] public string? Description { get; set; }
    [Key(3)] public string? Flavour { get; set; }
    [Key(4)] public string? Artwork { get; set; } // a picture of the bundle "icon_enchants"
}

public class EnchantData_xlsx : JsonXlsxAbleList<EnchantData>;
