/*
 * Runs the visit to the shop and its card removal service. A new visit goes through Start, which
 * opens the stall and rolls the stock; a saved one goes through Continue, which restores both; End
 * clears the shelves. A removal starts in RemoveCards, which hands the shop to the deck as its
 * IDeckEditor: OnEdit marks it busy, and CleanupEdit takes the gold and frees it again. A sale
 * arrives as a SellItemEvent and empties the place unless stock is unlimited.
 */
namespace Teka.Encounters;

enum EShopTab
{
    None = 0,
    Cards = 1,
    Potions = 2,
    Relics = 3,
}

class ShopModel() : EncounterModel("Shop", "Shop");

/// <summary>Sells cards, potions and talismans, and removes a card from the deck. Its wares and their prices have a file each.</summary>
partial class Shop : Encounter<Shop, ShopModel, ShopView>, IDeckEditor
{
    /// <summary>
    /// Busy lasts from OnEdit to CleanupEdit. Enabled goes false with the first removal, unless
    /// removals are unlimited, and is restored from the save.
    /// </summary>
    bool isEditBusy, isRemoveEnabled = true;

    /// <summary>
    /// Prices and stock are static and would otherwise leak into the next run. The static
    /// constructor registers the reset once, however many shops are made.
    /// </summary>
    static Shop() => RunScope.OnReset(() =>
    {
        Clear();
        ForgetStock();
    });

    public Shop() : this(new ShopModel()) { }

    public Shop(IDungeonCell? cell) : base(new ShopModel(), cell) { }

    /// <summary>
    /// The save only selects this overload; its contents are applied in Continue.
    /// </summary>
    public Shop(ShopSave? shopSave) : this(Floor.CurrentCell) { }

    public Shop(ShopModel? model) : this(model, null) { }

    public Shop(ShopModel? model, ShopView? view) : base(model, view, null) { }

    public static bool IsRemoveAvailable => GetCurrent()?.isRemoveEnabled ?? false;

    public override BaseEncounterEvent? StartEvent => new ShopEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new ShopLeaveEvent(this);
    public override EGameState EncounterState => EGameState.Shopping;

    public static void Enter(IDungeonCell? cell) => GameTick.RunCoroutine(new Shop(cell).ResolveStart());

    public static void RemoveCards()
    {
        // Only checks that the price can be paid; the gold is taken in CleanupEdit.
        if (GetCurrent() is { isRemoveEnabled: true, isEditBusy: false } shop && Player.CanPay(RemovePrice) && !IsLeaving)
            GameTick.RunCoroutine(Deck.RemoveCards(shop));
    }

    /// <summary>A removal has begun: closes the service unless it is unlimited.</summary>
    public static bool TryDisableCardRemove()
    {
        if (UnlimitedRemoval.Value >= 1 || GetCurrent() is not { } shop)
            return false;
        // Closes the panel only. The flag isRemoveEnabled is changed in OnEdit.
        shop.AttachedView?.DisableCardRemove();
        return true;
    }

    // A drag that begins on a card moves the shelf.

    public static void BeginCardScroll(PointerEvent pointer) => GetCurrent()?.AttachedView?.CardScroller?.OnDragBegin(pointer);
    public static void TickCardScroll(PointerEvent pointer) => GetCurrent()?.AttachedView?.CardScroller?.OnDragMove(pointer);
    public static void EndCardScroll(PointerEvent pointer) => GetCurrent()?.AttachedView?.CardScroller?.OnDragEnd(pointer);

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        Listen<RefreshGoldEvent>(OnGoldChange);
    }

    public override void RefreshView()
    {
        // Also rewrites the purse, as SetRemoveCardPrice does both.
        AttachedView?.SetRemoveCardPrice(RemovePrice);
        AttachedView?.SetBackgroundImage(EBackgroundType.ShopBackground);
    }

    public override void HideView()
    {
        base.HideView();
        StopListening<RefreshGoldEvent>(OnGoldChange);
    }

    public override void TrashView()
    {
        base.TrashView();
        StopListening<RefreshGoldEvent>(OnGoldChange);
    }

    public override IEnumerator<Wait> Start()
    {
        Open();
        FillStock();
        yield return Wait.For(base.Start());
    }

    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        if (sectionSave is not ShopSave shopSave)
            yield break;
        // the prices on the shelves ask for the current shop
        SetAsCurrent();
        // Must be set before Open, which shows or hides the removal panel by it.
        isRemoveEnabled = shopSave.IsRemoveAvailable;
        Open();
        LoadStock(shopSave);
        yield return Wait.For(base.Continue(gameSave, gameSave?.EncounterSave));
    }

    public override IEnumerator<Wait> End()
    {
        StopListening<SellItemEvent>(OnSell);
        ClearStock();
        yield return Wait.For(base.End());
    }

    public void OnEdit()
    {
        // Set ahead of the early return, so that even with unlimited removals a second one can't
        // begin before this one is cleaned up.
        isEditBusy = true;
        if (UnlimitedRemoval.Value >= 1)
            return;
        isRemoveEnabled = false;
        AttachedView?.DisableCardRemove();
    }

    public bool IsBusy() => isEditBusy;

    public IEnumerator<Wait> CleanupEdit()
    {
        // Must be paid before the count goes up, since RemovePrice depends on it: the first
        // removal costs 75, and only then does the tag change to 100.
        Player.TryPay(RemovePrice);
        RemovalCount++;
        AttachedView?.SetRemoveCardPrice(RemovePrice);
        isEditBusy = false;
        yield return default;
    }

    void Open()
    {
        // Matched by the StopListening in End.
        Listen<SellItemEvent>(OnSell);
        isEditBusy = false;
        if (GetAndConvertView() is not { } view)
            return;
        if (isRemoveEnabled)
            view.EnableCardRemove();
        else
            view.DisableCardRemove();
    }

    void OnGoldChange(RefreshGoldEvent gold) => AttachedView?.SetRemoveCardPrice(RemovePrice);

    void OnSell(SellItemEvent sell)
    {
        // With unlimited stock the item stays on the shelf and can be bought again.
        if (UnlimitedStock.Value < 1)
            sell.Item?.SellOut();
    }
}
