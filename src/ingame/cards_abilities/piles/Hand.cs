namespace Teka.Cards;

class HandModel() : CardCollectionModel(Hand.MaxSize);

/// <summary>The hand of a battle: index 0 has been in it longest. The class speaks for the hand that was made last; what happens to the card that is shown has a file of its own.</summary>
partial class Hand : CardCollection<HandModel, HandView>, IInspectableGroup
{
    public const int MaxSize = 10;

    static Hand() => RunScope.OnReset(() =>
    {
        Instance = null;
        ForgetCards();
    });

    public Hand(HandView? view = null, IEnumerable<Card>? cards = null) : base(new HandModel(), view, cards)
    {
        // Whatever the last battle left behind must not hold this one.
        ForgetCards();
        Instance = this;
    }

    public static Hand? Instance { get; private set; }
    public static HandView? InstanceView => Instance?.AttachedView;
    public static int CardCount => Instance?.GetSize() ?? 0;
    public static List<Card> CardsInView => Instance?.GetEntities().FindAll(card => card != InPreview && card.State != EPlayableState.Preview) ?? [];
    public static Card? InFocus { get; private set; }
    public static EntityGrid<Card>? Inspecting { get; private set; }

    public static int CountCardsInView() => CardsInView.Count;
    public static bool Has(Card? card) => Instance?.Contains(card) ?? false;
    public static int GetIndexOf(Card? card) => card == null ? -1 : Instance?.GetEntities().IndexOf(card) ?? -1;
    public static int GetIndexOf(CardView? cardView) => cardView == null ? -1 : Instance?.GetEntities().FindIndex(card => card.RawView == cardView) ?? -1;
    public static bool IsInFocus(Card? card) => card != null && card == InFocus;
    /// <summary>Where the next card comes to lie.</summary>
    public static SceneObject? GetFreeSlot(Card? card) => InstanceView?.GetFreeSlotTransform();

    /// <summary>Lets every card move to where it belongs in the fan.</summary>
    public static void Relayout()
    {
        if (InstanceView is { } view)
            GameTick.RunCoroutine(view.RefreshSlots(false));
    }

    public static void RefreshPlayability()
    {
        foreach (Card card in Instance?.GetEntities().ToArray() ?? [])
            card.RefreshPlayability();
    }

    public static void Dematerialize()
    {
        foreach (Card card in Instance?.GetEntities().ToArray() ?? [])
        {
            card.CurrentZone = EZone.None;
            GameTick.RunCoroutine(CardVFX.Dematerialize(card));
        }
    }

    public static void RaiseLeftovers()
    {
        foreach (Card card in Instance?.GetEntities().ToArray() ?? [])
        {
            card.TriggerAbilities(ETriggerCategory.OnLeftover);
            GameEvents.RaiseEvent(new LeftoverEvent(card));
        }
    }

    // Focus: the card under the pointer stands out of the fan.

    public static void FocusOn(Card? card)
    {
        ClearFocus();
        if (card == null || IsInPreview(card) || card == AwaitingPreview)
            return;
        InFocus = card;
        card.Animate("Focus");
        Sort(card, ESortingLayer.CardFocus);
        card.RefreshPlayability();
        SFX.Play(ESFX.CardFocus);
    }

    public static void FocusOff(Card? card)
    {
        if (!IsInFocus(card))
            return;
        if (!IsInPreview(card) && card != AwaitingPreview)
        {
            card!.Animate("Unfocus");
            Sort(card, ESortingLayer.Hand);
            card.RefreshPlayability();
        }
        InFocus = null;
    }

    public static void ClearFocus() => FocusOff(InFocus);

    // Looking through the hand

    public virtual bool TryInspect()
    {
        if (Inspecting != null)
            Close();
        List<Card> shown = CardsInView;
        var laidOut = new List<Card>(shown);
        laidOut.Reverse();
        if (ReturningFromPreview is { } returning)
        {
            laidOut.Remove(returning);
            laidOut.Add(returning);
        }
        Inspecting = new EntityGrid<Card>(laidOut);
        EntityInspector.Inspect(Inspecting);
        foreach (Card card in shown)
        {
            card.DisableSorting(ESortingLayer.Cards);
            card.ShowView();
        }
        return true;
    }

    public virtual bool ToggleInspection() => TryInspect();

    public virtual void Close()
    {
        EntityInspector.Close();
        Inspecting = null;
    }

    /// <summary>Puts every card back into its slot.</summary>
    public static void ReturnFromInspector()
    {
        if (InstanceView is not { } view)
            return;
        foreach (Card card in Instance!.GetEntities().ToArray())
            card.ShowView(view.GetSlotTransform(card));
        Relayout();
    }

    public override void Remove(Card entity)
    {
        base.Remove(entity);
        FocusOff(entity);
        StopAwaiting(entity);
        // The turn may have ended while it was on its way to the front.
        if (IsInPreview(entity))
            ClearPreview();
        entity.DropPreview();
        AttachedView?.Remove(entity);
    }

    protected override void OnAdd(Card entity)
    {
        base.OnAdd(entity);
        if (entity == null || AttachedView is not { } view)
            return;
        if (IsInPreview(entity))
            ClearPreview();
        entity.CurrentZone = EZone.Hand;
        view.Add(entity, false);
    }

    /// <summary>A tutorial has its own idea of what lies in front.</summary>
    static void Sort(Card card, ESortingLayer layer)
    {
        if (Tutorial.Highlighted.Count == 0 && card.RawView is { } view)
            card.EnableSorting(layer, view.GetSortingOrder());
    }

    static void ForgetCards()
    {
        InPreview = ReturningFromPreview = AwaitingPreview = InFocus = null;
        Inspecting = null;
        LockPreview = false;
    }
}
