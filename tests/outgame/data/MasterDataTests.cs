/*
 * Loads master data through Store.LoadMasterData and reads it back through the typed tables. A
 * test hands the store a delegate that returns a table's JSON by name, either the shipped files, a
 * damaged copy or a few rows written by way of the base class's Fill. The assertions then cover
 * what is kept, skipped or refused, how composite keys are walked, and what single tables work out
 * from their rows.
 */
using Protocol;

namespace Outgame.Tests.Tables;

public sealed class MasterDataTests : TableTest
{
    /// <summary>
    /// The name is lowered because the files are looked up in lower case, which matters on a
    /// case-sensitive disk. A table without a file throws here instead of counting as absent.
    /// </summary>
    static string Shipped(string table) => File.ReadAllText(Path.Combine(Assets.Folder, "hometables", $"{table.ToLowerInvariant()}.json"));

    [Fact]
    public void Every_shipped_table_is_read_without_a_complaint_and_its_items_are_found()
    {
        Store.LoadMasterData(Shipped);

        Assert.Empty(Complaints);
        Assert.Equal(75, NetworkDataStorage.netAccessAPI.Count);
        // Assert.Same also shows that no two holding tables share an id, since one of the two
        // items would then come back as the other.
        Assert.All(NetworkDataStorage.Holdings.SelectMany(table => Store.Get(table)!.GetItemsContainer()!), item =>
        {
            Assert.Same(item, Store.GetByID(item.GetID()));
            Assert.NotEqual("", item.GetName());
            Assert.NotEqual("", item.GetTypeAsString());
        });
        Assert.Equal("雫石", Store.GetByID(PackedId.FreeStones)!.GetTypeAsString());
        Assert.NotNull(Store.Get<Character>().GetChosenCharacter());
        Assert.NotNull(Store.Get<Costume>().GetItem());
        Assert.NotNull(Store.Get<Skin>().GetCurrent());
        // Ids without an item must give null, not throw. The last one is a real id with its sign
        // bit set, so the lookup may not ignore that bit.
        Assert.All([0, Id(DataClass.Label, 1), Id(DataClass.Card, 1023), PackedId.Giff | int.MinValue], id => Assert.Null(Store.GetByID(id)));
    }

    [Fact]
    public void A_table_that_was_cut_off_is_refused_and_replaces_nothing()
    {
        string whole = Shipped("Material").TrimEnd();
        // Cuts the text at about 23 evenly spaced lengths, beginning with empty text and stopping
        // before the closing "unique" member.
        for (int length = 0; length < whole.LastIndexOf("\"unique\"", StringComparison.Ordinal); length += whole.Length / 23)
        {
            // Currency arrives whole next to the damaged Material, so its empty rows prove that
            // loading is all or nothing.
            Assert.Throws<InvalidDataException>(() => Store.LoadMasterData(name => name == "Material" ? whole[..length] : name == "Currency" ? Shipped(name) : null));
            Assert.Empty(Store.Get<Currency>().Rows);
            Assert.False(Store.MasterIsInitialized);
        }
    }

    [Fact]
    public void A_bad_cell_is_skipped_and_master_data_cannot_say_what_the_player_holds()
    {
        // ID 5 comes twice and the first row wins. 'many' is no number, so SubRarity stays 0, a
        // null string reads as "", and Number 9 is ignored.
        Material.Item row = Fill<Material>("{ID: 5, SubRarity: 'many', Name: 'first', InGameID: null, Number: 9}, {ID: 7}, {ID: 5, Name: 'second'}").GetItem(5)!;

        Assert.Equal(("first", 0, "", 0), (row.Name, row.SubRarity, row.InGameID, row.Number));
        Assert.Equal([5, 7], Store.Get<Material>().Rows.Select(material => material.ID));
        Assert.Single(Complaints);
    }

    [Fact]
    public void Rows_are_found_along_their_primary_members()
    {
        // Two primary members make a two-level key. Rows 1 and 4 both sit at [2, 1], and the
        // earlier one stays.
        var rates = Fill<BoostRate>("{ID: 2, BP: 1, Item: 1}, {ID: 1, BP: 1, Item: 2}, {ID: 2, BP: 0, Item: 3}, {ID: 2, BP: 1, Item: 4}", "'ID', 'BP'");

        Assert.Equal(1, rates.GetItem([2, 1])!.ItemRate);
        Assert.Equal([1u, 0u], rates.GetItems([2])!.Keys);
        // Rows come grouped by first key in order of appearance: ID 2 gives 1 and 3, then ID 1
        // gives 2.
        Assert.Equal([1f, 3f, 2f], rates.GetEnumerableItems().Select(row => row.ItemRate));
        // A path has to name both levels exactly. An unknown, a short and a long path each give
        // null.
        Assert.All(new uint[][] { [3, 1], [2], [2, 1, 1] }, path => Assert.Null(rates.GetItem(path)));
        Assert.Empty(rates.GetEnumerableItems(2, 1));
    }

    [Fact]
    public void An_exams_deck_and_stock_leave_out_what_is_empty()
    {
        // Num1 repeats card 7 twice, the null slot 2 is passed over, and slot 20 still counts
        // although the slots between are missing.
        var deck = Fill<IntelligenceDeckOptions>("{ID: 1, CardID1: 7, Num1: 2, IsPlus1: true, CardID2: null, CardID20: 8, Num20: 1}").GetItem(1)!;

        Assert.Equal([7u, 7u, 8u], deck.CardList);
        Assert.Equal([true, true, false], deck.CardUpgradableList);
        Assert.Equal([new(7, 2)], deck.CardDictionary.ToList());
        Assert.Equal([12u], Fill<IntelligenceItemOptions>("{ID: 1, TalismanID1: 0, TalismanID2: null, TalismanID3: 12}").GetItem(1)!.TalismanStock);
    }

    [Fact]
    public void A_gachas_buttons_are_read_by_index()
    {
        var gacha = Fill<GachaTable>("{ID: 1, Banner: 'Gacha/a', Purchase1CurrencyID: '4,5', Purchase3CurrencyID: '6', Purchase3Price: '300'}").GetItem(1)!;

        Assert.Equal([4, 5, 6], gacha.GetAllPurchaseCurrencyId());
        // Indexes 5 and -1 lie outside the buttons, yet both lead to button 3.
        Assert.Equal(("Purchase3CurrencyID", 300, false), (gacha.PurchaseCurrencyString(5), gacha.PurchasePriceInt(-1), gacha.IsValidTime));
        Assert.Equal(["gacha", "gachacard"], Store.Get<GachaTable>().GetArchiveNames());
    }

    /// <summary>
    /// One purchase is on record for product 1. A limit of 1 is therefore used up, giving 3 inside
    /// an open window and 2 without one or after it closed. A closed window gives 1 only when no
    /// limit is reached.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("Limit: 1", 2)]
    [InlineData("Limit: 2", 0)]
    [InlineData("Limit: 1, OpenAt: 1, CloseAt: 1900000000000", 3)]
    [InlineData("Limit: 1, OpenAt: 1, CloseAt: 2", 2)]
    [InlineData("OpenAt: 1, CloseAt: 2", 1)]
    public void A_product_is_on_sale_by_its_limit_and_its_window(string cells, int state)
    {
        var shop = Fill<Accounting>($"{{ID: 1, {cells}}}");
        shop.FirebaseUserInfo(Record("purchase_history: {'1': {'1': {'0': {count: 1}}}, '2': {'1': {'3': {count: 9}}}}"));
        Assert.Equal(state, (int)shop.GetItem(1)!.State);
    }

    [Fact]
    public void A_floors_enemies_go_to_the_server_by_number_and_come_back_by_name()
    {
        var groups = Fill<EnemyGroup>("{ID: 7, InGameID: 'crow'}, {ID: 9, InGameID: 'crow'}");
        // Both rows are named 'crow', and the first id, 7, is sent. The unknown name is dropped,
        // and the null floor becomes an empty map, which vanishes on the way back.
        var sent = groups.GameToServer(new Dictionary<int, Dictionary<int, string>?> { [1] = new() { [0] = "crow", [1] = "nobody" }, [2] = null });

        Assert.Equal((7, 1, 0), (sent[1][0], sent[1].Count, sent[2].Count));
        Assert.Equal("crow", Assert.Single(groups.ServerToGame(sent)).Value[0]);
    }
}
