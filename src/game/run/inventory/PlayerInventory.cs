/*
 * Gives static access to what the current player carries, so that callers need no Player at hand.
 * Only Inventory goes through Player.Instance; the other members answer with constants and do not
 * consult it.
 */
namespace Teka;

/// <summary>What the current player carries; its potions have a file of their own.</summary>
static partial class PlayerInventory
{
    /// <summary>
    /// Looked up at each read, so it follows a change of player, and it is null while there is
    /// none.
    /// </summary>
    public static Inventory? Inventory => Player.Instance?.Inventory;
    public static int Gold => 0;
    public static int TransactionResult => 0;
    public static bool IsTransaction => false;
    public static EntityDisc<Relic>? RelicDisc => null;
    public static Weapon? Weapon => null;
    public static Armor? Armor => null;
    public static List<Accessory> Accessories => [];

    public static void SetGold(int gold) { }

    public static void AddGold(int amount) { }

    public static void RemoveGold(int amount) { }

    public static bool HasRelic(Relic? relic) => false;

    public static bool HasRelic(RelicModel? model) => false;

    public static bool HasRelic(string id) => false;

    public static void AddRelic(Relic relic) { }

    public static void RemoveRelic(Relic relic) { }

    /// <summary>
    /// Null, where GetPotions and GetMaterialsID give an empty list: check before looping over this
    /// one and over GetCardsInDeck.
    /// </summary>
    public static List<Relic>? GetRelics() => null;

    public static List<Card>? GetCardsInDeck() => null;

    public static List<string> GetMaterialsID() => [];

    public static void EquipWeapon(string? id, List<string> enchants) { }

    public static void EquipArmor(string? id, List<string> enchants) { }

    public static void EquipAccessories(List<Sengu> accessories) { }

    public static IEnumerator<Wait> Load(GameSave? gameSave) { yield break; }

    public static void Clear() { }
}
