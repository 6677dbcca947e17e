/*
 * Shows the cost and gain of a recovery and, on yes, has the server carry it out. The payment
 * arrives as one dictionary for both kinds, and UsesCurrency decides in each step whether it is
 * read as a stone price or as candles with counts. OnPropertiesSet works out the preview locally;
 * OKButton sends the request, and its reply updates the storage, the screens and the analytics in
 * that order.
 */
using Protocol;
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Core;

sealed class PScreenHomeBPConfirm : DialogProperties
{
    public RecoveryItem RecoveryItem = null!;
    public UserInfo UserInfo = null!;

    /// <summary>Candles with their counts, or the two kinds of stones, whose amounts add up to the price.</summary>
    public OrderedDictionary<int, int> ChosenUseItemID = [];

    /// <summary>
    /// For stones this is the price. For candles the same sum would be a number of pieces, so
    /// callers ask UsesCurrency first.
    /// </summary>
    public int GetOverallPrice => ChosenUseItemID.Values.Sum();

    /// <summary>
    /// The key alone decides, whatever its amount, so a candle payment must not carry it.
    /// </summary>
    public bool UsesCurrency => ChosenUseItemID.ContainsKey(PackedId.FreeStones);
}

/// <summary>Says what a recovery takes and brings, and books it.</summary>
sealed class ScreenHomeBPConfirm : DialogController<PScreenHomeBPConfirm>
{
    [Authored(Required = true)] PaymentPlates payment = null!;
    [Authored(Required = true)] Label BPBefore = null!, BPAfterMin = null!, BPAfterMax = null!, EffectDescription = null!;
    [Authored(Required = true)] Button YesButton = null!;

    /// <summary>
    /// Looked up anew on each pass, and meant for candle payments: the keys must be ids of recovery
    /// items.
    /// </summary>
    IEnumerable<(RecoveryItem.Item Candle, int Count)> Candles => Properties.ChosenUseItemID.Select(chosen => (Properties.RecoveryItem.GetItem(chosen.Key)!, chosen.Value));

    protected override void OnCreate() => YesButton.Clicked.Add(OKButton);

    protected override void OnPropertiesSet()
    {
        // Each candle line holds the stock before and after: owning 5 and taking 2 gives 5 and 3,
        // and the text below gets the 2 back by subtraction.
        Payment price = Properties.UsesCurrency ? PaymentPlates.InStones(Properties.GetOverallPrice)
            : new([.. Candles.Where(each => each.Count > 0).Select(each => new Payment.Line(each.Candle.ID, each.Candle.Number, each.Candle.Number - each.Count))], 0);
        payment.Show(price);

        (int points, int limit) = (Properties.UserInfo.BP ?? 0, Properties.UserInfo.BPMax ?? 0);
        // The gain from stones depends on price and limit; candles add their value times their
        // count, so three worth 10 bring 30.
        int gain = Properties.UsesCurrency ? Recovery.GainFor(Properties.GetOverallPrice, limit) : Candles.Sum(each => each.Candle.BPRecoveryValue * each.Count);
        (BPBefore.Text, BPAfterMin.Text, BPAfterMax.Text) = ($"{points}/{limit}", $"{points + gain}", $"/{limit}");
        string paid = string.Join("と", price.Lines.Select(line => $"{PaymentPlates.Means(line.Item)?.GetName()}×<color=#F18219>{line.Before - line.After}</color>"));
        EffectDescription.Text = $"{paid}を消費して、\nBPを<color=#82FAFF>{gain}</color>回復しますか";
    }

    void OKButton()
    {
        RecoverBP.Request request = Properties.UsesCurrency ? new() { use_drop_stone = Properties.GetOverallPrice } : new() { ticket_id_list = Properties.ChosenUseItemID };
        ServerCall.Send<User.Info>(ApiName.RecoverBP, request, user =>
        {
            // The reply is applied before the screens update, so that they draw the new stamina
            // and stocks.
            NetworkDataStorage.Instance.Apply(user, Category.UserInfo, Category.Currency, Category.RecoveryItem, Category.Mission);
            UI.UpdateScreen(ScreenEnumerations.ScreenHomeBP, ScreenEnumerations.ScreenMainMenuHeader);
            Purses.Refresh();
            AudioManager.Instance.PlaySE("match");
            Close();
            // Candles are tracked once per kind, not per piece. For stones the price tells the
            // small recovery from the full one.
            IEnumerable<string> counted = Properties.UsesCurrency ? [Properties.GetOverallPrice == Recovery.SmallPrice ? "bp_3recovery" : "bp_max_recovery"]
                : Candles.Select(each => each.Candle.DataType == RecoveryItem.Type.Times_1 ? "bp_1recovery" : "bp_10recovery");
            foreach (string name in counted)
                AnalyticsManager.TrackEvent("bp", name);
        });
    }
}
