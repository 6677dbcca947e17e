/*
 * Draws one place on a shelf and reports clicks on it. It knows no rules of buying: ShopItem tells
 * it the price and whether it is buyable, and gets clicks back as events. A place may have a twin,
 * to which the item, price, buyable state and hiding are passed on. The twin in turn points back
 * through original, so a click on either counts as one on the main place.
 */
using System.Globalization;

namespace Teka.Encounters;

/// <summary>A place on a shelf, with a price tag. Cards are shown as cards, everything else as a picture with a text.</summary>
class ShopItemView : EntityView
{
    /// <summary>
    /// As written by Hex, CantBuyColor is F03939, since 0.941 * 255 rounds to 240, or F0. A price
    /// of 50 then reads &lt;color=#F03939&gt;50&lt;/color&gt;.
    /// </summary>
    public static readonly Colour NormalPriceColor = Colour.White, CantBuyColor = new(0.941f, 0.2235f, 0.2235f), OnSaleColor = new(0.5098f, 0.9803f, 1);

    [Authored] Image? newTag, itemRarity, itemIcon, itemFrame;
    [Authored] CanvasGroup? productCanvas, itemCanvas, cardCanvas;
    [Authored] Canvas? saleCanvas;
    [Authored] Label? nameText, itemDescription, priceText;
    [Authored] Button? previewButton, buyButton;

    /// <summary>
    /// Remembered so that SetBuyable can write the price again in another colour.
    /// </summary>
    int price;
    /// <summary>
    /// Set by the Twin setter of the main place; null on a place that is nobody's twin.
    /// </summary>
    ShopItemView? original;

    /// <summary>A second place where the same thing stands and can be bought: on the shelf that is seen first.</summary>
    public ShopItemView? Twin
    {
        get;
        set
        {
            field = value;
            value?.original = this;
        }
    }

    /// <summary>How prices are written.</summary>
    public static string Coloured(int price, Colour colour)
        => string.Create(CultureInfo.InvariantCulture, $"<color=#{Hex(colour.R)}{Hex(colour.G)}{Hex(colour.B)}>{price}</color>");

    public void SetItem(IPickable? item)
    {
        Twin?.SetItem(item);
        if (item is Card card)
        {
            ShowCard(card);
        }
        else if (item != null)
        {
            ShowPickup(item);
            SetItemName(item.GetName());
            SetItemIcon(item);
            SetItemDescription(item);
            SetItemRarity(item);
        }
        // Callers that want the sale sign must turn it on after this.
        ShowSaleCanvas(false);
    }

    public void SetItemName(string name) => nameText.Write(name);
    public void SetItemIcon(IPickable item) => itemIcon.Picture(item.GetArtwork());
    public void SetItemDescription(IPickable item) => itemDescription.Write(item.GetDescriptionDisplay());

    public void SetItemRarity(IPickable item)
    {
        // A rarity without an icon leaves the previous picture in place.
        if (GameResources.RarityIcons.GetValueOrDefault(item.GetRarity()) is { } icon)
            itemRarity.Picture(icon);
        itemFrame.Picture(Pickup.GetFrameSprite(item.GetRarity()));
    }

    /// <summary>
    /// Not passed on to a twin, unlike ShowPickup: ShopView pairs only potions and talismans.
    /// </summary>
    public void ShowCard(Card card)
    {
        Show(productCanvas, true);
        Show(cardCanvas, true);
        Show(itemCanvas, false);
        EnablePreview(true);
        if (!cardCanvas.Exists())
            return;
        // The card brings its own view, which is placed under the canvas here.
        card.ShowView(cardCanvas.Object);
        card.GetRawView()?.Object.MoveToBack();
    }

    public void ShowPickup(IPickable item)
    {
        Twin?.ShowPickup(item);
        Show(productCanvas, true);
        Show(itemCanvas, true);
        Show(cardCanvas, false);
        EnablePreview(true);
    }

    public void HideItem()
    {
        Twin?.HideItem();
        Show(productCanvas, false);
        Show(itemCanvas, false);
        Show(cardCanvas, false);
        EnablePreview(false);
    }

    public void ShowSaleCanvas(bool show) => saleCanvas.Turn(show);

    public void PutOnSale(int price)
    {
        SetPrice(price);
        // SetPrice has just written the plain price; the sale colour goes over it only if the
        // player can pay.
        if (Player.CanPay(price))
            priceText.Write(Coloured(price, OnSaleColor));
        ShowSaleCanvas(true);
    }

    public void SetPrice(int price)
    {
        Twin?.SetPrice(price);
        this.price = price;
        // Written without a colour until the next SetBuyable.
        priceText.Write(price.ToString(CultureInfo.InvariantCulture));
    }

    public void SetBuyable(bool buyable, bool isOnSale)
    {
        Twin?.SetBuyable(buyable, isOnSale);
        if (buyButton.Exists())
            buyButton.Interactable = buyable;
        // Not being buyable outweighs the sale: such an item is shown in CantBuyColor even when
        // reduced.
        priceText.Write(Coloured(price, !buyable ? CantBuyColor : isOnSale ? OnSaleColor : NormalPriceColor));
    }

    public void ShowNewTag(bool show) => newTag.Turn(show);

    public void OnClickBuy()
    {
        // ShopItem compares the clicked place with its attached view, and a twin is attached to no
        // item, so the main place is reported. Clicks during a card removal are ignored.
        if (!CardRemove.IsOngoing)
            GameEvents.RaiseEvent(new ItemBuyClickEvent(original ?? this));
    }

    public void OnClickPreview()
    {
        if (!CardRemove.IsOngoing)
            GameEvents.RaiseEvent(new ItemPreviewClickEvent(original ?? this));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        buyButton.AddOnPointerDown(OnClickBuy);
        previewButton?.Clicked.Add(OnClickPreview);
    }

    static string Hex(float channel) => ((int)MathF.Round(channel * 255)).ToString("X2", CultureInfo.InvariantCulture);

    static void Show(CanvasGroup? group, bool show)
    {
        if (!group.Exists())
            return;
        // Hidden by transparency while the object stays active. An invisible group could still
        // catch clicks, so its input is switched off along with it.
        group.Alpha = show ? 1 : 0;
        group.Interactable = group.TakesPointer = show;
    }

    void EnablePreview(bool enable)
    {
        if (previewButton.Exists())
            previewButton.Interactable = enable;
    }
}
