/*
 * Handles what the player does with an item on the shelf: buying, previewing and dragging. A click
 * on the buy button leads straight to TryBuy; a click on the preview opens the inspector, whose
 * AcceptItemEvent leads there too. TryBuy pays and raises SellItemEvent, on which the shop marks
 * the item as sold out. The listeners are set in ShowView and OnClickPreview and taken off in
 * Clear.
 */
namespace Teka.Encounters;

partial class ShopItem<T>
{
    public bool TryBuy()
    {
        // the gold for a removal that is under way is still to be taken
        if (Deck.IsEditing)
            return false;
        // Paying comes last, so no gold is lost when an earlier check fails. IsBuyable is true
        // only with a sample, which is why the ! holds.
        if (!IsBuyable || Instantiate<T>(sampleItem!.GetModel()) is not { } bought || !bought.CanObtain() || !Player.TryPay(Price))
            return false;
        // its place is taken from now on, not only when it arrives
        Pickup.Reserve(bought);
        bought.TriggerAbilities(ETriggerCategory.OnBuy);
        Raise(new SellItemEvent(this));
        Raise(new ObtainEvent<T>(bought));
        GameTick.RunCoroutine(bought.StartObtain());
        return true;
    }

    /// <summary>
    /// Runs when the view is hidden. A listener added in ShowView needs its counterpart here.
    /// </summary>
    public virtual void Clear()
    {
        StopListening<ItemBuyClickEvent>(OnClickBuy);
        StopListening<ItemPreviewClickEvent>(OnClickPreview);
        StopListening<RefreshGoldEvent>(OnRefreshGold);
        StopListening<AcceptItemEvent>(OnClickAccept);
        RemoveDynamicBuyableUpdate();
    }

    public virtual void OnDragBegin(DragBeginEvent dragBegin) => Scroll(dragBegin, Shop.BeginCardScroll);
    public virtual void OnDragStay(DragStayEvent dragStay) => Scroll(dragStay, Shop.TickCardScroll);
    public virtual void OnDragEnd(DragEndEvent dragEnd) => Scroll(dragEnd, Shop.EndCardScroll);

    void Scroll(BaseInputEvent drag, Action<PointerEvent> scroll)
    {
        // Only cards pass the drag on, as the scroller belongs to their shelf.
        if (sampleItem is Card && drag.EventData is { } pointer)
            scroll(pointer);
    }

    void OnClickBuy(ItemBuyClickEvent click)
    {
        // The event isn't addressed to one item, so each compares the clicked place with its own.
        if (!IsMine(click.ClickedItem) || !TryBuy())
            return;
        SFX.Play(ESFX.TapMisc);
        // what never sells out can be bought again
        if (IsSoldOut)
            StopListening<ItemBuyClickEvent>(OnClickBuy);
    }

    /// <summary>Shows it at full size, where it can be bought as well.</summary>
    void OnClickPreview(ItemPreviewClickEvent click)
    {
        if (!IsMine(click.ClickedItem) || sampleItem == null)
            return;
        SFX.Play(ESFX.TapMisc);
        EntityInspector.Inspect(new EntitySlide<T>([sampleItem], sampleItem, IsBuyable ? "購入する" : null, "キャンセル"), hideReturn: true);
        // Listens even if the item can't be bought now, as TryBuy checks again.
        Listen<AcceptItemEvent>(OnClickAccept);
    }

    void OnClickAccept(AcceptItemEvent accept)
    {
        // Items previewed earlier may still be listening, so only the one whose sample was
        // accepted goes on.
        if (AttachedView == null || accept.Item != sampleItem || !GameState.IsOngoing(EGameState.Shopping))
            return;
        if (TryBuy())
        {
            SFX.Play(ESFX.TapAccept);
            StopListening<AcceptItemEvent>(OnClickAccept);
        }
        // Closes the inspector whether or not the purchase went through.
        EntityInspector.Close();
    }

    bool IsMine(ShopItemView clicked) => AttachedView == clicked && GameState.IsOngoing(EGameState.Shopping);

    void RemoveDynamicBuyableUpdate()
    {
        StopListening<ActionRessolvedEvent>(OnActionRessolved);
        StopListening<DisposeEvent<Potion>>(OnDisposePotion);
        StopListening<ObtainEvent<Potion>>(OnObtainPotion);
    }

    void OnRefreshGold(RefreshGoldEvent gold) => RefreshBuyable();

    void OnActionRessolved(ActionRessolvedEvent resolved)
    {
        // Of the actions, only those that allow or forbid obtaining potions matter. A sold item
        // goes on with any action, so that OnPotionsChange can drop its listeners.
        if (IsSoldOut || resolved.Action is Disable<Obtain<Potion>> or Enable<Obtain<Potion>>)
            OnPotionsChange();
    }

    void OnDisposePotion(DisposeEvent<Potion> disposed) => OnPotionsChange();

    void OnObtainPotion(ObtainEvent<Potion> obtained) => OnPotionsChange();

    void OnPotionsChange()
    {
        if (IsSoldOut)
            RemoveDynamicBuyableUpdate();
        else if (sampleItem is Potion)
            RefreshBuyable();
    }
}
