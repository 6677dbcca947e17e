/*
 * Runs a test screen with two faces: a portal for signing up or logging in, and a menu with
 * banners, purchase buttons and stone counters. Enter leads from one to the other, and opens the
 * menu after every banner has its row. From then on a banner's press goes to GachaInfoDisp, and a
 * purchase button's to EmittionGacha. Both Enter and EmittionGacha run through Busy, whose mask
 * also carries the loading sign, the result cards and the tap that turns them.
 */
using TekaFirebaseApi.Debug;
using TekaFirebaseTest;

namespace TekaGachaTest;

/// <summary>Draws from a gacha without the owl, and shows what came as the numbers that the server sent.</summary>
sealed class GachaTest : Component
{
    const string UidKey = "UID";

    /// <summary>
    /// The orders matter: banners are asked and placed in the order of the first list, purses in
    /// that of the second. TestData.Gacha must stay among the gachas, because gachaID starts with
    /// it and GachaInfoDisp expects to find its banner.
    /// </summary>
    static readonly int[] gachas = [TestData.Gacha, 2, 11, 12, 13], stones = [PackedId.PaidStones, PackedId.FreeStones];

    readonly List<GachaBanner> banners = [];
    readonly List<(SceneObject Ticket, Image Coin)> buttons = [];
    readonly Dictionary<int, Label> currencyRemain = [];
    SceneObject portal = null!, menu = null!, maskTap = null!, nowLoading = null!, popUp = null!, logIn = null!;
    Label title = null!, information = null!, uidText = null!, popUpText = null!;
    Image popUpCard = null!;
    int gachaID = TestData.Gacha;
    bool wasTapped;

    protected override void OnCreate()
    {
        Pieces.Page(Object, "Gacha Test", "hue-gacha");
        MakePortal();
        MakeMenu();
        MakeMask();
        menu.Switch(false);
        maskTap.Switch(false);
        // OfferLogin goes by whether the key exists, so an empty UID left under it would still
        // offer a login.
        if (Preferences.GetText(UidKey) == "")
            Preferences.Delete(UidKey);
        OfferLogin();
    }

    static void OnError(Exception error)
    {
        if (error is TekaFirebaseException refusal)
            Log.Error($"{refusal.ErrorCode}: {refusal.Message}");
        else
            Log.Error(error, "the gacha test");
    }

    void OfferLogin()
    {
        logIn.Switch(Preferences.Has(UidKey));
        Pieces.Part(logIn, "label").Text = $"Log In\nUID:{Preferences.GetText(UidKey)}";
    }

    /// <summary>Nothing else can be pressed meanwhile. However it ends, the screen is free afterwards.</summary>
    void Busy(IEnumerator<Wait> steps)
    {
        StartRoutine(Masked());

        IEnumerator<Wait> Masked()
        {
            maskTap.Switch(true);
            ShowPopUp(false);
            // The steps run as a routine of their own, so an early yield break in them ends only
            // the steps, and the mask still comes off here.
            yield return Wait.For(StartRoutine(steps));
            maskTap.Switch(false);
        }
    }

    /// <param name="uid">None signs up.</param>
    IEnumerator<Wait> Enter(string? uid)
    {
        // Removing a handler that isn't there does nothing, so after any number of entries it is
        // attached once and an error is logged once.
        Api.OnError -= OnError;
        Api.OnError += OnError;
        ApiResult<string> init = ApiTest.Unit.Init(uid);
        ApiTest.Work(init);
        yield return init.Done;
        if (init.Response == null)
            yield break;
        // Saved before the registration is asked about: if a later step fails, the portal stays
        // open and already offers a login with this UID.
        Preferences.Set(UidKey, uidText.Text = init.Response);
        Preferences.Save();
        OfferLogin();

        // The server knows a device again, so signing up may lead to the account that the panel has registered.
        var known = ApiTest.Unit.IsUserRegisteredAsync();
        yield return known.Done;
        // At most one of the two calls is made. Without an answer to the first question both stay
        // null, and the wait below falls back to the call that is already done; then no user is
        // found and the entry ends.
        var registration = known.Response is { exists: false } ? ApiTest.Unit.UserRegisterAsync() : null;
        var login = known.Response is { exists: true } ? ApiTest.Unit.LoginAsync() : null;
        yield return (registration ?? login ?? (ApiResult)known).Done;
        if ((registration?.Response?.user ?? login?.Response?.user) is not { } user)
            yield break;
        ShowStones(user.info);

        foreach (GachaBanner banner in banners)
        {
            yield return Wait.For(banner.GachaInfoTest());
            // One missing row ends the entry with the portal still open. GachaInfoDisp relies on
            // this when it takes MasterData as present.
            if (banner.MasterData == null)
                yield break;
        }
        yield return ApiTest.Unit.GachaScreenCompositionAsync().Done;
        // Places are counted among the visible banners alone, so a hidden one leaves no gap: the
        // first three stand at heights 330, 150 and -30.
        foreach (var (place, banner) in banners.Where(banner => banner.Object.IsOn).Index())
            banner.Object.AnchoredPosition = new(-560, 330 - place * 180);
        GachaInfoDisp(gachaID);
        portal.Switch(false);
        menu.Switch(true);
    }

    /// <summary>
    /// Reached by a banner's press and at the end of Enter. The id is kept in gachaID, which the
    /// next draw sends to the server.
    /// </summary>
    void GachaInfoDisp(int gachaId)
    {
        gachaID = gachaId;
        GachaMaster.Row gacha = banners.Find(banner => banner.Id == gachaId)!.MasterData!;
        banners.ForEach(banner => banner.ShowChosen(banner.Id == gachaId));
        (title.Text, information.Text) = (gacha.Name ?? "", gacha.Description ?? "");
        (string? Picture, string? Price, int Prizes)[] offers =
        [
            (gacha.Purchase1Button, gacha.Purchase1Price, gacha.Purchase1Emission),
            (gacha.Purchase2Button, gacha.Purchase2Price, gacha.Purchase2Emission),
            (gacha.Purchase3Button, gacha.Purchase3Price, gacha.Purchase3Emission),
        ];
        foreach (var (number, (ticket, coin)) in buttons.Index())
        {
            // With Buttons at 2, tickets 0 and 1 are shown and the third is hidden, though its
            // texts are filled in all the same.
            ticket.Switch(number < gacha.Buttons);
            // An offer without a picture path gives null and keeps the coin that was there before.
            coin.Sprite = Pieces.Sprite(offers[number].Picture) ?? coin.Sprite;
            (Pieces.Part(ticket, "label").Text, Pieces.Part(ticket, "price").Text) = ($"{offers[number].Prizes}回", offers[number].Price ?? "");
        }
    }

    /// <summary>
    /// The button's key goes to the server as it is, for example "Purchase2CurrencyID". Without a
    /// reply the routine ends before any card is shown.
    /// </summary>
    IEnumerator<Wait> EmittionGacha(string button_key)
    {
        var draw = Api.CallAsync<GachaLottery.Response>(ApiName.GachaLottery, new GachaLottery.Request { gacha_id = gachaID, button_key = button_key });
        yield return draw.Done;
        if (draw.Response is not { } drawn)
            yield break;
        ShowStones(drawn.userInfo);
        ShowPopUp(true);
        foreach (var (count, item) in (drawn.states?.items ?? []).Index())
        {
            // A rarity below R gets the card of R, while the text shows the number as it was sent.
            popUpCard.Sprite = Pieces.Sprite($"gachacard/gacha_cardb_{DataUtilities.RarityText(Math.Max(item.rarity, (int)DataRarity.R))}");
            popUpText.Text = $"{item.items_id}\n{item.rarity}\n\nCount : {count + 1}";
            // Reset for each card, since the mask also takes taps while the draw is loading; such
            // a tap would otherwise skip the first card.
            for (wasTapped = false; !wasTapped;)
                yield return default;
        }
        ShowPopUp(false);
        yield return ApiTest.Unit.GachaScreenCompositionAsync().Done;
    }

    /// <summary>A reply names only what has changed.</summary>
    void ShowStones(User.Info? info)
    {
        // Counters whose currency is absent from the reply keep their text, as do all of them when
        // info is null.
        foreach (var (id, counter) in currencyRemain)
            if (info?.currency_list?.GetValueOrDefault((uint)id) is { } held)
                counter.Text = $"{held.num}";
    }

    /// <summary>
    /// Under the mask either the card or the loading sign is on, never both.
    /// </summary>
    void ShowPopUp(bool isShown)
    {
        popUp.Switch(isShown);
        nowLoading.Switch(!isShown);
    }

    void MakePortal()
    {
        portal = Pieces.Group(Object, "portal");
        Pieces.Piece(portal, "sheet", default, new(960, 480));
        Pieces.Ticket(portal, "Sign Up", new(0, 80), new(780, 110), () => Busy(Enter(null)), "ticket");
        // The UID is read at the press and not here, so it is the one that the last Enter saved.
        logIn = Pieces.Ticket(portal, "Log In", new(0, -70), new(780, 130), () => Busy(Enter(Preferences.GetText(UidKey))));
    }

    void MakeMenu()
    {
        menu = Pieces.Group(Object, "menu");
        banners.AddRange(gachas.Select(id => new GachaBanner(menu, id, GachaInfoDisp)));
        SceneObject sheet = Pieces.Piece(menu, "sheet", new(320, 50), new(1120, 720));
        title = Pieces.Text(sheet, "headline", new(0, 240), new(960, 70));
        information = Pieces.Text(sheet, "message", new(0, 80), new(960, 200));
        uidText = Pieces.Text(sheet, "note", new(0, -290), new(960, 36));
        for (int number = 1; number <= 3; number++)
        {
            // Declared inside the loop so that each button's action keeps its own key; number
            // itself is shared by all rounds. The tickets stand at -336, 0 and 336.
            string key = $"Purchase{number}CurrencyID";
            SceneObject ticket = Pieces.Ticket(sheet, key, new((number - 2) * 336, -160), new(326, 126), () => Busy(EmittionGacha(key)), "ticket-price");
            // The position in this list is the index into the offers of GachaInfoDisp, so both
            // must keep the same order.
            buttons.Add((ticket, ticket.Find("coin")!.Get<Image>()!));
        }
        foreach (var (place, id) in stones.Index())
        {
            SceneObject purse = Pieces.Piece(menu, "purse", new(540 + place * 240, 512), new(220, 38));
            purse.Find("coin")!.Get<Image>()!.Sprite = Pieces.Sprite(id == PackedId.PaidStones ? "icon_item/stone_paid" : "icon_item/stone_free");
            (currencyRemain[id] = Pieces.Part(purse, "amount")).Text = "0";
        }
    }

    void MakeMask()
    {
        maskTap = Pieces.Group(Object, "mask");
        maskTap.Add<Veil>().Tint = Colour.Black.WithAlpha(0.6f);
        Button tap = maskTap.Add<Button>();
        tap.Springs = false;
        tap.Clicked.Add(() => wasTapped = true);
        nowLoading = Pieces.Text(maskTap, "caption", default, new(600, 60), "Now Loading").Object;
        Pieces.Picture(nowLoading, "gacha/cog", new(0, 100), new(110)).Object.Add<InfinityRotate>();
        popUp = Pieces.Piece(maskTap, "sheet", default, new(860, 560));
        popUpCard = Pieces.Picture(popUp, null, new(-190, 0), new(300, 410));
        popUpText = Pieces.Text(popUp, "headline", new(170, 0), new(380, 320));
    }
}
