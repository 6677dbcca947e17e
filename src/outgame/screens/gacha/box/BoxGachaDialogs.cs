/*
 * Holds the three dialogs that open over an event's box gacha: one picks the step of the second
 * button, one resets the box, one confirms and sends a draw. Each does its work inside CloseWith
 * and reaches the stall's state through the shared PScreenEventGacha record. Reset and draw both
 * bring that state up to date with Fetch; the draw then goes on to the opening show.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenEventGachaSetting : DialogProperties
{
    public int Purchase2Index;

    /// <summary>The draws of each step.</summary>
    public List<int> LotNumList = [];
}

/// <summary>Chooses how many the second button draws.</summary>
sealed class ScreenEventGachaSetting : DialogController<PScreenEventGachaSetting>
{
    [Authored(Required = true)] WidgetToggle toggleButtons = null!;
    [Authored(Required = true)] Button okButton = null!;
    [Authored] List<Label> textList = [];

    protected override void OnCreate() => okButton.Clicked.Add(() => CloseWith(() =>
    {
        // The shared record is what the stall builds its second button from, so the index must be
        // stored there before the stall is updated.
        UI.Record<PScreenEventGacha>().Purchase2ButtonCurrentIndex = Properties.Purchase2Index = toggleButtons.Get();
        UI.UpdateScreen(ScreenEnumerations.ScreenEventGacha);
    }));

    protected override void OnPropertiesSet()
    {
        toggleButtons.Set(Properties.Purchase2Index);
        // Zip stops at the shorter side, so a label without a step keeps the text it had.
        foreach ((Label text, int draws) in textList.Zip(Properties.LotNumList))
            text.Text = $"{draws}回";
    }
}

sealed class PScreenGachaResetConfirm : DialogProperties
{
    public int PrizeTableID;
}

/// <summary>Puts her box aside, with all that is still in it, for the next.</summary>
sealed class ScreenGachaResetConfirm : DialogController<PScreenGachaResetConfirm>
{
    [Authored(Required = true)] Button resetButton = null!;

    protected override void OnCreate() => resetButton.Clicked.Add(() => CloseWith(SendRequest));

    void SendRequest()
    {
        var stall = UI.Record<PScreenEventGacha>();
        // Taken before Fetch, whose answer replaces the boxes; the tracked event has to name the
        // box that was put aside.
        int before = stall.CurrentBoxNum;
        stall.Fetch(Properties.PrizeTableID, () =>
        {
            AnalyticsManager.TrackEvent("event_gachabox", $"reset_{stall.Gacha?.Name}_{before}");
            // The news of a chapter takes this notice's place.
            if (!stall.ShowUnlockStoryDialogFlg)
                Popups.Notice("ガチャリセット", "ガチャの中身をリセットしました");
            // Comes after the flag has been read, because the stall clears it when its properties
            // are set.
            UI.UpdateScreen(stall.ID);
        });
    }
}

sealed class PScreenEventGachaConfirm : DialogProperties
{
    public BoxGachaPurchase? Purchase;
    public BoxGachaButtonInfo? Button;

    /// <summary>The featured prizes that the stall shows.</summary>
    public List<int> PickUpItems = [];
}

/// <summary>Says what a draw takes, and sends it. All is booked before the show begins.</summary>
sealed class ScreenEventGachaConfirm : DialogController<PScreenEventGachaConfirm>
{
    static readonly int[] trackedSteps = [10, 50, 100];

    [Authored(Required = true)] Label message = null!, nextBoxText = null!;
    [Authored(Required = true)] WidgetGachaPurchasePlate plate = null!;
    [Authored(Required = true)] Button okButton = null!;

    protected override void OnCreate() => okButton.Clicked.Add(() => CloseWith(SendRequest));

    protected override void OnPropertiesSet()
    {
        if (Properties is not { Purchase.GachaItemRemainSum: int left, Button: var (_, _, points, draws, price) })
            return;
        // The last two numbers are the balance before and after: 500 points at a price of 200 show
        // as 500 and 300.
        plate.Prepare(points.GetIcon(), points.GetPlateName(), points.Number, points.Number - price);
        message.Text = $"<color=#F18219>{points.Name}</color>を\n{price:N0}個消費して\nガチャを引きますか？";
        // With 30 lots left, a draw of 50 shows the note: 30 empty this box and 20 come from the
        // next. A draw of exactly 30 hides it.
        nextBoxText.Object.Switch(draws > left);
        nextBoxText.Text = $"<color=#FFF200>※現在の箱を{left}回で全て引き切り、\n余った{draws - left}回分は、次の箱から引きます。</color>";
    }

    void SendRequest()
    {
        if (Properties is not { Purchase: { } purchase, Button: { } button })
            return;
        var request = new BoxGachaLottery.Request
        {
            gacha_id = purchase.Gacha.ID, button_key = purchase.Gacha.PurchaseCurrencyString(button.ButtonIndex), emission_key = button.PurchaseIndex,
        };
        ServerCall.Send<BoxGachaLottery.Response>(ApiName.BoxGachaLottery, request, reply =>
        {
            // The new holdings are booked before the routine starts, since RefreshPlate reads the
            // points from this same storage.
            NetworkDataStorage.Instance.Apply(reply.userInfo, [.. NetworkDataStorage.Holdings, NetworkDataStorage.Category.Mission, NetworkDataStorage.Category.Storage]);
            // An endless box has no steps: its button always carries index 0 and a count that
            // varies, so the count itself is tracked. Elsewhere step 1 is tracked as 50times, and
            // the single draw as 1time whatever was counted.
            int counted = purchase.IsEndless ? button.LotNum : trackedSteps[button.PurchaseIndex];
            AnalyticsManager.TrackEvent("event_gachacount", button.ButtonIndex == 0 ? "1time" : $"{counted}times");
            UI.StartRoutine(GotoGachaMain(reply.states));
        });
    }

    /// <summary>What she has drawn is shown whether or not the boxes' new state comes.</summary>
    IEnumerator<Wait> GotoGachaMain(BoxGachaLottery.States? states)
    {
        var stall = UI.Record<PScreenEventGacha>();
        int before = stall.CurrentBoxNum;
        // Runs ahead of the fetch so that the event page's plate shows the payment even if the
        // boxes' state fails to come.
        stall.RefreshPlate();
        yield return stall.Fetch();
        // A higher number means that the draw emptied at least the box it began in. Going from 3
        // to 5 sends one event, for 3; a failed fetch leaves the number alone and sends none.
        if (before < stall.CurrentBoxNum)
            AnalyticsManager.TrackEvent("event_gachabox", $"complete_{stall.Gacha?.Name}_{before}");
        if (UI.IsVisible(stall.ID))
            UI.Show(new PScreenEventGachaMain { States = states, PickUpItemIDList = Properties.PickUpItems });
    }
}
