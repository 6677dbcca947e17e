/*
 * Fills the booth's panel for the gacha that the list panel's record has selected. OnPropertiesSet
 * does nearly all the work: it builds a fresh _purchaseCommon, then derives texts, switches,
 * prices and prizes from it and from the gacha's row. The button handlers read that same object
 * later through Gacha, so a gacha must have been set before they are pressed. Deal spreads lists
 * of varying length over the fixed sets of authored widgets, and ShowTrade ends the filling with
 * the coin plate and the shop button's pulse.
 */
using Protocol;

namespace Outgame.UI.Screens;

sealed class PScreenPanelGachaTop : PanelProperties
{
    public Currency Currency = null!;
    public GachaPremiumShop GachaPremiumShop = null!;
}

/// <summary>The owl's booth, with the chosen gacha's poster, best prizes, prices and coins.</summary>
sealed class ScreenPanelGachaTop : PanelController<PScreenPanelGachaTop>
{
    const string Moment = "yyyy年M月d日HH:mm";

    /// <summary>One that stays open for longer than this has its last day only because the table wants one.</summary>
    static readonly TimeSpan forEver = TimeSpan.FromDays(3650);

    [Authored(Required = true)] SceneObject contents = null!, showcaseRoot = null!, resetButton = null!;
    [Authored(Required = true)] Image poster = null!;
    [Authored(Required = true)] Label description = null!, period = null!, attention = null!, shopMessage = null!;
    [Authored(Required = true)] Button probabilityButton = null!, pickUpButton = null!, shopButton = null!;
    [Authored(Required = true)] WidgetGachaCurrencyPlate coinPlate = null!;
    [Authored(Required = true)] TweenPlayer shopPulse = null!;
    [Authored] List<WidgetGachaPurchaseButton> purchaseButtons = [];
    [Authored] List<WidgetGachaCurrencyPlate> currencyPlates = [];
    [Authored] List<WidgetGachaShowpiece> showcase = [];
    [Authored] List<WidgetGachaPickUpItem> pickUpItems = [];

    /// <summary>
    /// Replaced whenever properties arrive with a gacha chosen. When none is chosen the early
    /// return leaves the former one here, with the contents switched off.
    /// </summary>
    GachaPurchaseCommon _purchaseCommon = null!;

    GachaTable.Item Gacha => _purchaseCommon.GachaItem;

    protected override void OnCreate()
    {
        // Handlers are added once, before a gacha is known, so they look up _purchaseCommon and
        // Gacha at the press and follow each later change of gacha.
        probabilityButton.Clicked.Add(() =>
        {
            if (_purchaseCommon.HasAllEquipmentAwakened())
                GachaPurchaseCommon.GachaCompletedDialog();
            else
                UI.Show(new PScreenDialogGachaProbability { GachaItem = Gacha });
        });
        pickUpButton.Clicked.Add(() => UI.Show(new PScreenGachaPickUp { GachaItem = Gacha }));
        shopButton.Clicked.Add(OpenShop);
    }

    protected override void OnPropertiesSet()
    {
        var list = UI.Record<PScreenPanelGachaList>();
        GachaTable.Item? gacha = list.GachaInfo == null ? null : list.GachaItem();
        contents.Switch(gacha != null);
        if (gacha == null)
            return;
        _purchaseCommon = new(gacha, list.GetGachaInfo(gacha.ID));
        poster.Sprite = gacha.Banner;
        description.Text = gacha.Description;
        // Both ends are in milliseconds. A span of 3,651 days reads as having no deadline, while
        // one of exactly 3,650 days still prints its dates, because the comparison is strict.
        period.Text = TimeSpan.FromMilliseconds(gacha.DayEnd - gacha.DayStart) > forEver ? "期限はありません"
            : $"{GameTime.FromUnixTime(gacha.DayStart).ToString(Moment)}～{GameTime.FromUnixTime(gacha.DayEnd).ToString(Moment)}";
        period.Object.Switch(gacha.PrizeTableID != 0);
        // A dash and an empty text both mean that the row has nothing to pick up.
        pickUpButton.Object.Switch(gacha.Pickup is not ("-" or ""));
        probabilityButton.Object.Switch(gacha.IsSengu());
        bool canBeDrawn = gacha.IsSengu() || gacha.IsBox() || gacha.Type == "tutorial";
        // A gacha of another kind gets an empty list here, which makes Deal put all the purchase
        // buttons away rather than leave those of the gacha shown before.
        Deal(purchaseButtons, canBeDrawn ? _purchaseCommon.GetPurchaseButtonInfoList() : [], (button, info) => button.Prepare(_purchaseCommon, info));
        Deal(pickUpItems, gacha.IsBox() ? _purchaseCommon.GetPickUpItems() : [], (slot, info) => slot.Prepare(info));
        resetButton.Switch(list.GetGachaInfo(gacha.ID)?.reset_button == true);
        showcaseRoot.Switch(!gacha.IsBox());
        // Several buttons may take the same currency, so the ids are made distinct to give it one
        // plate. OfType then drops whatever did not resolve to something storable, nulls included.
        Deal(currencyPlates, [.. gacha.GetAllPurchaseCurrencyId().Distinct().Select(GachaPurchaseCommon.Item).OfType<IInventoryStorable>()],
            (plate, means) => plate.Prepare(means, PlateNameOf(means)));
        // Rarity decides first and the emission rate only breaks ties, both from high to low;
        // prizes equal in both keep their order. Deal shows as many as there are places, so the
        // best survive the cut.
        Deal(showcase, [.. GachaPurchaseCommon.PrizesOf(gacha).OrderByDescending(prize => (prize.GetRarity(), prize.EmissionRate))], (place, prize) => place.Show(GachaPurchaseCommon.Item(prize.ItemID)));
        ShowTrade(Properties.Currency.GetItem(gacha.GetShopPointID()));
    }

    protected override void OnShowAnimationEnd()
    {
        if (UI.CurrentLayoutID == LayoutEnumerations.LeftGachaPremium)
            StartRoutine(OpenShopOnceListed());
    }

    IEnumerator<Wait> OpenShopOnceListed()
    {
        // The button's state is asked only after the server has gone quiet, since it may have been
        // switched off during the wait.
        yield return Wait.For(Wait.Until(() => !ServerCall.IsBusy));
        if (shopButton.IsActive)
            OpenShop();
    }

    void OpenShop() => UI.Show(new PScreenPremiumShop { GachaItem = Gacha });

    /// <summary>Tickets look much alike at this size, so they are told apart by what they promise.</summary>
    static string PlateNameOf(IInventoryStorable means) => means switch
    {
        Currency.Item stones => stones.GetPlateName(),
        GachaTicket.Item { DataRarity: > DataRarity.R and var promised } => $"{promised}",
        GachaTicket.Item => "1回",
        _ => "",
    };

    /// <summary>One thing to each place; the places that are left over are put away.</summary>
    static void Deal<TPlace, TThing>(List<TPlace> places, List<TThing> things, Action<TPlace, TThing> show) where TPlace : Component
    {
        // With five places and three things, places 0 to 2 are shown and 3 and 4 are switched off.
        // Things beyond the last place are dropped without a word, so the order of the list
        // decides what is seen.
        foreach (var (index, place) in places.Index())
        {
            place.Object.Switch(index < things.Count);
            if (index < things.Count)
                show(place, things[index]);
        }
    }

    void ShowTrade(Currency.Item? coin)
    {
        // A coin without a deadline counts as open at any time; one with a deadline must have the
        // present moment inside its window.
        bool isOpen = coin != null && (!coin.HasDeadline || coin.Window.IsValid(GameTime.UnixNow));
        // The plate's parent is switched, so what hangs beside the plate goes with it. This stands
        // before the null check because a gacha without a coin must hide it too.
        coinPlate.Object.Parent!.Switch(isOpen);
        if (coin == null)
            return;
        coinPlate.Prepare(coin, "");
        shopMessage.Text = $"{Gacha.ShopCurrencyType}\nと交換";
        attention.Text = coin.WillBeRecycled() ? $"ガチャコインは{GameTime.FromUnixTime(coin.CloseAt).ToString(Moment)}に\n{Properties.Currency.GetItem(coin.PostProcess)?.Name}になります" : "";
        // One affordable offer on this gacha's own list is enough: with 30 coins, a price of 30
        // starts the pulse and 31 does not. The other branch has to pause it, as the pulse may
        // still run from the gacha shown before.
        if (Properties.GachaPremiumShop.Rows.Any(offer => offer.ShopListID == Gacha.GetShopListID() && offer.SellPrice <= coin.Number))
            shopPulse.Play();
        else
            shopPulse.Pause();
    }
}

/// <summary>One of the best prizes. A press tells what it does.</summary>
sealed class WidgetGachaShowpiece : Component
{
    [Authored(Required = true)] ItemFace itemFace = null!;

    IInventoryStorable? prize;

    /// <summary>
    /// The prize is kept in the same step that shows it, so the press handler, added only once,
    /// opens the one now on display.
    /// </summary>
    public void Show(IInventoryStorable? item) => itemFace.Show(prize = item);

    protected override void OnCreate() => Get<Button>()!.Clicked.Add(() => ItemDetails.Open(prize));
}

/// <summary>How much she has of something that the booth takes.</summary>
sealed class WidgetGachaCurrencyPlate : Component
{
    [Authored(Required = true)] Image icon = null!;
    [Authored(Required = true)] Label amount = null!, dropName = null!;

    public void Prepare(IInventoryStorable means, string name) => (icon.Sprite, amount.Text, dropName.Text) = (means.GetIcon(), $"{means.GetNumber():N0}", name);
}
