/*
 * Offers stamina for candles or stones and hands the player's choice to a confirm dialog, which
 * does the booking. OnPropertiesSet gives each BPButton its item, stock and starting amount; after
 * that ShowWays redraws the locks and labels whenever a count changes or the countdown reaches
 * another second. The count or price lives in BPButton.Use and totals are summed from there on
 * demand, so no second tally has to be kept in step. A payment leaves through Confirm as item ids
 * with amounts. Once the dialog has gone, the opener's callback runs and its wishes are cleared.
 */
using Protocol;
using Protocol.Rules;

namespace Outgame.UI.Core;

sealed class PScreenHomeBP : DialogProperties
{
    public RecoveryItem RecoveryItem = null!;
    public UserInfo UserInfo = null!;
    public Currency Currency = null!;

    /// <summary>Runs once, when it has gone.</summary>
    public Action? CloseCallback;

    /// <summary>What whoever opened it needs; 0 where she came by herself.</summary>
    public int BPUse;
}

/// <summary>Four ways to get stamina back at once: two sizes of candles, and two prices in stones.</summary>
sealed class ScreenHomeBP : DialogController<PScreenHomeBP>, IUpdate
{
    /// <summary>
    /// The order matters: IsStone compares against _stone_restore_weak, so candles must stand
    /// before it and stones from it onward.
    /// </summary>
    public enum RestorationType { _1x_restore, _10x_restore, _stone_restore_weak, _stone_restore_strong }

    [Authored(Required = true)] List<BPButton> RestoreVariations = [];
    [Authored(Required = true)] Button itemPay = null!;
    [Authored(Required = true)] Label CurrentBP = null!, NewBP = null!, BPRestoreTime = null!, remark = null!;
    [Authored(Required = true)] Label BPUpperLimitIncreaseTime = null!;

    /// <summary>Seen only while the server has raised her limit.</summary>
    [Authored(Required = true)] SceneObject raisedLimit = null!;

    /// <summary>
    /// The seconds last drawn. -1 lies outside the 0 to 59 of a span still ahead, so it stands for
    /// nothing drawn yet.
    /// </summary>
    int _prevSecond = -1;

    int BP => Properties.UserInfo.BP ?? 0;

    int BPMax => Properties.UserInfo.BPMax ?? 0;

    IEnumerable<BPButton> Candles => RestoreVariations.Where(way => !way.IsStone);

    /// <summary>
    /// Use counts pieces here: three candles worth 1 and two worth 10 give 23.
    /// </summary>
    int WantToAddBP => Candles.Sum(way => way.Use * way.StepWeight);

    int AllStones => Owned(Currency.Type.StonesFree) + Owned(Currency.Type.StonesPaid);

    public void Update()
    {
        if (!IsBeingShown)
            return;
        TimeSpan span = GameTime.SpanUntilDate(Properties.UserInfo.BpRecoverTime);
        if (span.Seconds == _prevSecond)
            return;
        _prevSecond = span.Seconds;
        span = span < TimeSpan.Zero ? TimeSpan.Zero : span;
        // The span may cover several points, and the remainder leaves the wait for the next one:
        // at 5 minutes a point, 12:30 left would read 02:30.
        BPRestoreTime.Text = $"{span.Minutes % Stamina.MinutesPerPoint:00}:{span.Seconds:00}";
        // The gauge may have let a point grow.
        ShowWays();
    }

    /// <summary>
    /// The gap between price and stock: a price of 50 with 20 stones owned gives ×30. Free and paid
    /// stones count together.
    /// </summary>
    public void ShortageStone(int useStone) => UI.Show(new PScreenHomeBPStoneShortage { Number = $"×{Math.Abs(useStone - AllStones)}" });

    protected override void OnCreate()
    {
        // Item is set wherever Use is above 0: a missing candle is offered with a stock of 0, and
        // Plus needs Use to be below the stock.
        itemPay.Clicked.Add(() => Confirm(new(Candles.Where(way => way.Use > 0).Select(way => KeyValuePair.Create(way.Item!.GetID(), way.Use)))));
        foreach (BPButton way in RestoreVariations)
        {
            way.Plus?.Clicked.Add(() => Step(way, 1));
            way.Minus?.Clicked.Add(() => Step(way, -1));
            // The whole price goes under the free stones, with 0 for the paid ones. The confirm
            // dialog knows a stone payment by that key and adds up the amounts.
            way.Ok?.Clicked.Add(() => Confirm(new() { [PackedId.FreeStones] = way.Use, [PackedId.PaidStones] = 0 }));
            way.Shortage?.Clicked.Add(() => ShortageStone(way.Use));
        }
    }

    protected override void OnPropertiesSet()
    {
        foreach (BPButton way in RestoreVariations)
        {
            RecoveryItem.Item? candle = Properties.RecoveryItem.GetItem(way.RestoreType == RestorationType._1x_restore ? RecoveryItem.Type.Times_1 : RecoveryItem.Type.Times_10);
            IInventoryStorable? stone = Properties.Currency.GetItem(Currency.Type.StonesFree);
            // The strong way is tested first because IsStone holds for it too. Stones start with
            // Use at their price, candles at 0.
            if (way.RestoreType == RestorationType._stone_restore_strong)
                way.Offer(stone, AllStones, Recovery.FullPrice, $"BPを上限分（{BPMax}）回復します。");
            else if (way.IsStone)
                way.Offer(stone, AllStones, Recovery.SmallPrice, $"BPを{Recovery.SmallGain}回復します。");
            else
                way.Offer(candle, candle?.GetNumber() ?? 0, 0, $"BPを{candle?.BPRecoveryValue}回復します。");
        }
        TimeSpan raisedFor = GameTime.SpanUntilDate(Properties.UserInfo.BpExtendTime);
        raisedLimit.Switch(raisedFor > TimeSpan.Zero);
        BPUpperLimitIncreaseTime.Text = $"上限アップ　あと{raisedFor:dd}日";
        // Lets the next Update redraw the countdown even if the same second was drawn before.
        _prevSecond = -1;
        ShowWays();
    }

    protected override void CheckProperties()
    {
        Purses.Refresh();
        UI.UpdateScreen(ScreenEnumerations.ScreenDungeonFooterStart, ScreenEnumerations.ScreenDungeonPrepare, ScreenEnumerations.ScreenDungeonParty);
    }

    protected override void OnHideAnimationEnd()
    {
        // The callback is taken out before the record is cleared and is run last, so that it can
        // open this dialog again with a new callback and BPUse without losing them.
        Action? closed = Properties.CloseCallback;
        (Properties.CloseCallback, Properties.BPUse) = (null, 0);
        closed?.Invoke();
    }

    static void Confirm(OrderedDictionary<int, int> payment) => UI.Show(new PScreenHomeBPConfirm { ChosenUseItemID = payment });

    int Owned(Currency.Type type) => Properties.Currency.GetItem(type)?.GetNumber() ?? 0;

    void Step(BPButton way, int by)
    {
        // The locks that ShowButtons sets hold Use between 0 and the stock, so they must be
        // renewed after each step.
        way.Use += by;
        ShowWays();
    }

    void ShowWays()
    {
        int add = WantToAddBP;
        bool isAllowed = Recovery.IsAllowed(BP, BPMax);
        // Asks whether one more candle of this kind would fit on top of those already chosen. Only
        // Plus heeds that answer; stones add a weight of 0.
        foreach (BPButton way in RestoreVariations)
            way.ShowButtons(isAllowed, Recovery.HasRoom(BP, add + way.StepWeight));
        itemPay.UnlockButton(add > 0 && isAllowed && Recovery.HasRoom(BP, add));
        CurrentBP.Text = $"{BP} / {BPMax}";
        NewBP.Text = add == 0 ? CurrentBP.Text : $"<color=#82FAFF>{BP + add}</color> / {BPMax}";
        // Being over the limit outranks the opener's need. With BPUse 8 and BP 5 the remark asks
        // for 3 more.
        remark.Text = !isAllowed ? "上限をこえている間は、回復できません。"
            : Properties.BPUse > BP ? $"出発には、BPがあと{Properties.BPUse - BP}必要です。"
            : $"BPは{Stamina.MinutesPerPoint}分ごとに1回復します。";
    }
}

/// <summary>One way of recovering: candles are counted out with a stepper, stones have a fixed price and their own button.</summary>
sealed class BPButton : Component
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!, OwnText = null!, DescriptionText = null!;
    [Authored] Label? UseNumberText;

    int own;

    [Authored(Required = true)] public ScreenHomeBP.RestorationType RestoreType { get; set; }
    [Authored] public Button? Minus { get; set; }
    [Authored] public Button? Plus { get; set; }
    [Authored] public Button? Ok { get; set; }

    /// <summary>Lies over the locked button while stones are missing, and tells how many.</summary>
    [Authored] public Button? Shortage { get; set; }

    public bool IsStone => RestoreType >= ScreenHomeBP.RestorationType._stone_restore_weak;

    public IInventoryStorable? Item { get; private set; }

    /// <summary>The stamina of one candle.</summary>
    public int StepWeight => (Item as RecoveryItem.Item)?.BPRecoveryValue ?? 0;

    /// <summary>
    /// For candles the pieces chosen so far; for stones the price, which stays as Offer set it.
    /// </summary>
    public int Use { get; set; }

    public void Offer(IInventoryStorable? item, int owned, int use, string description)
    {
        (Item, own, Use) = (item, owned, use);
        itemFace.Show(item);
        (itemName.Text, OwnText.Text, DescriptionText.Text) = (item?.GetName() ?? "", $"×{owned}", description);
    }

    public void ShowButtons(bool isAllowed, bool hasRoom)
    {
        UseNumberText?.Text = $"{Use}";
        Plus?.UnlockButton(isAllowed && hasRoom && Use < own);
        Minus?.UnlockButton(Use > 0);
        // A stock equal to the price is enough. Ok and Shortage exclude each other: at a price of
        // 50, owning 49 shows Shortage and owning 50 unlocks Ok. While recovery is not allowed,
        // neither is available.
        Ok?.UnlockButton(isAllowed && Use <= own);
        Shortage?.Object.Switch(isAllowed && Use > own);
    }
}

sealed class PScreenHomeBPStoneShortage : DialogProperties
{
    /// <summary>How many are missing, such as "×30".</summary>
    public string Number = "";
}

sealed class ScreenHomeBPStoneShortage : DialogController<PScreenHomeBPStoneShortage>
{
    [Authored(Required = true)] Label Number = null!;

    protected override void OnPropertiesSet() => Number.Text = Properties.Number;
}
