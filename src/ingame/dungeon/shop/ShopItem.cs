/*
 * Keeps the state of one item on the shelf: its sample, price, sale and sold-out flags. Changes go
 * through Price, PutOnSale, SellOut and Restock, which update the attached ShopItemView if there
 * is one. ShowView subscribes the item to clicks and to the events that can change whether it is
 * buyable; hiding it ends that.
 */
namespace Teka.Encounters;

interface IShopItem
{
    void SellOut();
    void Restock();
    void Clear();
}

class ShopItemModel(PickupModel? buyableModel) : EntityModel(buyableModel?.ID, buyableModel?.Name)
{
    public PickupModel? BuyableModel { get; } = buyableModel;
    public int Price { get; } = buyableModel?.Price ?? 0;
    public Sprite? Artwork { get; } = buyableModel?.Artwork;
}

/// <summary>A card, a potion or a talisman on the shelf. Buying gives the heroine a new one. What the player does with it has a file of its own.</summary>
partial class ShopItem<T> : Entity<ShopItemModel, ShopItemView>, IShopItem, IDraggableEntity where T : BaseEntity, IPickable
{
    T? sampleItem;
    int price;

    public ShopItem(T? sampleItem, ShopItemView? view = null) : base(new ShopItemModel(sampleItem?.GetModelAs<PickupModel>()), view)
    {
        this.sampleItem = sampleItem;
        // The sample must be set by now: OwnPrice reads it, and without it the price would be
        // clamped to 0.
        Price = OwnPrice;
    }

    /// <summary>Never above the item's own price.</summary>
    public int Price
    {
        // Clamped on reading too, as the own price can change after the price was set: a stored 60
        // reads as 50 once the sample costs 50.
        get => Math.Clamp(price, 0, OwnPrice);
        set
        {
            price = Math.Clamp(value, 0, OwnPrice);
            AttachedView?.SetPrice(price);
            RefreshBuyable();
        }
    }

    public bool IsSoldOut { get; private set; }
    public bool IsOnSale { get; private set; }

    /// <summary>
    /// Never negative, since Math.Clamp throws if its upper bound is below the lower one.
    /// </summary>
    int OwnPrice => Math.Max(0, sampleItem?.GetPrice() ?? 0);
    bool IsBuyable => !IsSoldOut && sampleItem?.CanObtain() == true && Player.CanPay(Price);

    public T? GetSampleItem() => sampleItem;

    public void SetSample(T? item)
    {
        sampleItem = item;
        RefreshView();
    }

    public void ChangePrice(int price) => Price = price;

    public void PutOnSale()
    {
        IsOnSale = true;
        // Leaves a quarter of the current price, so 60 becomes 15. A second call would start from
        // 15 and give 4; ApplyDiscount therefore resets the price first.
        Price = (int)MathF.Round(Price * Math.Max(0, 1 - Shop.OnSaleDiscount));
        AttachedView?.PutOnSale(Price);
    }

    public void RefreshBuyable() => AttachedView?.SetBuyable(IsBuyable, IsOnSale);

    public virtual void SellOut()
    {
        AttachedView?.HideItem();
        IsSoldOut = true;
    }

    public virtual void Restock()
    {
        IsSoldOut = false;
        if (sampleItem is Card card)
            AttachedView?.ShowCard(card);
        else if (sampleItem != null)
            AttachedView?.ShowPickup(sampleItem);
    }

    public override void RefreshView()
    {
        // A sold item isn't redrawn, because SetItem would make it visible again.
        if (AttachedView is not { } view || IsSoldOut)
            return;
        view.SetItem(sampleItem);
        view.SetPrice(Price);
        // Has to follow SetItem, which turns the sale canvas off.
        view.ShowSaleCanvas(IsOnSale);
        // Has to follow SetPrice, which writes the price without its colour.
        RefreshBuyable();
        view.ShowNewTag(InGame.IsNewItem(sampleItem));
    }

    public override void ShowView(SceneObject? parent = null)
    {
        Listen<ItemBuyClickEvent>(OnClickBuy);
        Listen<ItemPreviewClickEvent>(OnClickPreview);
        Listen<RefreshGoldEvent>(OnRefreshGold);
        Listen<ActionRessolvedEvent>(OnActionRessolved);
        if (sampleItem is Potion)
        {
            Listen<DisposeEvent<Potion>>(OnDisposePotion);
            Listen<ObtainEvent<Potion>>(OnObtainPotion);
        }
        // Drops what an earlier preview may have left listening.
        StopListening<AcceptItemEvent>(OnClickAccept);
        base.ShowView(parent);
    }

    protected override void OnHideView() => Clear();

    protected override void OnTrashView() => sampleItem?.TrashView();
}
