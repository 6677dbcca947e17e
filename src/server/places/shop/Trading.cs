/*
 * Trades a gacha's points for an item on offer. The request only names the offer; price and amount
 * come from its table row. Both refusals come before anything is spent.
 */
namespace Server;

/// <summary>The shops in which a gacha's points are spent. A shop is open while its gacha and its points are.</summary>
static class Trading
{
    [Function(ApiName.RecycleShopBuyItem)]
    static User.Info Trade(Call call, RecycleShopBuyItem.Request request)
    {
        GachaPremiumShopRow? offer = call.Tables.All<GachaPremiumShopRow>()
            .FirstOrDefault(row => row.ShopListID == request.shop_id && row.ShopItemID == request.shop_item_id && row.ItemID == request.item_id);
        Refusal.Unless(offer != null, "there is no such offer");
        Refusal.Unless(!WouldGainNothing(call, offer.ItemID), "another one would give her nothing");

        call.Purse.Spend(PointsOf(call, offer.ShopListID).ID, offer.SellPrice);
        call.Purse.Grant(offer.ItemID, offer.SellNum);
        call.Report(MissionType.Trade, 1, offer.ShopListID);
        return call.Changes;
    }

    /// <summary>
    /// Several gachas may name the same shop, as text, so the number is formatted before comparing.
    /// The first one inside its time window whose currency is also open decides which points pay;
    /// if there is none, the shop counts as closed.
    /// </summary>
    static CurrencyRow PointsOf(Call call, int shop) => call.Tables.All<GachaTableRow>()
        .Where(gacha => gacha.ShopListID == $"{shop}" && new TimeWindow(gacha.DayStart, gacha.DayEnd).IsValid(call.Now))
        .Select(gacha => call.Tables.Get<CurrencyRow>(long.Parse(gacha.ShopPointID)))
        .FirstOrDefault(points => points.IsOpen(call.Now)) ?? throw new Refusal(ApiErrorCode.Expired, "that shop has closed");

    /// <summary>
    /// Equipment can be bought again until its research is complete, cards, potions and talismans
    /// only while she has none, and everything else without limit.
    /// </summary>
    static bool WouldGainNothing(Call call, int item) => PackedId.ClassOf(item) switch
    {
        DataClass.Equipment => call.Purse.Progress(item) >= Purse.Researched,
        DataClass.Card or DataClass.Potion or DataClass.Talisman => call.Purse.Owns(item),
        _ => false,
    };

    sealed record GachaPremiumShopRow(int ShopListID, int ShopItemID, int ItemID, int SellNum, int SellPrice);

    sealed record GachaTableRow(string ShopListID, string ShopPointID, long DayStart, long DayEnd);
}
