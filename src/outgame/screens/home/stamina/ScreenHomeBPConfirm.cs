using Protocol;
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Core;

sealed class PScreenHomeBPConfirm : DialogProperties
{
    public RecoveryItem RecoveryItem = null!;
    public UserInfo UserInfo = null!;
    public Currency Currency = null!;

    /// <summary>Candles with their counts, or the two kinds of stones, whose amounts add up to the price.</summary>
    public OrderedDictionary<int, int> ChosenUseItemID = [];

    public int GetOverallPrice => ChosenUseItemID.Values.Sum();

    public bool UsesCurrency => ChosenUseItemID.ContainsKey(PackedId.FreeStones);
}

/// <summary>Says what a recovery takes and brings, and books it.</summary>
sealed class ScreenHomeBPConfirm : DialogController<PScreenHomeBPConfirm>
{
    [Authored(Required = true)] List<WidgetGachaPurchasePlate> stonePlateList = [];
    [Authored(Required = true)] Label BPBefore = null!, BPAfterMin = null!, BPAfterMax = null!, EffectDescription = null!;
    [Authored(Required = true)] Button YesButton = null!;

    IEnumerable<(RecoveryItem.Item Candle, int Count)> Candles => Properties.ChosenUseItemID.Select(chosen => (Properties.RecoveryItem.GetItem(chosen.Key)!, chosen.Value));

    protected override void OnCreate() => YesButton.Clicked.Add(OKButton);

    protected override void OnPropertiesSet()
    {
        List<(IInventoryStorable Item, string Name, int Count)> paid = Properties.UsesCurrency ? Stones() : [.. Candles.Select(each => (each.Candle, each.Candle.Name, each.Count))];
        paid.RemoveAll(line => line.Count == 0);
        stonePlateList.ForEach(plate => plate.SetActive(false));
        foreach (var (plate, (item, name, count)) in stonePlateList.Zip(paid))
            plate.Prepare(item.GetIcon(), name, item.GetNumber(), item.GetNumber() - count);

        (int points, int limit) = (Properties.UserInfo.BP ?? 0, Properties.UserInfo.BPMax ?? 0);
        int gain = Properties.UsesCurrency ? Recovery.GainFor(Properties.GetOverallPrice, limit) : Candles.Sum(each => each.Candle.BPRecoveryValue * each.Count);
        (BPBefore.Text, BPAfterMin.Text, BPAfterMax.Text) = ($"{points}/{limit}", $"{points + gain}", $"/{limit}");
        string price = string.Join("と", paid.Select(line => $"{line.Item.GetName()}×<color=#F18219>{line.Count}</color>"));
        EffectDescription.Text = $"{price}を消費して、\nBPを<color=#82FAFF>{gain}</color>回復しますか";
    }

    /// <summary>The free ones go first.</summary>
    List<(IInventoryStorable, string, int)> Stones()
    {
        Currency.Item free = Properties.Currency.GetItem(Currency.Type.StonesFree)!, bought = Properties.Currency.GetItem(Currency.Type.StonesPaid)!;
        int fromFree = Math.Min(free.GetNumber(), Properties.GetOverallPrice);
        return [(free, free.GetPlateName(), fromFree), (bought, bought.GetPlateName(), Properties.GetOverallPrice - fromFree)];
    }

    void OKButton()
    {
        RecoverBP.Request request = Properties.UsesCurrency ? new() { use_drop_stone = Properties.GetOverallPrice } : new() { ticket_id_list = Properties.ChosenUseItemID };
        ServerCall.Send<User.Info>(ApiName.RecoverBP, request, user =>
        {
            NetworkDataStorage.Instance.Apply(user, Category.UserInfo, Category.Currency, Category.RecoveryItem, Category.Mission);
            UI.UpdateScreen(ScreenEnumerations.ScreenHomeBP, ScreenEnumerations.ScreenMainMenuHeader);
            Purses.Refresh();
            AudioManager.Instance.PlaySE("match");
            Close();
            IEnumerable<string> counted = Properties.UsesCurrency ? [Properties.GetOverallPrice == Recovery.SmallPrice ? "bp_3recovery" : "bp_max_recovery"]
                : Candles.Select(each => each.Candle.DataType == RecoveryItem.Type.Times_1 ? "bp_1recovery" : "bp_10recovery");
            foreach (string name in counted)
                AnalyticsManager.TrackEvent("bp", name);
        });
    }
}
