/*
 * Lists the prizes of a gacha with the chance of each, under a heading for each rarity. Headings
 * and prizes are the same record type in one flat list, told apart by whether Name is null, and
 * each cell switches between its two layouts accordingly. The order within a rarity comes from
 * ScreenDialogGachaProbability.GetSortedItems.
 */
namespace Outgame.UI.Screens;

sealed class PScreenGachaProbabilityDetail : DialogProperties
{
    public GachaTable.Item? GachaItem;
}

/// <summary>Every prize with its own chance.</summary>
sealed class ScreenGachaProbabilityDetail : DialogController<PScreenGachaProbabilityDetail>
{
    /// <summary>Without a name it is the heading of a rarity.</summary>
    public sealed record PrizeInfo(string Rarity, string? Name, float Probability);

    [Authored(Required = true), Format(1)] Label message = null!;
    [Authored(Required = true)] WidgetGachaProbabilityDetailList table = null!;

    protected override void OnPropertiesSet()
    {
        if (Properties.GachaItem is not { } gacha)
            return;
        message.Fill(GachaPurchaseCommon.Item(gacha.ExceededItemID)?.GetName());
        // Each group gives its heading first, with the rate of the whole group, then its prizes
        // with their own rates.
        table.Fill(GachaPurchaseCommon.OddsOf(gacha).SelectMany(group => ScreenDialogGachaProbability.GetSortedItems(group)
            .Select(each => new PrizeInfo($"{group.Rarity}", each.Item.GetName(), group.RateOf(each.Prize)))
            .Prepend(new PrizeInfo($"{group.Rarity}", null, group.Rate))));
    }
}

sealed class WidgetGachaProbabilityDetailList : WidgetItemBox<ScreenGachaProbabilityDetail.PrizeInfo>;

sealed class PWidgetItemBoxGachaDetail : PWidgetItemBoxItem<ScreenGachaProbabilityDetail.PrizeInfo>
{
    [Authored(Required = true)] Label itemName = null!, probability = null!, heading = null!;

    public override void Reset(ScreenGachaProbabilityDetail.PrizeInfo? record)
    {
        base.Reset(record);
        // A null record turns both layouts off. A prize's chance has five decimals, so 0.5 reads
        // 0.50000%, while a heading's is printed as it is.
        itemName.Object.Parent!.Switch(record?.Name != null);
        heading.Object.Parent!.Switch(record is { Name: null });
        (itemName.Text, probability.Text, heading.Text) = (record?.Name ?? "", $"{record?.Probability:f5}%", $"{record?.Rarity}  {record?.Probability}%");
    }
}
