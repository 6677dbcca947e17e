namespace Outgame.UI.Screens;

sealed class PScreenCommonRanking : DialogProperties
{
    public UserInfo UserInfo = null!;

    public int RankingID;

    /// <summary>An exam's ranking, with its last days; else a marathon's.</summary>
    public bool IsExamContent;
}
