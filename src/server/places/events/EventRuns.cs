namespace Server;

sealed record EventMarathonRow(int DungeonBlockID, int RankingID);

sealed record EventMarathonRewardRow(int DungeonBlockID, int Number, int Point, int ItemID, int Num);

partial class Player
{
    /// <summary>For each marathon and box gacha, the opening of the round that her points and boxes belong to.</summary>
    public Dictionary<int, long> EventRounds { get; init; } = [];
}

/// <summary>What a run in an event's dungeon is worth. It counts only in the round in which it began.</summary>
static class EventRuns
{
    /// <summary>No deck gathers tickets for more than this many times the points.</summary>
    const float MostCardMultiplier = 3;

    /// <param name="bp">The stamina that boosts it.</param>
    /// <param name="score">As far as it is believed.</param>
    public static void Book(Call call, DungeonRow dungeon, User.ActiveDungeon run, int bp, int score, int saidGachaPoints, DungeonEnd.DungeonReport report)
    {
        if (call.Tables.Find<EventRow>(dungeon.ParentDungeonBlockID1) is not { } held)
            return;
        int boost = held.IsOpen(run.start_time) ? Scores.EventBoostRate(bp) : 0;
        if (held.EventType == EventKind.League)
            report.ranking_score = Leagues.Enter(call, held.ID, score, run.start_time);
        else if (held.EventType == EventKind.Marathon)
            report.ranking_score = Advance(call, held, report.event_point = held.IsOpen(call.Now) ? score * boost : 0);
        else
            report.event_point = BoxGachas.Pay(call, held, Math.Clamp(saidGachaPoints, 0, Scores.GachaPoints(score, MostCardMultiplier)) * boost);
        call.Report(MissionType.EventPoints, report.event_point, Admission.About(call, dungeon, run.character_id));
    }

    /// <returns>Her points in all.</returns>
    static int Advance(Call call, EventRow marathon, int points)
    {
        User.MarathonEventData standing = call.Info.event_data!.marathon![(uint)marathon.ID];
        if (points == 0)
            return standing.score;
        standing.score = (int)Math.Min(int.MaxValue, (long)standing.score + points);
        foreach (EventMarathonRewardRow reward in call.Tables.All<EventMarathonRewardRow>()
            .Where(row => row.DungeonBlockID == marathon.ID && row.Point <= standing.score))
        {
            if (standing.received_number!.TryAdd(reward.Number, true))
                call.SendPresent(PresentKind.MarathonEventScoreReward, [new Lot(reward.ItemID, reward.Num)], $"{marathon.Name} {reward.Point:N0}ptの報酬");
        }
        foreach (EventMarathonRow row in call.Tables.All<EventMarathonRow>().Where(row => row.DungeonBlockID == marathon.ID))
            Rankings.Enter(call, row.RankingID, standing.score);
        return standing.score;
    }

    /// <summary>When the tables show an event's next round, her points and boxes of the last one are gone.</summary>
    [CatchUp]
    static void BeginAfresh(Call call)
    {
        foreach (EventRow held in call.Tables.All<EventRow>())
        {
            if (held.EventType == EventKind.League || (call.Player.EventRounds.TryGetValue(held.ID, out long hers) && hers == held.OpenAt))
                continue;
            call.Player.EventRounds[held.ID] = held.OpenAt;
            if (held.EventType == EventKind.Marathon)
                call.Info.event_data!.marathon![(uint)held.ID] = new() { received_number = [] };
            else
                call.Player.Boxes.Remove(call.Tables.Find<EventGachaRow>(held.ID)?.GachaID ?? 0);
        }
    }
}
