/*
 * Answers for the current player's potions with fixed values: a null belt, a count of 0 and a new
 * empty list at each call.
 */
namespace Teka;

static partial class PlayerInventory
{
    public static PotionBelt? PotionBelt => null;
    public static int PotionCount => 0;

    public static void InitPotionsBelt() { }

    public static List<Potion> GetPotions() => [];

    /// <summary>
    /// 0 means no room; Inventory.PotionSpace instead subtracts a count from a capacity.
    /// </summary>
    public static int GetPotionSpace() => 0;

    public static void AddPotion(Potion potion) { }

    public static void RemovePotion(Potion potion) { }

    public static void TogglePotions() { }

    public static void OpenPotions() { }

    public static void ClosePotions() { }

    public static bool IsShowingPotions() => false;

    public static void LockPotionBelt(bool isLock) { }

    public static void RefreshPotions() { }

    public static void IncreasePotionSlots(int amount) { }

    public static void DecreasePotionSlots(int amount) { }
}
