/*
 * Checks the storage and library pages, the sale of materials and the trade dialog. Sales share
 * OfferGold, which stocks the shelf, logs in and leaves the sell dialog open with a chosen number
 * of pieces, so a test only has to decide how the server answers. Results are read from the dialog
 * and then confirmed on the shelf, by asking the server or after another login.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class StorageTests : HomeTest
{
    const string Gold = "終幕の金";

    /// <summary>
    /// Gifts are given before this is called, so that the login brings them in before the page
    /// builds its shelf.
    /// </summary>
    void Enter(LayoutEnumerations page = LayoutEnumerations.FooterInventory)
    {
        Visitor.LogIn();
        Visitor.Open(page);
    }

    /// <summary>
    /// Finds the cell by the identity of its table row, so the row must come from the same tables
    /// that filled the list. The cell is scrolled into view and settled before it is returned,
    /// because a press needs it on the screen.
    /// </summary>
    PWidgetItemBoxItem<T> CellOf<TList, T>(T row) where TList : WidgetItemBox<T> where T : class
    {
        TList list = Visitor.Find<TList>();
        PWidgetItemBoxItem<T> cell = list.Cells.Single(cell => cell.Item == row);
        list.Reveal(cell);
        Visitor.Settle();
        return cell;
    }

    /// <summary>
    /// Stops short of pressing 売る. With 0 pieces the dialog is open but nothing is chosen.
    /// </summary>
    void OfferGold(int pieces)
    {
        Visitor.Give(Gold, 5);
        Enter();
        Visitor.Press(CellOf<WidgetItemBoxInventoryMaterial, Material.Item>((Material.Item)Visitor.Item(Gold)).Object);
        Visitor.Press("sell");
        for (int press = 0; press < pieces; press++)
            Visitor.Press("plus");
    }

    [Fact]
    public void A_sale_brings_what_the_dialog_said()
    {
        OfferGold(0);
        int giff = Visitor.Ask(call => call.Purse.Count(PackedId.Giff));
        // Nothing can be sold while the count is 0. Two presses of plus then give 1,600, which is
        // 800 apiece.
        Assert.False(Visitor.Find<ScreenSellItem>().Object.Find("OK")!.Get<Button>()!.Interactable);
        Visitor.Press("plus");
        Visitor.Press("plus");
        Assert.Equal("1,600", Visitor.Text("SellingPrice"));
        Visitor.Press("売る");

        Assert.True(Visitor.Reads("終幕の金を売却しました。"));
        // Two of five pieces are gone and 1600 are added. The balance before comes from the
        // server, so the dialog's figures are compared with something it didn't work out itself.
        Assert.Equal(["×5", "×3", $"{giff:n0}", $"{giff + 1600:n0}"], new[] { "ownBefore", "ownAfter", "currencyBefore", "currencyAfter" }.Select(Visitor.Text));
        Assert.Equal(giff + 1600, Visitor.Ask(call => call.Purse.Count(PackedId.Giff)));
        Visitor.Press("OK");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenSellItem));
        Assert.True(Visitor.Reads($"{giff + 1600:n0}"));
    }

    [Fact]
    public void After_a_refusal_she_can_sell_and_what_is_gone_leaves_the_shelf()
    {
        OfferGold(5);
        Server.Refuse(ApiName.SellItem, ApiErrorCode.TryAgain);
        Visitor.Press("売る");
        Visitor.Press("OK");
        // The count of five outlasts the refusal, so pressing again sells the whole stock. Cells
        // without an item may remain, hence the null check on Item below.
        Visitor.Press("売る");
        Visitor.Press("OK");
        Assert.DoesNotContain(Visitor.Find<WidgetItemBoxInventoryMaterial>().Cells, cell => cell.Item?.Name == Gold);
    }

    [Fact]
    public void A_sale_whose_reply_is_lost_is_booked_once()
    {
        OfferGold(2);
        Server.Fail(ApiName.SellItem, Fault.LostAfterBooking);
        Visitor.Press("売る");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        Visitor.Press("OK");
        // The client never saw the reply, so only a new login shows the server's count: 5 - 2 = 3.
        Visitor.LogIn();
        Assert.Equal(3, Visitor.Item(Gold).GetNumber());
    }

    [Fact]
    public void A_tab_outlasts_the_sort_dialog_but_not_leaving()
    {
        Visitor.Give("SSR強化チケット", 2);
        Enter();
        Visitor.Press("チケット");
        Assert.Contains(Visitor.Find<WidgetItemBoxResearchTicket>().Cells, cell => cell.Item?.GetName() == "SSR強化チケット");
        Assert.False(Visitor.Reads("売却"));
        Visitor.Press("sort");
        // SettingsID tells which list the sort dialog would serve. It is 306 on the ticket tab and
        // 305 after coming back from the library, so leaving has put the storage back on its first
        // tab.
        Assert.Equal(306, UIManager.Instance.Record<PScreenCommonSort>().SettingsID);
        Visitor.Press("SSR");
        Visitor.Press("okButton");
        Assert.Equal("SSR強化チケット", Visitor.Text("nameText"));

        Visitor.Press("library");
        Assert.Equal(401, UIManager.Instance.Record<PScreenCommonSort>().SettingsID);
        Visitor.Press("storage");
        Assert.Equal(305, UIManager.Instance.Record<PScreenCommonSort>().SettingsID);
    }

    [Fact]
    public void The_library_tells_only_of_what_she_has_had()
    {
        Visitor.Give(Gold);
        Enter(LayoutEnumerations.FooterLibrary);
        // Cards of this type are left out entirely until she has had one. Materials are treated
        // differently: those she never had keep their cells but can't be pressed.
        Assert.DoesNotContain(Visitor.Find<WidgetItemBoxCard>().Cells, cell => cell.Item?.DataType == Character.Type.Ostrel);
        Visitor.Press("素材");
        Assert.Equal(18, Visitor.Find<WidgetItemBoxLibraryMaterial>().Cells.Count(cell => !cell.IsFiller));
        Visitor.Press(CellOf<WidgetItemBoxLibraryMaterial, Material.Item>((Material.Item)Visitor.Item(Gold)).Object);
        Assert.Equal(Gold, Visitor.Text("nameText"));
        Assert.False(Visitor.Reads("売却"));
        Assert.False(CellOf<WidgetItemBoxLibraryMaterial, Material.Item>((Material.Item)Visitor.Item("緞帳の金剛")).Clickable);

        // One card of the type is enough to bring in the others, which appear as not picked up.
        Visitor.Give(Table<Card>().Rows.First(card => card.DataType == Character.Type.Ostrel).ID);
        Enter(LayoutEnumerations.FooterLibrary);
        Assert.Contains(Visitor.Find<WidgetItemBoxCard>().Cells, cell => cell.Item is { DataType: Character.Type.Ostrel, PickedUp: false });
    }

    [Theory]
    [InlineData("鉄晶石", true)]
    [InlineData("SR研究チケット", false)]
    public void A_trade_tells_of_tickets_only_where_they_came_on_top(string bought, bool tellsOfTickets)
    {
        Visitor.Give("R研究チケット");
        Visitor.Give("有償雫石", 1200);
        Enter();
        int id = Visitor.Item(bought).GetID();
        Visitor.Show(new PScreenCommonTradeDialog
        {
            SellData = new GachaPremiumShop.Item { ShopListID = 1, ShopItemID = 2, ItemID = id, SellNum = 3, SellPrice = 500 },
            ShopCurrency = Table<Currency>().GetItem(Currency.Type.StonesPaid),
        });
        // SellPrice is for the whole lot: 1200 - 500 = 700, although SellNum is 3.
        Assert.Equal(("1,200", "700"), (Visitor.Text("currentMoneyText"), Visitor.Text("resultMoneyText")));
        Server.Refuse(ApiName.RecycleShopBuyItem, ApiErrorCode.TryAgain);
        Visitor.Press("confirmButton");
        Visitor.Press("OK");

        // The reply leaves the R ticket at the 1 she already had and brings SR tickets. If she
        // bought 鉄晶石, those came on top and are announced. If she bought the SR ticket itself,
        // they are the purchase and no second notice follows.
        Server.Answer(ApiName.RecycleShopBuyItem, new User.Info
        {
            research_ticket_list = new() { [(uint)Visitor.Item("R研究チケット").GetID()] = new() { num = 1 }, [(uint)Visitor.Item("SR研究チケット").GetID()] = new() { num = 99 } },
        });
        Visitor.Press("confirmButton");
        Assert.True(Visitor.Reads($"「{bought}」×3を獲得しました。"));
        Visitor.Press("OK");
        Assert.Equal(tellsOfTickets, Visitor.Reads("研究値100％超過"));
        if (tellsOfTickets)
        {
            Assert.True(Visitor.Reads("SR研究チケット"));
            Visitor.Press("OK");
        }
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonTradeDialog));
    }
}
