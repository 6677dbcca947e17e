/*
 * Checks buying, pricing, card removal and saving in the shop. Open sets the gold and enters the
 * shop; the shelves are then read from static lists on Shop, and items are bought through TryBuy
 * or by pressing buttons. Payment and delivery take time, so most tests play some seconds before
 * they count gold or cards. Shelves and Tell turn the stock into text, which lets a reloaded shop
 * be compared with the one that was left.
 */
namespace Tests.Dungeons;

public class ShopTests : EncounterFixture
{
    void Open(int gold)
    {
        PlayerInventory.SetGold(gold);
        Enter<Shop>(Shop.Enter, EGameState.Shopping);
    }

    [Fact]
    public void Gold_is_spent_once_though_it_is_still_being_counted()
    {
        Open(1000);
        ShopItem<Card>[] dear = [.. Shop.CardList.OrderByDescending(item => item.Price).Take(2)];
        // One coin short of both cards. At 90 and 60 the purse holds 149: after the first purchase
        // 59 are left, so the second must fail at once, even while the shown gold is still running
        // down.
        PlayerInventory.SetGold(dear[0].Price + dear[1].Price - 1);
        int cards = Player.Deck!.GetSize();
        Assert.True(dear[0].TryBuy());
        Assert.False(dear[1].TryBuy());
        Driver.Play(5);
        Assert.Equal(dear[1].Price - 1, PlayerInventory.Gold);
        Assert.Equal(cards + 1, Player.Deck.GetSize());
        Assert.True(dear[0].IsSoldOut && !dear[1].IsSoldOut);
    }

    [Fact]
    public void Too_many_potions_are_not_sold()
    {
        Open(1000);
        Assert.Equal(4, Shop.PotionList.Count);
        int room = PlayerInventory.GetPotionSpace();
        // With room for one to three potions and four on the shelf, at least one sale has to be
        // refused, so the test cannot pass by selling everything.
        Assert.InRange(room, 1, 3);
        // all at once, before the first has arrived
        Assert.Equal(room, Shop.PotionList.Count(item => item.TryBuy()));
        Driver.Play(8);
        Assert.Equal(room, PlayerInventory.PotionCount);
        Assert.Equal(1000 - Shop.PotionList.Where(item => item.IsSoldOut).Sum(item => item.Price), PlayerInventory.Gold);
    }

    /// <summary>
    /// The tax is taken off the discount: 30 less 10 leaves 20, a share of 0.8. A tax alone does
    /// not raise the price here, and a discount beyond 100 stops at nothing rather than turning
    /// negative.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(20, 0, 0.8)]
    [InlineData(30, 10, 0.8)]
    [InlineData(0, 25, 1)]
    [InlineData(120, 0, 0)]
    public void Discounts_and_taxes(int discount, int tax, double share)
    {
        Open(100);
        Shop.AddTax(tax);
        Shop.AddDiscount(discount);
        // An item on sale costs a quarter of its discounted price: 100 at a share of 0.8 comes to
        // 20. The margin of 0.75 leaves room for rounding to whole coins.
        Assert.All(Shop.CardList, item => Assert.InRange(item.Price, (Own(item) * share * (item.IsOnSale ? 0.25 : 1)) - 0.75, (Own(item) * share * (item.IsOnSale ? 0.25 : 1)) + 0.75));
        Assert.Single(Shop.CardList, item => item.IsOnSale);

        static int Own(ShopItem<Card> item) => item.GetSampleItem()!.GetPrice();
    }

    [Fact]
    public void A_card_is_removed_for_a_price_that_rises()
    {
        Open(100);
        Card card = Player.Deck!.GetEntities()[0];
        Press("removeCardButton");
        // The deck opens over several frames, and the card can be tapped once its view is active.
        Assert.True(Driver.Until(() => card.GetRawView()?.IsActive == true), "the deck is not shown");
        card.OnTap(new TapEvent(null, null));
        Press("acceptButton");
        Assert.True(Driver.Until(() => Driver.Reads("消しました")), "nothing tells of it");
        Press("closeButton");
        Assert.True(Driver.Until(() => Shop.RemovalCount == 1), "it costs nothing");
        Driver.Play(3);
        Assert.DoesNotContain(card, Player.Deck.GetEntities());
        // The first removal took 75 of the 100 coins, and the next will cost 100.
        Assert.Equal(25, PlayerInventory.Gold);
        Assert.Equal(100, Shop.RemovePrice);
        // One removal is allowed for each visit, so the button is gone as well as the permission.
        Assert.Null(Driver.Find("removeCardButton"));
        Assert.False(Shop.IsRemoveAvailable);
    }

    [Fact]
    public void What_never_sells_out_can_be_bought_again()
    {
        Shop.EnableUnlimitedStock(null);
        Open(1000);
        var place = ((ShopView)Shop.GetCurrent()!.GetRawView()!).Cards[0];
        int cards = Player.Deck!.GetSize();
        for (int bought = 1; bought <= 2; bought++)
        {
            // The same place is pressed both times, so the second purchase succeeds only if the
            // shelf still offers the card.
            Driver.Press(place.Object.Find("buyButton")!);
            Driver.Play(5);
            Assert.Equal(cards + bought, Player.Deck.GetSize());
        }
    }

    [Fact]
    public void A_shop_is_found_again_as_it_was_left()
    {
        Open(500);
        Shop.RelicList[0].TryBuy();
        // Taken after the purchase, so the text holds a sold relic and the comparison also covers
        // what was bought.
        string before = Shelves();
        GameSave saved = SavedNow();
        Driver.Play(3);
        Shop.Leave();
        UntilLeft(EGameState.Shopping);
        Driver.Play(1);
        // Leaving empties the shelves, so what is read after loading must come from the save.
        Assert.Empty(Shop.CardList);
        GameTick.RunCoroutine(Shop.Load(saved, saved.EncounterSave!.ShopSave));
        UntilThere<Shop>(EGameState.Shopping);
        Assert.Equal(before, Shelves());
        Assert.True(Shop.IsRemoveAvailable);
    }

    [Fact]
    public void What_a_talisman_does_to_shops_outlasts_the_save()
    {
        var treats = new Relic(new RelicModel("ticket", "ticket", null, "", 1, ERarity.Common, null, null,
            [Abilities.Cast.Ability(new ManualTrigger(ETriggerCategory.OnObtain), new UnlimitShopStock(), "", "1")], null));
        treats.SetUser(Hero);
        // Sets off the relic's effect without obtaining it, by the call for abilities that are
        // applied again on loading.
        treats.TriggerLoadableAbilities(ETriggerCategory.OnObtain);
        Driver.Play(1);
        Open(500);
        ShopItem<Card> item = Shop.CardList[0];
        Assert.True(item.TryBuy() && item.TryBuy());
        Assert.False(item.IsSoldOut);
    }

    static string Shelves() => string.Join(' ', [.. Shop.CardList.Select(Tell), .. Shop.RelicList.Select(Tell), .. Shop.PotionList.Select(Tell)]);

    /// <summary>
    /// A sold item reads as id:sold, one on sale for 40 as id:40!, so stock, price and sale mark
    /// are all compared.
    /// </summary>
    static string Tell<T>(ShopItem<T> item) where T : BaseEntity, IPickable => $"{item.GetID()}:{(item.IsSoldOut ? "sold" : $"{item.Price}")}{(item.IsOnSale ? "!" : "")}";
}
