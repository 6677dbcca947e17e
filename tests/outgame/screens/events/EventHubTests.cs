/*
 * Follows the three events (marathon, fair and league) from the entrance through runs, rewards and
 * rankings to their end. The time starts within the marathon, and ComeBackAfter moves it and logs
 * her in, which leads to the other events or past a season. Book enters a won run on the server,
 * and her own screens learn of it at the next login; where a real run is needed, PlayUntil plays
 * it and GoHomeFromTheResults presses through what follows. Several tests depend on this order:
 * book, log in, enter.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using EGameResult = Teka.EGameResult;

namespace Tests.Screens;

public sealed class EventHubTests : EventTest
{
    /// <summary>
    /// Null when no event has hung its picture behind the screens, as at the entrance.
    /// </summary>
    static Sprite? Wall => UIManager.Instance.Record<PScreenDungeonBackground>().BackgroundImage!.Sprite;

    /// <summary>
    /// Minutes are cut, not rounded up: 02:05:30 gives 5. Only a cut minute of 0 with seconds left
    /// becomes 1, as in 02:00:30, while a full hour keeps its 0. Days count as hours, so 3 days and
    /// 4 hours are 76, and a span that is over gives 0 and 0.
    /// </summary>
    [Theory]
    [InlineData("02:00:30", 2, 1)]
    [InlineData("02:05:30", 2, 5)]
    [InlineData("00:00:30", 0, 1)]
    [InlineData("3.04:00:00", 76, 0)]
    [InlineData("-00:05:00", 0, 0)]
    public void A_countdown_shows_whole_hours_and_the_minute_that_has_begun(string span, int hours, int minutes)
        => Assert.Equal((hours, minutes), PWidgetItemBoxEventDungeonItem.Countdown(TimeSpan.Parse(span)));

    [Fact]
    public void From_the_main_menu_through_a_run_of_the_marathon_back_to_its_dungeons()
    {
        Visitor.Open(LayoutEnumerations.MainMenu);
        Press("イベント", Marathon);
        Assert.True(Visitor.Reads("マラソンイベントヘルプ"));
        Visitor.PressBeside();
        Assert.Equal("-", Visitor.Text("rank"));
        Press("Dungeon", "夜通し興行・宵");
        Assert.Equal(LayoutEnumerations.FooterDungeonPrepare, UI.CurrentLayoutID);

        // Ten points short of the reward at 5,000, so that a single room is enough to reach it.
        Book("M_1", 4990);
        Visitor.SetOut("M_1", boost: 5);
        PlayARoomAndEnd();
        // A point of the run's score counts 25 at this boost, on top of what was booked. The
        // report exists once the run has ended.
        long total = 4990 + DungeonSession.Instance.Report!.TotalScore * 25;
        Visitor.Await(() => Visitor.Reads("ポイント報酬"), "the first reward");
        Assert.True(Visitor.Reads($"{total:n0}") && Visitor.Reads("5,000 pt"));
        GoHomeFromTheResults();

        // The score is followed by more text, so its beginning is compared. The help, seen on the
        // first visit, must not come up again.
        Assert.StartsWith($"{total:n0}", Visitor.Text("score"));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonDungeonHelp));
        Assert.Contains(Visitor.Ask(call => call.Info.present_list!.Values), present => present.description == "夜通し興行 5,000ptの報酬");
        Assert.Equal(Table<Event>().GetItem(5001)!.GetBackground(), Wall);
        Press("もどる");
        Assert.Equal((LayoutEnumerations.FooterEventEntrance, null), (UI.CurrentLayoutID, Wall));
    }

    [Fact]
    public void Tickets_in_her_deck_and_the_fairs_piece_raise_what_a_run_of_the_fair_brings()
    {
        ComeBackAfter(8);
        Visitor.Give("改札ばさみ");
        Visitor.SetOut("G_1", boost: 2);
        Visitor.Await(() => Visitor.IsInRun, "the map");
        int Carried() => Teka.PlayerInventory.GetCardsInDeck()!.Count(card => card.GetID().EndsWith("の切符", StringComparison.Ordinal));
        // Waits for a ticket in the deck, since without one the check would test the piece alone.
        PlayUntil(() => Carried() > 0 && Teka.InGame.FinishedCells >= 3);
        // The piece gives 20 and each ticket 10, so one ticket makes 30. Counted before the run
        // ends, because the deck belongs to the run.
        int boost = 20 + 10 * Carried();
        Visitor.EndRun(EGameResult.PlayerEscape);
        RunReport report = DungeonSession.Instance.Report!;
        Assert.Equal((boost, report.GachaCardPoint * 10), (report.CardBoost, report.Earned.event_point));
        GoHomeFromTheResults();
        Assert.Equal($"{report.Earned.event_point:n0}", Visitor.Text("currentPointsText"));
    }

    [Fact]
    public void The_results_of_the_marathon_tell_only_the_rewards_that_this_run_has_reached()
    {
        // One point short of 10,000. The login lets her tables know the 9,999, so the reward at
        // 5,000 counts as reached before this run and is not told again.
        Book("M_1", 9_999);
        Visitor.LogIn();
        Visitor.SetOut("M_1", boost: 1);
        Visitor.Await(() => Visitor.IsInRun, "the map");
        PlayUntil(() => Teka.InGame.FinishedCells >= 1);
        Visitor.EndRun(EGameResult.PlayerEscape);
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenResultEventItem), "the rewards");
        Assert.Equal([10_000], Visitor.Find<WidgetItemBoxResultEventItem>().Cells.Select(cell => (int?)cell.Item!.Point));
    }

    [Fact]
    public void The_rewards_that_are_still_to_be_had_stand_first_and_a_chapter_opens_at_its_points()
    {
        Book("M_1", 12_000, bp: 5);
        Visitor.LogIn();
        Enter(Marathon);
        Press("pt報酬");
        List<RewardItem> rewards = [.. Visitor.Find<WidgetItemBoxEventScoreItem>().Cells.Select(cell => cell.Item!)];
        // What is still out of reach comes first, from 350,000 down the list; the unlocked ones
        // follow, with 5,000 at their head.
        Assert.Equal((350_000, 5000, "午前三時の客席"), (rewards[0].Points, rewards.Find(reward => reward.IsUnlocked)!.Points, rewards[^1].ScenarioName));
        Press("閉じる", "順位報酬");
        // The text after the number is markup that may differ between the two places, so both are
        // cut at the first tag.
        Assert.Equal(Visitor.Text("rank").Split('<')[0], Visitor.Text("standing").Split('<')[0]);
        Press("閉じる", "Story");
        // 12,000 points open two chapters; the third needs more.
        Assert.Equal([true, true, false], Chapters.Select(chapter => chapter.IsOpen));
    }

    [Fact]
    public void The_board_names_the_next_stage_and_how_it_is_reached()
    {
        Enter(Marathon);
        Press("Dungeon");
        Assert.True(Visitor.Reads("「夜通し興行・夜ふけ」が開きます"));
        // The marathon's next stage is opened by clearing, that of the league by the rank she
        // holds, so the line is worded differently there.
        ComeBackAfter(17);
        Enter(League);
        Press("Dungeon");
        Assert.True(Visitor.Reads("舞台は「一座くらべ・夜ふけ」になります"));
    }

    [Fact]
    public void The_dungeons_shut_under_her_eyes_when_the_event_closes()
    {
        Enter(Marathon);
        // One second past the end, with the screen still open: nothing is loaded anew, so the
        // countdown itself has to shut the dungeons.
        Visitor.Pass(Table<Event>().GetItem(5001)!.RemainingTime + TimeSpan.FromSeconds(1));
        Visitor.Driver.Play(0.1);
        Assert.True(Visitor.Reads("0時間0分"));
        // Found by its type among the active things. The press on the shut board must leave her
        // where she is.
        Visitor.Press(HeadlessDriver.Active().First(thing => thing.Get<PWidgetItemBoxEventDungeonItem>()?.Item?.Type == "Dungeon"));
        Assert.Equal(LayoutEnumerations.FooterEventInfo, UI.CurrentLayoutID);
    }

    [Fact]
    public void One_who_comes_back_to_an_event_that_is_gone_stands_at_the_entrance()
    {
        Enter(Marathon);
        ComeBackAfter(16);
        // Opened directly, as if she returned to a layout whose event has closed in the meantime;
        // it must send her on to the entrance.
        Visitor.Open(LayoutEnumerations.FooterEventDungeonSelect);
        Assert.Equal(LayoutEnumerations.FooterEventEntrance, UI.CurrentLayoutID);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenEventDungeon));
        Press(Fair);
        Assert.True(Visitor.Reads("福箱をあける"));
    }

    [Fact]
    public void A_season_that_ends_while_she_looks_on_sends_her_to_the_title_and_its_result_waits_at_home()
    {
        ComeBackAfter(17);
        Book("L_1", 40_000);
        Visitor.LogIn();
        Enter(League);
        Assert.Equal(("Bリーグ", "1位", "40,000"), (Visitor.Text("league"), Visitor.Text("rank"), Visitor.Text("score")));
        // Three days carry her past the end of the season while the page is still open. The next
        // press meets the notice.
        Visitor.Pass(TimeSpan.FromDays(3));
        Visitor.Settle();
        Visitor.PressBeside();
        Assert.True(Visitor.Reads("現在のシーズンが終了しました。"));
        Press("OK");
        Visitor.GoIn(showsBonus: false);
        Assert.Contains(HeadlessDriver.Active(), thing => thing.Name == "eventBadge");

        // Her record in the old ranking does not come: her place is known all the same, and no score is made up.
        Server.Rewrite<FetchRanking.Response>(ApiName.FetchRanking, _ => { });
        // One rewrite is used up by each answer: the one above leaves the first as it is, and this
        // one empties the records of the second, which is the old ranking.
        Server.Rewrite<FetchRanking.Response>(ApiName.FetchRanking, page => page.records = []);
        Enter(League);
        Visitor.Driver.Play(1);
        // The score stays 0 because no record came. The league goes from 3 to 2, from B to A, and
        // the place is known without the record.
        Assert.True(UI.Record<PScreenEventLeagueResult>() is { Score: 0, Rank: 1, BeforeRank: 3, AfterRank: 2 });
        Assert.True(SeeResult());
        Press("Dungeon");
        Assert.Equal(("Aリーグ", "", "L_2"), (Visitor.Text("league"), Visitor.Text("rank"), Assert.Single(Visitor.Find<WidgetItemBoxDungeons>().Cells).Item!.CampaignID));
    }

    [Fact]
    public void A_promotion_is_shown_as_one_although_she_has_fallen_again_by_staying_away()
    {
        ComeBackAfter(17);
        Book("L_1", 40_000);
        // Six days take her past the season she won and the one she missed: up to A, then back to
        // B. The result must still tell the promotion.
        ComeBackAfter(6);
        Enter(League);
        Visitor.Driver.Play(1);
        Assert.Equal("昇格！", Visitor.Text("verdict"));
        Assert.True(SeeResult());
        Assert.Equal("Bリーグ", Visitor.Text("league"));
        Assert.DoesNotContain(HeadlessDriver.Active(), thing => thing.Name == "outlook");
    }

    [Fact]
    public void After_the_last_season_her_total_is_counted_as_in_the_league_that_she_played_in()
    {
        ComeBackAfter(23);
        // The best two runs count: 20,000 and 15,000 make 35,000, and the 9,000 add nothing.
        Array.ForEach([20_000, 15_000, 9000], score => Book("L_1", score));
        ComeBackAfter(3);
        Enter(League);
        Assert.True(SeeResult());
        Assert.Equal(("Aリーグ", "35,000"), (Visitor.Text("league"), Visitor.Text("score")));
        Press("ランキング");
        // She now belongs to A, but the points were won in B, and the ranking has to name the
        // league in which they were made.
        Assert.Equal("Bリーグ/35,000", Visitor.Text("currentScoreText"));
    }

    [Fact]
    public void A_place_that_could_not_be_fetched_is_not_that_of_her_last_visit()
    {
        Book("M_1", 5000);
        Visitor.LogIn();
        Enter(Marathon);
        Assert.NotEqual("-", Visitor.Text("rank"));
        Server.Refuse(ApiName.FetchRanking, ApiErrorCode.NgWord);
        // The first visit left a place on the page. OK closes the error of the refused call, and
        // both texts must then show a dash instead of the old place.
        Press("もどる", Marathon, "OK", "順位報酬");
        Assert.Equal(("-", "-"), (Visitor.Text("rank"), Visitor.Text("standing")));
    }

    void PlayARoomAndEnd()
    {
        Visitor.Await(() => Visitor.IsInRun, "the map");
        PlayUntil(() => Teka.InGame.FinishedCells >= 1);
        Visitor.EndRun(EGameResult.PlayerEscape);
    }

    void PlayUntil(Func<bool> holds)
    {
        var hand = new Teka.TestDebug.StandIn();
        Assert.True(Driver.Until(() =>
        {
            // Her health is filled up at each turn, so that she does not die before the condition
            // is met.
            Teka.Player.Hero!.GetHP()!.CurrentValue = Teka.Player.Hero.GetHP()!.MaxValue;
            if (!holds())
                hand.Act();
            return holds();
        }, 900));
    }

    void GoHomeFromTheResults()
    {
        // Limited to 30 rounds, so results that never end fail at the wait below instead of
        // hanging.
        for (int presses = 0; presses < 30 && UI.CurrentLayoutID == LayoutEnumerations.Result; presses++)
        {
            Visitor.Driver.Play(4);
            // Looked at again after playing on, as the layout may have changed meanwhile. A window
            // with OK lies over the results and has to be closed before 次へ.
            if (UI.CurrentLayoutID == LayoutEnumerations.Result && !Visitor.IsOpen(ScreenEnumerations.ScreenLoading))
                Visitor.Press(Visitor.Reads("OK") ? "OK" : "次へ");
        }
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenDungeonDailySelect) && !Visitor.IsOpen(ScreenEnumerations.ScreenLoading), "the event's dungeons");
        Visitor.Settle();
    }
}
