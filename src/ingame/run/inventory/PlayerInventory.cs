/*
 * Static front for the current player's Inventory, so that callers need neither a player nor a
 * null check of their own. Most calls are passed straight on; the equip methods first turn ids
 * into items. Load rebuilds the belongings from a save in a fixed order: gold, potion slots,
 * equipment, and then relics and potions once the action chain is idle.
 */
namespace Teka;

/// <summary>What the current player carries; its potions have a file of their own.</summary>
static partial class PlayerInventory
{
    /// <summary>
    /// Looked up anew on each access, so it follows a change of player. Do not hold on to it across
    /// runs.
    /// </summary>
    public static Inventory? Inventory => Player.Instance?.Inventory;
    public static int Gold => Inventory?.Gold ?? 0;
    public static int TransactionResult => Inventory?.TransactionResult ?? 0;
    public static bool IsTransaction => Inventory?.IsTransaction ?? false;
    public static EntityDisc<Relic>? RelicDisc => Inventory?.RelicDisc;
    public static Weapon? Weapon => Inventory?.Weapon;
    public static Armor? Armor => Inventory?.Armor;
    /// <summary>
    /// Without a player this is a new empty list each time, and whatever is added to it is lost.
    /// </summary>
    public static List<Accessory> Accessories => Inventory?.Accessories ?? [];

    public static void SetGold(int gold)
    {
        if (Inventory is { } inventory)
            inventory.Gold = gold;
    }

    public static void AddGold(int amount) => Inventory?.AddGold(amount);

    public static void RemoveGold(int amount) => Inventory?.RemoveGold(amount);

    /// <summary>
    /// Asks for this very relic; the two overloads below accept another one of the same model or
    /// id.
    /// </summary>
    public static bool HasRelic(Relic? relic) => relic != null && GetRelics()?.Contains(relic) == true;

    public static bool HasRelic(RelicModel? model) => model != null && GetRelics()?.Exists(relic => relic.GetModel() == model) == true;

    public static bool HasRelic(string id) => GetRelics()?.Exists(relic => relic.GetModel()?.ID == id) == true;

    public static void AddRelic(Relic relic) => RelicDisc?.Add(relic);

    public static void RemoveRelic(Relic relic) => RelicDisc?.Remove(relic);

    public static List<Relic>? GetRelics() => RelicDisc?.GetEntities();

    public static List<Card>? GetCardsInDeck() => Player.Deck?.GetEntities();

    public static List<string> GetMaterialsID() => Player.Deck?.GetMaterialsID() ?? [];

    public static void EquipWeapon(string? id, List<string> enchants)
    {
        // Null stands for an empty place and leaves the present weapon on.
        if (id != null)
            Inventory?.EquipWeapon(new Sengu(id, enchants).ToItem<Weapon>());
    }

    public static void EquipArmor(string? id, List<string> enchants)
    {
        if (id != null)
            Inventory?.EquipArmor(new Sengu(id, enchants).ToItem<Armor>());
    }

    /// <summary>
    /// Places that give no item stay in the list as null, because Inventory counts them as used
    /// slots.
    /// </summary>
    public static void EquipAccessories(List<Sengu> accessories) => Inventory?.EquipAccessories([.. accessories.Select(accessory => accessory.ToItem<Accessory>())]);

    /// <summary>Puts what was saved back into the player's hands. What the things do to the heroine comes from obtaining them again.</summary>
    public static IEnumerator<Wait> Load(GameSave? gameSave)
    {
        if (gameSave?.PlayerSave is not { } saved)
            yield break;
        PlayerSaveData? record = saved.GetSaveData();
        // Set directly and not through AddGold, so the saved sum is neither raised by WealthGain
        // nor counted up with a popup.
        SetGold(saved.Gold);
        // The slots come before the potions, since AddPotion turns away what finds no space.
        // Without a record the capacity becomes 0.
        PotionBelt?.SetCapacity(record?.PotionSlots ?? 0);
        if (record?.Weapon is { } weapon)
            EquipWeapon(weapon.ID, weapon.Enchants);
        if (record?.Armor is { } armor)
            EquipArmor(armor.ID, armor.Enchants);
        if (record is { Accessories.Count: > 0 })
            EquipAccessories([.. record.Accessories.Select(accessory => new Sengu(accessory))]);
        // Relics and potions wait until the actions already queued are through. Without a ready
        // dungeon there is no waiting.
        while (Dungeon.IsReady && ActionChain.IsBusy())
            yield return default;
        saved.Relics.ForEach(relic => relic.ObtainImmediate());
        // the latest comes first on the belt
        foreach (Potion potion in Enumerable.Reverse(saved.Potions))
            potion.ObtainImmediate();
    }

    public static void Clear() => Inventory?.Clear();
}
