/*
 * Tests drawing from the price of a press to the odds, the guarantees and the opening dates. Draw
 * and Press go through the public call, while the large sample runs Gachas.Draw inside one server
 * call and sets the research progress itself. Prizes reads the prize list that the odds, the
 * sample and the research tests share. Progress matters throughout, because a finished piece drops
 * out of the draw and changes the odds of what is left.
 */
using Protocol;
using Protocol.Rules;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Backends;

public sealed class GachaTests : BackendTest
{
    const int Usual = 1, Tickets = 2;

    /// <summary>
    /// A button is named by its price column, so button 2 is sent as Purchase2CurrencyID.
    /// </summary>
    static GachaLottery.Request Press(int gacha, int button) => new() { gacha_id = gacha, button_key = $"Purchase{button}CurrencyID" };

    List<GachaLottery.States.Items> Draw(int gacha, int button) => Player.Call<GachaLottery.Response>(ApiName.GachaLottery, Press(gacha, button)).states!.items!;

    List<GachaOdds.Prize> Prizes() => [.. Server.Tables.All<GachaPrizeTableRow>().Where(row => row.PrizeListID == Usual).Select(row => new GachaOdds.Prize(row.ItemID, row.EmissionRate))];

    [Theory]
    [InlineData(80, 0, 0, 30)]
    [InlineData(30, 200, 0, 0, 180)]
    [InlineData(30, 5, 15, 0, 0)]
    [InlineData(0, 60, 0, 10)]
    [InlineData(0, 0, 50, 0, 0)]
    public void Free_stones_pay_first(int free, int paid, int missing, params int[] left)
    {
        // Paid stones are named first on purpose of the test: the free ones must still go first.
        var payment = Payment.Of([PackedId.PaidStones, PackedId.FreeStones], 50, id => id == PackedId.FreeStones ? free : paid);
        Assert.Equal(missing, payment.Missing);
        Assert.Equal(left, payment.Lines.Select(line => line.After));
    }

    [Theory]
    [InlineData(DataRarity.None, 77, 18, 5)]
    [InlineData(DataRarity.SR, 77, 0, 23)]
    [InlineData(DataRarity.SSR, 77, 18, 5)]
    public void A_hundred_thousand_draws_follow_the_odds(DataRarity finished, double r, double sr, double ssr)
    {
        GachaTableRow gacha = Server.Tables.Get<GachaTableRow>(Usual);
        var odds = GachaOdds.Of(Prizes(), gacha.RateOf, gacha.ExceededItemID, item => PackedId.RarityOf(item) == finished ? 100 : 0);
        List<(DataRarity Rarity, int Item)> drawn = [];
        Player.Do(call =>
        {
            call.Purse.Grant(PackedId.FreeStones, 10_000_000);
            // A piece needs an entry in equip_list before its progress can be set below.
            Prizes().ForEach(prize => call.Purse.Grant(prize.Item));
            while (drawn.Count < 100_000)
            {
                // Draws add progress, so it is set back before every ten. Otherwise pieces would
                // finish along the way and the odds would drift.
                foreach (var (item, piece) in call.Info.equip_list!)
                    piece.progress = PackedId.RarityOf(item) == finished ? 100 : 0;
                var ten = Gachas.Draw(call, Press(Usual, 2)).states!.items!.FindAll(item => !item.is_extra_ticket);
                Assert.True(ten[9].rarity >= 3);
                // The tenth item is guaranteed to be SR or better and would distort the shares, so
                // just the first nine are counted.
                drawn.AddRange(ten[..9].Select(item => ((DataRarity)item.rarity, item.items_id)));
            }
        });
        foreach (var (rarity, rate) in new[] { (DataRarity.R, r), (DataRarity.SR, sr), (DataRarity.SSR, ssr) })
            Assert.Equal(rate, drawn.Count(each => each.Rarity == rarity) / 1000.0, 0.5);
        foreach (GachaOdds.Group group in odds)
            Assert.All(group.Prizes, prize => Assert.Equal(group.RateOf(prize), drawn.Count(each => each.Item == prize.Item) / 1000.0, 0.3));
        Assert.Equal(finished == DataRarity.SSR, drawn.Exists(each => each.Item == gacha.ExceededItemID));
    }

    [Fact]
    public void Guarantees_hold_and_nothing_finished_comes_again()
    {
        Player.Give(Server.Id("SSR確定10連チケット"), 15);
        for (int round = 0; round < 15; round++)
        {
            var items = Draw(Tickets, 3);
            Assert.Equal(10, items.Count(item => !item.is_extra_ticket));
            // The guaranteed item is the last real one; extra tickets can follow it and must be
            // skipped.
            Assert.Equal(4, items.Last(item => !item.is_extra_ticket).rarity);
            Assert.All(items, item => Assert.True(item.progress < 100));
        }
        // Ten coins for each of the fifteen presses. The tickets are now used up, so one more
        // press is refused.
        Assert.Equal(150, Player.Count(Server.Id("ガチャコイン")));
        Player.IsRefused(ApiName.GachaLottery, Press(Tickets, 3));
    }

    [Fact]
    public void The_owl_lasts_for_months()
    {
        Player.Give(Server.Id("SR確定10連チケット"), 100);
        int tens = 0;
        // Counts how many tens it takes to finish every prize. The stock of 100 tickets also ends
        // a run that would never finish.
        for (bool isFinished = false; !isFinished; tens++)
        {
            Assert.True(Draw(Tickets, 2).Last(item => !item.is_extra_ticket).rarity >= 3);
            Player.Do(call => isFinished = Prizes().TrueForAll(prize => call.Purse.Progress(prize.Item) >= Purse.Researched));
        }
        Assert.InRange(tens, 55, 99);
    }

    [Fact]
    public void Research_beyond_the_end_is_followed_by_its_tickets()
    {
        foreach (GachaOdds.Prize prize in Prizes())
            Player.Do(call =>
            {
                call.Purse.Grant(prize.Item);
                // At 95 any further research passes 100, so whatever the single draw brings must
                // be followed by a ticket.
                call.Purse.Research(prize.Item, 95);
            });
        var items = Draw(Usual, 1);
        Assert.Equal([false, true], items.Select(item => item.is_extra_ticket));
        // The reply gives the full gain and does not cut it at 100.
        Assert.True(items[0].progress + items[0].progress_add > 100);
    }

    [Fact]
    public void The_daily_draw_comes_back_with_the_day()
    {
        Draw(Usual, 3);
        Player.IsRefused(ApiName.GachaLottery, Press(Usual, 3));
        Server.Pass(days: 1);
        Assert.Single(Draw(Usual, 3));
    }

    [Fact]
    public void One_featured_gacha_is_open_on_any_day_and_the_others_refuse()
    {
        for (int day = 0; day < 30; day++, Server.Pass(days: 1))
        {
            var gachas = Player.Call<GachaScreenComposition.Response>(ApiName.GachaScreenComposition, new GachaScreenComposition.Request()).gacha!;
            // Two of the gachas 11 to 13 closed means exactly one open. Thirty days cover more
            // than one 28-day round.
            int[] closed = [.. Enumerable.Range(11, 3).Where(id => !gachas[$"{id}"].is_open)];
            Assert.Equal(2, closed.Length);
            Player.IsRefused(ApiName.GachaLottery, Press(closed[0], 1), ApiErrorCode.Expired);
        }
    }
}
