/*
 * Presents the result of a box draw as a tray of plates and holds the player there until the show
 * is over. BoxGachaResultInfo.Of folds the lots that were drawn into one line per item, and those
 * lines arrive through the properties. Setting the properties fills the tray with hidden plates
 * and raises the guard; the end of the opening animation starts Tell, which reveals plates, fills
 * gauges and tells milestones in that order, then lowers the guard. Tell takes most of its waits
 * from one Showtime, which a press on the guard hurries.
 */
using Protocol;
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>All that one draw gave of one item.</summary>
sealed record BoxGachaResultInfo(IInventoryStorable Item, int Num, bool IsNew, bool IsPickUpItem, int ResearchValueBefore, int ResearchValueAfter)
{
    /// <summary>The first milestone of its research that it passed, or 0.</summary>
    public int Milestone => ScreenItemStudyAchievement.FirstPassed(Item, ResearchValueBefore, ResearchValueAfter);

    /// <summary>Each item once, the featured ones first.</summary>
    public static List<BoxGachaResultInfo> Of(BoxGachaLottery.States? states, List<int> featured) =>
    [
        .. from lots in (states?.items ?? []).Values.GroupBy(drawn => drawn.items_id)
           let item = NetworkDataStorage.Instance.GetByID(lots.Key)
           where item != null
           let first = lots.First()
           orderby !featured.Contains(lots.Key)
           select new BoxGachaResultInfo(item, lots.Sum(drawn => drawn.add_num), first.picked, featured.Contains(lots.Key), first.progress, first.progress + first.progress_add),
    ];
}

sealed class PScreenEventGachaResult : DialogProperties
{
    /// <summary>
    /// The milestones are told in the order of this list.
    /// </summary>
    public List<BoxGachaResultInfo> ResultInfoList = [];
}

/// <summary>What was drawn pops in, the gauges of equipment fill, and its milestones are told one by one. Then she may go back to the stall.</summary>
sealed class ScreenEventGachaResult : DialogController<PScreenEventGachaResult>
{
    const float WaitTime = 0.12f, PickupWaitTime = 1, GaugeTime = 0.8f, BetweenMilestones = 0.7f;
    /// <summary>
    /// Plates from the sixteenth on appear together, with no pop, sound or wait, so fifteen
    /// ordinary ones take 15 × 0.12 = 1.8 seconds at most.
    /// </summary>
    const int ShowIconMax = 15;

    [Authored(Required = true)] WidgetBoxGachaResultList resultItemList = null!;
    [Authored(Required = true)] Button closeButton = null!;

    /// <summary>Lies over all until the show is over. A press on it hurries.</summary>
    [Authored(Required = true)] Button guard = null!;

    /// <summary>
    /// Replaced whenever properties are set, so that a hurried show does not hurry the next one.
    /// </summary>
    Showtime time = new();
    /// <summary>
    /// Null until the opening animation has ended for the first time.
    /// </summary>
    Routine? telling;

    /// <summary>
    /// While the guard is on this does nothing, so no call to it can cut the show short.
    /// </summary>
    public override void OnDismiss()
    {
        if (!guard.Object.IsOn)
            CloseWith(ReturnEventGachaScreenTop);
    }

    protected override void OnCreate()
    {
        closeButton.Clicked.Add(OnDismiss);
        // The lambda reads the field at each press, so it reaches the Showtime of the current show
        // even after OnPropertiesSet has replaced it.
        guard.Clicked.Add(() => time.IsHurried = true);
    }

    protected override void OnPropertiesSet()
    {
        time = new();
        resultItemList.Fill(Properties.ResultInfoList);
        // Must follow Fill, because the rows are counted from the cells.
        CentreRows();
        Guard(true);
    }

    protected override void OnShowAnimationEnd() => telling = StartRoutine(Tell());

    /// <summary>
    /// A telling that is stopped here never reaches its Guard(false), so the guard stays on until a
    /// later one ends.
    /// </summary>
    protected override void CheckProperties() => telling?.Stop();

    static void ReturnEventGachaScreenTop()
    {
        UI.ForceClose(ScreenEnumerations.ScreenEventGachaMain);
        UI.UpdateScreen(ScreenEnumerations.ScreenEventGacha);
        Purses.Refresh();
    }

    /// <summary>A few prizes lie in the middle of the tray.</summary>
    void CentreRows()
    {
        Grid grid = resultItemList.Content.Get<Grid>()!;
        // Division rounded up: 7 cells at 5 across give (7 + 4) / 5 = 2 rows.
        int rows = (resultItemList.Cells.Count + grid.Across - 1) / grid.Across;
        float spare = grid.Object.Parent!.Size.Y - rows * (grid.CellSize.Y + grid.Gap.Y);
        // With a height of 600 and 2 rows of 180 + 20, 200 is spare and 100 goes above. With 4
        // rows the spare is -200, and the padding falls back to the gap of 20.
        grid.Padding = grid.Padding with { Y = Math.Max(grid.Gap.Y, spare / 2) };
    }

    /// <summary>
    /// Guard and close button change together, one on while the other is locked.
    /// </summary>
    void Guard(bool isOn)
    {
        guard.Object.Switch(isOn);
        closeButton.UnlockButton(!isOn);
    }

    IEnumerator<Wait> Tell()
    {
        List<PWidgetBoxGachaResultItemPlate> plates = [.. resultItemList.Cells.Cast<PWidgetBoxGachaResultItemPlate>()];
        foreach (var (place, plate) in plates.Index())
        {
            // Plates past the limit must be shown too, since Reset left each one hidden; only the
            // effects are skipped.
            plate.Show(pops: place < ShowIconMax);
            if (place >= ShowIconMax)
                continue;
            time.Sound(plate.Item!.IsPickUpItem ? "se_109_itemg_ssr" : "ticket");
            yield return time.Over(plate.Item.IsPickUpItem ? PickupWaitTime : WaitTime);
        }
        // Skipped when no research rose. All gauges share one part from 0 to 1, so a long gain and
        // a short one end together.
        if (Properties.ResultInfoList.Exists(line => line.ResearchValueAfter > line.ResearchValueBefore))
            yield return time.Over(GaugeTime, part => plates.ForEach(plate => plate.ShowProgressGauge(Showtime.Settling(part))));
        // Index comes after Where, so place counts only lines with a milestone, and the first of
        // them is told without a pause before it.
        foreach (var (place, line) in Properties.ResultInfoList.Where(line => line.Milestone > 0).Index())
        {
            if (place > 0)
                yield return BetweenMilestones;
            // The cast relies on Milestone being above 0 for equipment only; another kind of item
            // would throw here.
            yield return Wait.For(ScreenItemStudyAchievement.Tell((Equipment.Item)line.Item, line.ResearchValueBefore, line.Milestone, "UIDialogHigh"));
        }
        Guard(false);
    }
}

/// <summary>
/// Fixes the line type of the generic box; all behaviour is inherited.
/// </summary>
sealed class WidgetBoxGachaResultList : WidgetItemBox<BoxGachaResultInfo>;

/// <summary>
/// Reset makes a plate ready but hidden, Show reveals it, and ShowProgressGauge is then driven by
/// the screen's Tell.
/// </summary>
sealed class PWidgetBoxGachaResultItemPlate : PWidgetItemBoxItem<BoxGachaResultInfo>
{
    [Authored(Required = true)] SceneObject plate = null!, rays = null!;
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!;
    [Authored(Required = true)] Image character = null!;
    [Authored(Required = true)] Particles stars = null!;

    public override void Reset(BoxGachaResultInfo? line)
    {
        ArgumentNullException.ThrowIfNull(line);
        // Goes before ShowProgressGauge, which reads the line back through Item.
        base.Reset(line);
        bool isEquipment = line.Item is Equipment.Item;
        plate.Switch(false);
        rays.Switch(line.IsPickUpItem);
        itemFace.Show(line.Item);
        (itemFace.IsNew, itemFace.Count, itemName.Text) = (line.IsNew, isEquipment ? "" : $"x{line.Num}", line.Item.GetName());
        // The type packed into an equipment ID is used as the character's type; if the table has
        // no such character the picture stays empty.
        character.Sprite = isEquipment ? NetworkDataStorage.Table<Character>().GetItem((Character.Type)PackedId.FetchType(line.Item.GetID()))?.GetIcon() : null;
        ShowProgressGauge(0);
    }

    public void Show(bool pops)
    {
        plate.Switch(true);
        if (!pops)
            return;
        // An ordinary pop lasts 0.22 seconds but the next plate follows after 0.12, so neighbours
        // overlap; a featured one ends well within its wait of 1 second.
        Tweens.Scale(plate, Vector2.One, Item!.IsPickUpItem ? 0.45f : 0.22f).From(Vector2.Zero).Eased(Ease.OutBack);
        if (Item.IsPickUpItem)
            stars.Play();
    }

    /// <param name="part">Of the way from its research before the draw to that after it.</param>
    public void ShowProgressGauge(float part)
        => itemFace.ShowProgress(Item is { Item: Equipment.Item } line ? float.Lerp(line.ResearchValueBefore, line.ResearchValueAfter, part) : null);

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item?.Item);
}
