namespace Outgame.UI.Screens;

sealed class PScreenEventLeagueResult : PanelProperties
{
    public int DungeonBlockID;

    /// <summary>The preference that marks this result as seen.</summary>
    public string Key = "";

    public EventLeague.Item? LeagueItem;

    /// <summary>The season that has closed, her league in it, and the league that it brought her to.</summary>
    public int Season, BeforeRank, AfterRank;

    public int Score, Rank;

    public Character Character = null!;
    public EventLeagueRankUpReward EventLeagueRankUpReward = null!;
}

sealed class PScreenLeagueBonus : DialogProperties
{
    /// <summary>The league that she has reached.</summary>
    public int Rank;

    public int RewardPackageID;

    public EventLeagueRewardPackage EventLeagueRewardPackage = null!;
}

sealed class PScreenEventLeagueRanking : DialogProperties
{
    public int DungeonBlockID;
    public EventLeague.Item? LeagueItem;

    /// <summary>Of this season and her league.</summary>
    public EventLeagueSeasonRank.Item? LeagueSeasonRankItem;

    public UserInfo UserInfo = null!;
    public EventLeagueSeason EventLeagueSeason = null!;
    public EventLeagueSeasonRank EventLeagueSeasonRank = null!;
    public Ranking Ranking = null!;
}

sealed class PScreenEventLeagueDetailRanking : DialogProperties
{
    public EventLeague.Item? LeagueItem;

    /// <summary>Her place in this season; below 1 while it is not known.</summary>
    public int Rank;

    /// <summary>The place has changed and is not shown yet.</summary>
    public bool IsUpdate;
}

sealed class PScreenEventLeagueBonus : DialogProperties
{
    public int DungeonBlockID;
    public EventLeague.Item? LeagueItem;

    public Event Event = null!;
    public EventLeagueSeasonRank EventLeagueSeasonRank = null!;
    public EventLeagueRankUpReward EventLeagueRankUpReward = null!;
    public EventLeagueCloseReward EventLeagueCloseReward = null!;
    public EventLeagueRewardPackage EventLeagueRewardPackage = null!;
    public Ranking Ranking = null!;
    public RankingReward RankingReward = null!;
    public RankingRewardPackage RankingRewardPackage = null!;
}
