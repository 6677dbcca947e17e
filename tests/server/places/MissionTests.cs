/*
 * Checks how missions count reports, how often they pay and whether the shipped ones can be
 * completed. The two theories first swap the server's Mission table for a single row from the
 * Mission helper, then send reports through Player.Do, which runs code against the server's own
 * call object. The last test leaves the shipped rows in place and drives one player to the
 * extremes. Results are read back as the client would see them, from the player's info, an item
 * count or a reply's mission list.
 */
namespace Tests.Backends;

public class MissionTests : BackendTest
{
    const int dungeon = 300001, elsewhere = 300002;

    /// <summary>
    /// The goal is always 10, but the type decides how amounts meet it. DefeatEnemies adds up: 4 +
    /// 5 misses, 4 + 6 reaches. Score needs one report of 10 or more, so 9 and 9 fail. ClearWithin
    /// needs one at or under 10, and 0 does not count as a time. Reports all name the first
    /// dungeon, so 99 for a mission about the other one adds nothing.
    /// </summary>
    [Theory]
    [InlineData((int)MissionType.DefeatEnemies, 0, new[] { 4, 5 }, false)]
    [InlineData((int)MissionType.DefeatEnemies, dungeon, new[] { 4, 6 }, true)]
    [InlineData((int)MissionType.DefeatEnemies, elsewhere, new[] { 99 }, false)]
    [InlineData((int)MissionType.Score, 0, new[] { 9, 9 }, false)]
    [InlineData((int)MissionType.Score, 0, new[] { 10, 1 }, true)]
    [InlineData((int)MissionType.ClearWithin, 0, new[] { 11, 0, 500 }, false)]
    [InlineData((int)MissionType.ClearWithin, 0, new[] { 30, 10, 30 }, true)]
    public void A_goal_of_ten_is_a_sum_a_record_or_a_limit(int type, int about, int[] reports, bool isReached)
    {
        Server.Replace("Mission", Mission(1, MissionCategory.Permanently, (MissionType)type, about, 10));
        foreach (int amount in reports)
            Player.Do(call => call.Report((MissionType)type, amount, dungeon));
        Assert.Equal(isReached ? 1 : 0, Player.Info.profile!.details!.mission!.permanently_clear_count);
    }

    [Theory]
    [InlineData(MissionCategory.Daily, null, 1)]
    [InlineData(MissionCategory.Weekly, null, 7)]
    [InlineData(MissionCategory.Special, "顔見世", 28)]
    [InlineData(MissionCategory.Permanently, null, 1000)]
    public void A_reward_comes_once_in_its_day_week_or_round(MissionCategory category, string? calendar, int every)
    {
        // The reward is one Giff, so a risen Giff count is the sign of a payment.
        Server.Replace("Mission", Mission(1, category, MissionType.PlayRun, 0, 1) with { Calendar = calendar });
        List<int> paid = [];
        for (int day = 0; day < 60; day++)
        {
            int before = Player.Count(PackedId.Giff);
            Player.Do(call => call.Report(MissionType.PlayRun));
            // Call throws when the server refuses, so claiming on a day with nothing to pay must
            // still succeed.
            Player.Call(ApiName.GetCategoryMissionReward, new GetCategoryMissionReward.Request { category_id = category });
            if (Player.Count(PackedId.Giff) > before)
                paid.Add(day);
            Server.Pass(days: 1);
        }
        // Day 0 always pays. After that a period of 7 gives 7, 14 and so on to 56, a period of 28
        // gives 28 and 56, and 1000 lies beyond the 60 days, so a permanent mission pays once.
        Assert.Equal(Enumerable.Range(0, 60).Where(day => day % every == 0), paid);
    }

    [Fact]
    public void Every_shipped_mission_of_what_is_done_can_be_fulfilled_and_those_of_the_record_count_by_themselves()
    {
        IReadOnlyList<MissionRow> missions = Server.Tables.All<MissionRow>();
        Player.Do(call =>
        {
            long[] ids = CallFuzzer.Enrich(call);
            call.Purse.GrantRankPoints(int.MaxValue);
            foreach (uint heroine in call.Info.character_list!.Keys)
                call.Purse.GrantExperience(heroine, int.MaxValue);
            // The pattern binds tighter than the &&, so an id must be a known item and also be one
            // of the three classes.
            foreach (long item in ids.Where(id => call.Tables.HasItem(id) && PackedId.ClassOf(id) is DataClass.Card or DataClass.Potion or DataClass.Equipment))
                call.Purse.Research(item, 100);
            foreach (DungeonRow row in call.Tables.All<DungeonRow>())
                call.Info.dungeon_history![row.ID] = new() { mission_flag = (User.DungeonHistory.MissionFlag)7 };
            // Only types below Rank are reported here, each with exactly its goal. The others must
            // follow from the record built above, or from the MissionClear call below.
            foreach (MissionRow row in missions.Where(row => row.TypeID is < MissionType.Rank and not (MissionType.FulfilMissions or MissionType.ToldByClient)))
                call.Report(row.TypeID, row.Goal, row.SubID);
        });
        var told = Player.Call<User.Info>(ApiName.MissionClear, new MissionClear.Request { sub_id = ApiRequestMissionType.Tutorial });

        var fulfilled = told.mission_list!.Values.SelectMany(list => list.container!.Values).SelectMany(chains => chains.Values).SelectMany(counter => counter.fulfilled_list?.Keys ?? Enumerable.Empty<int>());
        Assert.All(missions, row => Assert.True(Enum.IsDefined(row.TypeID)));
        // Rows that are not open now are left out, since they cannot be fulfilled today.
        Assert.Empty(missions.Where(row => row.IsOpen(Server.Now)).Select(row => row.ID).Except(fulfilled));
    }

    static MissionRow Mission(int id, MissionCategory category, MissionType type, int about, int goal) => new(id, category, type, about, goal, PackedId.Giff, 1);

    /// <summary>
    /// Hides the wider DungeonRow inside this class, where only the id is needed.
    /// </summary>
    sealed record DungeonRow(int ID);
}
