/*
 * Tests the exam, marathon and league rankings, in which real players share the lists with the
 * puppets of the troupe. RankedTest holds the ranking ids and the helpers that fetch a page, find
 * the player's own line, and read presents and par scores. The three classes built on it cover the
 * lists themselves, the league's seasons and the daily exam. Scores are entered either directly
 * through Rankings.Enter and Leagues.Enter or by playing an exam from start to end. Time moves
 * only by Server.Pass, so the hours and days passed decide which day, season or round a result
 * belongs to.
 */
using Record = TekaFirebaseApi.FetchRanking.RankingRecord;

namespace Tests.Backends;

/// <summary>The tests' server begins on a Monday, which is day 1 of the round: the marathon has just opened, and the league opens on day 20.</summary>
public abstract class RankedTest : BackendTest
{
    protected const int Exam = 9000, Marathon = 5001, League = 6001;

    private protected static FetchRanking.Response Fetch(TestPlayer player, int ranking, bool top, int daysAgo = 0)
        => player.Call<FetchRanking.Response>(ApiName.FetchRanking, new FetchRanking.Request { ranking_id = ranking, show_top = top, date_offset = daysAgo, use_details = true });

    /// <summary>
    /// Asks for the page around the player instead of the top, and gives null when she has no line
    /// there. Her support id is read on the server, because the lines are matched by it.
    /// </summary>
    private protected static Record? Own(TestPlayer player, int ranking, int daysAgo = 0) => Fetch(player, ranking, top: false, daysAgo).RecordOf(player.Ask(call => call.Player.SupportId));

    private protected List<User.Present> Presents(PresentKind kind) => [.. Player.Info.present_list!.Values.Where(present => present.message_id == (int)kind)];

    /// <summary>
    /// Single makes the test fail if a dungeon has no par row or more than one.
    /// </summary>
    private protected ServerParRow Par(int dungeon) => Server.Tables.All<ServerParRow>().Single(row => row.DungeonID == dungeon);
}

public sealed class RankingTests : RankedTest
{
    [Fact]
    public void Players_and_puppets_stand_in_one_order_whichever_page_is_asked_for()
    {
        // The game day turns 15 hours after the start, so 14 hours is late in the first exam day,
        // when the whole troupe has its scores in.
        Server.Pass(hours: 14);
        int first = Fetch(Player, Exam, top: true).records![0].score;
        // Equal scores, and scores on both sides of the edges of the bands in which places are counted.
        int[] scores = [.. Enumerable.Range(0, 24).Select(step => first + 20 - step / 2 * 7)];
        List<TestPlayer> players = [.. scores.Select(_ => Server.NewPlayer())];
        foreach ((TestPlayer player, int score) in players.Zip(scores))
        {
            // A lower score comes before the best and another after it, so the list has to keep
            // the highest and not the latest.
            foreach (int each in (int[])[score - 900, score, score - 1])
                player.Do(call => Rankings.Enter(call, Exam, each));
        }

        FetchRanking.Response top = Fetch(Player, Exam, top: true);
        Assert.Equal(Troupe.Size + scores.Length, top.total_record_num);
        Assert.Equal(top.records!.Select(line => line.score).OrderDescending(), top.records!.Select(line => line.score));
        Assert.Equal(scores, players.Select(player => Own(player, Exam)!.score));
        // Places count from 1, so place 1 is index 0 of the top page. Even among equal scores both
        // pages must name the same player at the same place.
        foreach (Record line in players.SelectMany(player => Fetch(player, Exam, top: false).records!).Where(line => line.rank <= Rankings.TopRows))
            Assert.Equal(top.records![line.rank - 1].support_id, line.support_id);
        // This player never entered, so there is no page around her.
        Assert.Empty(Fetch(Player, Exam, top: false).records!);
    }

    [Fact]
    public void The_troupe_is_there_from_the_first_minute_grows_and_then_stands_still()
    {
        // One minute into the second game day, when only part of the troupe has a score yet.
        Server.Pass(hours: 15, minutes: 1);
        int early = Fetch(Player, Exam, top: true).total_record_num, earlyBest = Fetch(Player, Marathon, top: true).records![0].score;
        Assert.InRange(early, 30, Troupe.Size / 2);

        Server.Pass(days: 1);
        // Joins names and scores into one string, so any change of order, name or score shows up
        // in the comparison.
        string Yesterday(int daysAgo) => string.Join(' ', Fetch(Player, Exam, top: true, daysAgo).records!.Select(line => $"{line.profile!.name}{line.score}"));
        string closed = Yesterday(1);
        Server.Pass(days: 1);
        Server.Stop();
        // The day that was one day ago is now two days ago, and must read the same after time has
        // passed and the server was stopped. The day after it must differ.
        Assert.Equal(closed, Yesterday(2));
        Assert.NotEqual(closed, Yesterday(1));
        Assert.True(Fetch(Player, Marathon, top: true).records![0].score > earlyBest);
    }

    [Fact]
    public void Every_puppet_has_a_name_of_its_own_and_a_profile()
    {
        // Puppet ids run from puppet-001 upwards with three digits and answer the same profile
        // request as real players.
        List<User.Profile> profiles = [.. Enumerable.Range(1, Troupe.Size)
            .Select(number => Player.Call<GetUserProfile.Response>(ApiName.GetUserProfile, new GetUserProfile.Request { support_id = $"puppet-{number:000}" }).profile!)];
        Assert.Equal(Troupe.Size, profiles.DistinctBy(profile => profile.simple!.name).Count());
        Assert.All(profiles, profile => Assert.True(Server.Tables.HasItem(profile.simple!.icon) && profile.details!.exam!.clear_count <= profile.details.exam.challenge_count));
    }

    [Theory]
    [InlineData(100_000, 185, 201)]
    [InlineData(2_000_000, 80, 120)]
    [InlineData(8_000_000, 1, 3)]
    public void A_marathon_pays_once_for_the_place_that_it_showed(int points, int best, int worst)
    {
        Player.Do(call => Rankings.Enter(call, Marathon, points));
        Server.Pass(days: 10);
        // By now the marathon is closed, so this huge score must change nothing. If it counted,
        // the place would fall outside the range in the first two cases.
        Player.Do(call => Rankings.Enter(call, Marathon, 99_000_000));
        int place = Own(Player, Marathon)!.rank;
        Assert.InRange(place, best, worst);

        Server.Pass(days: 40);
        // Fifty days after the start, well into the next round, there must still be just one
        // present for the one marathon she entered.
        User.Present present = Assert.Single(Presents(PresentKind.MarathonEventRankingReward));
        Assert.Equal($"夜通し興行 {place}位の報酬", present.description);
        // The pay goes by bands of places: place 1 gets 300, place 3 gets 200, place 100 gets 70
        // and place 190 gets 20.
        Assert.Equal(place switch { 1 => 300, <= 10 => 200, <= 120 => 70, _ => 20 }, present.item_list![PackedId.FreeStones]);
        // The ranking now shows the new round, in which she has not entered.
        Assert.Null(Own(Player, Marathon));
    }

    [Fact]
    public void A_new_name_shows_at_once()
    {
        Player.Do(call => Rankings.Enter(call, Exam, 9999));
        Player.Call(ApiName.ChangeName, new ChangeName.Request { name = "紙ふぶき" });
        // The score was entered under the old name and another player does the looking, so the new
        // name must reach lines that already stand in the list.
        Assert.Equal("紙ふぶき", Fetch(Server.NewPlayer(), Exam, top: true).records![0].profile!.name);
    }
}

/// <summary>
/// A lower league number is a higher league: she begins in 3 and can climb to 1. The league opens
/// 19 days after the start and runs three seasons of three days, which ends it exactly with the
/// 28-day round.
/// </summary>
public sealed class LeagueTests : RankedTest
{
    const int SeasonDays = 3;

    User.LeagueEventData Standing => Player.Info.event_data!.league![League];

    /// <summary>
    /// The subtraction turns a league into its dungeon: league 3 gives 600101 and league 1 gives
    /// 600103.
    /// </summary>
    DungeonStart.Request Start(int league) => new() { dungeon_id = 600104 - league, character_id = (int)Player.Info.character_list!.Keys.First() };

    void Score(params int[] scores) => Array.ForEach(scores, score => Player.Do(call => Leagues.Enter(call, League, score, call.Now)));

    /// <param name="seasons">For each season: Best, Ordinary, Worst, or - for staying away.</param>
    [Theory]
    [InlineData("BBB", "2 1 1", 2, true)]
    [InlineData("OOO", "2 2 2", 1, true)]
    [InlineData("BWB", "2 3 2", 1, true)]
    [InlineData("BB-", "2 1 2", 2, true)]
    [InlineData("---", "3 3 3", 0, false)]
    public void Each_season_moves_her_and_a_league_pays_for_being_reached_once(string seasons, string leagues, int promotions, bool isFinalPaid)
    {
        Server.Pass(days: 19);
        List<int> path = [];
        foreach (char effort in seasons)
        {
            // Read anew each season, since her league and with it the par may have changed. A
            // score 4 percent above the middle is enough to climb from 3 to 2, but only holds her
            // in 2.
            int ordinary = (int)(Par(600104 - Standing.now_league_rank_id).Middle * 1.04);
            Score(effort switch { 'B' => [.. Enumerable.Repeat(20_000, 5)], 'O' => [.. Enumerable.Repeat(ordinary, 5)], 'W' => [1], _ => [] });
            Server.Pass(days: SeasonDays);
            path.Add(Standing.now_league_rank_id);
        }
        // A season of -1 means that none is running, as the round is over.
        Assert.Equal((leagues, -1, seasons.Count(effort => effort != '-')), (string.Join(' ', path), Standing.now_season, Standing.history!.Count));
        Assert.Equal((promotions, isFinalPaid ? 1 : 0, Standing.history.Count),
            (Presents(PresentKind.LeagueEventRankUpReward).Count, Presents(PresentKind.LeagueEventFinalRankReward).Count, Presents(PresentKind.LeagueEventRankingReward).Count));
    }

    [Fact]
    public void Who_comes_back_rounds_later_finds_her_rewards_and_a_fresh_start()
    {
        Server.Pass(days: 19);
        Score(20_000);
        // Two whole rounds later it is again the league's opening day, so a new season 1 is
        // running.
        Server.Pass(days: 2 * 28);
        // Best league, history and scores are all back at the start, while the rewards of the old
        // round wait as presents.
        Assert.Equal((1, Leagues.B, Leagues.B, 0, 0), (Standing.now_season, Standing.now_league_rank_id, Standing.best_league_rank_id, Standing.history!.Count, Standing.score_list!.Count));
        Assert.Contains(Server.Id("書生の袴"), Assert.Single(Presents(PresentKind.LeagueEventRankUpReward)).item_list!.Keys);
        Assert.Single(Presents(PresentKind.LeagueEventFinalRankReward));
    }

    [Fact]
    public void League_B_counts_her_two_best_runs_of_this_season_in_its_own_dungeon()
    {
        Server.Pass(days: 19);
        Player.IsRefused(ApiName.DungeonStart, Start(Leagues.S));
        Player.Call(ApiName.DungeonStart, Start(Leagues.B));
        Score(300, 100, 500, 200, 50, 400);
        // Five scores are kept, best first, so the sixth and lowest, 50, is dropped.
        Assert.Equal([500, 400, 300, 200, 100], Standing.score_list!.Values.Select(entry => entry.score));
        // The ranking counts the two best runs: 500 + 400.
        Assert.Equal(900, Own(Player, 6013)!.score);

        long begun = Server.Now;
        Server.Pass(days: SeasonDays);
        // The run began in the season before, so entering it now is worth 0.
        Assert.Equal(0, Player.Ask(call => Leagues.Enter(call, League, 7000, begun)));
    }
}

public sealed class ExamTests : RankedTest
{
    /// <summary>
    /// Looked up on every use, so it follows the clock when a test passes days.
    /// </summary>
    IntelligenceAnalysisRow Today => Exams.OnDay(Server.Tables, Days.Of(Server.Now))!;

    int Stones => Player.Count(PackedId.FreeStones);

    DungeonStart.Request Start(int dungeon) => new() { dungeon_id = dungeon, character_id = Server.Tables.Get<DungeonRow>(dungeon).Hero };

    /// <summary>
    /// Gives the lowest score that still earns a grade. Grades run from 1 for S to 4 for C, and
    /// anything below grade 4 is a D.
    /// </summary>
    int ScoreFor(int grade) => Server.Tables.All<IntelligenceClearRankRow>().Single(row => row.ID == Today.ClearRankID && row.ClearRank == grade).Score;

    DungeonEnd.DungeonReport End(int score, DungeonEnd.Status status = DungeonEnd.Status.Clear)
        => Player.Call<DungeonEnd.Response>(ApiName.DungeonEnd, new DungeonEnd.Request { status = status, score = score, room_count = 4, time = 200_000 }).dungeon_report!;

    /// <summary>
    /// The reset comes first so that sittings can be repeated. It costs nothing while the day's
    /// sitting is unused, and a retry price after that.
    /// </summary>
    DungeonEnd.DungeonReport Sit(int score, DungeonEnd.Status status = DungeonEnd.Status.Clear)
    {
        Player.Call(ApiName.ResetExam);
        Player.Call(ApiName.DungeonStart, Start(Today.DungeonID));
        return End(score, status);
    }

    [Fact]
    public void One_sitting_a_day_is_free_and_another_is_paid_for_once()
    {
        Assert.Equal(900001, Today.DungeonID);
        Player.IsRefused(ApiName.DungeonStart, Start(900002), ApiErrorCode.Expired);
        int stones = Stones;
        Sit(0, DungeonEnd.Status.Failed);
        Player.IsRefused(ApiName.DungeonStart, Start(900001));
        Assert.Equal(stones, Stones);

        Player.Call(ApiName.ResetExam);
        // Sit resets a second time, but no exam was sat since the last reset, so only one price is
        // taken in all.
        Sit(9999, DungeonEnd.Status.Retire);
        Assert.Equal(stones - ExamSchedule.RetryPrice, Stones);
        // Neither a failed nor an abandoned sitting enters the ranking.
        Assert.Null(Own(Player, Exam));

        // Leaves 49 stones, too few for a retry.
        Player.Do(call => call.Purse.SpendStones(call.Purse.Stones - 49));
        Player.IsRefused(ApiName.ResetExam);
        Server.Pass(days: 1);
        // The new day brings its own exam and a free sitting, so no reset is needed.
        Player.Call(ApiName.DungeonStart, Start(900002));
    }

    [Fact]
    public void Each_grade_is_paid_once_a_day_and_the_best_score_is_ranked()
    {
        Player.Give(PackedId.FreeStones, 500);
        (DungeonEnd.ExamScoreRank, int) Graded(int score) => Sit(score) is var report ? (report.exam_score_rank_id, report.exam_score_reward?.GetValueOrDefault(PackedId.FreeStones) ?? 0) : default;
        // Lower grades are paid along with a higher one. B pays 20, which is 10 for C and 10 for
        // B; S then adds only the 30 for A and S; the A that follows has nothing left to pay.
        Assert.Equal((DungeonEnd.ExamScoreRank.D, 0), Graded(ScoreFor(4) - 1));
        Assert.Equal((DungeonEnd.ExamScoreRank.B, 20), Graded(ScoreFor(3)));
        Assert.Equal((DungeonEnd.ExamScoreRank.S, 30), Graded(9999));
        Assert.Equal((DungeonEnd.ExamScoreRank.A, 0), Graded(ScoreFor(2)));
        // The last sitting was an A, yet the recorded grade stays 1, because the day's best
        // counts.
        Assert.Equal((1, 9999), (Player.Info.last_exam_clear_rank_id, Own(Player, Exam)!.score));

        Server.Pass(days: 1);
        Assert.Equal((DungeonEnd.ExamScoreRank.C, 10), Graded(ScoreFor(4)));
        Assert.Equal("試験ランキング 1位の報酬", Assert.Single(Presents(PresentKind.ExamRankingReward)).description);
        Assert.Equal(1, Player.Info.profile!.details!.exam!.max_rank);
    }

    [Fact]
    public void An_exam_takes_along_only_its_own_and_ranks_only_on_its_day()
    {
        DungeonStart.Request start = Start(Today.DungeonID);
        start.pickup_equipments = [Server.Id("半券のお守り")];
        User.ActiveDungeon run = Player.Call<User.Info>(ApiName.DungeonStart, start).active_dungeon!;
        // Equipment asked for is dropped without a refusal, and the run holds the exam's own
        // cards.
        Assert.Empty(run.pickup_equipments!);
        Assert.Contains(Server.Id("五月雨斬り"), run.pickup_cards!.Keys);

        Server.Pass(days: 1);
        Assert.Equal(DungeonEnd.ExamScoreRank.S, End(9999).exam_score_rank_id);
        // A run carried over the turn of the day is still graded, but is ranked neither on the day
        // it began nor on the day it ended.
        Assert.Equal((null, null), (Own(Player, Exam), Own(Player, Exam, daysAgo: 1)));
    }

    [Fact]
    public void On_each_weekday_par_is_the_middle_of_the_troupe_and_an_S_is_near_its_top()
    {
        Server.Pass(hours: 14);
        Player.Give(PackedId.FreeStones, 500);
        // The pass comes after the body, so each turn sits late in its day, when the troupe is
        // complete. Each day has two sittings, one of them paid from the 500 stones.
        for (int day = 0; day < 7; day++, Server.Pass(days: 1))
        {
            Assert.Equal(DungeonEnd.ExamScoreRank.B, Sit((int)Par(Today.DungeonID).Middle).exam_score_rank_id);
            Assert.InRange(Own(Player, Exam)!.rank, 90, 110);
            Sit(ScoreFor(1));
            Assert.InRange(Own(Player, Exam)!.rank, 2, 30);
        }
    }
}
