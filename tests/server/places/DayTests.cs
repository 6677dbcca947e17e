/*
 * Moves the clock forwards and backwards around logins, missions, presents and calendar rounds.
 * Several tests stop the server after a jump, so that the next call must work from stored data and
 * not from memory. Player.Do and Player.Ask run code inside a server call, which lets a test
 * report progress without playing a run.
 */
namespace Tests.Backends;

/// <summary>Login bonuses, presents and missions: nothing of a day can be had twice.</summary>
public class DayTests : BackendTest
{
    const int dailyLogin = 101;

    static readonly GetMissionReward.Request loginReward = new() { mission_id = dailyLogin };

    [Theory]
    [InlineData(0, false)]
    [InlineData(14.9, false)]
    [InlineData(15, true)]
    [InlineData(-48, false)]
    [InlineData(24 * 400, true)]
    public void A_day_begins_at_three_in_the_morning_and_only_once(double hoursAfterNoon, bool isNewDay)
    {
        Assert.NotEmpty(Player.LogIn().login_bonus!);
        Player.Call(ApiName.GetMissionReward, loginReward);
        Server.Pass(hours: hoursAfterNoon);
        Server.Stop();

        Assert.Equal(isNewDay, Player.LogIn().login_bonus!.Count > 0);
        if (isNewDay)
            Player.Call(ApiName.GetMissionReward, loginReward);
        Player.IsRefused(ApiName.GetMissionReward, loginReward);
    }

    /// <summary>
    /// She logs in a year ahead, claims a reward there and starts a search, and then the clock
    /// returns. If those future times were kept, the daily bonus and reward would stay blocked and
    /// the search would still lie 345 days ahead after the twenty days played here.
    /// </summary>
    [Fact]
    public void Time_that_the_clock_took_back_is_forgotten_and_the_days_go_on()
    {
        Player.LogIn();
        Server.Pass(days: 365);
        Player.LogIn();
        Player.Call(ApiName.GetMissionReward, loginReward);
        Player.Call(ApiName.SearchCampusStart, new SearchCampusStart.Request
        {
            campus_id = 1, character_id = Server.Id("アヴレル"), search_hours = SearchCampusStart.SearchHours._12, use_bp = SearchCampusStart.UseBP._5,
        });
        Server.Pass(days: -365);
        Server.Stop();

        // She already had this day's bonus before the jump, so coming back to it brings none.
        Assert.Empty(Player.LogIn().login_bonus!);
        for (int day = 0; day < 20; day++)
        {
            Server.Pass(days: 1);
            Server.Stop();
            Assert.NotEmpty(Player.LogIn().login_bonus!);
            Player.Call(ApiName.GetMissionReward, loginReward);
        }
        // The stamina spent on the search has filled up again, so its recovery did not wait for
        // the future time either.
        Assert.Equal(10, Player.Info.bp);
        Assert.Equal(70, Player.Call<SearchCampusStop.Response>(ApiName.SearchCampusStop, new SearchCampusStop.Request { campus_id = 1 }).drop!.Values.Sum());
    }

    [Fact]
    public void A_present_is_opened_once_and_lapses_after_its_time()
    {
        List<string> box = [.. Player.LogIn().user!.info!.present_list!.Keys];
        int before = Player.Count(PackedId.FreeStones);
        var first = new OpenPresents.Request { present_id = box[0] };

        // The reply lists the present that was just opened and leaves out the others still in the
        // box.
        Assert.Equal([box[0]], Player.Call<User.Info>(ApiName.OpenPresents, first).present_list!.Keys);
        Assert.True(Player.Count(PackedId.FreeStones) > before);
        Player.IsRefused(ApiName.OpenPresents, first);
        // The second present is refused as soon as DaysKept days have passed, so the last good
        // moment lies before that.
        Server.Pass(days: Presents.DaysKept);
        Player.IsRefused(ApiName.OpenPresents, new OpenPresents.Request { present_id = box[1] });
    }

    [Fact]
    public void A_reward_is_due_when_its_goal_is_reached_and_the_reply_names_only_what_changed()
    {
        var twoRuns = new GetMissionReward.Request { mission_id = 103 };
        // One run of the two that are needed, so the claim in between must fail and must not use
        // up the reward.
        Player.Do(call => call.Report(MissionType.PlayRun));
        Player.IsRefused(ApiName.GetMissionReward, twoRuns);
        Player.Do(call => call.Report(MissionType.PlayRun));

        var reply = Player.Call<User.Info>(ApiName.GetMissionReward, twoRuns);
        Assert.Equal(110, reply.currency_list![PackedId.FreeStones].num);
        // Null stands for a part that did not change; an empty list would say something else.
        Assert.Null(reply.character_list);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3653)]
    public void The_calendar_keeps_a_closed_round_for_a_week_and_then_writes_the_next(int daysOn)
    {
        Server.Replace("ServerCalendar", [.. Server.Tables.All<ServerCalendarRow>(), new ServerCalendarRow("祭", 28, 8, 18, null)]);
        Server.Replace("Event", new { ID = 1, Calendar = "祭" });
        // Rounding down to whole rounds keeps the phase: 3653 becomes 3640, again the first day of
        // a round.
        Server.Pass(days: daysOn / 28 * 28);

        // The lambda moves the clock, so the sequence must be walked just once; Concat does that.
        string days = string.Concat(Enumerable.Range(0, 56).Select(_ =>
        {
            EventRow shown = Server.Tables.All<EventRow>()[0];
            char state = shown.IsOpen(Server.Now) ? 'o' : Server.Now < shown.OpenAt ? '.' : 'x';
            Server.Pass(days: 1);
            return state;
        }));
        // Days 1 to 7 wait, 8 to 18 are open, and the closed dates stay for seven days. The last
        // three dots show the next round's dates already written.
        Assert.Equal(string.Concat(Enumerable.Repeat(".......oooooooooooxxxxxxx...", 2)), days);
    }

    /// <summary>
    /// Holds just what this test's one-row table needs and hides any other EventRow inside this
    /// class.
    /// </summary>
    sealed record EventRow(int ID) : TimedRow;
}
