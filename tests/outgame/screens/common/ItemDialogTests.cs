/*
 * Drives the item dialogs without a real screen: the details, the trade question, the list of
 * received things and the notice with a callback. A test fills the record of a screen, shows that
 * screen, lets the player settle and then reads the words on the stage or the state of the record.
 * UI.Record hands out a record by its type, so what one showing leaves behind can reach the next,
 * and two of the tests show a dialog repeatedly to catch that.
 */
using Outgame.UI.Widget;
using Protocol;

namespace Tests.Screens;

public sealed class ItemDialogTests : ItemStage
{
    [Fact]
    public void Every_class_of_item_has_details_and_the_record_forgets_them()
    {
        // Takes the first row of each category. A class without a category, table or storable row
        // drops out in OfType, so the floor of 12 below keeps the loop from passing on a nearly
        // empty list.
        var items = Enum.GetValues<DataClass>().Select(NetworkDataStorage.CategoryOf).OfType<NetworkDataStorage.Category>()
            .Select(table => NetworkDataStorage.Instance.Get(table)?.GetItemsContainer()?.FirstOrDefault()).OfType<IInventoryStorable>().ToList();
        Assert.True(items.Count >= 12);
        foreach (IInventoryStorable item in items)
        {
            ItemDetails.Open(item, count: 3);
            Player.Settle();
            Assert.True(driver.Reads(item.GetName()), item.GetName());
            // A researchable item must hide its count even though one is passed to Open.
            Assert.Equal(!item.IsResearchable(), driver.Reads("×3"));
            Assert.Equal(item is Material.Item, driver.Find("subrarityStars") != null);
            driver.Press("closeButtonObject");
            Player.Settle();
            // Closing must bring the record back to its defaults, or the next item would open with
            // the former one's settings.
            Assert.True(UI.Record<PScreenCommonItemDetail>() is { Item: null, HasGreyout: false, ShowInfo: true, ShowCount: true, ScreenPosition: null });
        }
    }

    [Theory]
    [InlineData(90, 0, true, false)]
    [InlineData(100, 0, false, true)]
    [InlineData(100, 100, false, false)]
    public void A_trade_needs_the_price_and_something_left_to_research(int points, float progress, bool isShort, bool isAsked)
    {
        Card.Item card = Own(Table<Card>().Rows[0]);
        card.Progress = progress;
        Currency.Item giff = Own(Table<Currency>().GetItem(Currency.Type.Giff)!, points);
        // At a price of 100, 90 points are short and 100 points lead to the question, but a card
        // at progress 100 leads to neither dialog.
        UI.Show(new PScreenCommonItemDetail { Item = card, ShowTradeButton = true, ShopCurrency = giff, SellData = new GachaPremiumShop.Item { ItemID = card.ID, SellNum = 1, SellPrice = 100 } });
        Player.Settle();

        Player.Press("交換する");
        Assert.Equal(isShort, UI.IsVisible(ScreenEnumerations.ScreenCommonItemShortageDialog));
        Assert.Equal(isAsked, UI.Record<PScreenCommonTradeDialog>().SellData != null);
    }

    [Fact]
    public void Received_things_are_listed_last_first_and_only_once()
    {
        IReadOnlyList<Material.Item> rows = Table<Material>().Rows;
        // The second batch holds one row, so anything left over from the first three would show up
        // in its list of names.
        foreach (Material.Item[] received in new Material.Item[][] { [rows[0], rows[1], rows[2]], [rows[3]] })
        {
            PScreenReceiveItem record = UI.Record<PScreenReceiveItem>();
            record.ReceiveItemList.AddRange(received.Select(row => ReceiveItem.Of(row, 12)));
            record.State = ScreenReceiveItem.Status.Complete;
            UI.Show(ScreenEnumerations.ScreenReceiveItem);
            Player.Settle();
            Assert.Equal(received.Reverse().Select(row => row.Name), HeadlessDriver.Active().Where(thing => thing.Name == "itemName").Select(thing => thing.Get<Label>()!.Text));
            Assert.True(driver.Reads("×  12") && driver.Reads("受け取りました") && !driver.Reads("やめる"));
            Assert.Equal(0, driver.Find("widgetReceiveItem")!.Get<ScrollView>()!.Content!.AnchoredPosition.Y, 0.5);
            Player.Press("OK");
        }
    }

    [Theory]
    [InlineData("close")]
    [InlineData("OK")]
    public void Every_way_out_of_a_notice_is_its_callers(string way)
    {
        int told = 0;
        UI.Show(new PScreenCommonConfirmRecieveItem { ItemInfo = new() { ItemData = Table<Card>().Rows[0], IsNew = true }, ButtonClick = () => told++ });
        Player.Settle();
        Assert.NotNull(driver.Find("newMark"));

        // Looks for an object of that name first and falls back to the words shown.
        driver.Press(driver.Find(way) ?? driver.FindWords(way)!);
        Player.Settle();
        // Exactly one call: a way out that skips the callback fails here, and so does one that
        // runs it twice.
        Assert.Equal(1, told);
    }
}
