/*
 * Sells one shop offer. OnPropertiesSet shows the item, its price and the purse before and after,
 * and Buy sends the purchase. On the reply the notices are worked out first, then the answer is
 * stored, the screens and purses are refreshed, and Tell shows the notices one after another
 * before it closes the dialog. While Tell runs, hasBought blocks both a refill and a second
 * purchase.
 */
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;
using ESortingLayer = Teka.ESortingLayer;
using Notice = Outgame.UI.Common.PScreenCommonConfirmRecieveItem.RecieveItemInfo;

namespace Outgame.UI.Common;

sealed class PScreenCommonTradeDialog : DialogProperties
{
    public ISellableItem? SellData;
    public Currency.Item? ShopCurrency;

    /// <summary>Is refreshed after a purchase.</summary>
    public ScreenEnumerations CallerScreenId;
}

/// <summary>Buys one offer of a shop for its points, and tells what came of it.</summary>
sealed class ScreenCommonTradeDialog : DialogController<PScreenCommonTradeDialog>
{
    [Authored(Required = true), Format(2)] Label itemCostText = null!;
    [Authored(Required = true), Format(1)] Label currentMoneyText = null!, resultMoneyText = null!;
    [Authored(Required = true)] Image currencyIcon = null!;
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!;
    [Authored(Required = true)] Button confirmButton = null!;

    /// <summary>From the reply until it has gone: it shows again between two notices, and must not sell again then.</summary>
    bool hasBought;

    protected override void OnCreate() => confirmButton.Clicked.Add(Buy);

    protected override void OnPropertiesSet()
    {
        // During the notices the labels keep their values from before the purchase. A refill then
        // would take the price off a purse that may already have been charged.
        if (hasBought || Properties is not { SellData: { } offer, ShopCurrency: { } currency })
            return;
        IInventoryStorable? item = NetworkDataStorage.Instance.GetByID(offer.GetItemID());
        itemFace.Show(item);
        itemFace.Count = $"×{offer.GetSellNum()}";
        itemName.Text = item?.GetName() ?? "";
        itemCostText.Fill(currency.Name, offer.GetSellPrice());
        currentMoneyText.Fill(currency.Number);
        // A preview only: 500 points and a price of 120 read 380. The balance itself changes when
        // the reply is applied.
        resultMoneyText.Fill(currency.Number - offer.GetSellPrice());
        currencyIcon.Sprite = currency.Icon;
    }

    void Buy()
    {
        // The offer and the currency are captured here, so the reply is handled for what was
        // bought even if the properties have been set anew by then.
        if (hasBought || Properties is not { SellData: { } offer, ShopCurrency: { } currency })
            return;
        var request = new RecycleShopBuyItem.Request { shop_id = offer.GetShopListID(), shop_item_id = offer.GetShopItemID(), item_id = offer.GetItemID() };
        ServerCall.Send<User.Info>(ApiName.RecycleShopBuyItem, request, user =>
        {
            // NoticesOf is lazy, so the list is needed to run it to its end here, while storage
            // still holds the old ticket numbers.
            List<Notice> notices = [.. NoticesOf(offer, user)];
            NetworkDataStorage.Instance.Apply(user, [.. NetworkDataStorage.Holdings, Category.UserInfo, Category.Mission, Category.Storage]);
            UI.UpdateScreen(Properties.CallerScreenId, ScreenEnumerations.ScreenPanelGachaTop, ScreenEnumerations.ScreenPremiumShop);
            Purses.Refresh();
            UI.StartRoutine(Tell(notices));
            if (currency.DataType == Currency.Type.PP)
                AnalyticsManager.TrackEvent("gacha", $"recycle_shop_buy_{offer.GetItemID()}");
            else if (currency.DataType == Currency.Type.MemoryCrystal)
                AnalyticsManager.TrackEvent("gacha", "koukanjo_buy");
        });
    }

    /// <summary>Asked before the reply is applied: it lists all her tickets, and only one that has become more was won by this.</summary>
    static IEnumerable<Notice> NoticesOf(ISellableItem offer, User.Info user)
    {
        IInventoryStorable? item = NetworkDataStorage.Instance.GetByID(offer.GetItemID());
        yield return new() { Header = "受取確認", Body = $"「{item?.GetName()}」×{offer.GetSellNum()}を獲得しました。", ItemData = item, Count = offer.GetSellNum() };

        // The reply carries totals, so 5 in the reply against 3 in storage is a gain of 2. A
        // ticket that the reply leaves out counts as 0 and so shows no gain.
        int Gained(ResearchTicket.Item ticket) => (user.research_ticket_list?.GetValueOrDefault((uint)ticket.ID)?.num ?? 0) - ticket.Number;
        // The bought item is skipped because it may be a ticket itself, and its own rise is
        // already told by the first notice.
        if (NetworkDataStorage.Table<ResearchTicket>().Rows.FirstOrDefault(row => row != item && Gained(row) > 0) is { } ticket)
            yield return new() { Header = "研究値100％超過", Body = $"「{item?.GetName()}」の研究値が100％を超過しました。\n超過分の研究チケットを獲得しました。", ItemData = ticket, Count = Gained(ticket) };
    }

    IEnumerator<Wait> Tell(List<Notice> notices)
    {
        hasBought = true;
        try
        {
            foreach (Notice notice in notices)
            {
                UI.Show(new PScreenCommonConfirmRecieveItem { SortingLayer = nameof(ESortingLayer.UIDialogHigh), ItemInfo = notice });
                yield return UI.UntilClosed(ScreenEnumerations.ScreenCommonConfirmRecieveItem);
            }
            Close();
            // Waiting for the dialog to go keeps hasBought set while it closes, so a late press
            // buys nothing.
            yield return UI.UntilClosed(ID);
        }
        finally
        {
            // Being in a finally, this also runs when the routine throws or is disposed halfway.
            // Otherwise the dialog would refuse to fill or sell from then on.
            hasBought = false;
        }
    }
}
