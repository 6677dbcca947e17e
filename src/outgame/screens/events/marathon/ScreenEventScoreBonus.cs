/*
 * Lists what a marathon gives for points, both items and story chapters, against the player's
 * score. The dialog turns the rows of two tables into RewardItem records, sorts them together and
 * hands them to the widget, whose cells show either an item or a book. ScenarioName alone tells
 * the two kinds apart.
 */
namespace Outgame.UI.Screens;

sealed class PScreenEventScoreBonus : DialogProperties
{
    public EventMarathonReward EventMarathonReward = null!;
    public EventMarathonStory EventMarathonStory = null!;

    public int DungeonBlockID, UserScore;
}

/// <summary>What a marathon gives at so many points: an item, or else a chapter of its story.</summary>
sealed record RewardItem(int Points, bool IsUnlocked, IInventoryStorable? Item, int Count, string? ScenarioName = null);

/// <summary>A marathon's rewards for points, the next one on top and those that she has reached at the end.</summary>
sealed class ScreenEventScoreBonus : DialogController<PScreenEventScoreBonus>
{
    [Authored(Required = true)] WidgetItemBoxEventScoreItem rewards = null!;
    [Authored(Required = true), Format(1)] Label userScore = null!;

    protected override void OnPropertiesSet()
    {
        (uint block, int score) = ((uint)Properties.DungeonBlockID, Properties.UserScore);
        var items = Properties.EventMarathonReward.GetEnumerableItems(block)
            .Select(row => new RewardItem(row.Point, score >= row.Point, NetworkDataStorage.Instance.GetByID(row.ItemID), row.Num));
        // A chapter without an Unlock is listed at 0 points but stays locked, because comparing a
        // number with null gives false.
        var chapters = Properties.EventMarathonStory.GetEnumerableItems(block).Where(row => row.ScenarioType == EventMarathonStory.Type.Point)
            .Select(row => new RewardItem(row.Unlock ?? 0, score >= row.Unlock, null, 1, row.ScenarioName));
        // False sorts before true, so open goals come first, each group by points: with a score of
        // 500, goals of 300, 600 and 1000 appear as 600, 1000, 300.
        rewards.Fill(items.Concat(chapters).OrderBy(reward => reward.IsUnlocked).ThenBy(reward => reward.Points));
        userScore.Fill(score);
    }

    protected override void OnHideAnimationEnd() => rewards.RemoveAll();
}

sealed class WidgetItemBoxEventScoreItem : WidgetItemBox<RewardItem>;

sealed class PWidgetItemBoxEventScoreItem : PWidgetItemBoxItem<RewardItem>
{
    [Authored(Required = true)] ItemFace prize = null!;
    [Authored(Required = true)] Label prizeName = null!;
    [Authored(Required = true), Format(1)] Label count = null!, score = null!;
    [Authored(Required = true)] SceneObject reached = null!, book = null!;

    public override void Reset(RewardItem? reward)
    {
        // A cell here needs a reward; unlike the reusable rows of other lists, it cannot be reset
        // to empty.
        ArgumentNullException.ThrowIfNull(reward);
        bool isStory = reward.ScenarioName != null;
        // A chapter carries no item whose details a press could open.
        Clickable = !isStory;
        base.Reset(reward);
        prize.Show(reward.Item);
        prize.Object.Switch(!isStory);
        count.Object.Switch(!isStory);
        book.Switch(isStory);
        prizeName.Text = isStory ? $"ストーリー　{reward.ScenarioName}" : reward.Item?.GetName() ?? "";
        count.Fill(reward.Count);
        score.Fill(reward.Points);
        reached.Switch(reward.IsUnlocked);
    }

    /// <summary>
    /// A short press opens the same item details as a timed one.
    /// </summary>
    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item?.Item);
}
