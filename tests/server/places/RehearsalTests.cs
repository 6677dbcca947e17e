/*
 * Tests skipping a dungeon already mastered, opening a closed dungeon block with a key, and
 * recovering stamina. Master first gives the player a cleared dungeon and plenty of tickets, and
 * Skip builds a request that is valid by default, so each refusal comes from the one thing a test
 * changes. Which dungeons are open depends on the server's weekday, which the tests move with
 * Server.Pass.
 */
namespace Tests.Backends;

/// <summary>Keys, skips and stamina. The server's first day is a Monday, the day of inks.</summary>
public sealed class RehearsalTests : BackendTest
{
    const int Ink = 200101, Herb = 200201, MasterHerb = 200203, HerbDay = 2002, Sunday = 2007;

    int Key => Server.Id("稽古場の合鍵");

    int Ticket => Server.Id("スキップチケット");

    DungeonSkip.Request Skip(int dungeon, int count = 1, int price = 1)
        => new() { dungeon_id = dungeon, character_id = Server.Id("アヴレル"), skip_ticket_id = Ticket, skip_count = count, use_bp = price };

    /// <summary>
    /// The stars are bits: 7 sets all three, while 3 leaves one unset. Twenty tickets are more than
    /// any plausible count here, so 11 is refused for its size and not for want of tickets.
    /// </summary>
    void Master(int dungeon, int stars = 7) => Player.Do(call =>
    {
        call.Info.dungeon_history![dungeon] = new() { clear_count = 1, mission_flag = (User.DungeonHistory.MissionFlag)stars };
        call.Purse.Grant(Ticket, 20);
    });

    [Theory]
    [InlineData(3, 1, 1)]
    [InlineData(7, 0, 1)]
    [InlineData(7, -1, 1)]
    [InlineData(7, 11, 1)]
    [InlineData(7, int.MaxValue, 1)]
    [InlineData(7, 1, 0)]
    public void A_skip_needs_all_stars_a_sane_count_and_its_price(int stars, int count, int price)
    {
        Master(Ink, stars);
        Player.IsRefused(ApiName.DungeonSkip, Skip(Ink, count, price));
    }

    [Fact]
    public void Only_a_skip_ticket_pays_for_a_skip()
    {
        Master(Ink);
        DungeonSkip.Request request = Skip(Ink);
        request.skip_ticket_id = PackedId.Giff;
        Player.IsRefused(ApiName.DungeonSkip, request);
    }

    [Fact]
    public void Another_day_opens_for_one_key_and_an_hour()
    {
        Master(Herb);
        Player.Give(Key, 2);
        int keys = Player.Count(Key);
        Player.IsRefused(ApiName.DungeonSkip, Skip(Herb), ApiErrorCode.Expired);
        Player.IsRefused(ApiName.UnlockDungeon, new UnlockDungeon.Request { dungeon_block_id = Sunday, dungeon_unlock_key_id = Key });

        var unlock = new UnlockDungeon.Request { dungeon_block_id = HerbDay, dungeon_unlock_key_id = Key };
        Player.Call(ApiName.UnlockDungeon, unlock);
        // Opening the same block again is answered normally, but adds no second entry and takes no
        // second key.
        Assert.Single(Player.Call<User.Info>(ApiName.UnlockDungeon, unlock).unlocked_dungeon_list!);
        Assert.Equal(keys - 1, Player.Count(Key));
        Player.Call(ApiName.DungeonSkip, Skip(Herb));
        // The hour is exclusive at its end: after exactly 60 minutes the block is closed again.
        Server.Pass(minutes: 60);
        Player.IsRefused(ApiName.DungeonSkip, Skip(Herb), ApiErrorCode.Expired);
    }

    [Fact]
    public void Sunday_begins_at_three_and_lends_all_but_the_hardest()
    {
        Master(Herb);
        Master(MasterHerb);
        // One minute before the sixth game day turns, so it is still Saturday and herbs are
        // closed.
        Server.Pass(days: 5, hours: 14, minutes: 59);
        Player.IsRefused(ApiName.DungeonSkip, Skip(Herb), ApiErrorCode.Expired);
        Server.Pass(minutes: 1);
        Player.Call(ApiName.DungeonSkip, Skip(Herb));
        Player.IsRefused(ApiName.DungeonSkip, Skip(MasterHerb, price: 3), ApiErrorCode.Expired);
    }

    /// <summary>
    /// She holds 9 candles and at least 500 stones, so no case fails for lack of means. Nine
    /// candles would bring more stamina than she can hold, and the last case offers stones and a
    /// candle at once.
    /// </summary>
    [Theory]
    [InlineData(1, null)]
    [InlineData(-50, null)]
    [InlineData(null, null)]
    [InlineData(null, -1)]
    [InlineData(null, 9)]
    [InlineData(50, 1)]
    public void Stamina_is_recovered_only_for_its_price_and_within_what_she_can_hold(int? stones, int? candles)
    {
        int candle = Server.Id("座長のろうそく");
        Player.Give(candle, 9);
        Player.Give(PackedId.FreeStones, 500);
        Player.IsRefused(ApiName.RecoverBP, new RecoverBP.Request { use_drop_stone = stones, ticket_id_list = candles == null ? null : new() { [candle] = candles.Value } });
    }
}
