/*
 * Sells a chosen number of pieces of one item and then shows a receipt. OnPropertiesSet finds the
 * item in the storage and sets the slider's range, SetValue follows the slider with the proceeds,
 * and Sell sends the request. The receipt's record is filled in two halves, before and after the
 * server's reply is applied, and the second dialog merely prints those numbers.
 */
using Protocol;
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

sealed class PScreenSellItem : DialogProperties
{
    public ISellableItem? ItemToSell;
    public Currency Currency = null!;
}

/// <summary>How many pieces of a material are to be sold, and what they bring.</summary>
sealed class ScreenSellItem : DialogController<PScreenSellItem>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] RarityMark rarity = null!;
    [Authored(Required = true)] Label itemName = null!, Description = null!, NumberOwn = null!, SellingPrice = null!;
    [Authored(Required = true)] WidgetSlider quantity = null!;
    [Authored(Required = true)] Button OK = null!;

    IInventoryStorable? _sellingItem;

    /// <summary>
    /// Read afresh on each use, which lets Sell take it once before and once after the reply is
    /// applied. No such row counts as 0.
    /// </summary>
    int Giff => Properties.Currency.GetItem(Currency.Type.Giff)?.Number ?? 0;

    protected override void OnCreate()
    {
        quantity.Callback = SetValue;
        OK.Clicked.Add(Sell);
    }

    protected override void OnPropertiesSet()
    {
        // Without an item the id 0 is looked up. If nothing is found, the labels stay as they were
        // and Sell does nothing.
        _sellingItem = NetworkDataStorage.Instance.GetByID(Properties.ItemToSell?.GetItemID() ?? 0);
        if (_sellingItem is not { } item)
            return;
        itemFace.Show(item);
        rarity.Show((DataRarity)item.GetRarity());
        itemName.Text = item.GetName();
        Description.Text = item.GetDescription();
        // A stock above the maximum is shown as the maximum with a plus, while the slider below
        // still reaches the real number.
        NumberOwn.Text = item.GetNumber() > Material.MaximumNumber ? $"×{Material.MaximumNumber}+" : $"×{item.GetNumber()}";
        quantity.SetRange(0, item.GetNumber());
        quantity.Set(0);
    }

    void SetValue(int pieces)
    {
        SellingPrice.Text = $"{Sale.Proceeds(Properties.ItemToSell?.GetSellPrice() ?? 0, pieces):n0}";
        // At 0 pieces the button is off, so that an empty sale is not sent.
        OK.Interactable = pieces > 0;
    }

    void Sell()
    {
        if (_sellingItem is not { } item)
            return;
        ServerCall.Send<User.Info>(ApiName.SellItem, new SellItem.Request { material_id = item.GetID(), num = quantity.Get() }, user =>
        {
            // The old numbers must be taken before Apply changes the storage.
            var receipt = new PScreenSellItemConfirm { SoldItem = item, OwnBefore = item.GetNumber(), CurrencyBefore = Giff };
            NetworkDataStorage.Instance.Apply(user, Category.Material, Category.Currency, Category.Mission, Category.Storage);
            (receipt.OwnAfter, receipt.CurrencyAfter) = (item.GetNumber(), Giff);
            UI.UpdateScreen(ScreenEnumerations.ScreenInventoryWindow);
            Purses.Refresh();
            Close();
            UI.Show(receipt);
            AnalyticsManager.TrackEvent("material", $"material_sell_{item.GetID()}");
        });
    }
}

sealed class PScreenSellItemConfirm : DialogProperties
{
    /// <summary>
    /// Numbers are copied in rather than read from the storage, which by then knows just the state
    /// after the sale.
    /// </summary>
    public IInventoryStorable? SoldItem;
    public int OwnBefore, OwnAfter, CurrencyBefore, CurrencyAfter;
}

/// <summary>The receipt of a sale.</summary>
sealed class ScreenSellItemConfirm : DialogController<PScreenSellItemConfirm>
{
    [Authored(Required = true)] Label message = null!, ownBefore = null!, ownAfter = null!, currencyBefore = null!, currencyAfter = null!;
    [Authored(Required = true)] Image largeIcon = null!, smallIcon = null!;

    protected override void OnPropertiesSet()
    {
        message.Text = $"{Properties.SoldItem?.GetName()}を売却しました。";
        largeIcon.Sprite = smallIcon.Sprite = Properties.SoldItem?.GetIcon();
        ownBefore.Text = $"×{Properties.OwnBefore}";
        ownAfter.Text = $"×{Properties.OwnAfter}";
        currencyBefore.Text = $"{Properties.CurrencyBefore:n0}";
        currencyAfter.Text = $"{Properties.CurrencyAfter:n0}";
    }

    protected override void OnShowAnimationEnd() => AudioManager.Instance.PlaySE("se_227_coin");
}
