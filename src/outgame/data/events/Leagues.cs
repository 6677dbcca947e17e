using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>Where the player stands in each league event. Rows are found by their block's id.</summary>
sealed class EventLeague : Data<EventLeague.Item>, IRecordTable
{
    /// <summary>It is also the one that counts while none is open.</summary>
    public const int LastSeason = 3;

    public override Item? GetItem(uint blockID) => GetItem([blockID]);

    public void FirebaseUserInfo(User.Info? info) => FirebaseUserInfo(info, isLogin: false);

    public void FirebaseUserInfo(User.Info? info, bool isLogin)
    {
        foreach ((Item row, var standing) in Listed(info?.event_data?.league))
        {
            row.LastRecordedSeason = standing.last_recorded_season;
            row.IsClose = standing.now_season == -1;
            if (standing.now_league_rank_id > 0)
                row.Rank = (Item.Ranks)standing.now_league_rank_id;
            if (standing.best_league_rank_id > 0)
                row.BestRank = (Item.Ranks)standing.best_league_rank_id;

            // Scores stand by place, so merging would leave an old season's behind a new one's.
            if (isLogin || standing.score_list != null)
                row.ScoreList = new(standing.score_list ?? []);
            foreach ((int season, var result) in standing.history ?? [])
                row.HistoryList[season] = result;
        }
    }

    void IRecordTable.FirebaseLoginInfo(User.Info info) => FirebaseUserInfo(info, isLogin: true);

    public sealed class Item
    {
        public enum Ranks { S = 1, A, B }

        public int DungeonBlockID { get; set; }
        public int SeasonNum { get; set; }

        public int LastRecordedSeason { get; internal set; }
        public Ranks Rank { get; internal set; } = Ranks.B;
        public Ranks BestRank { get; internal set; } = Ranks.B;

        /// <summary>The server has closed it for the player.</summary>
        public bool IsClose { get; internal set; }

        /// <summary>This season's scores by their place from 0, the best first.</summary>
        public OrderedDictionary<int, User.LeagueEventData.ScoreData> ScoreList { get; internal set; } = [];

        /// <summary>Past seasons' results.</summary>
        public OrderedDictionary<int, User.LeagueEventData.HistoryData> HistoryList { get; } = [];

        /// <summary>The league in which <see cref="ScoreList"/> was counted. The close of the last season has moved her on, and left her scores.</summary>
        public Ranks ScoredIn => IsClose && HistoryList.GetValueOrDefault(LastSeason) is { } last ? (Ranks)last.league_rank_id : Rank;

        public long TotalScore => Scores.LeagueTotal((int)ScoredIn, ScoreList);

        public int Season => GetSeason(DungeonBlockID);
        public string LeagueName => NameOf(Rank);
        public string BestLeagueName => NameOf(BestRank);

        public static string NameOf(Ranks league) => Enum.IsDefined(league) ? $"{league}リーグ" : "";

        public static int GetSeason(int blockID)
            => NetworkDataStorage.Table<EventLeagueSeason>().GetEnumerableItems((uint)blockID).FirstOrDefault(season => season.IsValidTime)?.Season ?? LastSeason;
    }
}

/// <summary>By DungeonBlockID, then Season.</summary>
sealed class EventLeagueSeason : Data<EventLeagueSeason.Item>
{
    public sealed class Item : TimedRow
    {
        public int DungeonBlockID { get; set; }
        public int Season { get; set; }
    }
}

/// <summary>Each league's ranking and the shares that leave it: by DungeonBlockID, Season, then Rank.</summary>
sealed class EventLeagueSeasonRank : Data<EventLeagueSeasonRank.Item>
{
    public enum RankType { Stay, Up, Down }

    public sealed class Item
    {
        public int DungeonBlockID { get; set; }
        public int Season { get; set; }
        public int Rank { get; set; }
        public int RankingID { get; set; }

        /// <summary>A fraction: 0.1 is a tenth.</summary>
        public float RankUp { get; set; }

        public float RankDown { get; set; }
        public int StackableScoreCount { get; set; }

        /// <param name="rate">The player's place as a percentage from the top.</param>
        public RankType CheckRankUp(float rate) => (RankType)Scores.MoveInLeague(rate, RankUp, RankDown);

        public int LeagueAfter(User.LeagueEventData.HistoryData result)
            => Scores.LeagueAfter(Rank, Scores.MoveInLeague(Scores.PercentFromTop(result.rank, result.total_record), RankUp, RankDown));
    }
}

/// <summary>By DungeonBlockID, then Rank.</summary>
abstract class LeagueRewardRow
{
    public int DungeonBlockID { get; set; }
    public int Rank { get; set; }
    public int PackageID { get; set; }
}

/// <summary>For reaching a league.</summary>
sealed class EventLeagueRankUpReward : Data<EventLeagueRankUpReward.Item>
{
    public sealed class Item : LeagueRewardRow;
}

/// <summary>For the league in which one ends.</summary>
sealed class EventLeagueCloseReward : Data<EventLeagueCloseReward.Item>
{
    public sealed class Item : LeagueRewardRow;
}

sealed class EventLeagueRewardPackage : RewardPackages;
