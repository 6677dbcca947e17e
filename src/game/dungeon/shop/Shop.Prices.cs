namespace Teka.Encounters;

partial class Shop
{
    public const float OnSaleDiscount = 0.75f;
    const int basePrice = 75, taxation = 25;

    /// <summary>Cards that were removed for money in this run.</summary>
    public static int RemovalCount { get; set; }
    /// <summary>In percent; taxes count against it.</summary>
    public static VariableStat Discount { get; } = new();
    public static VariableStat RemovalLocks { get; } = new();
    public static VariableStat UnlimitedStock { get; } = new();
    public static VariableStat UnlimitedRemoval { get; } = new();
    public static int RemovePrice => basePrice + taxation * RemovalCount;

    /// <param name="duration">To the end of the dungeon when there is none; so for all of these.</param>
    public static void AddDiscount(int discount, BaseDuration? duration = null) { }
    public static void AddTax(int tax, BaseDuration? duration = null) { }
    public static void ClearDiscount() => Discount.ClearModifiers(EEffectAffinity.All);
    public static void EnableUnlimitedRemoval(BaseDuration? duration = null) { }
    public static void EnableUnlimitedStock(BaseDuration? duration = null) { }
    public static void LockCardRemoval(BaseDuration? duration, int fixedPrice) { }
    public static void UpdatePrices() { }
    public static void ApplyDiscount<T>(ShopItem<T>? item) where T : BaseEntity, IPickable { }

    /// <summary>For a new run.</summary>
    public static void Clear()
    {
        RemovalCount = 0;
        foreach (VariableStat stat in (VariableStat[])[Discount, RemovalLocks, UnlimitedStock, UnlimitedRemoval])
            stat.ClearModifiers(EEffectAffinity.All);
    }
}
