/*
 * Turns the raw items of a draw into one line per prize and tells them to the player.
 * PScreenGachaResult.Take groups the copies and works out research, tickets and coins; it runs
 * before the screen is shown, and ScreenGachaMain also reads its list to decide whether to show
 * this screen at all. OnPropertiesSet fills the widgets and puts the guard up, and Tell, started
 * after the show animation, plays gauges and popups in turn and takes the guard down. Until then
 * the screen can't be left.
 */
using Protocol.Rules;
using Drawn = TekaFirebaseApi.GachaLottery.States.Items;

namespace Outgame.UI.Screens;

/// <summary>All copies of one prize in a draw, and how far they took its research.</summary>
/// <param name="TicketData">What came for research beyond the end, and how many of it.</param>
sealed record GachaResultInfo(IInventoryStorable Item, int Count, bool IsNew, int ResearchValueBefore, int ResearchValueAfter, IInventoryStorable? TicketData, int TicketCount)
{
    /// <summary>The first milestone that it passed, or 0.</summary>
    public int Milestone => NetworkDataStorage.Table<ResearchEquipment>().GetItem(Item.GetID())?.Achievements
        .FirstOrDefault(step => step.Value != 0 && ResearchValueBefore < step.Key && step.Key <= ResearchValueAfter).Key ?? 0;
}

sealed class PScreenGachaResult : DialogProperties
{
    public GachaTable.Item? GachaItem;
    public RepurchaseInfo? RepurchaseInfo;
    public List<GachaResultInfo> ResultInfoList = [];

    /// <summary>The coins that came with the draw.</summary>
    public int Points;

    /// <summary>
    /// GachaItem has to be set before this, or the points come to 0.
    /// </summary>
    public void Take(List<Drawn> items)
    {
        ResultInfoList = [];
        // Numbered before the tickets are filtered out, so that the index still points into the
        // full list for the ticket lookup below.
        foreach (var copies in items.Index().Where(entry => !entry.Item.is_extra_ticket).GroupBy(entry => entry.Item.items_id))
        {
            if (GachaPurchaseCommon.Item(copies.Key) is not { } item)
                continue;
            // The first copy holds the research before the draw and the last one the end. Copies
            // at 40 adding 10 and at 50 adding 10 give 40 → 60, with the end capped at
            // Workshop.Researched.
            var (first, (index, last)) = (copies.First().Item, copies.Last());
            // A ticket belongs to the prize just before it, so only the entry right after the last
            // copy is looked at.
            Drawn? extra = items.ElementAtOrDefault(index + 1) is { is_extra_ticket: true } ticket ? ticket : null;
            ResultInfoList.Add(new(item, copies.Count(), first.picked, (int)first.progress, (int)Math.Min(last.progress + last.progress_add, Workshop.Researched),
                extra == null ? null : GachaPurchaseCommon.Item(extra.items_id), extra?.add_num ?? 0));
        }
        // Counts each drawn copy, also those whose item was not found above: 10 copies at 5 coins
        // give 50.
        Points = items.Count(drawn => !drawn.is_extra_ticket) * (GachaItem?.ShopPointEmissionNum ?? 0);
    }
}

/// <summary>What a draw gave. The gauges fill, milestones and tickets are told one by one, and then she may leave or draw again.</summary>
sealed class ScreenGachaResult : DialogController<PScreenGachaResult>
{
    const float WaitTime = 0.7f, FirstWait = 0.3f, LoneScale = 1.8f;

    [Authored(Required = true)] WidgetGachaResultList resultItemList = null!;
    [Authored(Required = true)] WidgetGachaPurchaseButton repurchaseButton = null!;
    [Authored(Required = true)] SceneObject guardObject = null!;
    [Authored(Required = true)] Button closeButton = null!;
    [Authored(Required = true)] Label rewardMessage = null!;
    [Authored(Required = true)] Image rewardIcon = null!;

    public override void OnDismiss()
    {
        // While the guard is up, a dismissal does nothing, so the telling can't be cut short from
        // here.
        if (!guardObject.IsOn)
            ScreenGachaMain.ReturnToBooth();
    }

    protected override void OnCreate() => closeButton.Clicked.Add(OnDismiss);

    protected override void OnPropertiesSet()
    {
        AudioManager.Instance.EasedStopBGM(Ease.OutQuad, 1);
        AudioManager.Instance.EasedPlayBGM("bgm_home_003a", Ease.InQuint, 0.5f, delay: 1);
        resultItemList.Fill(Properties.ResultInfoList);
        resultItemList.Object.Scale = new(Properties.ResultInfoList.Count == 1 ? LoneScale : 1);
        // Take gives points only when there is a GachaItem, which is what the forced access rests
        // on.
        IInventoryStorable? coin = Properties.Points > 0 ? GachaPurchaseCommon.Item(Properties.GachaItem!.GetShopPointID()) : null;
        rewardIcon.Object.Parent!.Switch(coin != null);
        (rewardIcon.Sprite, rewardMessage.Text) = (coin?.GetIcon(), $"{Properties.Points}{coin?.GetName()}を入手しました");
        // Drawing again is offered only where purchases have no limit. Without RepurchaseInfo the
        // comparison is with null and the button goes off.
        repurchaseButton.Object.Switch(Properties.RepurchaseInfo?.PurchaseInfo.Remaining == GachaTable.LimitlessPurchase);
        if (Properties.RepurchaseInfo is { } again)
            repurchaseButton.Prepare(again.Purchase, again.PurchaseInfo);
        Guard(true);
    }

    protected override void OnShowAnimationEnd() => StartRoutine(Tell());

    /// <summary>
    /// The guard object and both buttons change together; OnDismiss reads the guard object as the
    /// state of all.
    /// </summary>
    void Guard(bool isOn)
    {
        guardObject.Switch(isOn);
        closeButton.UnlockButton(!isOn);
        repurchaseButton.SetButtonActive(!isOn);
    }

    IEnumerator<Wait> Tell()
    {
        // All gauges fill at once, and the telling goes on when the last is done.
        yield return Tweens.Together([.. resultItemList.Cells.Cast<PWidgetGachaResultItemPlate>().Select(plate => plate.StartAnimation())]);
        // The first popup of any kind comes after 0.3 s and each later one after 0.7 s. With
        // nothing to tell, there is no pause.
        float pause = FirstWait;
        foreach (GachaResultInfo line in Properties.ResultInfoList.Where(line => line.Milestone > 0))
        {
            yield return pause;
            // The cast counts on a milestone being found only for items in the ResearchEquipment
            // table.
            yield return Wait.For(ScreenItemStudyAchievement.Tell((Equipment.Item)line.Item, line.ResearchValueBefore, line.Milestone));
            pause = WaitTime;
        }
        foreach (GachaResultInfo line in Properties.ResultInfoList.Where(line => line.TicketData != null))
        {
            yield return pause;
            UI.Show(new PScreenCommonConfirmRecieveItem
            {
                ItemInfo = new() { Header = "研究値100％超過", Body = $"「{line.Item.GetName()}」の研究値が100％を超過しました。\n超過分の研究チケットを獲得しました。", ItemData = line.TicketData, Count = line.TicketCount },
            });
            // Holds the loop until the dialog is closed, so that two tickets don't open over each
            // other.
            yield return UI.UntilClosed(ScreenEnumerations.ScreenCommonConfirmRecieveItem);
            pause = WaitTime;
        }
        if (ReviewRequest.IsDue(Properties))
        {
            yield return pause;
            // Not waited for: the guard comes off while the question is still open.
            ReviewRequest.Show();
        }
        Guard(false);
    }
}

sealed class WidgetGachaResultList : WidgetItemBox<GachaResultInfo>;

sealed class PWidgetGachaResultItemPlate : PWidgetItemBoxItem<GachaResultInfo>
{
    const float FillTime = 0.8f;

    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!, research = null!;
    [Authored(Required = true)] Image bar = null!, character = null!;
    [Authored(Required = true)] SceneObject rays = null!;
    [Authored(Required = true)] Particles stars = null!;

    public override void Reset(GachaResultInfo? record)
    {
        base.Reset(record);
        // An empty cell has nothing to unpack and keeps its earlier contents.
        if (record is not var (item, count, isNew, before, after, _, _))
            return;
        itemFace.Show(item);
        (itemFace.IsNew, itemFace.Count, itemName.Text) = (isNew, count > 1 ? $"×{count}" : "", item.GetName());
        rays.Switch(item.GetRarity() == GachaInfo.SSR);
        character.Sprite = (item as Equipment.Item)?.Owner?.GetIcon();
        character.Object.Switch(character.Sprite != null);
        bar.Object.Parent!.Switch(item is Equipment.Item);
        // The bar starts at the old value for StartAnimation to carry on from, while the text
        // below already gives the end.
        bar.Fill = before / Workshop.Researched;
        research.Text = after > before ? $"研究 {before}% → {after}%" : $"研究 {after}%";
    }

    /// <summary>
    /// Tell needs a tween from each plate, so one with no record or no gain returns an empty pause.
    /// The stars play only after a gauge that rose.
    /// </summary>
    public Tween StartAnimation()
    {
        if (Item is not { } line || line.ResearchValueAfter <= line.ResearchValueBefore)
            return Tweens.Pause(0, Object);
        return Tweens.Value(line.ResearchValueBefore, line.ResearchValueAfter, FillTime, percent => bar.Fill = percent / Workshop.Researched, Object).Eased(Ease.OutQuad).Then(stars.Play);
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item?.Item);
}
