/*
 * Lists the reward tiers of a marathon's ranking together with the player's place. The caller
 * supplies the tables and the block ID, and the dialog follows them from marathon to ranking to
 * reward ID to tiers.
 */
namespace Outgame.UI.Screens;

sealed class PScreenEventRankingBonus : DialogProperties
{
    public EventMarathon EventMarathon = null!;
    public Ranking Ranking = null!;
    public RankingReward RankingReward = null!;
    public RankingRewardPackage RankingRewardPackage = null!;

    public int DungeonBlockID;

    /// <summary>None while she is not in the ranking.</summary>
    public int? UserRank;
}

/// <summary>What each band of a marathon's ranking gets at its close.</summary>
sealed class ScreenEventRankingBonus : DialogController<PScreenEventRankingBonus>
{
    [Authored(Required = true)] WidgetItemBoxRewardTiers tiers = null!;
    [Authored(Required = true), Format(1)] Label userRank = null!;

    protected override void OnPropertiesSet()
    {
        // A missing marathon or ranking does not throw: each gap turns into ID 0 for the next
        // lookup.
        int? rewards = Properties.Ranking.GetItem(Properties.EventMarathon.GetItem(Properties.DungeonBlockID)?.RankingID ?? 0)?.RewardID;
        tiers.Fill(Properties.RankingReward.GetEnumerableItems((uint)(rewards ?? 0))
            .Select(tier => RewardTier.Of(tier.GetRankTitle(), Properties.RankingRewardPackage, tier.PackageID, timesReceived: 0)));
        userRank.FillOrDash(Properties.UserRank);
    }

    protected override void OnHideAnimationEnd() => tiers.RemoveAll();
}
