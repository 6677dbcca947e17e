/*
 * Joins a gacha's table row with what the server says of it, and turns a press on a draw button
 * into the right next step. The widget keeps the offer given to Prepare; Press leaves it with the
 * result screen's properties, then either fills the completion notice or calls CheckCurrency. That
 * compares the price with what the player holds and opens the confirmation or a message on what is
 * missing.
 */
using Protocol;
using Protocol.Rules;
using Entry = TekaFirebaseApi.GachaScreenComposition.Response.GachaInfo;

namespace Outgame.UI.Screens;

/// <summary>
/// PurchaseIndex is the button's position in the server's purchase entries. The table row is asked
/// for price, currency and number of draws with the same index, so both must keep the same order.
/// </summary>
sealed record PurchaseButtonInfo(int PurchaseIndex, int Remaining, bool IsTutorial);

/// <summary>What the result needs to offer the same draw again.</summary>
sealed record RepurchaseInfo(GachaPurchaseCommon Purchase, PurchaseButtonInfo PurchaseInfo);

/// <summary>One gacha as it is offered: its buttons, its odds, and what a press leads to.</summary>
sealed class GachaPurchaseCommon(GachaTable.Item gacha, Entry? entry)
{
    public GachaTable.Item GachaItem => gacha;

    static UIManager UI => UIManager.Instance;

    public static IInventoryStorable? Item(int id) => NetworkDataStorage.Instance.GetByID(id);

    public static IEnumerable<GachaPrizeTable.Item> PrizesOf(GachaTable.Item gacha) => NetworkDataStorage.Table<GachaPrizeTable>().Rows.Where(row => row.PrizeListID == gacha.PrizeTableID);

    /// <summary>The best group first.</summary>
    public static List<GachaOdds.Group> OddsOf(GachaTable.Item gacha) =>
    [
        .. Enumerable.Reverse(GachaOdds.Of(PrizesOf(gacha).Select(row => new GachaOdds.Prize(row.ItemID, row.EmissionRate, row.EmissionNum)),
            gacha.GetEmmisionRate, gacha.ExceededItemID, id => Item(id)?.GetProgress() ?? 0)),
    ];

    public static void GachaCompletedDialog() => UI.Record<PScreenDialogCommonPopup>().SetupMessage(PopupInfo.Popup.GachaComplete);

    /// <summary>
    /// Only a gacha for which IsSengu holds can be complete, and then only if no prize in its list
    /// is below the Researched progress.
    /// </summary>
    public bool HasAllEquipmentAwakened() => gacha.IsSengu() && PrizesOf(gacha).All(prize => prize.GetProgress() >= Workshop.Researched);

    /// <summary>
    /// Without an entry from the server the list is empty, and no buttons are offered.
    /// </summary>
    public List<PurchaseButtonInfo> GetPurchaseButtonInfoList()
        => [.. entry?.purchase?.Values.Select((button, index) => new PurchaseButtonInfo(index, button.remain, gacha.ID == ScreenPanelGachaList.TutorialGachaID)) ?? []];

    /// <summary>The featured prizes that are still in the box, and still of use to her.</summary>
    public List<PickUpItemInfo> GetPickUpItems() =>
    [
        .. from featured in entry?.pickup_items ?? []
           let item = int.TryParse(featured.Key, out int id) ? Item(id) : null
           where item != null && featured.Value.remain > 0 && item.GetProgress() < Workshop.Researched
           select new PickUpItemInfo(featured.Value.remain, featured.Value.max, item),
    ];

    /// <summary>Opens the confirmation, or says what is lacking.</summary>
    public void CheckCurrency(int buttonIndex)
    {
        // The payment is worked out from the holdings at the moment of the press and handed on to
        // the confirmation. If it falls short, missing stones have their own dialog; the other
        // message names one item and so is used only for a payment of a single line.
        var payment = Payment.Of(gacha.GetPurchaseCurrencyId(buttonIndex), gacha.PurchasePriceInt(buttonIndex), id => Item(id)?.GetNumber() ?? 0);
        if (payment.CanBePaid)
            UI.Show(new PScreenDialogGachaConfirm { GachaItem = gacha, PurchaseIndex = buttonIndex, Payment = payment });
        else if (payment.IsInStones)
            UI.Show(new PScreenHomeBPStoneShortage { Number = $"×{payment.Missing}" });
        else if (payment.Lines is [var line] && PopupInfo.Instance.Get(PopupInfo.Popup.Gacha) is { } texts)
            UI.Record<PScreenDialogCommonPopup>().SetupMessage(texts.HeaderText, Item(line.Item)?.GetName() + texts.BodyText);
    }
}

/// <summary>A ticket that draws: how often, for what, with which promise and how many times more.</summary>
sealed class WidgetGachaPurchaseButton : Component
{
    [Authored(Required = true)] Label times = null!, price = null!, promise = null!, limit = null!;
    [Authored(Required = true)] Image coin = null!;
    [Authored(Required = true)] Sprite plainPaper = null!, promisingPaper = null!;
    [Authored] Colour onPlain = Colour.White, onPromising = Colour.White;

    /// <summary>
    /// Null until Prepare has run; a press before that does nothing.
    /// </summary>
    RepurchaseInfo? offer;

    public void Prepare(GachaPurchaseCommon purchase, PurchaseButtonInfo info)
    {
        offer = new(purchase, info);
        var (gacha, index) = (purchase.GachaItem, info.PurchaseIndex);
        // A promise changes the paper, the text colour and the extra label together. The label's
        // text is written either way, but its parent is switched off when there is no promise.
        bool promises = gacha.ExistDefinedNumber(index);
        var atLeast = (DataRarity)gacha.GetDefinedRarity(index);
        times.Text = $"{gacha.GetPurchaseEmission(index)}回引く";
        price.Text = $"{gacha.PurchasePriceInt(index):N0}";
        coin.Sprite = gacha.GetButtonSprite(index);
        Get<Image>()!.Sprite = promises ? promisingPaper : plainPaper;
        times.Colour = price.Colour = promises ? onPromising : onPlain;
        // The words for "or better" are left out for SSR: one promised SSR reads SSR1つ確定, while
        // other rarities get 以上 before the number.
        promise.Text = $"{atLeast}{(atLeast == DataRarity.SSR ? "" : "以上")}{gacha.GetPurchaseEmissionDefNum(index)}つ確定";
        promise.Object.Parent!.Switch(promises);
        limit.Text = $"あと{info.Remaining}回";
        // The count is hidden when it is negative, stands for no limit, or belongs to the tutorial
        // gacha.
        limit.Object.Parent!.Switch(info is { Remaining: >= 0 and not GachaTable.LimitlessPurchase, IsTutorial: false });
        // With nothing left the button still stays open if all equipment is researched, because
        // Press then leads to the completion notice instead of a draw.
        SetButtonActive(info.Remaining > 0 || purchase.HasAllEquipmentAwakened());
    }

    public void SetButtonActive(bool isActive) => Get<Button>()!.UnlockButton(isActive);

    protected override void OnCreate() => Get<Button>()!.Clicked.Add(Press);

    void Press()
    {
        if (offer == null)
            return;
        // Stored before the outcome is known, so the result can offer this same draw again once it
        // has gone through.
        UIManager.Instance.Record<PScreenGachaResult>().RepurchaseInfo = offer;
        if (offer.Purchase.HasAllEquipmentAwakened())
            GachaPurchaseCommon.GachaCompletedDialog();
        else
            offer.Purchase.CheckCurrency(offer.PurchaseInfo.PurchaseIndex);
    }
}
