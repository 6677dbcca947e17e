/*
 * Turns the shared PScreenEventGacha record into the stall. Each time properties arrive with a
 * gacha and its box, a fresh BoxGachaPurchase is built, and from it come the lots left, the
 * featured cells and the offers on the two draw buttons. A press returns through Pressed with the
 * very info the button displays, and Confirm hands it on with the purchase to the confirming
 * dialog. The prize cells at the end serve both this stall and the list of a box's contents.
 */
namespace Outgame.UI.Screens;

/// <summary>The stall of an event's box gacha: the box, its featured prizes, and the buttons that draw from it or put it aside.</summary>
sealed class ScreenEventGacha : DialogController<PScreenEventGacha>
{
    const int PickUpSlots = 3;

    [Authored(Required = true)] Label windowName = null!, currentBoxNum = null!;
    [Authored(Required = true), Format(1)] Label gachaPoints = null!, lotsLeft = null!;
    [Authored(Required = true)] Image pointsIcon = null!;
    [Authored(Required = true)] WidgetItemBoxBoxPrize pickUps = null!;
    [Authored(Required = true)] WidgetBoxGachaPurchaseButton single = null!, many = null!;
    [Authored(Required = true)] Button contentButton = null!, resetButton = null!, settingButton = null!;
    [Authored(Required = true)] SceneObject resetNote = null!;

    /// <summary>
    /// Null until both a gacha and its box are known. The reset and setting handlers read it at the
    /// press and count on its being there.
    /// </summary>
    BoxGachaPurchase? purchase;

    protected override void OnCreate()
    {
        single.Pressed.Add(Confirm);
        many.Pressed.Add(Confirm);
        contentButton.Clicked.Add(() => UI.Show(new PScreenEventGachaList { Gacha = Properties.Gacha, CurrentGachaInfo = Properties.CurrentGachaInfo }));
        resetButton.Clicked.Add(() => UI.Show(new PScreenGachaResetConfirm { PrizeTableID = purchase!.Gacha.BoxTableID }));
        // A step's place in this list is its index, the same number that the dialog's toggle gives
        // back and CreateButtonInfo takes.
        settingButton.Clicked.Add(() => UI.Show(new PScreenEventGachaSetting
        {
            Purchase2Index = Properties.Purchase2ButtonCurrentIndex, LotNumList = [.. Enumerable.Range(0, 3).Select(purchase!.Gacha.GetPurchase2Emission)],
        }));
    }

    protected override void OnPropertiesSet()
    {
        // Without the server's state of the box there is nothing to draw from, so the widgets keep
        // what they last showed.
        if (Properties is not { Gacha: { } gacha, CurrentGachaInfo: { } box })
            return;
        purchase = new(gacha, box);
        (windowName.Text, pointsIcon.Sprite) = (Properties.EventName, Properties.CurrencyItem?.GetIcon());
        currentBoxNum.Text = $"<size=60%>現在<size=100%>{box.box_num}<size=60%>箱目";
        gachaPoints.Fill(Properties.CurrencyItem?.Number);
        lotsLeft.Fill(purchase.GachaItemRemainSum);
        // The cut matters beyond the display: Confirm collects its featured ids from these cells,
        // so a fourth featured prize is not among them.
        pickUps.Fill(purchase.Prizes(isPickUp: true).Take(PickUpSlots));
        resetButton.UnlockButton(box.reset_button);
        resetNote.Switch(box.reset_button);
        single.SetButtonInfo(purchase.CreateButtonInfo(0, 0));
        // In the endless boxes the count follows from the lots left and the points she holds, and
        // the chosen step plays no part, which is why the setting button is hidden below.
        many.SetButtonInfo(purchase.IsEndless ? purchase.CreateButtonInfoOver12Box() : purchase.CreateButtonInfo(1, Properties.Purchase2ButtonCurrentIndex));
        settingButton.Object.Switch(!purchase.IsEndless);
        if (Properties.ShowUnlockStoryDialogFlg)
            Popups.Notice("ストーリー解放", "新たなイベントストーリーが\n解放されました。");
        // Cleared once told, or the next update of the stall would tell it again. Take on the
        // record sets it anew with each answer.
        Properties.ShowUnlockStoryDialogFlg = false;
    }

    /// <summary>
    /// The featured ids travel with the draw as far as the opening show, where they help decide
    /// which of the two boxes drops.
    /// </summary>
    void Confirm(BoxGachaButtonInfo button) => UI.Show(new PScreenEventGachaConfirm
    {
        Purchase = purchase, Button = button, PickUpItems = [.. pickUps.Cells.Select(cell => cell.Item!.ItemData.GetID())],
    });
}

sealed class WidgetBoxGachaPurchaseButton : Component
{
    [Authored(Required = true)] Image gachaPointIcon = null!;
    [Authored(Required = true)] Label gachaLotNumText = null!, priceText = null!;

    BoxGachaButtonInfo? info;

    /// <summary>Told only of a draw that she can pay for.</summary>
    public Signal<BoxGachaButtonInfo> Pressed { get; } = new();

    public void SetButtonInfo(BoxGachaButtonInfo? buttonInfo)
    {
        info = buttonInfo;
        // Null info, from a row that names no gacha points, hides the whole button; the texts set
        // next are then unseen.
        Object.Switch(info != null);
        (gachaPointIcon.Sprite, gachaLotNumText.Text, priceText.Text) = (info?.Points.GetIcon(), $"{info?.LotNum}回引く", $"{info?.Price}");
        Get<Button>()!.UnlockButton(info?.CanBeDrawn == true);
    }

    protected override void OnCreate() => Get<Button>()!.Clicked.Add(() =>
    {
        // Checked against the info itself at the press, so Pressed keeps its promise without
        // leaning on how a locked button treats clicks.
        if (info is { CanBeDrawn: true })
            Pressed.Raise(info);
    });
}

sealed class WidgetItemBoxBoxPrize : WidgetItemBox<BoxPrize>;

/// <summary>A prize of a box, among the featured ones or in the list of all. It is stamped when its last lot is gone.</summary>
sealed class PWidgetItemBoxBoxPrize : PWidgetItemBoxItem<BoxPrize>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!;
    [Authored(Required = true), Format(2)] Label countText = null!;

    public override void Reset(BoxPrize? prize)
    {
        // These cells cannot stand empty: a null prize throws here, before the base takes it.
        ArgumentNullException.ThrowIfNull(prize);
        base.Reset(prize);
        itemFace.Show(prize.ItemData);
        itemFace.IsGot = prize.Remaining == 0;
        // A lot of three reads as the name with ×3; a lot of one shows the name alone.
        itemName.Text = prize.ItemData.GetName() + (prize.UnitNum > 1 ? $" ×{prize.UnitNum}" : "");
        countText.Fill(prize.Remaining, prize.Max);
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item?.ItemData);
}
