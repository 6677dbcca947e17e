/*
 * Wraps one sample entity as a ware with a model, a price and a view. The constructor builds the
 * model from the sample's pickup model, then stores the sample, and sets the price last, because
 * the setter of the price looks at the sample. IShopItem lets callers handle wares without knowing
 * their type argument.
 */
namespace Teka.Encounters;

interface IShopItem
{
    void SellOut();
    void Restock();
    void Clear();
}

/// <summary>
/// Accepts null: id, name and artwork are then null and the price is 0.
/// </summary>
class ShopItemModel(PickupModel? buyableModel) : EntityModel(buyableModel?.ID, buyableModel?.Name)
{
    public PickupModel? BuyableModel { get; } = buyableModel;
    /// <summary>
    /// Read once from the pickup model. The price of the ware comes from the sample's GetPrice
    /// instead, so the two may differ.
    /// </summary>
    public int Price { get; } = buyableModel?.Price ?? 0;
    public Sprite? Artwork { get; } = buyableModel?.Artwork;
}

/// <summary>A card, a potion or a talisman on the shelf. Buying gives the heroine a new one.</summary>
class ShopItem<T> : Entity<ShopItemModel, ShopItemView>, IShopItem, IDraggableEntity where T : BaseEntity, IPickable
{
    T? sampleItem;

    public ShopItem(T? sampleItem, ShopItemView? view = null) : base(new ShopItemModel(sampleItem?.GetModelAs<PickupModel>()), view)
    {
        // Must come before the price is set: with no sample stored the upper limit would be 0, and
        // every price would end as 0.
        this.sampleItem = sampleItem;
        Price = sampleItem?.GetPrice() ?? 0;
    }

    /// <summary>Never above the item's own price.</summary>
    public int Price { get; set => field = Math.Clamp(value, 0, Math.Max(0, sampleItem?.GetPrice() ?? 0)); }
    public bool IsSoldOut => false;
    public bool IsOnSale => false;

    public T? GetSampleItem() => sampleItem;
    /// <summary>
    /// Changes the limit for later prices but does not clamp the stored one again: a price of 80
    /// stays 80 after a change to a sample worth 50, until Price is next set.
    /// </summary>
    public void SetSample(T? item) => sampleItem = item;
    /// <summary>
    /// Goes through the clamp of the setter: for a sample worth 100, 120 becomes 100 and -5 becomes
    /// 0.
    /// </summary>
    public void ChangePrice(int price) => Price = price;
    public void PutOnSale() { }
    public void RefreshBuyable() { }
    public bool TryBuy() => false;
    public virtual void SellOut() { }
    public virtual void Restock() { }
    public virtual void Clear() { }
    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnHideView() { }
    protected override void OnTrashView() { }
    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }
    public virtual void OnDragStay(DragStayEvent dragStay) { }
    public virtual void OnDragEnd(DragEndEvent dragEnd) { }
}
