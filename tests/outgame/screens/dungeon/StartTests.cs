/*
 * Checks the footer from which a dungeon is started or skipped: boost, level, tickets, and what
 * the server is sent and books for them. Presses and steps change the footer, which Footer looks
 * up again at each use; Start then presses the real button and returns the request that reached
 * the server. For skips, ChooseSkips brings her to a dungeon with three stars, and the purse on
 * the server is compared with what the show claims. Start and the hurried skip turn
 * Visitor.Settles off, so they stand at the end of their tests.
 */
using Outgame.Tests;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class StartTests : DungeonRoadTest
{
    const string Ticket = "スキップチケット";

    /// <summary>
    /// This one clear opens the weekday and the free stand, on which most of the walks below
    /// depend.
    /// </summary>
    public StartTests() => Visitor.Clear("c1-e2-3");

    ScreenDungeonFooterStart Footer => Visitor.Find<ScreenDungeonFooterStart>();

    /// <summary>
    /// Waits for the first start of the test. With an earlier one already counted the wait would
    /// end at once and the old request could come back, so it is called once in a test. Settling
    /// stays off afterwards.
    /// </summary>
    DungeonStart.Request Start()
    {
        Visitor.Settles = false;
        Visitor.Press("探索開始");
        Assert.True(Visitor.Driver.Until(() => Server.Count(ApiName.DungeonStart) > 0));
        return Server.Last<DungeonStart.Request>(ApiName.DungeonStart);
    }

    /// <summary>
    /// Nine tickets are more than the footer lets her use at once, so the tickets she owns are not
    /// what limits the count.
    /// </summary>
    void ChooseSkips(int count)
    {
        Visitor.EarnStars("Ore_2");
        Visitor.Give(Ticket, 9);
        Walk("曜日ダンジョン", "つるはしの拍子");
        Step("tickets", count);
    }

    [Theory]
    [InlineData(10, false, 3, 5)]
    [InlineData(2, false, 2, 2)]
    [InlineData(2, true, 3, 5)]
    public void The_boost_begins_at_her_usual_and_ends_at_what_she_may_spend(int owned, bool asksFirst, int first, int most)
    {
        LeaveStamina(owned);
        LocalDataStorage.Instance.Settings.BPConfirmation = asksFirst;
        Walk("フリーダンジョン");
        Assert.Equal(first, Footer.BPUse);
        // Six steps are more than lie between the first value and the last, so this also shows
        // that the boost stops at its limit.
        Step("boost", 6);
        Assert.Equal(most, Footer.BPUse);
        // Each boost point adds a half: 5 gives ×3.5 and 2 gives ×2.0.
        Assert.True(Visitor.Reads($"×{1 + most / 2f:F1}"));
    }

    [Fact]
    public void A_story_dungeon_starts_with_the_chosen_boost()
    {
        Walk("story", "朽ちた書架の森", "満月の読書会");
        Step("boost", -1);
        DungeonStart.Request sent = Start();
        Assert.Equal((1001204, 2), (sent.dungeon_id, sent.use_bp));
    }

    [Fact]
    public void A_price_that_she_lacks_leads_to_the_recovery_and_back()
    {
        Visitor.Give("ちびたろうそく");
        LeaveStamina(0);
        Walk("曜日ダンジョン", "小石ひろい");
        // The boost stands at 1 and a weekday dungeon does not go below it, so with nothing left
        // she cannot start for free.
        Assert.False(Sign("boost", "minus").Interactable);
        Press("探索開始");
        Assert.True(Visitor.Reads("BPがあと1必要"));
        Step("smallCandle", 1);
        Press("ろうそくを使う", "回復する", "閉じる");
        Assert.Equal(1, Start().use_bp);
    }

    [Fact]
    public void The_free_dungeon_climbs_no_higher_than_is_open_and_keeps_its_level_while_she_packs()
    {
        Visitor.Clear("freeflagment_B");
        // The remembered level has to be set before the walk, as the footer takes it up when it
        // opens. 40 is beyond what is open and is cut to the second level.
        Preferences.Set(ScreenDungeonFooterStart.LevelKey, 40);
        Walk("フリーダンジョン");
        Assert.True(Visitor.Reads("気まぐれ迷宮・第二夜"));
        Assert.False(Sign("level", "plus").Interactable);
        Press("InfoButton");
        Assert.True(Visitor.Reads("Lv2 ルール") && Visitor.Reads("リーダーとボスの攻撃力+2。"));
        Press("閉じる");

        Step("level", -1);
        Step("boost", -3);
        // Packing and coming back builds the footer again, which must keep level 1 and boost 0.
        // Here, unlike on weekdays, a boost of 0 is allowed.
        Press("cardButton", "もどる");
        DungeonStart.Request sent = Start();
        Assert.Equal((300002, 0, 1), (sent.dungeon_id, sent.use_bp, Preferences.GetInt(ScreenDungeonFooterStart.LevelKey)));
    }

    [Fact]
    public void Tickets_wait_for_three_stars()
    {
        Visitor.Clear("Ore_1");
        Visitor.Give(Ticket, 1000);
        Walk("曜日ダンジョン", "小石ひろい");
        Assert.True(Visitor.Reads("999+"));
        // She has tickets enough, so the locked button can only come from the missing stars.
        Assert.False(Sign("tickets", "plus").Interactable);
    }

    [Fact]
    public void Skips_bring_what_their_show_says()
    {
        ChooseSkips(7);
        // Seven steps end at 5 tickets, and each costs 2 BP, hence 10. Two steps back leave 3.
        Assert.Equal((5, 10), (Footer.TicketsUse, Footer.BPUse));
        Step("tickets", -2);
        int tickets = Booked(Ticket);
        // Counts the materials and Giff on the server before the skip; the gains are later worked
        // out from these and not from the show.
        Dictionary<int, int> before = Table<Material>().Rows.Select(row => row.GetID()).Append(Protocol.PackedId.Giff).ToDictionary(id => id, Held);
        Press("チケットで", "決定");

        SkipDungeonInfo sum = Manager.Record<PScreenDungeonSkip>().GetResultInfo();
        Assert.Equal((3, tickets - 3), (sum.Day, Booked(Ticket)));
        // Items without a gain are left out and both sides are sorted, so ID and number must agree
        // while the order of the show is free.
        Assert.Equal(before.Select(had => (had.Key, Gain: Held(had.Key) - had.Value)).Where(each => each.Gain > 0).Order(), sum.Items.Select(item => (item.ID, item.Number)).Order());
        // The windows come one after another: rank, then level, then the cards it brought. The
        // next may not be open while the one before it is.
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenRankUp) && !Visitor.IsOpen(ScreenEnumerations.ScreenLevelUp));
        Press("OK");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenLevelUp));
        Press("OK");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenLevelUpCard));
        Assert.Contains(Manager.Record<PScreenLevelUpCard>().Cards, card => card.Name == "種火");
        Assert.DoesNotContain(Manager.Record<PScreenLevelUpCard>().Cards, card => card.Name is "矢狭間" or "七転び八起き");
        while (Visitor.IsOpen(ScreenEnumerations.ScreenDungeonSkip))
            Press("OK");
        Assert.Equal($"{tickets - 3}", Visitor.Text("TextTicketsOwn"));

        int Held(int item) => Visitor.Ask(call => call.Purse.Count(item));
    }

    [Fact]
    public void A_press_hurries_the_skips()
    {
        ChooseSkips(5);
        Press("チケットで");
        Visitor.Settles = false;
        Visitor.Press("決定");
        // The press has to fall into the running show, so settling is off and the first of five
        // skips is awaited. Pressed earlier, it would hurry nothing.
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads("1 / 5")));
        Visitor.Driver.Press(Visitor.Find<ScreenDungeonSkip>().Object);
        Visitor.Driver.Play(1.4);
        // The show holds this key while it runs; that it is gone after 1.4 seconds tells that the
        // remaining skips were cut short.
        Assert.DoesNotContain("skip_dungeon", InputManager.Instance.Keys);
    }

    [Fact]
    public void A_refused_skip_can_be_tried_again_and_a_lost_one_is_paid_once()
    {
        ChooseSkips(1);
        int tickets = Booked(Ticket);
        Server.Refuse(ApiName.DungeonSkip, ApiErrorCode.TryAgain);
        Press("チケットで", "決定", "OK");
        // Now the server takes the ticket and the answer is lost. The error must show with the
        // loading screen gone, and over both attempts one ticket is booked.
        Server.Fail(ApiName.DungeonSkip, Fault.LostAfterBooking);
        Press("チケットで", "決定");
        Assert.True(Visitor.Reads("エラー") && !Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        Assert.Equal(tickets - 1, Booked(Ticket));
    }
}
