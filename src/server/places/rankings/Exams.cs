using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

sealed record IntelligenceAnalysisRow(int ID, int DungeonID, int DeckOptionID, int ItemOptionID, int ClearRankID, int ClearRewardID, int RankingID);

sealed record IntelligenceClearRankRow(int ID, int ClearRank, int Score);

sealed record IntelligenceClearRewardRow(int ID, int ClearRank, int ItemID, int Num);

/// <summary>What an exam hands out, in families of numbered columns.</summary>
abstract record ExamOptionsRow
{
    public int ID { get; init; }

    [JsonExtensionData]
    public Dictionary<string, JsonElement> Cells { get; set; } = [];

    public List<int> Items(string family) =>
        [.. Cells.Where(cell => cell.Key.StartsWith(family, StringComparison.Ordinal) && cell.Value.ValueKind == JsonValueKind.Number)
        .Select(cell => cell.Value.GetInt32()).Where(item => item > 0).Distinct()];
}

sealed record IntelligenceDeckOptionsRow : ExamOptionsRow;

sealed record IntelligenceItemOptionsRow : ExamOptionsRow;

/// <summary>The exam of the day: one sitting is free, each further one is paid for, and each grade is rewarded once a day.</summary>
static class Exams
{
    public static bool IsExam(Call call, DungeonRow dungeon) => call.Tables.Find<DungeonBlockRow>(dungeon.ParentDungeonBlockID1)?.Category == BlockKind.Exam;

    public static IntelligenceAnalysisRow? OnDay(Tables tables, long day)
    {
        DateTime date = DateTime.UnixEpoch.AddDays(day);
        return tables.Find<IntelligenceAnalysisRow>(ExamSchedule.IsMonthly(tables.All<IntelligenceAnalysisRow>().Count) ? date.Day
            : ExamSchedule.WeekdayNumber(date.DayOfWeek));
    }

    /// <summary>Uses up her sitting. What she takes along is the exam's, whatever the request says.</summary>
    public static void Begin(Call call, DungeonRow dungeon, DungeonStart.Request request)
    {
        IntelligenceAnalysisRow? exam = OnDay(call.Tables, call.Today);
        Refusal.Unless(exam?.DungeonID == dungeon.ID, "that is another day's exam", ApiErrorCode.Expired);
        Refusal.Unless(MaySit(call) && request.use_bp == 0, "she has sat today's exam");
        // A sitting that was paid for yesterday and never begun is kept for after today's free one.
        if (HasSatToday(call))
            call.Info.can_play_exam = false;
        else
            call.Info.last_exam_clear_rank_id = 0;
        call.Info.last_exam_dungeon_start_time = call.Now;
        call.Player.Details.exam!.challenge_count++;

        IntelligenceItemOptionsRow? items = call.Tables.Find<IntelligenceItemOptionsRow>(exam.ItemOptionID);
        request.pickup_cards = call.Tables.Find<IntelligenceDeckOptionsRow>(exam.DeckOptionID)?.Items("CardID");
        (request.pickup_potions, request.pickup_equipments) = (items?.Items("PotionID"), items?.Items("EquipmentID"));
    }

    /// <summary>Grades a won exam. One that ends after its day is graded too, but that day's ranking has closed.</summary>
    public static void Pass(Call call, User.ActiveDungeon run, int score, int time, DungeonEnd.DungeonReport report)
    {
        var records = call.Player.Details.exam!;
        records.best_time = records.clear_count++ == 0 ? time : Math.Min(records.best_time, time);
        if (OnDay(call.Tables, Days.Of(run.start_time)) is not { } exam)
            return;
        if (exam.RankingID > 0 && Days.Of(run.start_time) == call.Today)
            Rankings.Enter(call, exam.RankingID, score);

        if (call.Tables.All<IntelligenceClearRankRow>().Where(row => row.ID == exam.ClearRankID && score >= row.Score)
            .MinBy(row => row.ClearRank) is not { ClearRank: var grade })
            return;
        int rewarded = call.Info.last_exam_clear_rank_id is > 0 and int best ? best : int.MaxValue;
        Lot[] rewards = [.. call.Tables.All<IntelligenceClearRewardRow>()
            .Where(row => row.ID == exam.ClearRewardID && row.ClearRank >= grade && row.ClearRank < rewarded)
            .Select(row => new Lot(row.ItemID, row.Num))];
        call.Purse.Grant(rewards);
        call.Info.last_exam_clear_rank_id = Math.Min(grade, rewarded);
        (report.exam_score_rank_id, report.exam_score_reward) = ((DungeonEnd.ExamScoreRank)grade, rewards.ToMap());
    }

    /// <summary>Her profile shows the best place that a day has closed with.</summary>
    public static void NotePlace(Call call, int place)
    {
        var records = call.Player.Details.exam!;
        records.max_rank = records.max_rank > 0 ? Math.Min(records.max_rank, place) : place;
    }

    /// <summary>She asks again after a reply that was lost, or while the day turned: then it costs nothing.</summary>
    [Function(ApiName.ResetExam)]
    static User.Info Retry(Call call)
    {
        if (!MaySit(call))
        {
            call.Purse.SpendStones(ExamSchedule.RetryPrice);
            call.Info.can_play_exam = true;
        }
        call.Changes.currency_list = call.Info.currency_list;
        return call.Changes;
    }

    static bool HasSatToday(Call call) => call.Info.last_exam_dungeon_start_time is { } last && Days.Of(last) == call.Today;

    static bool MaySit(Call call) => call.Info.can_play_exam == true || !HasSatToday(call);
}
