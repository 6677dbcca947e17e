/*
 * Shows what a draw costs and sends it, either at once from the OK button or after the fade of
 * PlayFadeOut. GetGachaLottery books the reply, reports it, and leaves the gacha and the drawn
 * states in the records of the result and the show. Only then does it close and open the show,
 * which finds its data ready.
 */
using Protocol;
using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenDialogGachaConfirm : DialogProperties
{
    public GachaTable.Item? GachaItem;
    public int PurchaseIndex;
    public Payment? Payment;
}

/// <summary>Says what a draw takes, and sends it. All is booked before the show begins.</summary>
sealed class ScreenDialogGachaConfirm : DialogController<PScreenDialogGachaConfirm>
{
    const int SingleTicket = 71321600, SRTicket = 71339008, SSRTicket = 71340032;
    const string FirstSRTicket = "FirstSRTicket";

    /// <summary>
    /// Keyed by equipment id. Pieces that are not listed here are not reported in Track.
    /// </summary>
    static readonly Dictionary<uint, string> trackNames = new()
    {
        [79712319] = "wp_ougon", [79712329] = "wp_bloods", [79711275] = "wp_gekitou", [79710218] = "wp_zetsumetu",
        [79712314] = "am_shugo", [79711270] = "am_bougo", [79710240] = "am_hayasa", [79694884] = "ac_chohiki",
    };

    [Authored(Required = true)] Label message = null!;
    [Authored(Required = true)] Button okButton = null!;
    [Authored(Required = true)] WidgetGachaFadeOutCurtain fadeOut = null!;
    [Authored(Required = true)] PaymentPlates payment = null!;

    /// <summary>For a button that is to let the dialog go dark before it sends the draw.</summary>
    public void PlayFadeOut() => fadeOut.StartFadeOut(GetGachaLottery);

    protected override void OnCreate() => okButton.Clicked.Add(GetGachaLottery);

    protected override void OnPropertiesSet()
    {
        // The curtain stays black after a draw, so it has to be put away whenever the dialog is
        // filled again.
        fadeOut.SetActive(false);
        if (Properties is { GachaItem: { } gacha, Payment: { } price })
            message.Text = $"<color=#F18219>{payment.Show(price)}</color>を\n{gacha.PurchasePriceInt(Properties.PurchaseIndex):N0}個消費して\n購入しますか？";
    }

    void GetGachaLottery()
    {
        // A press while the dialog is already closing must not send another draw.
        if (IsClosing || Properties.GachaItem is not { } gacha)
            return;
        var request = new GachaLottery.Request { gacha_id = gacha.ID, button_key = gacha.PurchaseCurrencyString(Properties.PurchaseIndex) };
        // If the call fails, the dialog just closes, and neither holdings nor records are touched
        // here.
        ServerCall.Send<GachaLottery.Response>(ApiName.GachaLottery, request, reply =>
        {
            NetworkDataStorage.Instance.Apply(reply.userInfo, [.. NetworkDataStorage.Holdings, NetworkDataStorage.Category.Mission, NetworkDataStorage.Category.Storage]);
            Track(gacha, reply.userInfo);
            UI.Record<PScreenGachaResult>().GachaItem = gacha;
            UI.Record<PScreenGachaMain>().States = reply.states;
            Close();
            // Without drawn items there is nothing to present; the holdings are already booked and
            // the dialog is closed.
            if (reply.states?.items is not { Count: > 0 })
                return;
            // The show is already open when a draw is repeated from its result. Then the old
            // result is closed and the show updated in place, rather than shown a second time.
            if (UI.IsDialogVisible(ScreenEnumerations.ScreenGachaMain))
            {
                UI.ForceClose(ScreenEnumerations.ScreenGachaResult);
                UI.UpdateScreen(ScreenEnumerations.ScreenGachaMain);
                return;
            }
            UI.Show(ScreenEnumerations.ScreenGachaMain);
        }, Close);
    }

    void Track(GachaTable.Item gacha, User.Info? user)
    {
        foreach ((uint id, User.Equipment piece) in user?.equip_list?.Where(entry => trackNames.ContainsKey(entry.Key)) ?? [])
        {
            AnalyticsManager.TrackEvent("bench", $"bench_{trackNames[id]}_get");
            if (piece.progress >= Workshop.Researched)
                AnalyticsManager.TrackEvent("bench", $"bench_{trackNames[id]}_100");
        }
        // Only the first line of the payment decides how the draw is reported, so Payment must be
        // set and have at least one.
        int means = Properties.Payment!.Lines[0].Item;
        // The first draw with this ticket is reported as a tutorial step instead of a gacha event;
        // the stored flag sends later ones on to the names below.
        if (means == SRTicket && Preferences.GetInt(FirstSRTicket) == 0)
        {
            AnalyticsManager.TrackEvent("tutorial", "tutorial_gacha_10tk");
            Preferences.Set(FirstSRTicket, 1);
            return;
        }
        // The order of the cases counts: the three named tickets come before the general ticket
        // class, whose other members are not reported. Anything else goes by the number of draws:
        // 10 gives sengu_10, 1 gives sengu_1_free, other numbers give nothing.
        string? name = means switch
        {
            SingleTicket => "gacha_sengu_1_ticket",
            SRTicket => "gacha_sengu_10_SRticket",
            SSRTicket => "gacha_sengu_10_SSRticket",
            PackedId.PaidStones => "sengu_1_paid",
            _ when PackedId.ClassOf(means) == DataClass.GachaTicket => null,
            _ => gacha.GetPurchaseEmission(Properties.PurchaseIndex) switch { 10 => "sengu_10", 1 => "sengu_1_free", _ => null },
        };
        if (name != null)
            AnalyticsManager.TrackEvent("gacha", name);
    }
}
