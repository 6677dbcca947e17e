/*
 * Drives the exam ranking and the event league screens with a headless visitor and compares what
 * they show with what was booked. Scores go straight to the server through Visitor.Arrange, so
 * only a screen opened or a login made afterwards brings them into view. The league tests share
 * one time line: the constructor moves to the first season, Score books at the present moment, and
 * PassDays moves the clock and logs in. A season therefore has to be scored before its days are
 * passed.
 */
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class RankingTests : HomeTest
{
    const int Exam = 9000;

    /// <summary>
    /// Looked up again at each use, so an index found in one list holds only until the next tab is
    /// pressed.
    /// </summary>
    IReadOnlyList<PWidgetItemBoxItem<RankingSlot>> Rows => Visitor.Find<WidgetItemBoxRanking>().Cells;

    void OpenRanking()
    {
        Preferences.Set("IsShowExamHelp", 1);
        Visitor.Open(LayoutEnumerations.FooterExam);
        Visitor.Press("ランキング");
    }

    [Fact]
    public void She_finds_herself_among_the_troupe_and_looks_at_a_rival()
    {
        Visitor.Arrange(call => global::Server.Rankings.Enter(call, Exam, 2800));
        OpenRanking();
        Assert.Equal((1, "2,800"), (Rows[0].Item!.Record.rank, Visitor.Text("currentScoreText")));

        Visitor.Press("自分のまわり");
        int own = Rows.ToList().FindIndex(row => row.Item!.IsUser);
        Assert.True(Teka.TestDebug.StandIn.IsWithinReach(Rows[own].Object));
        string rival = Rows[own - 1].Item!.Record.profile!.name!;
        Visitor.Press(rival);
        Assert.Equal((rival, false), (UIManager.Instance.Record<PScreenHomeProfile>().PlayerName, UIManager.Instance.Record<PScreenHomeProfile>().IsUserProfile));
        Visitor.PressBeside();

        Visitor.Press("昨日");
        Assert.True(Visitor.Reads("試験をクリアしていません。"));
        Visitor.Press("今日");
        Visitor.Press("トップ");
        // Today's top, today's surroundings and yesterday's list account for the three calls;
        // going back to today and to the top must add none.
        Assert.Equal(3, Server.Count(ApiName.FetchRanking));

        Visitor.Press("一昨日");
        Visitor.Press("試験内容");
        Assert.True(Visitor.Reads("連斬の試験"));
    }

    [Fact]
    public void A_page_that_was_refused_is_asked_for_again()
    {
        Server.Refuse(ApiName.FetchRanking, ApiErrorCode.BadRequest);
        OpenRanking();
        Visitor.Press("OK");
        // The busy flag is static and outlives the screen, so it has to be cleared by the refusal
        // itself and not by leaving.
        Assert.False(FetchRankHelper.IsFetchBusy || Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        Visitor.LogIn();
        OpenRanking();
        Assert.NotEmpty(Rows);
    }

    /// <summary>
    /// The first places get fixed bands, so the 3rd falls under 10位; further down the share counts,
    /// 50 of 200 being 25%. With zero players the text is empty, as there is no share to tell.
    /// </summary>
    [Theory]
    [InlineData(1, 1000, "~1位")]
    [InlineData(3, 1000, "~10位")]
    [InlineData(50, 200, "~25%")]
    [InlineData(200, 200, "~100%")]
    [InlineData(11, 0, "")]
    public void A_place_is_told_by_the_end_of_its_band(int place, int players, string text) => Assert.Equal(text, PWidgetItemBoxRank.GetRankRate(place, players, Exam));
}

public sealed class LeagueScreenTests : HomeTest
{
    const int Block = 6001, DaysToTheLeague = 17, SeasonDays = 3;

    public LeagueScreenTests() => PassDays(DaysToTheLeague);

    static EventLeague.Item League => Table<EventLeague>().GetItem(Block)!;

    /// <summary>What stands at the right of a line of a table.</summary>
    static string Fact(string label) => HeadlessDriver.Active().Last(thing => thing.Get<Label>()?.Text == label).Parent!.Find("value")!.Get<Label>()!.Text;

    void PassDays(int days)
    {
        Visitor.Pass(TimeSpan.FromDays(days));
        Visitor.LogIn();
    }

    void Score(params int[] scores) => Visitor.Arrange(call => Array.ForEach(scores, score => global::Server.Leagues.Enter(call, Block, score, call.Now)));

    void PlaySeasons(params int[] scores)
    {
        foreach (int score in scores)
        {
            // Five equal entries, of which the best three count, so 9000 stands for 27,000 in that
            // season.
            Score(score, score, score, score, score);
            PassDays(SeasonDays);
        }
    }

    /// <param name="reward">What the dialog after the last of these seasons says, if one comes.</param>
    [Theory]
    [InlineData(new[] { 9000 }, "昇格！", "Aリーグ昇格の報酬を獲得しました。")]
    [InlineData(new[] { 9000, 9000 }, "昇格！", "Sリーグ昇格の報酬を獲得しました。")]
    [InlineData(new[] { 9000, 1, 9000 }, "昇格！", null)]
    [InlineData(new[] { 9000, 1 }, "降格", null)]
    [InlineData(new[] { 1 }, "残留", null)]
    public void A_season_ends_in_a_show_that_waits_for_a_press(int[] scores, string verdict, string? reward)
    {
        PlaySeasons(scores);
        // The season number serves as the index: after { 9000, 9000 } entry 2 tells the league she
        // last played in, while League.Rank already tells the one she moved to.
        var last = League.HistoryList[scores.Length];
        Visitor.Show(new PScreenEventLeagueResult
        {
            DungeonBlockID = Block, Key = "seen", LeagueItem = League, Season = scores.Length, BeforeRank = last.league_rank_id, AfterRank = (int)League.Rank, Score = 18000, Rank = last.rank,
        });
        Visitor.Press("pressArea");
        Driver.Play(6);
        Assert.Equal((verdict, 1, false), (Visitor.Text("verdict"), Preferences.GetInt("seen"), Visitor.IsOpen(ScreenEnumerations.ScreenLeagueBonus)));

        // The first press played the verdict and set the preference; only this second one goes on
        // to the reward or closes. { 9000, 1, 9000 } expects no dialog, since the reward for
        // reaching A came after its first season.
        Visitor.Press("pressArea");
        Driver.Play(1);
        if (reward != null)
        {
            Assert.True(Visitor.Reads(reward));
            Visitor.Press("OK");
            Driver.Play(1);
        }
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenEventLeagueResult));
    }

    [Fact]
    public void Each_season_shows_the_league_that_she_was_in_and_only_her_best_scores_count()
    {
        PlaySeasons(9000);
        // 6000 + 5000 + 4000 make the expected 15,000; the two lowest entries must change nothing.
        // Season 1 took her from B to A, so the tabs of the two seasons must name different
        // leagues.
        Score(5000, 4000, 6000, 3000, 2000);
        PassDays(1);
        var current = Table<EventLeagueSeasonRank>().GetItem([Block, 2, 2]);
        Visitor.Show(new PScreenEventLeagueRanking { DungeonBlockID = Block, LeagueItem = League, LeagueSeasonRankItem = current });
        Assert.Equal("Aリーグ/15,000", Visitor.Text("currentScoreText"));
        Visitor.Press("自分のまわり");
        Visitor.Press("シーズン1");
        Assert.Equal(("Bリーグ", true), Visitor.Find<WidgetItemBoxRanking>().Cells[0].Item is { } first ? (first.League!.LeagueName, first.IsUser) : default);
        Visitor.Press("シーズン3");
        Assert.True(Visitor.Reads("イベントに参加していません。"));
        Visitor.PressBeside();

        UIManager.Instance.Record<PScreenEventLeagueDetailRanking>().LeagueItem = League;
        Visitor.Show(ScreenEnumerations.ScreenEventLeagueDetailRanking);
        Assert.Equal(("15,000", $"{UIManager.Instance.Record<PScreenEventDungeon>().LeagueUserRecord!.rank}"), (Fact("合計スコア"), Fact("順位")));
        Assert.Equal([true, true, true, false, false], Visitor.Find<WidgetItemBoxLeagueRankingItem>().Cells.Select(cell => cell.Item!.Counts));
    }

    [Fact]
    public void The_overview_marks_just_the_rewards_that_were_sent()
    {
        IEnumerable<string> Marked() => Visitor.Find<WidgetItemBoxRewardTiers>().Cells.Select(cell => cell.Item!).Where(tier => tier.TimesReceived > 0)
            .Select(tier => $"{tier.TierTitle} {tier.TimesReceived}");

        // She goes from B to A, back to B and up to A again: first in B in seasons 1 and 3, hence
        // the 2, and once in the lower band of A. The promotion reward counts 1 although she rose
        // twice.
        PlaySeasons(9000, 1, 9000);
        Visitor.Show(new PScreenEventLeagueBonus { DungeonBlockID = Block, LeagueItem = League });
        Assert.Equal(["Aリーグ\n30% ～ 100% 1", "Bリーグ\n1位 2"], Marked());
        Assert.Equal(("達成", "未達成", "Aリーグ"), (Fact("Aリーグ昇格"), Fact("Sリーグ昇格"), Fact("最終所属リーグ")));
        Visitor.Press("昇格・所属報酬");
        Assert.Equal(["Aリーグ昇格報酬 1", "Aリーグ最終所属報酬 1"], Marked());
    }
}
