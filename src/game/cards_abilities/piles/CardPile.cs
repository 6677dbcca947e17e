/*
 * Represents a pile of cards whose settings come from a CardPileModel. Piles made from an
 * ECardPile value take their model from a static table and so share it with other piles of that
 * value, while the remaining constructors accept a model from the caller. The constructors all end
 * in the last one, which hands model, view and cards to the collection base.
 */
namespace Teka.Cards;

class CardPileModel(string id, string name, bool isConcealOrder, int capacity = -1, bool isShowEmpty = true) : CardCollectionModel(id, name, capacity)
{
    /// <summary>Looked through, its cards are sorted by name.</summary>
    public bool IsConcealOrder { get; } = isConcealOrder;
    public bool IsShowEmpty { get; } = isShowEmpty;
}

static class CardPileUtils
{
    /// <summary>
    /// Filled once, with one model per enum value, so a new value gets its model without a change
    /// here. The enum name serves as both id and name, and DrawPile alone conceals its order. Two
    /// enum names with the same number would give a duplicate key and make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<ECardPile, CardPileModel> styles = Enum.GetValues<ECardPile>().ToDictionary(
        pile => pile, pile => new CardPileModel(pile.ToString(), pile.ToString(), pile == ECardPile.DrawPile));

    /// <summary>
    /// Returns the stored instance, not a copy. A number cast to ECardPile that is no declared
    /// value throws KeyNotFoundException.
    /// </summary>
    public static CardPileModel GetStyle(ECardPile pile) => styles[pile];
}

class CardPile : CardCollection<CardPileModel, CardPileView>, IClickableEntity, IInspectableGroup
{
    public CardPile(ECardPile style, IEnumerable<Card>? cards) : this(CardPileUtils.GetStyle(style), cards) { }
    public CardPile(CardPileModel? pileModel, IEnumerable<Card>? cards) : this(pileModel, null, cards) { }
    public CardPile(ECardPile style, CardPileView? view, IEnumerable<Card>? cards) : this(CardPileUtils.GetStyle(style), view, cards) { }
    public CardPile(CardPileModel? pileModel, CardPileView? view, IEnumerable<Card>? cards) : base(pileModel, view, cards) { }

    public bool IsReveal() => false;
    public List<string> GetMaterialsID() => [];
    public void SetDisable(bool isDisable) { }
    public bool IsUpgradable() => false;
    /// <summary>
    /// Forwards to the overload with upgradable set to false. That overload is not virtual, so
    /// overriding this method leaves calls with an explicit argument as they are.
    /// </summary>
    public virtual bool TryInspect() => TryInspect(false);
    public bool TryInspect(bool upgradable) => false;
    public virtual bool ToggleInspection() => false;
    public virtual void Close() { }

    public override void RefreshView() { }
    protected override void OnTrashView() { }
    protected override void OnAdd(Card entity) { }
    public override void Remove(Card entity) { }
    public virtual void OnTap(TapEvent tap) { }
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }
}

class CardPileView : CardCollectionView
{
    public void SetCount(int count) { }
}
