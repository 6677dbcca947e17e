/*
 * Describes rankings, the bands of places that they reward and the items in each reward. GetBands
 * finds the bands by an id, and GetRewardList finds the items of a band's package. Both take a
 * nullable id, as RewardID and PackageID can be missing.
 */
namespace Outgame.UI.Data;

sealed class Ranking : Data<Ranking.Item>
{
    public enum Category { Exam = 1, MarathonEvent, LeagueEvent }

    public enum RankingType { Daily, Weekly, Monthly, Permanently, JustOnce }

    public enum RankingOrder { Desc, Asc }

    public sealed class Item : TimedRow
    {
        public int ID { get; set; }
        public Category Category { get; set; }

        /// <summary>What the presents with its rewards are called.</summary>
        public string? Name { get; set; }

        public string? Type { get; set; }
        public string? OrderBy { get; set; }
        public int? RewardID { get; set; }

        public Category GetCategory() => Category;
        /// <summary>
        /// Case doesn't matter: "weekly" gives Weekly. Null or an unknown name gives the enum's
        /// first member, so moving Daily from its place changes the fallback.
        /// </summary>
        public RankingType GetRankType() => Enum.TryParse(Type, ignoreCase: true, out RankingType type) ? type : default;
        public RankingOrder GetOrderBy() => Enum.TryParse(OrderBy, ignoreCase: true, out RankingOrder order) ? order : default;
    }
}

/// <summary>The bands of places that are rewarded: by ID, then Number.</summary>
sealed class RankingReward : Data<RankingReward.Item>
{
    public List<Item> GetBands(int? id) => RowsAt(id);

    public sealed class Item : Protocol.Rules.IRankBand
    {
        /// <summary>
        /// TypeID is the index here, so the order must match the data. Its setter turns whatever
        /// lies outside 0 to 8 into 0: as a uint, -1 becomes huge, and one comparison covers both
        /// ends.
        /// </summary>
        static readonly string[] rankTierFormats = ["", "{0}位", "{0}位以上", "{0}%以上", "{0}位以下", "{0}%以下", "{0}位 ～ {1}位", "{0}% ～ {1}%", "{0}位 ～ {1}%"];

        public int ID { get; set; }
        public int Number { get; set; }

        /// <summary>Which of the formats says what its two numbers mean; 0 for none.</summary>
        public int TypeID { get; set => field = (uint)value < rankTierFormats.Length ? value : 0; }

        public int? Place { get; set; }
        public int? SubPlace { get; set; }
        public int? PackageID { get; set; }

        /// <summary>
        /// TypeID 6 with Place 1 and SubPlace 10 gives "1位 ～ 10位". TypeID 0 gives an empty text,
        /// and a null number is formatted as nothing.
        /// </summary>
        public string GetRankTitle() => string.Format(rankTierFormats[TypeID], Place, SubPlace);
    }
}

/// <summary>Items that are given together: by PackageID, then ElementID.</summary>
abstract class RewardPackages : Data<RewardPackages.Item>
{
    public List<Item> GetRewardList(int? id) => RowsAt(id);

    public sealed class Item
    {
        public int PackageID { get; set; }
        public int ElementID { get; set; }
        public int ItemID { get; set; }
        public int Num { get; set; }
    }
}

sealed class RankingRewardPackage : RewardPackages;
