/*
 * Shows the stall: three tabs with their shelves, the removal panel, the purse and the way out.
 * Shop reads the lists of places to fill them and calls back to set the removal price and open or
 * close the panel. Tabs change through their toggles: Follow turns a toggle going on into
 * ChangeTab, and ChangeTab called from code first switches the toggle on. Buttons only forward to
 * Shop, which decides.
 */
namespace Teka.Encounters;

/// <summary>The stall with its three shelves. A shelf offers as many things as its template has places.</summary>
class ShopView : EncounterView, ISingletonView
{
    [Authored] Sprite? tabOn, tabOff;
    [Authored] Toggle? cardsToggle, talismansToggle, potionsTab;
    [Authored] SceneObject? cardsRoot, talismansRoot, potionsRoot, cardsLayout, talismansLayout, potionsLayout;
    [Authored] List<ShopItemView> cards = [], talismans = [], potions = [];
    /// <summary>Potions and talismans once more, small, below the cards: all the stock is seen at a glance.</summary>
    [Authored] List<ShopItemView> samples = [];
    [Authored] Label? purse;
    [Authored] Slider? cardsScrollbar;
    /// <summary>The panel of the service that removes cards.</summary>
    [Authored] CanvasGroup? canvasGroup;
    [Authored] Button? removeCardButton;
    [Authored] Label? removeCardPrice;

    public IReadOnlyList<ShopItemView> Cards => cards;
    public IReadOnlyList<ShopItemView> Talismans => talismans;
    public IReadOnlyList<ShopItemView> Potions => potions;
    [Authored(Name = "cardScroller")] public ScrollView? CardScroller { get; private set; }
    public bool IsRemoveEnabled => removeCardButton.Exists() && removeCardButton.IsActive;

    /// <summary>Before the shelves are filled: each place of a potion or talisman gets its empty twin below the cards.</summary>
    public void ClearSamples()
    {
        // Pairs in order, potions first, and stops at the shorter list: with 3 potions, 3
        // talismans and 4 samples, only the first talisman gets a twin.
        foreach (var (place, sample) in potions.Concat(talismans).Zip(samples))
        {
            place.Twin = sample;
            sample.HideItem();
        }
    }

    public void ChangeTab(EShopTab tab)
    {
        // Switching the toggle on raises Changed, and the handler from Follow calls this method
        // again, now with the toggle on. A tab without a toggle skips this and is shown directly.
        if (ToggleOf(tab) is { IsOn: false } toggle)
        {
            // comes back here
            toggle.IsOn = true;
            return;
        }
        Mark(cardsToggle, tab == EShopTab.Cards);
        Mark(potionsTab, tab == EShopTab.Potions);
        Mark(talismansToggle, tab == EShopTab.Relics);
        cardsRoot.Turn(tab == EShopTab.Cards);
        potionsRoot.Turn(tab == EShopTab.Potions);
        talismansRoot.Turn(tab == EShopTab.Relics);
        if (tab == EShopTab.Cards)
        {
            // Coming back to the cards must not reopen a service that is used up. Without a
            // current shop it stays closed as well.
            canvasGroup.Turn(Shop.IsRemoveAvailable);
            GameTick.RunCoroutine(ResetScrollbar());
        }
        GameAnimation.PlayImmediate(GameAnimation.KeyOf(this, ETweenTrigger.OnTabSwitch));
    }

    public void TryLeaveShop()
    {
        // Leaving is held back while a card is being upgraded or removed.
        if (LeaveButton is { IsUsable: true } && !Upgrader.IsUpgrading && !CardRemove.IsOngoing)
            Shop.Leave();
    }

    public void EnableCardRemove() => canvasGroup.Turn(true);
    public void DisableCardRemove() => canvasGroup.Turn(false);

    public void SetRemoveCardPrice(int price)
    {
        removeCardPrice.Write(ShopItemView.Coloured(price, Player.CanPay(price) ? ShopItemView.NormalPriceColor : ShopItemView.CantBuyColor));
        // Written here as well, so that each gold change the shop passes on updates both the price
        // colour and the purse.
        purse.Write($"{PlayerInventory.Gold}");
    }

    public IEnumerator<Wait> ResetScrollbar()
    {
        // Yields once, so the scrollbar is set only after ChangeTab has gone on.
        yield return default;
        if (cardsScrollbar.Exists())
            cardsScrollbar.Value = 1;
    }

    /// <summary>Where things of the kind lie.</summary>
    public SceneObject? GetTab<T>() where T : IPickable
        => typeof(T) == typeof(Card) ? cardsLayout : typeof(T) == typeof(Potion) ? potionsLayout : typeof(T) == typeof(Relic) ? talismansLayout : null;

    protected override void OnCreate()
    {
        base.OnCreate();
        removeCardButton.AddOnPointerDown(Shop.RemoveCards);
        LeaveButton.AddOnPointerDown(TryLeaveShop);
        Follow(cardsToggle, EShopTab.Cards);
        Follow(potionsTab, EShopTab.Potions);
        Follow(talismansToggle, EShopTab.Relics);
    }

    protected override void OnLateEnable()
    {
        base.OnLateEnable();
        // Each time the view is enabled it starts on the cards, whichever tab was open before.
        ChangeTab(EShopTab.Cards);
    }

    void Follow(Toggle? toggle, EShopTab tab) => toggle?.Changed.Add(isOn =>
    {
        // A toggle going off is ignored; otherwise the tab being left would be opened again.
        if (!isOn)
            return;
        SFX.Play(ESFX.TapMisc);
        ChangeTab(tab);
    });

    /// <summary>
    /// None has no toggle, so ChangeTab then marks all three as off and hides their roots.
    /// </summary>
    Toggle? ToggleOf(EShopTab tab) => tab switch
    {
        EShopTab.Cards => cardsToggle,
        EShopTab.Potions => potionsTab,
        EShopTab.Relics => talismansToggle,
        _ => null,
    };

    void Mark(Toggle? toggle, bool isOn)
    {
        // Swaps the picture only and leaves IsOn alone, so it raises no further Changed.
        if (toggle.Exists())
            toggle.Get<Image>().Picture(isOn ? tabOn : tabOff);
    }
}
