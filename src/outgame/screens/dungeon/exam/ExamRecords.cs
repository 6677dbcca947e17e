namespace Outgame.UI.Screens;

sealed class PScreenExamFooter : PanelProperties
{
    public UserInfo UserInfo = null!;
    public IntelligenceAnalysis IntelligenceAnalysis = null!;

    /// <summary>The page writes it, for the rewards to read.</summary>
    public bool HasBeenPlayedToday;
}

sealed class PScreenExamDetail : DialogProperties
{
    /// <summary>0 is today, -1 yesterday.</summary>
    public int DayOffset;
}

sealed class PScreenExamBonus : DialogProperties
{
    public IntelligenceAnalysis.Item? ExamInfo;

    public IntelligenceClearRank ClearRank = null!;
    public IntelligenceClearReward ClearReward = null!;
    public Ranking Ranking = null!;
    public RankingReward RankingReward = null!;
    public RankingRewardPackage RankingRewardPackage = null!;
    public UserInfo UserInfo = null!;
}

sealed class PScreenExamRetry : DialogProperties
{
    /// <summary>Runs when the sitting is paid for.</summary>
    public Action? OnRunExam;
}
