/*
 * Shows a stack of cards as a count and lays the cards out on a tap. Adding and removing keep the
 * count in step and play a matching animation, while the cards' own views stay hidden until
 * TryInspect opens a grid in the EntityInspector. A pile with concealed order is laid out by name
 * unless IsReveal allows the true order. ToggleInspection uses the remembered grid to decide
 * between opening and closing.
 */
namespace Teka.Cards;

class CardPileModel(string id, string name, bool isConcealOrder, int capacity = -1, bool isShowEmpty = true) : CardCollectionModel(id, name, capacity)
{
    /// <summary>Looked through, its cards are sorted by name.</summary>
    public bool IsConcealOrder { get; } = isConcealOrder;
    /// <summary>
    /// When false, a pile that has run out plays "Empty" instead of "Shrink".
    /// </summary>
    public bool IsShowEmpty { get; } = isShowEmpty;
}

static class CardPileUtils
{
    /// <summary>
    /// One model for each kind, shared by the piles of that kind. Only the draw pile conceals its
    /// order.
    /// </summary>
    static readonly Dictionary<ECardPile, CardPileModel> styles = Enum.GetValues<ECardPile>().ToDictionary(
        pile => pile, pile => new CardPileModel(pile.ToString(), pile.ToString(), pile == ECardPile.DrawPile));

    public static CardPileModel GetStyle(ECardPile pile) => styles[pile];
}

/// <summary>Cards that lie on each other: the player sees how many there are, and can look through them.</summary>
class CardPile : CardCollection<CardPileModel, CardPileView>, IClickableEntity, IInspectableGroup
{
    /// <summary>
    /// The grid this pile opened last, kept to recognise it in the inspector.
    /// </summary>
    EntityGrid<Card>? inspectable;
    bool isDisable;

    public CardPile(ECardPile style, IEnumerable<Card>? cards) : this(CardPileUtils.GetStyle(style), cards) { }
    public CardPile(CardPileModel? pileModel, IEnumerable<Card>? cards) : this(pileModel, null, cards) { }
    public CardPile(ECardPile style, CardPileView? view, IEnumerable<Card>? cards) : this(CardPileUtils.GetStyle(style), view, cards) { }
    public CardPile(CardPileModel? pileModel, CardPileView? view, IEnumerable<Card>? cards) : base(pileModel, view, cards) { }

    /// <summary>Looked through, it shows its true order.</summary>
    public bool IsReveal() => Model?.IsConcealOrder != true || GetName().Contains("Draw") && Deck.IsRevealed();

    public List<string> GetMaterialsID() => [.. GetEntities().Where(card => card.GetCardType() == ECardType.Material).Select(card => card.GetID())];

    /// <summary>Taps on it do nothing for now.</summary>
    public void SetDisable(bool isDisable) => this.isDisable = isDisable;

    public bool IsUpgradable() => GetEntities().Exists(card => card.IsUpgradable());

    /// <summary>Stands over its cards when they are laid out.</summary>
    protected virtual string Heading => AttachedView?.Label?.Text ?? "";

    public virtual bool TryInspect() => TryInspect(false);

    /// <param name="upgradable">Only the cards that can still learn something.</param>
    public bool TryInspect(bool upgradable)
    {
        // While the player is choosing among cards in a window, the pile stays shut.
        if (Window.IsAnyOpen<IPickupSelectWindow<Card>>())
            return false;
        if (IsEmpty())
        {
            Animate("Shrink");
            return false;
        }
        Animate("Inspect");
        IEnumerable<Card> shown = GetEntities();
        if (upgradable)
            shown = shown.Where(card => card.IsUpgradable());
        // Sorting by name keeps the player from reading off what comes next. It orders only the
        // list on show: a pile of Zap, Arc is laid out as Arc, Zap, yet Zap stays on top.
        if (!IsReveal())
            shown = shown.OrderBy(card => card.GetName(), StringComparer.Ordinal);
        List<Card> cards = [.. shown];
        // Reached when the pile has cards but none of them is upgradable.
        if (cards.Count == 0)
            return false;
        inspectable = new EntityGrid<Card>(cards, new EntityGridModel("", Heading));
        EntityInspector.Inspect(inspectable);
        // OnAdd hid these views, so they have to be shown again for the grid.
        foreach (Card card in GetEntities())
        {
            card.DisableSorting(ESortingLayer.Cards);
            card.ShowView();
        }
        return true;
    }

    public virtual bool ToggleInspection()
    {
        // If another layout has taken the inspector since, the tap opens this pile again rather
        // than closing the other one.
        if (inspectable == null || EntityInspector.InspectionLayout != inspectable)
            return TryInspect(false);
        Close();
        return true;
    }

    public virtual void Close()
    {
        inspectable = null;
        EntityInspector.Close();
    }

    public override void RefreshView()
    {
        base.RefreshView();
        if (AttachedView is not { } view || Model == null)
            return;
        view.SetCount(GetSize());
        if (IsEmpty() && !Model.IsShowEmpty)
            Animate("Empty");
    }

    public override void Remove(Card entity)
    {
        base.Remove(entity);
        AttachedView?.SetCount(GetSize());
        // Judged after the base removal, so the card is no longer counted. Going from 2 cards to 1
        // plays "Shrink"; going from 1 to 0 plays "Empty" if IsShowEmpty is false.
        Play(IsEmpty() && Model?.IsShowEmpty == false ? "Empty" : "Shrink");
        entity.DisableSorting(ESortingLayer.Cards);
    }

    protected override void OnAdd(Card entity)
    {
        base.OnAdd(entity);
        AttachedView?.SetCount(GetSize());
        // In the pile a card is only part of the count.
        entity.HideView();
        entity.DisableSorting(ESortingLayer.Cards);
        Play("Grow");
    }

    protected override void OnTrashView() => TrashAll();

    public virtual void OnTap(TapEvent tap)
    {
        if (isDisable || Upgrader.IsUpgrading || GameState.IsOngoing(EGameState.UpgradeWindow))
            return;
        // The sound answers a real opening or closing, so a tap on an empty pile makes none.
        if (ToggleInspection())
            SFX.Play(ESFX.TapMisc);
    }

    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }

    /// <summary>A pile that nobody sees stays without a view.</summary>
    void Play(string trigger)
    {
        if (AttachedView != null)
            Animate(trigger);
    }
}

class CardPileView : CardCollectionView
{
    [Authored] Label? countText;

    /// <summary>Which pile it is.</summary>
    [Authored] public Label? Label { get; private set; }

    public void SetCount(int count) => countText.Write($"{count}");
}
