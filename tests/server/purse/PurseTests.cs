/*
 * Checks what a purse does when things are granted, spent, exchanged or left to time. Tests change
 * it through Player.Give or inside Player.Do, then read it back through Player.Count or
 * Player.Info, which is what the player would see. Server.Pass moves the clock for whatever
 * depends on time, and Server.Replace swaps in small tables where the expected numbers must not
 * hang on the shipped ones. Several tests count on the 100 free stones and 10 stamina she starts
 * with.
 */
namespace Tests.Backends;

public class PurseTests : BackendTest
{
    /// <summary>
    /// She holds 100 free and 30 paid stones. A price of 110 takes all the free ones and 10 paid,
    /// leaving 0 and 20; 131 is one too many and takes nothing. Zero and negative prices are
    /// refused as well.
    /// </summary>
    [Theory]
    [InlineData(60, 40, 30)]
    [InlineData(110, 0, 20)]
    [InlineData(130, 0, 0)]
    [InlineData(131, 100, 30)]
    [InlineData(0, 100, 30)]
    [InlineData(-5, 100, 30)]
    [InlineData(long.MaxValue, 100, 30)]
    public void Free_stones_go_first_and_a_price_is_paid_whole_or_not_at_all(long price, int free, int paid)
    {
        Player.Give(PackedId.PaidStones, 30);
        Exception? refusal = Record.Exception(() => Player.Do(call => call.Purse.SpendStones(price)));
        // A sum of 130 means that nothing was spent, which is how a row says that it expects a
        // refusal.
        Assert.Equal((free + paid == 130, free, paid), (refusal != null, Player.Count(PackedId.FreeStones), Player.Count(PackedId.PaidStones)));
    }

    [Fact]
    public void Calls_at_once_cannot_spend_the_same_stones()
    {
        TestPlayer player = Player;
        // The number must match the threads started below: with fewer of them, SignalAndWait would
        // wait forever.
        using var together = new Barrier(16);
        int paid = 0;
        List<Thread> threads = [.. Enumerable.Range(0, 16).Select(_ => new Thread(() =>
        {
            together.SignalAndWait();
            // The refusal is caught inside the thread, where an unhandled exception would end the
            // whole test process. Of 100 stones, three payments of 30 succeed and 10 stones are
            // left.
            if (Record.Exception(() => player.Do(call => call.Purse.SpendStones(30))) == null)
                Interlocked.Increment(ref paid);
        }))];
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Assert.Equal((3, 10), (paid, player.Count(PackedId.FreeStones)));
    }

    [Fact]
    public void What_she_cannot_hold_waits_in_the_present_box()
    {
        int ore = Server.Id("鉄晶石");
        // One short of the limit, so the next gift of 5 is split: 1 fits and 4 go into a present.
        Player.Give(ore, Purse.MostOfOthers - 1);
        Player.Give(ore, 5);
        var (id, present) = Assert.Single(Player.Info.present_list!);
        Assert.Equal((Purse.MostOfOthers, 4), (Player.Count(ore), present.item_list![ore]));
        // Opening a present while the purse is full is no error, but it opens nothing: the answer
        // lists none and the present stays under its id.
        Assert.Empty(Player.Call<User.Info>(ApiName.OpenPresents, new OpenPresents.Request { present_id = id }).present_list!);
        Assert.Equal((Purse.MostOfOthers, id), (Player.Count(ore), Assert.Single(Player.Info.present_list!).Key));
    }

    [Fact]
    public void Copies_of_equipment_research_it_open_its_slot_and_then_become_tickets()
    {
        int cape = Server.Id("白紙のケープ"), ticket = Server.Id("R研究チケット");
        Assert.True(Player.Give(cape).IsNew);
        Assert.Equal(-1, Player.Info.equip_list![(uint)cape].slot_list!.slot1!.effect);

        Granted more = Player.Give(cape, 50);
        Assert.Equal((false, 100f, 0), (more.IsNew, more.ProgressAdded, Player.Info.equip_list![(uint)cape].slot_list!.slot1!.effect));
        // The lot equals all the tickets she holds, so the copies beyond full progress became
        // tickets and each of them was reported.
        Assert.Equal(new Lot(ticket, Player.Count(ticket)), Assert.Single(more.Instead));
        int stones = Player.Count(PackedId.FreeStones);
        // One more copy of the finished piece must not turn into stones either.
        Player.Give(cape);
        Assert.Equal(stones, Player.Count(PackedId.FreeStones));
    }

    [Fact]
    public void Stamina_comes_back_by_the_half_hour_and_keeps_the_part_that_has_passed()
    {
        // From 10 down to 5; 50 minutes bring 1 back and leave 20 over, and spending 1 makes it 5
        // again. The next 10 minutes complete the half hour and give 6; if spending dropped the 20
        // minutes, it would still be 5.
        Player.Do(call => call.Purse.SpendStamina(5));
        Server.Pass(minutes: 50);
        Player.Do(call => call.Purse.SpendStamina(1));
        Server.Pass(minutes: 10);
        Assert.Equal(6, Player.Info.bp);
        Server.Pass(days: 3);
        Assert.Equal(Stamina.UsualLimit, Player.Info.bp);
    }

    [Fact]
    public void Every_item_can_be_given_and_what_is_counted_can_be_spent_to_the_last()
    {
        // During the fair: outside of it, its tickets turn into Giff.
        Server.Pass(days: 10);
        long[] items = [.. Player.Ask(CallFuzzer.Enrich).Where(Server.Tables.HasItem)];
        // Guards the test itself: a new DataClass without an item among those given fails here
        // instead of going unchecked.
        Assert.Equal(Enum.GetValues<DataClass>().Except([DataClass.Label]), items.Select(PackedId.ClassOf).Distinct().Order());

        Player.Do(call =>
        {
            Assert.All(items, item => Assert.True(call.Purse.Owns(item)));
            // Things held once, such as equipment, are left out; the last assertion shows that a
            // piece she owns cannot be spent.
            foreach (long item in items.Where(item => call.Purse.Count(item) > 1))
                call.Purse.Spend(item, call.Purse.Count(item));
        });
        Assert.Equal(0, Player.Info.currency_list![PackedId.Giff].num);
        Assert.Throws<Refusal>(() => Player.Do(call => call.Purse.Spend(Server.Id("白紙のケープ"))));
    }

    [Fact]
    public void A_heroine_brings_her_things_and_a_second_one_is_worth_stones()
    {
        // The stones are counted before the first gift, so the last assertion also proves that the
        // first heroine brought none.
        int nimsa = Server.Id("ニムサ"), stones = Player.Count(PackedId.FreeStones);
        Assert.Empty(Player.Give(nimsa).Instead);
        Assert.Equal((1, 1), (Player.Count(Server.Id("ニムサの似顔絵")), Player.Count(Server.Id("ニムサの舞台衣装"))));

        Lot instead = Assert.Single(Player.Give(nimsa).Instead);
        Assert.Equal(new Lot(PackedId.FreeStones, Player.Count(PackedId.FreeStones) - stones), instead);
    }

    /// <summary>
    /// The rows ask for 10, 20 and 30 points. With 35 she pays 10 and 20, reaches rank 3 and keeps
    /// 5; each climb adds 10 stamina. Rank 4 has no row, so she stops there and the surplus is
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData(9, 1, 9, 10, 1)]
    [InlineData(10, 2, 0, 20, 1)]
    [InlineData(35, 3, 5, 30, 2)]
    [InlineData(int.MaxValue, 4, 0, 40, 2)]
    public void Ranks_are_climbed_with_stamina_and_slots_up_to_the_one_without_a_row(int points, int rank, int left, int stamina, int cards)
    {
        Server.Replace("UserRank", new UserRankRow(1, 10), new UserRankRow(2, 20), new UserRankRow(3, 30));
        Server.Replace("RankUnlock", new RankUnlockRow(3, 1, 2));
        Player.Do(call => call.Purse.GrantRankPoints(points));
        User.Info info = Player.Info;
        Assert.Equal((rank, left, stamina, cards), (info.profile!.simple!.user_level, info.user_exp, info.bp, info.max_carry_cards));
    }

    [Fact]
    public void A_closed_currency_is_exchanged_even_if_its_next_round_has_begun()
    {
        int coin = PackedId.Compose(DataClass.Currency, 7, DataRarity.None, 999), giff = Player.Count(PackedId.Giff);
        // The other currencies are kept, since Replace swaps the whole table and the purse still
        // needs Giff.
        Server.Replace("Currency", [.. Server.Tables.All<CurrencyRow>(), new CurrencyRow(coin, "木戸札", PackedId.Giff) { Calendar = "顔見世" }]);
        Player.Give(coin, 7);
        Server.Pass(days: 13);
        Assert.Equal(7, Player.Count(coin));
        // Now 29 days have passed in all, and the 7 coins have become Giff one for one.
        Server.Pass(days: 16);
        Assert.Equal((0, giff + 7), (Player.Count(coin), Player.Count(PackedId.Giff)));
    }
}
