/*
 * Works out what items and card removals cost. Its state is static, so it outlives any one Shop
 * and has to be reset by Clear. The Add, Enable and Lock methods put modifiers on a stat, which
 * ApplyDiscount reads for items and RemovePrice for removals; then the current shop, if there is
 * one, is redrawn.
 */
namespace Teka.Encounters;

partial class Shop
{
    public const float OnSaleDiscount = 0.75f;
    const int basePrice = 75, taxation = 25;

    static int fixedPrice = basePrice;

    /// <summary>Cards that were removed for money in this run.</summary>
    public static int RemovalCount { get; set; }
    /// <summary>In percent; taxes count against it.</summary>
    public static VariableStat Discount { get; } = new();
    /// <summary>While there is one, a removal costs the price that the last of them has set.</summary>
    public static VariableStat RemovalLocks { get; } = new();
    public static VariableStat UnlimitedStock { get; } = new();
    public static VariableStat UnlimitedRemoval { get; } = new();
    /// <summary>
    /// After two removals the next one costs 75 + 25 * 2 = 125.
    /// </summary>
    public static int RemovePrice => RemovalLocks.Value > 0 ? fixedPrice : basePrice + taxation * RemovalCount;

    /// <param name="duration">To the end of the dungeon when there is none; so for all of these.</param>
    public static void AddDiscount(int discount, BaseDuration? duration = null)
    {
        if (discount < 1)
            return;
        Change(Discount, discount, duration);
        // Elsewhere the discount waits in the stat, and Restock applies it to the items it puts
        // out.
        if (GetCurrent() != null && (GameSave.IsLoading() || GameState.IsOngoing(EGameState.Shopping)))
            UpdatePrices();
    }

    /// <summary>Counts from the next shop on.</summary>
    public static void AddTax(int tax, BaseDuration? duration = null)
    {
        if (tax < 1)
            return;
        Change(Discount, -tax, duration);
        GetCurrent()?.RefreshView();
    }

    public static void ClearDiscount() => Discount.ClearModifiers(EEffectAffinity.All);

    public static void EnableUnlimitedRemoval(BaseDuration? duration = null)
    {
        Change(UnlimitedRemoval, 1, duration);
        GetCurrent()?.RefreshView();
    }

    public static void EnableUnlimitedStock(BaseDuration? duration = null)
    {
        Change(UnlimitedStock, 1, duration);
        GetCurrent()?.RefreshView();
    }

    public static void LockCardRemoval(BaseDuration? duration, int fixedPrice)
    {
        Change(RemovalLocks, 1, duration);
        // The parameter hides the field of the same name. It is stored before RefreshView, which
        // reads RemovePrice.
        Shop.fixedPrice = fixedPrice;
        GetCurrent()?.RefreshView();
    }

    public static void UpdatePrices()
    {
        CardList.ForEach(ApplyDiscount);
        PotionList.ForEach(ApplyDiscount);
        RelicList.ForEach(ApplyDiscount);
    }

    public static void ApplyDiscount<T>(ShopItem<T>? item) where T : BaseEntity, IPickable
    {
        int discount = Discount.Value;
        if (item == null || discount == 0)
            return;
        int own = item.GetSampleItem()?.GetPrice() ?? 0;
        // Starts from the own price, so repeated calls don't pile up: 80 at 25 percent gives 80 -
        // 20 = 60. A negative discount would give more than 80, which the Price setter cuts back
        // to 80.
        item.ChangePrice(own - (int)MathF.Round(own * discount * 0.01f));
        // ChangePrice has overwritten the sale price, so it is taken again from the new one: 60
        // becomes 15.
        if (item.IsOnSale)
            item.PutOnSale();
        item.RefreshBuyable();
        GetCurrent()?.RefreshView();
    }

    /// <summary>For a new run.</summary>
    public static void Clear()
    {
        RemovalCount = 0;
        fixedPrice = basePrice;
        // A stat missing from this array would keep its modifiers in the next run.
        foreach (VariableStat stat in (VariableStat[])[Discount, RemovalLocks, UnlimitedStock, UnlimitedRemoval])
            stat.ClearModifiers(EEffectAffinity.All);
    }

    static void Change(VariableStat stat, int amount, BaseDuration? duration) => stat.AddModifier(new Modifier(EStat.None, amount, EModifierType.Addition), duration);
}
