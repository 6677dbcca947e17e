/*
 * Gives the rest of the game static access to the current player's potion belt. The calls pass
 * through Inventory to the belt, and without a player they do nothing or answer with zero, false
 * or an empty list. InitPotionsBelt has to give the belt its view before it can show as open.
 */
namespace Teka;

static partial class PlayerInventory
{
    public static PotionBelt? PotionBelt => Inventory?.PotionBelt;
    public static int PotionCount => Inventory?.PotionCount ?? 0;

    /// <summary>Hangs the belt into the HUD, closed.</summary>
    public static void InitPotionsBelt()
    {
        if (PotionBelt is not { } belt)
            return;
        // The old view goes first, so that calling this again does not leave two.
        belt.TrashView();
        belt.ShowView(Inventory?.PlayerView?.PotionCanvas?.Object);
        belt.GetViewCanvas().Center();
        ZoneManager.AddZone(new PotionZone(belt.GetTransform(), belt));
        ClosePotions();
    }

    public static List<Potion> GetPotions() => Inventory?.GetPotions() ?? [];

    public static int GetPotionSpace() => Inventory?.PotionSpace ?? 0;

    public static void AddPotion(Potion potion)
    {
        // With a full belt the potion is not added, and the caller is not told. Check
        // GetPotionSpace first where that matters.
        if (GetPotionSpace() >= 1)
            Inventory?.AddPotion(potion);
    }

    public static void RemovePotion(Potion potion) => Inventory?.RemovePotion(potion);

    public static void TogglePotions() => Inventory?.TogglePotions();

    public static void OpenPotions()
    {
        if (PotionBelt is { } belt)
            GameTick.RunCoroutine(belt.Open());
    }

    public static void ClosePotions()
    {
        if (PotionBelt is { } belt)
            GameTick.RunCoroutine(belt.Close());
    }

    /// <summary>
    /// Being open is not enough: the belt's view must exist as well.
    /// </summary>
    public static bool IsShowingPotions() => PotionBelt is { } belt && belt.GetRawView().Exists() && belt.IsOpen;

    public static void LockPotionBelt(bool isLock) => PotionBelt?.Lock(isLock);

    public static void RefreshPotions() => (PotionBelt?.GetRawView() as PotionBeltView)?.RefreshPotionSlots();

    /// <summary>One slot at a time, whatever the amount.</summary>
    public static void IncreasePotionSlots(int amount) => PotionBelt?.IncreaseCapacity(1);

    public static void DecreasePotionSlots(int amount) => PotionBelt?.DescreaseCapacity(1);
}
