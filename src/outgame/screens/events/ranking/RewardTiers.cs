/*
 * Holds the titled reward tiers that dialogs list, and draws each as a cell. RewardTier.Of turns a
 * reward package into plain pairs of item and count, and the cell shows these as a title plate and
 * a box of items, greyed once received.
 */
namespace Outgame.UI.Widget;

/// <summary>What one grade, band of places or league brings.</summary>
/// <param name="TimesReceived">A league's band can be earned in each season.</param>
sealed record RewardTier(string TierTitle, List<(int ItemID, int Num)> Rewards, int TimesReceived)
{
    public static RewardTier Of(string title, RewardPackages packages, int? packageID, int timesReceived)
        => new(title, packages.GetRewardList(packageID).ConvertAll(entry => (entry.ItemID, entry.Num)), timesReceived);
}

sealed class WidgetItemBoxRewardTiers : WidgetItemBoxReusable<RewardTier>;

/// <summary>A tier's title and its prizes. A title is shown as its plate.</summary>
sealed class PWidgetItemBoxReward : PWidgetItemBoxItem<RewardTier>
{
    [Authored(Required = true)] Label tierTitle = null!, countText = null!;
    [Authored(Required = true)] Image frame = null!;
    [Authored(Required = true)] Sprite? open = null, received = null;
    [Authored(Required = true)] WidgetItemBoxCommonItem itemWidgetBox = null!;
    [Authored(Required = true)] TitlePlate plate = null!;

    public override void Reset(RewardTier? record)
    {
        base.Reset(record);
        int times = record?.TimesReceived ?? 0;
        tierTitle.Text = record?.TierTitle ?? "";
        frame.Sprite = times > 0 ? received : open;
        // At 0 the text would read as received no times, but the next line hides its parent; 1 has
        // its own wording, and 3 gives "3回獲得済".
        countText.Text = times == 1 ? "獲得済" : $"{times}回獲得済";
        countText.Object.Parent!.Switch(times > 0);

        itemWidgetBox.RemoveAll();
        // Switched off before the loop because IsOn also tells whether the plate is taken. Only
        // the first title of a tier gets the plate; a second one goes into the item box like any
        // other prize.
        plate.Object.Switch(false);
        foreach ((int id, int count) in record?.Rewards ?? [])
        {
            if (!plate.Object.IsOn && NetworkDataStorage.Instance.GetByID(id) is Degree.Item title)
            {
                plate.Object.Switch(true);
                plate.Show(title, "");
                plate.Object.SetGrey(times > 0);
            }
            else if (itemWidgetBox.Add(id, count) is { } cell)
            {
                cell.SetGetObject(times > 0);
                cell.SetGrayout(times > 0);
            }
        }
    }
}
