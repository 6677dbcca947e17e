/*
 * Lists the offers that one gacha's coin can buy and keeps the common detail screen beside them.
 * OnPropertiesSet finds the coin, fills the header and the cells, and chooses a first offer.
 * SetItem listens to the item box's Chosen signal, writes the offer into the detail screen's
 * record and updates that screen. The detail is shown once this dialog's show animation ends, and
 * CheckProperties closes it.
 */
namespace Outgame.UI.Screens;

sealed class PScreenPremiumShop : DialogProperties
{
    public GachaPremiumShop PremiumItems = null!;
    public Currency Currency = null!;
    public GachaTable.Item? GachaItem;
}

/// <summary>The shelf of what a gacha's coins buy. The chosen offer hangs beside it, with the button that trades.</summary>
sealed class ScreenPremiumShop : DialogController<PScreenPremiumShop>
{
    const ScreenEnumerations Detail = ScreenEnumerations.ScreenCommonItemDetail;

    [Authored(Required = true), Format(1)] Label titleText = null!, userPremiumPointText = null!, tradeSpanText = null!, coinTimeText = null!;
    [Authored(Required = true)] Image coinImage = null!;
    [Authored(Required = true)] WidgetItemBoxPremiumItem itemBoxWidget = null!;

    Currency.Item? coin;

    public void SetItem(GachaPremiumShop.Item? offer)
    {
        var detail = UI.Record<PScreenCommonItemDetail>();
        (detail.Item, detail.SellData, detail.ShopCurrency, detail.ShowTradeButton, detail.ShowCount) = (offer?.InventoryData, offer, coin, true, false);
        (detail.ScreenPosition, detail.ScreenSortingLayer) = (new(568, -32), "UIDialog");
        UI.UpdateScreen(Detail);
    }

    protected override void OnCreate() => itemBoxWidget.Chosen.Add(SetItem);

    protected override void OnPropertiesSet()
    {
        // The coin is stored within the condition, ahead of any choice of a cell, because SetItem
        // hands it to the detail screen as the currency of the trade.
        if (Properties.GachaItem is not { } gacha || (coin = Properties.Currency.GetItem(gacha.GetShopPointID())) == null)
            return;
        titleText.Fill(gacha.ShopCurrencyType);
        userPremiumPointText.Fill(coin.Number);
        coinImage.Sprite = coin.Icon;
        tradeSpanText.Fill(GameTime.FromUnixTime(coin.CloseAt).ToString("yyyy年M月d日"));
        tradeSpanText.Object.Switch(coin.HasDeadline);
        coinTimeText.Fill(GameTime.SpanUntilDate(coin.CloseAt).Days);
        coinTimeText.Object.Switch(coin.WillBeRecycled());
        // Rows whose item cannot be resolved are left out, so the cells hold only offers that the
        // detail can show.
        itemBoxWidget.Fill(Properties.PremiumItems.Rows.Where(row => row.ShopListID == gacha.GetShopListID() && row.InventoryData != null).OrderBy(row => row.ItemID));
        foreach (PWidgetItemBoxPremiumItem cell in itemBoxWidget.Cells.Cast<PWidgetItemBoxPremiumItem>())
            cell.SetCoinIcon(coin.Icon);
        // Fillers carry no item and must go before ItemID is read. On an empty shelf MinBy gives
        // null and nothing is chosen.
        itemBoxWidget.Cells.Where(cell => !cell.IsFiller).MinBy(cell => cell.Item!.ItemID)?.Choose();
    }

    protected override void OnShowAnimationEnd() => UI.Show(Detail);

    protected override void CheckProperties() => UI.ForceClose(Detail);
}
