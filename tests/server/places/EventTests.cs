/*
 * Checks what event runs are worth and how prize boxes are paid for, emptied and changed. The
 * marathon is on at the starting clock and the fair after ten days, which is why many tests pass
 * ten days first. Points of a marathon end up in its standing, while those of a fair become
 * tickets, and each lot in a box costs 100 of them. Helpers such as Starting, End, Draw and Box
 * come from the base class.
 */
namespace Tests.Backends;

public sealed class EventTests : EventTest
{
    /// <summary>
    /// The pattern reads Box once for both lists, so the two counts belong to the same state.
    /// </summary>
    int Left => Box is var box ? box.pickup_items!.Concat(box.prize_items!).Sum(prize => prize.Value.remain) : 0;

    [Theory]
    [InlineData(Marathon, 0, 4000, 0, 10, 4000)]
    [InlineData(Marathon, 3, 4000, 0, 10, 60_000)]
    [InlineData(Marathon, 5, 4000, 0, 0, 0)]
    [InlineData(Marathon, 0, int.MaxValue, 0, 2, 10_000)]
    [InlineData(Marathon, 5, -1, 0, 10, 0)]
    [InlineData(Fair, 0, 1999, 118, 10, 118)]
    [InlineData(Fair, 5, 1999, 118, 10, 2950)]
    [InlineData(Fair, 0, 2000, int.MaxValue, 10, 300)]
    [InlineData(Fair, 5, 2000, -5, 10, 0)]
    public void A_run_brings_its_points_as_far_as_they_can_be_true(int block, int bp, int score, int saidPoints, int rooms, int points)
    {
        Server.Pass(days: block == Fair ? 10 : 0);
        Player.Call(ApiName.DungeonStart, Starting(block, bp));
        Assert.Equal(points, End(score, saidPoints, rooms).event_point);
        // The amount in the reply must be the amount credited.
        Assert.Equal(points, block == Fair ? Player.Count(Tickets) : Standing.score);
    }

    [Theory]
    [InlineData(Marathon, 0, 10, 0)]
    [InlineData(Marathon, 0, 28, 0)]
    [InlineData(Fair, 10, 10, 200)]
    [InlineData(Fair, 10, 17, 0)]
    [InlineData(Fair, 10, 28, 0)]
    public void A_run_that_is_ended_days_later_counts_only_while_its_points_are_good(int block, int beginsAfter, int endsAfter, int points)
    {
        Server.Pass(days: beginsAfter);
        Player.Call(ApiName.DungeonStart, Starting(block));
        Server.Pass(days: endsAfter);
        Assert.Equal(points, End(4000, 200).event_point);
    }

    [Fact]
    public void The_dungeons_and_boxes_of_an_event_that_is_not_on_are_shut()
    {
        // With tickets in hand, the refusal can come just from the closed event.
        Player.Give(Tickets, 1000);
        Player.IsRefused(ApiName.DungeonStart, Starting(Fair), ApiErrorCode.Expired);
        Player.IsRefused(ApiName.BoxGachaLottery, Drawing(), ApiErrorCode.Expired);
    }

    [Fact]
    public void Eleven_boxes_give_exactly_what_lies_in_them_and_finish_the_research_of_the_fairs_piece()
    {
        Server.Pass(days: 10);
        Player.Give(Tickets, 100_000);
        // Ranges with an end are the boxes that differ; the lots of a prize are multiplied by the
        // number of boxes in its range. The range without an end is left out.
        var lots = Server.Tables.All<BoxGachaBoxTableRow>().Where(range => range.BoxCountEnd > 0).SelectMany(range => Server.Tables.All<BoxGachaPrizeTableRow>()
            .Where(prize => prize.PrizeListID == range.PrizeListID).Select(prize => (prize, Lots: prize.RemainMax * (range.BoxCountEnd - range.BoxCountStart + 1)))).ToList();
        Assert.Equal(950, lots.Sum(entry => entry.Lots));

        List<BoxGachaLottery.States.Items> drawn = [.. Enumerable.Range(0, 10).SelectMany(press => Draw(press < 9 ? 2 : 1))];
        // ToMap adds up lots of the same item, and sorting removes the order, so just the totals
        // are compared.
        Assert.Equal(lots.Select(entry => new Lot(entry.prize.ItemID, entry.Lots * entry.prize.EmissionNum)).ToMap().OrderBy(lot => lot.Key),
            drawn.Select(item => new Lot(item.items_id, item.add_num)).ToMap().OrderBy(lot => lot.Key));
        // 950 lots at 100 tickets cost 95,000, which leaves 5000 and puts her at the untouched
        // twelfth box.
        Assert.Equal((12, 100, 5000), (Box.box_num, Left, Player.Count(Tickets)));
        Assert.Equal((100f, 1, 1), (Player.Ask(call => call.Purse.Progress(Server.Id("改札ばさみ"))), Player.Count(Server.Id("夏祭りの浴衣")), Player.Count(Server.Id("木戸番の制服"))));
    }

    [Theory]
    [InlineData(450, 10, 4)]
    [InlineData(5000, 10, 10)]
    [InlineData(150, 10, 0)]
    [InlineData(5000, 1, 0)]
    public void From_the_twelfth_box_on_the_second_button_draws_as_much_of_it_as_she_can_pay(int held, int left, int draws)
    {
        Server.Pass(days: 10);
        Player.Do(call => call.Player.Boxes[Fair] = new() { Number = 12 });
        // Pays for exactly the lots that must go: with 10 to be left, 9000 tickets take 90 of the
        // 100.
        Player.Give(Tickets, (100 - left) * 100);
        Draw(0);
        Player.Give(Tickets, held);
        if (draws == 0)
            Player.IsRefused(ApiName.BoxGachaLottery, Drawing(0));
        else
            Draw(0);
        // Emptying the box brings the next full one. With 450 tickets and 10 lots, 4 are drawn, 50
        // tickets stay and 6 lots remain.
        Assert.Equal((held - draws * 100, draws == left ? 100 : left - draws), (Player.Count(Tickets), Left));
    }

    [Fact]
    public void A_box_is_put_aside_only_when_its_featured_prizes_are_drawn()
    {
        Server.Pass(days: 10);
        Player.IsRefused(ApiName.BoxGachaLottery, Drawing());
        Player.Give(Tickets, 5000);
        Player.IsRefused(ApiName.BoxGachaLottery, Drawing(3));
        while (!Box.reset_button)
        {
            // Tried before each draw, so putting the box aside must stay refused until the reply
            // offers it.
            Player.IsRefused(ApiName.BoxGachaScreenComposition, new BoxGachaScreenComposition.Request { boxTableId = Fair });
            Draw();
        }
        Assert.All(Box.pickup_items!.Values, prize => Assert.Equal(0, prize.remain));
        Assert.Equal((2, 50), (Compose(reset: Fair).box_num, Left));
        // The new box has its own featured prizes, so the right to change does not carry over.
        Player.IsRefused(ApiName.BoxGachaScreenComposition, new BoxGachaScreenComposition.Request { boxTableId = Fair });
    }

    [Fact]
    public void A_costume_that_she_has_is_drawn_with_what_she_gets_in_its_place()
    {
        Server.Pass(days: 10);
        Player.Do(call => call.Player.Boxes[Fair] = new() { Number = 3 });
        Player.Give(Tickets, 5000);
        Player.Give(Server.Id("木戸番の制服"));
        int before = Player.Count(PackedId.FreeStones);
        // The reply must name the stones and not the costume's usual lot, and the purse must grow
        // by the same 230.
        Assert.Equal(230, Draw(1).Where(item => item.items_id == PackedId.FreeStones).Sum(item => item.add_num));
        Assert.Equal(before + 230, Player.Count(PackedId.FreeStones));
    }
}
