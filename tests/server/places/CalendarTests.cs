/*
 * Plays through 84 days with different habits of coming and keeps its own books of what each round
 * should pay. Every day it checks that one event is on; on days she comes, she logs in, plays that
 * event and collects her presents. At the end the presents are counted by kind and compared with
 * the books. A round is told apart by its event's OpenAt, since the event ids repeat.
 */
namespace Tests.Backends;

/// <summary>Three rounds of the calendar, as the server lives through them.</summary>
public sealed class CalendarTests : EventTest
{
    const int RoundDays = 28, DaysInAll = 3 * RoundDays;

    /// <summary>Every present that has ever come, by its id.</summary>
    readonly Dictionary<string, User.Present> presents = [];

    [Theory]
    [InlineData("every day", 0)]
    [InlineData("every fourth day", 0)]
    [InlineData("one week in three", 0)]
    [InlineData("not for forty days", 0)]
    [InlineData("every fourth day", 3653)]
    public void Something_is_always_on_and_each_round_pays_what_it_owes_once(string comes, int daysLater)
    {
        // 3653 days are 130 rounds and 13 days, so that case starts in the middle of a round, ten
        // years on.
        Server.Pass(days: daysLater);
        Dictionary<long, int> points = [];
        HashSet<long> fairs = [];
        HashSet<(long Round, int Season)> seasons = [];
        // The clock moves in the loop header, so a day on which she stays away passes too when the
        // body continues early.
        for (int day = 0; day < DaysInAll; day++, Server.Pass(days: 1))
        {
            EventRow held = Assert.Single(Server.Tables.All<EventRow>(), row => row.IsOpen(Server.Now));
            Assert.NotNull(Exams.OnDay(Server.Tables, Days.Of(Server.Now)));
            // The long absence runs from day 22 to day 61, which makes forty days.
            if (!(comes switch { "every fourth day" => day % 4 == 0, "one week in three" => day / 7 % 3 == 0, "not for forty days" => day is < 22 or >= 62, _ => true }))
                continue;
            Player.LogIn();
            if (held.ID == Marathon)
            {
                // A new round has no entry yet and gives 0, so this also proves that the last
                // round's score is gone.
                Assert.Equal(points.GetValueOrDefault(held.OpenAt), Standing.score);
                points[held.OpenAt] = Standing.score + Play(Marathon, 6000, bp: 5).event_point;
            }
            else if (held.ID == Fair)
            {
                // Add is true on her first visit to a round, and just then must she stand at box 1
                // without tickets.
                Assert.Equal(fairs.Add(held.OpenAt), (Box.box_num, Player.Count(Tickets)) == (1, 0));
                Play(Fair, 4020, bp: 5);
                Draw(1);
            }
            else
            {
                User.LeagueEventData standing = Player.Info.event_data!.league![League];
                // The history holds the earlier seasons of this round that she played; seasons she
                // missed must not appear.
                Assert.Equal(seasons.Where(played => played.Round == held.OpenAt && played.Season < standing.now_season).Select(played => played.Season), standing.history!.Keys);
                seasons.Add((held.OpenAt, standing.now_season));
                Play(League, 9000, grade: 4 - standing.now_league_rank_id);
                Play(League, 9000, grade: 4 - standing.now_league_rank_id);
            }
            Collect();
        }
        // Rewards that fell due after her last visit arrive with this login.
        Server.Pass(days: 10);
        Player.LogIn();
        Collect();

        // A total earns one present for each reward row whose Point it reaches.
        Assert.Equal(points.Values.Sum(total => Server.Tables.All<EventMarathonRewardRow>().Count(reward => reward.Point <= total)), Got(PresentKind.MarathonEventScoreReward));
        Assert.Equal((points.Count, seasons.Count), (Got(PresentKind.MarathonEventRankingReward), Got(PresentKind.LeagueEventRankingReward)));
        Assert.Equal(seasons.DistinctBy(played => played.Round).Count(), Got(PresentKind.LeagueEventFinalRankReward));
        // Guards against a run that saw too few rounds to prove anything.
        Assert.True(points.Count >= 2 && fairs.Count >= 2 && seasons.Count >= 2);
    }

    int Got(PresentKind kind) => presents.Values.Count(present => present.message_id == (int)kind);

    void Collect()
    {
        foreach ((string id, User.Present present) in Player.Info.present_list!)
            presents.Add(id, present);
        Assert.Empty(Player.Call<User.Info>(ApiName.OpenPresents, new OpenPresents.Request { present_id = "" }).present_list!);
    }
}
