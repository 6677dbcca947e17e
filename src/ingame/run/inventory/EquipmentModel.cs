/*
 * Describes equipment by ids alone, so that a run can be set up before any item exists.
 * EquipmentModel holds the pieces, and Sengu.ToItem turns one of them into a real, enchanted item
 * when it is put on.
 */
namespace Teka;

/// <summary>What the heroine takes into a run.</summary>
class EquipmentModel
{
    public const int AccSlots = Inventory.AccessorySlots;

    public EquipmentModel() : this(new(null, null), new(null, null), [default, default, default], null, null) { }

    public EquipmentModel(Sengu weapon, Sengu armor, List<Sengu>? accessories, List<string>? potions, List<string>? relics)
    {
        Weapon = weapon;
        Armor = armor;
        // A fourth accessory and those after it are dropped; a shorter list is not filled up.
        Accessories = [.. (accessories ?? []).Take(AccSlots)];
        Potions = potions ?? [];
        Relics = relics ?? [];
    }

    public Sengu Weapon { get; }
    public Sengu Armor { get; }
    public List<Sengu> Accessories { get; }
    public List<string> Potions { get; }
    public List<string> Relics { get; }
}

/// <summary>One piece of equipment by its id and those of its enchants.</summary>
readonly struct Sengu(string? id, List<string>? enchants)
{
    public Sengu(EquipmentSaveData record) : this(record.ID, record.Enchants) { }

    /// <summary>None for an empty place.</summary>
    public string? ID { get; } = id;
    public List<string> Enchants => enchants ?? [];

    public T? ToItem<T>() where T : class, IEnchantable
    {
        // The result can be null, so callers must cope with an empty place.
        var item = DatabaseManager.Instantiate<T>(ID);
        if (item != null && Enchants.Count > 0)
            item.Enchant(Enchants, true);
        return item;
    }
}
