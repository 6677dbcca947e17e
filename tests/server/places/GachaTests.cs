using Protocol;
using Protocol.Rules;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Backends;

public sealed class GachaTests : BackendTest
{
    const int Usual = 1, Tickets = 2;

    static GachaLottery.Request Press(int gacha, int button) => new() { gacha_id = gacha, button_key = $"Purchase{button}CurrencyID" };

    List<GachaLottery.States.Items> Draw(int gacha, int button) => Player.Call<GachaLottery.Response>(ApiName.GachaLottery, Press(gacha, button)).states!.items!;

    List<GachaOdds.Prize> Prizes() => [.. Server.Tables.All<GachaPrizeTableRow>().Where(row => row.PrizeListID == Usual).Select(row => new GachaOdds.Prize(row.ItemID, row.EmissionRate))];

    [Theory]
    [InlineData(80, 0, 0, 1)]
    [InlineData(30, 200, 0, 2)]
    [InlineData(30, 5, 15, 2)]
    public void Free_stones_pay_first(int free, int paid, int missing, int lines)
    {
        var payment = GachaPayment.Of([PackedId.PaidStones, PackedId.FreeStones], 50, id => id == PackedId.FreeStones ? free : paid);
        Assert.Equal((missing, lines, Math.Max(0, free - 50)), (payment.Missing, payment.Lines.Count, payment.Lines[0].After));
    }

    [Theory]
    [InlineData(DataRarity.None, 77, 18, 5)]
    [InlineData(DataRarity.SR, 77, 0, 23)]
    [InlineData(DataRarity.SSR, 77, 18, 5)]
    public void A_hundred_thousand_draws_follow_the_odds(DataRarity finished, double r, double sr, double ssr)
    {
        GachaTableRow gacha = Server.Tables.Get<GachaTableRow>(Usual);
        var odds = GachaOdds.Of(Prizes(), gacha.RateOf, gacha.ExceededItemID, item => PackedId.RarityOf(item) == finished ? 100 : 0);
        var random = new Random(5);
        var drawn = Enumerable.Range(0, 100_000).Select(_ => GachaOdds.Draw(odds, random)).ToList();
        foreach (var (rarity, rate) in new[] { (DataRarity.R, r), (DataRarity.SR, sr), (DataRarity.SSR, ssr) })
            Assert.Equal(rate, drawn.Count(each => each.Rarity == rarity) / 1000.0, 0.5);
        foreach (GachaOdds.Group group in odds)
            Assert.All(group.Prizes, prize => Assert.Equal(group.RateOf(prize), drawn.Count(each => each.Prize == prize) / 1000.0, 0.3));
        Assert.Equal(finished == DataRarity.SSR, drawn.Exists(each => each.Prize.Item == gacha.ExceededItemID));
    }

    [Fact]
    public void Guarantees_hold_and_nothing_finished_comes_again()
    {
        Player.Give(Server.Id("SSR確定10連チケット"), 15);
        for (int round = 0; round < 15; round++)
        {
            var items = Draw(Tickets, 3);
            Assert.Equal(10, items.Count(item => !item.is_extra_ticket));
            Assert.Equal(4, items.Last(item => !item.is_extra_ticket).rarity);
            Assert.All(items, item => Assert.True(item.progress < 100));
        }
        Assert.Equal(150, Player.Count(Server.Id("ガチャコイン")));
        Player.IsRefused(ApiName.GachaLottery, Press(Tickets, 3));
    }

    [Fact]
    public void Research_beyond_the_end_is_followed_by_its_tickets()
    {
        foreach (GachaOdds.Prize prize in Prizes())
            Player.Do(call =>
            {
                call.Purse.Grant(prize.Item);
                call.Purse.Research(prize.Item, 90);
            });
        var items = Draw(Usual, 1);
        Assert.Equal([false, true], items.Select(item => item.is_extra_ticket));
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
            int[] closed = [.. Enumerable.Range(11, 3).Where(id => !gachas[$"{id}"].is_open)];
            Assert.Equal(2, closed.Length);
            Player.IsRefused(ApiName.GachaLottery, Press(closed[0], 1), ApiErrorCode.Expired);
        }
    }
}
