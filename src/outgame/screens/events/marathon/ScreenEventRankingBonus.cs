namespace Outgame.UI.Screens;

sealed class PScreenEventRankingBonus : DialogProperties
{
    public EventMarathon EventMarathon = null!;
    public Ranking Ranking = null!;
    public RankingReward RankingReward = null!;

    public int DungeonBlockID;

    /// <summary>None while she is not in the ranking.</summary>
    public int? UserRank;
}

/// <summary>What each band of a marathon's ranking gets at its close.</summary>
sealed class ScreenEventRankingBonus : DialogController<PScreenEventRankingBonus>
{
    [Authored(Required = true)] WidgetItemBoxEventRankingItem tiers = null!;
    [Authored(Required = true), Format(1)] Label userRank = null!;

    protected override void OnPropertiesSet()
    {
        int? rewards = Properties.Ranking.GetItem(Properties.EventMarathon.GetItem(Properties.DungeonBlockID)?.RankingID ?? 0)?.RewardID;
        tiers.Fill(Properties.RankingReward.GetEnumerableItems((uint)(rewards ?? 0)));
        userRank.FillOrDash(Properties.UserRank);
    }

    protected override void OnHideAnimationEnd() => tiers.RemoveAll();
}

sealed class WidgetItemBoxEventRankingItem : WidgetItemBox<RankingReward.Item>;

sealed class PWidgetItemBoxEventRankingItem : PWidgetItemBoxItem<RankingReward.Item>
{
    [Authored(Required = true)] Label band = null!;
    [Authored(Required = true)] WidgetItemBoxCommonItem items = null!;
    [Authored(Required = true)] WidgetItemBoxDegreeItem degrees = null!;

    public override void Reset(RankingReward.Item? tier)
    {
        base.Reset(tier);
        band.Text = tier?.GetRankTitle() ?? "";
        items.RemoveAll();
        degrees.RemoveAll();
        foreach (RewardPackages.Item entry in NetworkDataStorage.Table<RankingRewardPackage>().GetRewardList(tier?.PackageID))
        {
            if (NetworkDataStorage.Instance.GetByID(entry.ItemID) is Degree.Item degree)
                degrees.Add(degree);
            else
                items.Add(entry.ItemID, entry.Num);
        }
    }
}
