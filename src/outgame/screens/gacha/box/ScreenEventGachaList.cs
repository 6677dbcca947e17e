/*
 * Shows the contents of a gacha's boxes, one range of boxes to a page. OnPropertiesSet cuts the
 * ranges so that page 0 is the one whose prize list her current box uses, and SetPrizeList fills
 * cells, totals and page buttons from there. Page 0 counts what the server says is left, through
 * BoxGachaPurchase; later pages take the full stock from the prize table.
 */
using Protocol;
using BoxState = TekaFirebaseApi.BoxGachaScreenComposition.Response.GachaInfo;

namespace Outgame.UI.Screens;

sealed class PScreenEventGachaList : DialogProperties
{
    public BoxGachaPrizeTable BoxGachaPrizeTable = null!;
    public BoxGachaBoxTable BoxGachaBoxTable = null!;

    public BoxGachaTable.Item? Gacha;
    public BoxState? CurrentGachaInfo;
}

/// <summary>What is left in her box. She can page on to the boxes that are still to come, but never behind her own.</summary>
sealed class ScreenEventGachaList : DialogController<PScreenEventGachaList>
{
    [Authored(Required = true)] Label boxNumText = null!;
    [Authored(Required = true), Format(2)] Label totalCountText = null!;
    [Authored(Required = true)] WidgetItemBoxBoxPrize pickUpItemBox = null!, gachaItemBox = null!;
    [Authored(Required = true)] Button pageUp = null!, pageDown = null!;
    [Authored(Required = true)] SceneObject pickUpHeading = null!;

    /// <summary>Her range of boxes, and those after it.</summary>
    List<BoxGachaBoxTable.Item> ranges = [];

    /// <summary>
    /// An index into ranges, moved only by SetPrizeList once it has found a range there.
    /// </summary>
    int page;

    protected override void OnCreate()
    {
        pageUp.Clicked.Add(() => SetPrizeList(page + 1));
        pageDown.Clicked.Add(() => SetPrizeList(page - 1));
    }

    protected override void OnPropertiesSet()
    {
        var all = Properties.BoxGachaBoxTable.GetEnumerableItems((uint)(Properties.Gacha?.BoxTableID ?? 0));
        // If no range has the current prize list, nothing remains, and SetPrizeList returns
        // without touching the widgets.
        ranges = [.. all.SkipWhile(range => range.PrizeListID != Properties.CurrentGachaInfo?.prize_list_id)];
        SetPrizeList(0);
    }

    void SetPrizeList(int turnedTo)
    {
        // Turning past either end finds no range and leaves the page as it is, so the page buttons
        // need no check of their own.
        if (ranges.ElementAtOrDefault(turnedTo) is not { BoxCountStart: var start, BoxCountEnd: var end })
            return;
        // Must be set before Prizes is called, which chooses its source and its range by the page.
        page = turnedTo;
        List<BoxPrize> featured = Prizes(isPickUp: true), others = Prizes(isPickUp: false);
        pickUpItemBox.Fill(featured);
        pickUpHeading.Switch(featured.Count > 0);
        gachaItemBox.Fill(others);
        totalCountText.Fill(featured.Concat(others).Sum(prize => prize.Remaining), featured.Concat(others).Sum(prize => prize.Max));
        // An end of 0 marks a range without end. Start 13 and end 0 read 13箱目以降, 5 and 5 read 5箱目,
        // and 1 and 4 read 1～4箱目.
        boxNumText.Text = end == 0 ? $"{start}箱目以降" : end == start ? $"{start}箱目" : $"{start}～{end}箱目";
        pageUp.Object.Switch(end != 0);
        pageDown.Object.Switch(page > 0);
    }

    /// <summary>In her own box the currencies stand last, the highest id first.</summary>
    List<BoxPrize> Prizes(bool isPickUp) => page == 0
        ? [.. new BoxGachaPurchase(Properties.Gacha!, Properties.CurrentGachaInfo!).Prizes(isPickUp)
            .OrderBy(prize => prize.ItemData.GetID() is var id && PackedId.ClassOf(id) == DataClass.Currency ? -id : int.MinValue)]
        : [.. Properties.BoxGachaPrizeTable.Rows.Where(row => row.PrizeListID == ranges[page].PrizeListID && row.IsPickUp != 0 == isPickUp)
            .Select(row => new BoxPrize(NetworkDataStorage.Instance.GetByID(row.ItemID) ?? row, row.RemainMax, row.RemainMax, row.EmissionNum))];
}
