/*
 * Shows the odds of one gacha: a rate for each rarity, the prizes, and the details of the chosen
 * one. OnPropertiesSet gets the groups from GachaPurchaseCommon.OddsOf, fills rates and prizes
 * from them, and selects the first prize through SetItem. A later choice in the list reaches
 * SetItem by the Chosen signal. GetSortedItems also serves the detailed table, so both screens
 * list prizes in the same order. ScreenGachaPickUp is a separate dialog that shows the gacha's web
 * page.
 */
using Protocol;
using Protocol.Rules;

namespace Outgame.UI.Screens;

sealed class PScreenDialogGachaProbability : DialogProperties
{
    public GachaTable.Item? GachaItem;
}

/// <summary>What she can still draw, by rarity, with the chosen prize beside it.</summary>
sealed class ScreenDialogGachaProbability : DialogController<PScreenDialogGachaProbability>
{
    [Authored(Required = true)] ItemDetails details = null!;
    [Authored(Required = true)] Button detailButton = null!;
    [Authored(Required = true)] WidgetGachaPrizeList prizes = null!;
    [Authored] List<Label> rates = [];

    /// <summary>By heroine, then by where it is worn, then by name; what is for all, and what is no equipment, comes last.</summary>
    public static IEnumerable<(GachaOdds.Prize Prize, IInventoryStorable Item)> GetSortedItems(GachaOdds.Group rarity) =>
        from prize in rarity.Prizes
        let item = GachaPurchaseCommon.Item(prize.Item)
        where item != null
        let piece = item as Equipment.Item
        let heroine = piece == null ? 0 : PackedId.FetchType(prize.Item)
        orderby heroine == 0 ? (int)Character.Type.Etc : heroine, piece?.PositionID ?? Equipment.ItemType.Accessory, item.GetName()
        select (prize, item);

    public void SetItem(IInventoryStorable? item)
    {
        // With no item, as when the list is empty, the details and marks stay as they were.
        if (item == null)
            return;
        // Progress is passed on only for what can be researched and is unlocked; anything else
        // gets null.
        details.Show(item, item.IsResearchable() && item.GetIsUnlocked() ? item.GetProgress() : null, 0);
        foreach (PWidgetItemBoxGachaPrize cell in prizes.Cells.Cast<PWidgetItemBoxGachaPrize>())
            cell.SetAsSelected(cell.Item == item);
    }

    protected override void OnCreate()
    {
        prizes.Chosen.Add(SetItem);
        // Properties is read at the click, so the details open for the gacha shown at that time.
        detailButton.Clicked.Add(() => UI.Show(new PScreenGachaProbabilityDetail { GachaItem = Properties.GachaItem }));
    }

    protected override void OnPropertiesSet()
    {
        List<GachaOdds.Group> groups = Properties.GachaItem is { } gacha ? GachaPurchaseCommon.OddsOf(gacha) : [];
        // The labels are fixed and the groups vary. With two groups and three labels, the third
        // label's row is switched off; groups beyond the labels show no rate, though their prizes
        // are still listed.
        foreach (var (index, rate) in rates.Index())
        {
            rate.Object.Parent!.Switch(index < groups.Count);
            rate.Text = index < groups.Count ? $"{groups[index].Rarity}  {groups[index].Rate}％" : "";
        }
        // Sorting is done within each group, so the rarities keep the order of the groups.
        List<IInventoryStorable> items = [.. groups.SelectMany(GetSortedItems).Select(each => each.Item)];
        prizes.Fill(items);
        // Comes after Fill, because SetItem marks the cells that Fill has set.
        SetItem(items.FirstOrDefault());
    }
}

sealed class WidgetGachaPrizeList : WidgetItemBox<IInventoryStorable>;

sealed class PWidgetItemBoxGachaPrize : PWidgetItemBoxItem<IInventoryStorable>
{
    [Authored(Required = true)] ItemFace itemFace = null!;

    public override void Reset(IInventoryStorable? record)
    {
        base.Reset(record);
        itemFace.Show(record);
    }

    public void SetAsSelected(bool isSelected) => itemFace.IsChosen = isSelected;

    public override void ShortPress() => Choose();
}

sealed class PScreenGachaPickUp : DialogProperties
{
    public GachaTable.Item? GachaItem;
}

/// <summary>The page about what a gacha features.</summary>
sealed class ScreenGachaPickUp : DialogController<PScreenGachaPickUp>
{
    [Authored(Required = true)] WidgetWebView webView = null!;

    /// <summary>
    /// Waits for the dialog to be fully shown. Without a page the address is left alone, and the
    /// view is shown all the same.
    /// </summary>
    protected override void OnShowAnimationEnd()
    {
        if (Properties.GachaItem?.Pickup is { Length: > 0 } page)
            webView.URL = page;
        webView.Show();
    }

    protected override void OnHideAnimationEnd() => webView.Hide();
}
