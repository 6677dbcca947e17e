/*
 * Closes a run and pays for it. End takes the open run from the player and passes it through Earn,
 * Remember, Judge and Count, then to the event and, after a cleared exam, to Exams. These steps
 * share one report, which the reply carries, and the room count that End has clamped to the
 * dungeon's size. CountClear stands apart from the report, because the development calls use it
 * too.
 */
using MissionFlag = TekaFirebaseApi.User.DungeonHistory.MissionFlag;

namespace Server;

/// <summary>
/// Found by ID and the stamina that counts; the other four are factors on what Earn pays.
/// </summary>
sealed record BoostRateRow(int ID, int BP, float RankPoint, float CharacterExp, float Giff, float Item);

sealed record DungeonMissionRow(int ID, bool NeedClear);

sealed record DungeonMissionRewardRow(int ID, int ItemID, int RewardNum);

sealed record DungeonFirstClearRewardRow(int ID, int ItemID, int RewardNum);

/// <summary>What a first clear sends to the present box, for a tutorial to fetch it from there.</summary>
sealed record ServerLessonPresentRow(int DungeonID, int ItemID, int Num);

/// <summary>The end of a run. What only the client can know is believed up to what the dungeon can hold.</summary>
static class RunRewards
{
    /// <summary>For each room of the lowest difficulty; each further one adds half of it.</summary>
    const int PointsPerRoom = 8, GiffPerRoom = 30;

    /// <summary>In percent, for each piece that was worn.</summary>
    const float ResearchPerRoom = 0.15f;

    const float WinBonus = 1.5f;
    /// <summary>
    /// The limits for a room are multiplied by the rooms visited; MostScore caps the score told to
    /// missions, records and exams, however many rooms there were.
    /// </summary>
    const int MostEnemiesInARoom = 12, MostPickedInARoom = 8, MostScoreInARoom = 5_000, MostScore = 999_999;

    /// <returns>What the first clear has brought.</returns>
    public static Lot[] CountClear(Call call, DungeonRow dungeon)
    {
        User.DungeonHistory history = call.Info.dungeon_history!.Entry(dungeon.ID);
        // Raised before the rewards are chosen, so a count of 1 below means that this is the first
        // clear. A missing count is taken as 0.
        history.clear_count = (history.clear_count ?? 0) + 1;
        Lot[] rewards = history.clear_count > 1 ? []
            : [.. call.Tables.All<DungeonFirstClearRewardRow>().Where(row => row.ID == dungeon.ID).Select(row => new Lot(row.ItemID, row.RewardNum))];
        call.Purse.Grant(rewards);
        if (history.clear_count == 1)
            call.SendPresent(PresentKind.Tutorial, call.Tables.All<ServerLessonPresentRow>().Where(row => row.DungeonID == dungeon.ID)
                .Select(row => new Lot(row.ItemID, row.Num)));
        return rewards;
    }

    [Function(ApiName.DungeonEnd)]
    static DungeonEnd.Response End(Call call, DungeonEnd.Request request)
    {
        Refusal.Unless(Enum.IsDefined(request.status), "no run ends so");
        User.ActiveDungeon run = Runs.Open(call);
        // Taken from the player before anything is paid; the steps below work on the old object in
        // run.
        call.Info.active_dungeon = new();
        Bringing.GiveBackIfNeverPlayed(call, run, request);
        var report = new DungeonEnd.DungeonReport { use_bp = run.use_bp, exam_score_rank_id = DungeonEnd.ExamScoreRank.D };
        // A dungeon that has left the tables meanwhile must not hold her for ever.
        if (call.Tables.Find<DungeonRow>(run.dungeon_id) is { } dungeon)
        {
            // In a dungeon of 20 rooms, a claim of 25 counts as 20 and one of -3 as 0. Payments
            // and limits below build on this number, not on the client's.
            int rooms = Math.Clamp(request.room_count, 0, dungeon.RoomNum), bp = Scores.Boosting(run.use_bp, request.status == DungeonEnd.Status.Failed);
            Earn(call, dungeon, run, request, rooms, bp, report);
            // One room more than was counted, so 5 rooms allow 48 pick-ups, and a run with a count
            // of 0 still has 8.
            report.picked_item = Remember(call, (request.picked_item_list ?? []).Take((rooms + 1) * MostPickedInARoom));
            Judge(call, dungeon, request, report);
            Count(call, dungeon, run, request, rooms);
            EventRuns.Book(call, dungeon, run, bp, Math.Clamp(request.score, 0, rooms * MostScoreInARoom), request.gachaPoint, report);
            if (request.status == DungeonEnd.Status.Clear && Exams.IsExam(call, dungeon))
                Exams.Pass(call, run, Math.Clamp(request.score, 0, MostScore), Math.Max(1000, request.time), report);
        }
        return new() { user_info = call.Changes, dungeon_report = report, post_process_report = new() { event_data = call.Info.event_data } };
    }

    static void Earn(Call call, DungeonRow dungeon, User.ActiveDungeon run, DungeonEnd.Request request, int rooms, int bp, DungeonEnd.DungeonReport report)
    {
        // Without a matching row every factor is 1, and the run pays its plain amounts.
        BoostRateRow boost = call.Tables.All<BoostRateRow>().FirstOrDefault(row => row.ID == dungeon.BoostRateID && row.BP == bp) ?? new(0, 0, 1, 1, 1, 1);
        bool isWon = request.status == DungeonEnd.Status.Clear;
        // 5 rooms at difficulty 2 make 5 * 3 / 2 = 7.5, and 11.25 when won. Difficulty 0 counts as
        // 1, and the 2f keeps the half that an int division would drop.
        float effort = rooms * (1 + Math.Max(1, dungeon.Difficulty)) / 2f * (isWon ? WinBonus : 1);

        report.rank_point = (int)(effort * PointsPerRoom * boost.RankPoint);
        call.Purse.GrantRankPoints(report.rank_point);
        if (call.Purse.Owns(run.character_id))
            call.Purse.GrantExperience(run.character_id, report.exp = (int)(effort * PointsPerRoom * boost.CharacterExp));
        // The amount is worked out inside the condition, so after a failed run it is never
        // computed and the report keeps its default. The dungeon's own giff is added only for a
        // win, before the boost: an effort of 15 and a GetGiff of 100 make 15 * 30 + 100 = 550
        // times the factor.
        if (request.status != DungeonEnd.Status.Failed && (report.giff = (int)((effort * GiffPerRoom + (isWon ? dungeon.GetGiff : 0)) * boost.Giff)) > 0)
            call.Purse.Grant(PackedId.Giff, report.giff);

        // No item counts beyond what the run's drop_history has for it, and one that is missing
        // there counts as 0 and falls out. The boosted number is rounded up: 3 held at a factor of
        // 1.5 give 5.
        Lot[] found = [.. (request.hold_item_list ?? [])
            .Select(held => new Lot(held.Key, (int)MathF.Ceiling(Math.Clamp(held.Value, 0,
                run.drop_history?.GetValueOrDefault(held.Key) ?? 0) * boost.Item))).Where(lot => lot.Count > 0)];
        call.Purse.Grant(found);
        report.drop_item = found.ToMap();

        report.equipment_list = [];
        // Only pieces that she owns at this moment are researched: 10 rooms at a factor of 1 ask
        // for 1.5 percent. The report shows what Research says it has added, or 0 for a run
        // without rooms.
        foreach (int piece in run.pickup_equipments!.Keys.Where(piece => call.Purse.Owns(piece)))
            report.equipment_list[piece] = rooms > 0 ? call.Purse.Research(piece, rooms * ResearchPerRoom * boost.Item).ProgressAdded : 0;
    }

    /// <summary>What she has once held in a run can be researched at home.</summary>
    static List<int> Remember(Call call, IEnumerable<int> picked)
    {
        // The list is complete before the first grant, so Owns can't yet see a piece that was
        // picked twice; Distinct keeps it from being granted twice.
        List<int> fresh = [.. picked.Distinct().Where(item => PackedId.ClassOf(item) is DataClass.Card or DataClass.Potion or DataClass.Talisman
            && call.Tables.HasItem(item) && !call.Purse.Owns(item))];
        fresh.ForEach(item => call.Purse.Grant(item));
        return fresh;
    }

    static void Judge(Call call, DungeonRow dungeon, DungeonEnd.Request request, DungeonEnd.DungeonReport report)
    {
        // CountClear changes this same entry. End has refused undefined statuses, so what is
        // neither a clear nor a retirement counts as a failure.
        User.DungeonHistory history = call.Info.dungeon_history!.Entry(dungeon.ID);
        if (request.status == DungeonEnd.Status.Clear)
            report.first_clear_reward = CountClear(call, dungeon).ToMap();
        else if (request.status == DungeonEnd.Status.Retire)
            history.retire_count = (history.retire_count ?? 0) + 1;
        else
            history.failed_count = (history.failed_count ?? 0) + 1;

        // Mission and reward belong together by their place in these two arrays, so keep both in
        // the same order.
        int[] missions = [dungeon.DungeonMissionID1, dungeon.DungeonMissionID2, dungeon.DungeonMissionID3];
        int[] rewards = [dungeon.MissionRewardID1, dungeon.MissionRewardID2, dungeon.MissionRewardID3];
        int stars = RunMissions.Earned((int)request.mission_flag, (int)history.mission_flag, request.status == DungeonEnd.Status.Clear,
            [.. missions.Select(id => call.Tables.Find<DungeonMissionRow>(id)?.NeedClear)]);
        // A star in the first slot picks the first reward id. Ids without a row in the tables
        // bring nothing.
        Lot[] prizes = [.. rewards.Where((_, slot) => (stars & RunMissions.Flag(slot)) != 0).Select(id => call.Tables.Find<DungeonMissionRewardRow>(id))
            .OfType<DungeonMissionRewardRow>().Select(row => new Lot(row.ItemID, row.RewardNum))];
        call.Purse.Grant(prizes);
        // The report gets only the stars worked out for this run, while the history adds them to
        // those it holds.
        history.mission_flag |= report.clear_flag = (MissionFlag)stars;
        report.mission_clear_reward = prizes.ToMap();
    }

    /// <summary>For missions and her profile. A run that was left at its door counts for nothing.</summary>
    static void Count(Call call, DungeonRow dungeon, User.ActiveDungeon run, DungeonEnd.Request request, int rooms)
    {
        if (rooms == 0)
            return;
        long[] about = Admission.About(call, dungeon, run.character_id);
        // The limit is applied to each kind of enemy by itself: 5 rooms allow 60 elites and 60
        // bosses. The total for DefeatEnemies is summed from the clamped numbers and includes
        // both.
        int Felled(int? said) => Math.Clamp(said ?? 0, 0, rooms * MostEnemiesInARoom);
        (int elites, int bosses, int score) = (Felled(request.killed_enemies?.elite), Felled(request.killed_enemies?.boss), Math.Clamp(request.score, 0, MostScore));
        (MissionType Type, int Count)[] counts =
        [
            (MissionType.PlayRun, 1), (MissionType.VisitRooms, rooms), (MissionType.Score, score),
            (MissionType.DefeatEnemies, Felled(request.killed_enemies?.normal) + elites + bosses), (MissionType.DefeatElites, elites),
                (MissionType.DefeatBosses, bosses),
        ];
        // Zeros are left out, so a mission never hears of an event that did not happen.
        foreach ((MissionType type, int count) in counts.Where(entry => entry.Count > 0))
            call.Report(type, count, about);
        if (request.status != DungeonEnd.Status.Clear)
            return;
        // Times are in milliseconds and count as a second at least. ClearWithin is told whole
        // seconds, rounded down: 95,400 becomes 95.
        int time = Math.Max(1000, request.time);
        call.Report(MissionType.ClearRun, 1, about);
        call.Report(MissionType.ClearWithin, time / 1000, about);
        if (call.Tables.Find<DungeonBlockRow>(dungeon.ParentDungeonBlockID1)?.Category != BlockKind.Free)
            return;
        // Only dungeons of the Free kind keep records. The ++ yields the count from before this
        // clear, so the first one stores its time as it is; compared by Min, the 0 of a fresh
        // record would win for ever.
        var records = call.Player.Details.free_dungeon ??= new();
        (records.high_score, records.best_time) = (Math.Max(records.high_score, score), records.clear_count++ == 0 ? time : Math.Min(records.best_time, time));
    }
}
