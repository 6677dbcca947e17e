/*
 * Fills two dialogs of the exam page: the rewards by grade and by ranking place, and the price of
 * a further sitting. The bonus dialog takes its exam and tables from its own record, but reads the
 * footer's record to learn whether today's exam has been sat, so the footer has to be drawn first.
 */
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

/// <summary>What today's exam brings: by grade, and by place.</summary>
sealed class ScreenExamBonus : DialogController<PScreenExamBonus>
{
    [Authored(Required = true)] WidgetItemBoxRewardTiers clearRewardWidget = null!, rankingRewardWidget = null!;

    protected override void OnPropertiesSet()
    {
        IntelligenceAnalysis.Item? exam = Properties.ExamInfo;
        // The stored grade may be from an earlier day, so it counts only after a sitting today. 0
        // means no grade and marks no tier.
        int received = UI.Record<PScreenExamFooter>().HasBeenPlayedToday ? Properties.UserInfo.LastExamClearRankID ?? 0 : 0;
        // Tiers count from 1. A received grade of 3 gives tiers 1 and 2 the value 0, and tier 3
        // and those after it the value 1.
        clearRewardWidget.Fill(Properties.ClearRank.GetRankList(exam?.ClearRankID).Select((row, index) => new RewardTier(
            $"{IntelligenceClearRank.Item.GetRankTitle(index + 1)} ({row.Score:N0}ポイント以上)",
            Properties.ClearReward.GetRewardList(exam!.ClearRewardID, index + 1).ConvertAll(reward => (reward.ItemID, reward.Num)), received > 0 && index + 1 >= received ? 1 : 0)));
        rankingRewardWidget.Fill(Properties.RankingReward.GetBands(Properties.Ranking.GetItem(exam?.RankingID ?? 0)?.RewardID)
            .Select(band => RewardTier.Of(band.GetRankTitle(), Properties.RankingRewardPackage, band.PackageID, 0)));
    }

    protected override void OnHideAnimationEnd()
    {
        clearRewardWidget.RemoveAll();
        rankingRewardWidget.RemoveAll();
    }
}

/// <summary>The price of another sitting today.</summary>
sealed class ScreenExamRetry : DialogController<PScreenExamRetry>
{
    public const int AmountOfStonesToRetry = ExamSchedule.RetryPrice;

    [Authored(Required = true), Format(2)] Label message = null!;
    [Authored(Required = true)] PaymentPlates payment = null!;
    [Authored(Required = true)] Button retryButton = null!;

    protected override void OnCreate() => retryButton.Clicked.Add(OnYesButtonClicked);

    protected override void OnPropertiesSet() => message.Fill(payment.Show(PaymentPlates.InStones(AmountOfStonesToRetry)), AmountOfStonesToRetry);

    void OnYesButtonClicked() => ServerCall.Send<User.Info>(ApiName.ResetExam, null, user =>
    {
        // Nothing is deducted locally. The reply's currency and user info are stored before the
        // callback leads on to the exam.
        NetworkDataStorage.Instance.Apply(user, Category.UserInfo, Category.Currency, Category.Mission);
        Purses.Refresh();
        CloseWith(Properties.OnRunExam);
    });
}
