/*
 * Tests buying from a shop's offers and selling materials. The constructor runs anew before each
 * test case: it replaces the shop tables with one shop of two offers, open for one day from now,
 * and gives the player the points to pay with. The tests then buy, sell or pass time, and compare
 * counts or expect a refusal.
 */
namespace Tests.Backends;

public sealed class TradeTests : BackendTest
{
    const int Shop = 7, Price = 500;

    readonly int ore, piece;

    public TradeTests()
    {
        ore = Server.Id("鉄晶石");
        piece = Server.Tables.All<EquipmentRow>()[^1].ID;
        long now = Server.Now;
        Server.Replace("GachaTable", new { ID = 1, ShopListID = $"{Shop}", ShopPointID = $"{PackedId.PaidStones}", DayStart = 0, DayEnd = now + TimeSpan.MillisecondsPerDay });
        Server.Replace("GachaPremiumShop",
            new { ShopListID = Shop, ShopItemID = 1, ItemID = ore, SellNum = 3, SellPrice = Price },
            new { ShopListID = Shop, ShopItemID = 2, ItemID = piece, SellNum = 1, SellPrice = Price });
        // 1200 points pay for two offers at 500 and leave 200, too few for a third.
        Player!.Give(PackedId.PaidStones, 1200);
    }

    static RecycleShopBuyItem.Request Offer(int number, int item) => new() { shop_id = Shop, shop_item_id = number, item_id = item };

    [Fact]
    public void An_offer_costs_its_price_while_the_points_last()
    {
        int before = Player.Count(ore);
        Player.Call(ApiName.RecycleShopBuyItem, Offer(1, ore));
        Player.Call(ApiName.RecycleShopBuyItem, Offer(1, ore));
        Player.IsRefused(ApiName.RecycleShopBuyItem, Offer(1, ore));
        // Two purchases of three pieces each add 6.
        Assert.Equal((200, before + 6), (Player.Count(PackedId.PaidStones), Player.Count(ore)));
    }

    [Fact]
    public void What_is_not_offered_or_gives_nothing_or_has_closed_is_refused()
    {
        // Offer 1 exists but sells the ore, so the item named must match the offer.
        Player.IsRefused(ApiName.RecycleShopBuyItem, Offer(1, piece));
        Player.Give(piece);
        Player.Do(call => call.Purse.Research(piece, 100));
        // The piece is fully researched, so another one would give her nothing.
        Player.IsRefused(ApiName.RecycleShopBuyItem, Offer(2, piece));
        Server.Pass(days: 2);
        Player.IsRefused(ApiName.RecycleShopBuyItem, Offer(1, ore), ApiErrorCode.Expired);
    }

    /// <summary>
    /// Three are given, so zero, a negative number and four are all refused. The ticket is refused
    /// although she holds it.
    /// </summary>
    [Theory]
    [InlineData("終幕の金", 0)]
    [InlineData("終幕の金", -1)]
    [InlineData("終幕の金", 4)]
    [InlineData("R研究チケット", 1)]
    public void Only_materials_that_she_has_can_be_sold(string item, int pieces)
    {
        Player.Give(Server.Id(item), 3);
        Player.IsRefused(ApiName.SellItem, new SellItem.Request { material_id = Server.Id(item), num = pieces });
    }
}
