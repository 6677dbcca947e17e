/*
 * Checks the item lists cell by cell: the order of cells, counts, grey and chosen marks, and what
 * a list reports when it is pressed. Each test builds one list widget from markup, fills it with
 * rows or offers, runs some frames so that the cells are laid out, and then presses or holds cells
 * through the driver. A choice can be read in two ways, through the Chosen listeners and through
 * Get, and the tests show that the two need not agree.
 */
using Outgame.UI.Widget;
using TekaFirebaseApi;

namespace Tests.Screens;

public sealed class ItemListTests : ItemStage
{
    WidgetItemBoxLibraryMaterial Shelf() => Make<WidgetItemBoxLibraryMaterial>("""<WidgetItemBoxLibraryMaterial template="pieces/grid" cell="items/cell-material"/>""");

    static ItemFace FaceOf(Component cell) => cell.Object.GetBelow<ItemFace>()!;

    [Fact]
    public void Rows_are_seen_last_first_before_the_empty_cells_and_only_what_is_owned_can_be_chosen()
    {
        WidgetItemBoxLibraryMaterial list = Shelf();
        IReadOnlyList<Material.Item> rows = Table<Material>().Rows;
        // One cell of each kind: owned at 9999, empty, not owned, and owned at 10000.
        Material.Item?[] added = [Own(rows[0], 9999), null, rows[1], Own(rows[2], 10000)];
        List<Material.Item?> told = [];
        list.Chosen.Add(told.Add);
        var cells = added.Select(list.Add).ToList();
        list.OnInitialized();
        driver.Frames(2);

        // Added as 0, empty, 1, 2 and seen as 2, 1, 0, empty: the rows are reversed and the empty
        // cell goes behind them.
        Assert.Equal([rows[2], rows[1], rows[0], null], list.Content.Children.Select(cell => cell.Get<PWidgetItemBoxMaterial>()!.Item));
        // Counts stop at 9999, and 10000 gets a plus sign instead of a fifth digit. A row that is
        // not owned shows no count.
        Assert.Equal(["×9999", "", "", "×9999+"], cells.Select(cell => FaceOf(cell).Count));
        Assert.Equal([false, false, true, false], cells.Select(cell => FaceOf(cell).IsGrey));

        foreach (var cell in cells.Take(3))
            driver.Press(cell.Object);
        // The first entry was told by OnInitialized, which chose the foremost owned row. Of the
        // three presses, just the one on rows[0] adds another; the empty and the grey cell stay
        // silent.
        Assert.Equal([rows[2], rows[0]], told);
        Assert.Equal([true, false, false, false], cells.Select(cell => FaceOf(cell).IsChosen));
    }

    [Fact]
    public void A_list_that_begins_with_nothing_owned_tells_its_screen_of_nothing()
    {
        WidgetItemBoxLibraryMaterial list = Shelf();
        List<Material.Item?> told = [];
        list.Chosen.Add(told.Add);
        list.OnInitialized();
        list.Add(Table<Material>().Rows[0]);
        list.OnInitialized();

        // Each OnInitialized tells once, with null while no owned row leads the list; Add itself
        // tells nothing.
        Assert.Equal([null, null], told);
        // Get still returns the leading row, although the listeners heard null, so it does not
        // prove that the row is owned.
        Assert.Equal(Table<Material>().Rows[0], list.Get());
    }

    [Fact]
    public void A_prize_tells_what_it_is_and_its_cell_keeps_no_mark_for_the_next()
    {
        var strip = Make<WidgetItemBoxCommonItem>("""<WidgetItemBoxCommonItem with="Row" size="600 140" cell="items/cell-common"/>""");
        // The two descriptions must differ, or the check below could not tell which of them is
        // shown.
        Card.Item card = Table<Card>().Rows.First(row => row.PlusDescription != row.Description);
        PWidgetItemBoxCommonItem cell = strip.Add(card.ID, 2)!;
        cell.SetPlusActive(true);
        cell.SetGetObject(true);
        driver.Frames(2);

        driver.Hold(cell.Object);
        Player.Settle();
        Assert.Equal(card.PlusDescription, driver.Find("descriptionText")!.Get<Label>()!.Text);
        driver.Press(cell.Object);
        Player.Settle();
        Assert.False(UI.IsVisible(ScreenEnumerations.ScreenCommonItemDetail));

        strip.RemoveAll();
        // The same cell object comes back after RemoveAll, so Add has to clear the marks, count
        // and name of the card it held before.
        Assert.Same(cell, strip.Add(Table<Potion>().Rows[0]));
        Assert.False(cell.Face.IsGot || cell.Face.IsGrey || driver.Reads("×2") || driver.Reads(card.Name));
    }

    [Fact]
    public void An_effect_on_a_piece_of_equipment_explains_itself_without_choosing_the_piece()
    {
        var list = Make<WidgetItemBoxInventoryEquipment>("""<WidgetItemBoxInventoryEquipment template="pieces/grid" cell="items/cell-equipment"/>""");
        Equipment.Item sword = Own(Table<Equipment>().Rows.First(row => row.SlotNum == 3));
        StrengthenEffect.Item effect = Table<StrengthenEffect>().Rows[0];
        (sword.Progress, sword.Slot1.EffectID, sword.Slot2.EffectID) = (62.9f, 0, effect.GetID());
        list.Fill([sword]);
        list.AllSetUpgradesView();
        driver.Frames(2);

        Assert.True(driver.Reads("62%"));
        Assert.Null(driver.Find("slot1"));
        driver.Press("slot2");
        Player.Settle();
        Assert.True(driver.Reads(effect.GetName()));
        Assert.Null(list.Get());
    }

    [Theory]
    [InlineData(5 * 24 + 23, "あと 5 日")]
    [InlineData(-25, "無期限")]
    public void A_present_says_how_long_it_waits_and_only_its_ticket_receives_it(int hours, string words)
    {
        var list = Make<WidgetItemBoxStorage>("""<WidgetItemBoxStorage template="pieces/list" cell="items/cell-present"/>""");
        // Times are in milliseconds, 3,600,000 to the hour. 143 hours make 5 full days, the
        // remaining 23 hours being dropped, and an expiry before the delivery reads as no limit.
        var present = new Storage.Item("p", new User.Present { delivery = GameTime.UnixNow, expiration = GameTime.UnixNow + hours * 3_600_000L }, Own(Table<Material>().Rows[0], 40).ID, 7);
        list.Fill([present]);
        driver.Frames(2);
        // The clock stands at 03:00 UTC, and the cell shows the delivery nine hours ahead of that.
        Assert.True(driver.Reads(words) && driver.Reads("30/05/06 12:00"));

        driver.Hold(driver.Find("iconButton")!);
        Player.Settle();
        // The details give the 7 of the present and not the 40 that the player already owns.
        Assert.True(driver.Reads("×7"));
        Player.PressBeside();
        Assert.Null(list.Get());
        Player.Press("受け取る");
        Assert.Same(present, list.Get());
    }

    [Fact]
    public void Of_two_offers_of_one_item_only_the_pressed_one_is_marked()
    {
        var list = Make<WidgetItemBoxPremiumItem>("""<WidgetItemBoxPremiumItem template="pieces/grid" content.cellSize="160 210" cell="items/cell-offer"/>""");
        // Both offers carry the same ItemID, so a mark or a choice that went by the ID could not
        // tell them apart.
        var cells = new[] { 1, 10 }.Select(number => list.Add(new() { ItemID = Table<Material>().Rows[0].ID, SellNum = number, SellPrice = 5 * number })).ToList();
        list.SortBox();
        driver.Frames(2);
        Assert.Same(cells[0], list.GetFirstItem());

        cells.ForEach(cell => driver.Press(cell.Object));
        // Both cells were pressed in turn, and the later press takes the mark from the earlier
        // one.
        Assert.Equal([false, true], cells.Select(cell => FaceOf(cell).IsChosen));
        Assert.Equal(50, list.Get()!.SellPrice);
    }
}
