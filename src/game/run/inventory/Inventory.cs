/*
 * Holds one player's gold, relics and potion belt, and derives the potion room and the player's
 * view from what it holds.
 */
namespace Teka;

/// <summary>What one player carries: gold, potions, talismans and equipment.</summary>
class Inventory(Player? player)
{
    public const int AccessorySlots = 3;

    /// <summary>
    /// Null without a player, and also when his raw view is of another type, because the cast with
    /// "as" does not throw.
    /// </summary>
    public PlayerView? PlayerView => player?.RawView as PlayerView;
    /// <summary>
    /// The setter checks no range, so a negative amount would be stored as it is.
    /// </summary>
    public int Gold { get; set; }
    /// <summary>Gold is being counted up or down.</summary>
    public bool IsTransaction => false;
    /// <summary>The gold when all counting is done.</summary>
    public int TransactionResult => Gold;
    /// <summary>
    /// Made once with the inventory and never replaced, so a reference to it holds as long as the
    /// inventory does.
    /// </summary>
    public EntityDisc<Relic> RelicDisc { get; } = new();
    public PotionBelt PotionBelt { get; } = new();
    /// <summary>
    /// Read from ItemBelt's constant and not from this belt's model, so a change of the belt's
    /// capacity does not show here.
    /// </summary>
    public int PotionCapacity => ItemBelt.DefaultCapacity;
    public int PotionCount => 0;
    public int PotionSpace => PotionCapacity - PotionCount;
    public Weapon? Weapon => null;
    public Armor? Armor => null;
    public List<Accessory> Accessories => [];

    public void AddGold(int amount) { }

    public void RemoveGold(int amount) { }

    public IEnumerator<Wait> ChangeGold(int amount) { yield break; }

    public List<Potion> GetPotions() => [];

    public void TogglePotions() { }

    public void AddPotion(Potion potion) { }

    public void RemovePotion(Potion potion) { }

    public void EquipWeapon(Weapon? weapon) { }

    public void EquipArmor(Armor? armor) { }

    public void EquipAccessories(List<Accessory> accessories) { }

    public void Clear() { }
}
