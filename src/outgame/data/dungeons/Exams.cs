using Protocol.Rules;

namespace Outgame.UI.Data;

/// <summary>The exam of each game day. A row's id is its weekday, Sunday being 7, or its day of the month.</summary>
sealed class IntelligenceAnalysis : Data<IntelligenceAnalysis.Item>
{
    public Item? GetExam(int dayOffset = 0) => ExamSchedule.IsMonthly(Rows.Count) ? GetMontlyExam(dayOffset) : GetWeeklyExam(dayOffset);

    public Item? GetWeeklyExam(int dayOffset) => GetItem(ExamSchedule.WeekdayNumber(GameTime.DayOfWeek, dayOffset));

    public Item? GetMontlyExam(int dayOffset) => GetItem(GameTime.DayOfMonth(dayOffset));

    public bool HasExamBeenPlayedToday(DateTime lastPlayed) => GameTime.IsDateToday(lastPlayed);

    public sealed class Item
    {
        public int ID { get; set; }
        public string Name { get; set; } = "";
        public string Description { get; set; } = "";
        public int DungeonID { get; set; }
        public int? DeckOptionID { get; set; }
        public int? ItemOptionID { get; set; }
        public int? ClearRankID { get; set; }
        public int? ClearRewardID { get; set; }
        public int? RankingID { get; set; }
    }
}

/// <summary>The score that each grade takes: by ID, then ClearRank.</summary>
sealed class IntelligenceClearRank : Data<IntelligenceClearRank.Item>
{
    public List<Item> GetRankList(int? id) => RowsAt(id);

    public sealed class Item
    {
        static readonly string[] titles = ["Ｓランク", "Ａランク", "Ｂランク", "Ｃランク"];

        public int ID { get; set; }
        public int ClearRank { get; set; }
        public int Score { get; set; }

        /// <param name="rank">1 is the best.</param>
        public static string GetRankTitle(int rank) => titles.ElementAtOrDefault(rank - 1) ?? "";

        /// <summary>For a seal, which has room for no more.</summary>
        public static string GetRankLetter(int rank) => GetRankTitle(rank) is [var letter, ..] ? $"{letter}" : "";
    }
}

/// <summary>What each grade brings: by ID, ClearRank, then Number.</summary>
sealed class IntelligenceClearReward : Data<IntelligenceClearReward.Item>
{
    public List<Item> GetRewardList(int? id, int? rank) => RowsAt(id, rank);

    public sealed class Item
    {
        public int ID { get; set; }
        public int ClearRank { get; set; }
        public int Number { get; set; }
        public int ItemID { get; set; }
        public int Num { get; set; }
    }
}
