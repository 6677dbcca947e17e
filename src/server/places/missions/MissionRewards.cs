/*
 * Pays out mission rewards, singly or by category, and takes reports of what only the client sees.
 * A reward is due while its mission is open and its id stands in the counter's fulfilled list but
 * not yet in the received one; Missions writes the first list, Take the second. The handlers
 * answer with the call's changes.
 */
namespace Server;

static class MissionRewards
{
    [Function(ApiName.GetMissionReward)]
    static User.Info TakeOne(Call call, GetMissionReward.Request request)
    {
        MissionRow mission = call.Tables.Get<MissionRow>(request.mission_id);
        Refusal.Unless(IsDue(call, mission), "that reward is not due");
        Take(call, mission);
        return call.Changes;
    }

    /// <summary>Those that are due as she asks: the client lists them beforehand, and a reward may fulfil another mission.</summary>
    [Function(ApiName.GetCategoryMissionReward)]
    static User.Info TakeAll(Call call, GetCategoryMissionReward.Request request)
    {
        Refusal.Unless(Enum.IsDefined(request.category_id), "there is no such category");
        foreach (MissionRow mission in call.Tables.All<MissionRow>().Where(row => row.CategoryID == request.category_id && IsDue(call, row)).ToList())
            Take(call, mission);
        return call.Changes;
    }

    [Function(ApiName.MissionClear)]
    static User.Info Tell(Call call, MissionClear.Request request)
    {
        Refusal.Unless(Enum.IsDefined(request.sub_id), "there is no such mission");
        call.Report(MissionType.ToldByClient, 1, (int)request.sub_id);
        return call.Changes;
    }

    /// <summary>
    /// A missing list counts as empty: without a fulfilled list nothing is due, without a received
    /// list nothing has been taken yet.
    /// </summary>
    static bool IsDue(Call call, MissionRow mission) =>
        mission.IsOpen(call.Now) && CounterOf(call, mission) is { } counter
        && counter.fulfilled_list?.ContainsKey(mission.ID) == true && counter.reward_received_list?.ContainsKey(mission.ID) != true;

    static void Take(Call call, MissionRow mission)
    {
        (CounterOf(call, mission)!.reward_received_list ??= [])[mission.ID] = true;
        call.Purse.Grant(mission.ItemID, mission.RewardNum);
    }

    /// <summary>
    /// Null while nothing has been counted for the chain. The category's own list must already
    /// exist, or the indexer throws.
    /// </summary>
    static User.Mission? CounterOf(Call call, MissionRow mission) =>
        call.Info.mission_list![mission.CategoryID].container!.GetValueOrDefault((int)mission.TypeID)?.GetValueOrDefault(mission.SubID);
}
