namespace Teka.Cards;

/// <summary>The fan of the hand. Every card lies in a slot; the slots close up around the card that is shown.</summary>
class HandView : CardCollectionView, ISingletonView
{
    /// <summary>Seconds between two cards that are dealt.</summary>
    const float DealtApart = 0.05f;

    [Authored] public SceneObject? CardPreview { get; private set; }
    /// <summary>The last frame of the slots' clip that the fan uses.</summary>
    [Authored] public float TotalFrames { get; private set; } = 33;
    /// <summary>Frames from one card to the next, at most.</summary>
    [Authored] public float MaxSlotDistance { get; private set; } = 5;
    /// <summary>The part of that distance which stays open where the shown card was.</summary>
    [Authored(Name = "inPreviewGap")] public float PreviewGap { get; private set; } = 0.75f;
    [Authored] public float PreviewSpeed { get; private set; } = 20;
    [Authored] public float UnPreviewSpeed { get; private set; } = 20;
    [Authored] float addSpeed = 1, rearrangeSpeed = 0.5f;
    [Authored] List<HandSlot> cardSlots = [];
    double lastDealt;

    public void Add(Card card, bool immediate) => GameTick.RunCoroutine(AddToSlot(card, immediate));

    public void AddRange(IEnumerable<Card> cards, bool immediate)
    {
        foreach (Card card in cards)
            Add(card, immediate);
    }

    public void Remove(Card card) => GameTick.RunCoroutine(RemoveFromSlot(card));

    public IEnumerator<Wait> AddToSlot(Card newCard, bool immediate)
    {
        Routine? refresh = GameTick.RunCoroutine(RefreshSlots(false));
        if (GetSlotFor(newCard) is { } slot)
        {
            if (slot.IsEmpty())
            {
                slot.Set(newCard);
                if (!immediate)
                    Deal(newCard);
            }
            Routine? arranging = GameTick.RunCoroutine(slot.ReArrangeInHand(this, addSpeed, immediate));
            if (!immediate)
                yield return Wait.For(arranging);
        }
        yield return Wait.For(refresh);
        newCard.EnablePlayabilityUpdate(false, false);
    }

    public IEnumerator<Wait> RemoveFromSlot(Card targetCard)
    {
        if (FindSlot(targetCard) is { } slot)
            yield return Wait.For(slot.RewindAndClear());
        yield return Wait.For(RefreshSlots(false));
    }

    public IEnumerator<Wait> RefreshSlots(bool immediate)
    {
        var arranging = new List<Routine?>();
        foreach (HandSlot slot in cardSlots)
        {
            if (!slot.Exists() || slot.IsEmpty() || EntityInspector.IsInspecting(slot.Entity))
                continue;
            if (slot.Entity is Card card && !Hand.Has(card))
            {
                card.TrashView();
                slot.Clear();
            }
            arranging.Add(slot.StartArrange(this, rearrangeSpeed, immediate));
        }
        foreach (Routine? routine in arranging)
            yield return Wait.For(routine);
        Hand.RefreshPlayability();
    }

    public HandSlot? GetFreeSlot() => cardSlots.Find(slot => slot.Exists() && slot.IsEmpty());
    /// <summary>The first free one, unless the card comes back before it had quite left.</summary>
    public HandSlot? GetSlotFor(Card card) => FindSlot(card) ?? GetFreeSlot();
    public SceneObject? GetFreeSlotTransform() => GetFreeSlot()?.Object;
    public SceneObject? GetSlotTransform(Card card) => FindSlot(card)?.Object;

    /// <summary>The card has arrived in front: its slot is free for others.</summary>
    public void SendToPreview(Card card)
    {
        GameTick.RunCoroutine(RemoveFromSlot(card));
        if (CardPreview.Exists() && card.GetTransform() is { } shown)
        {
            if (shown.Parent.Exists())
                CardPreview.Scale = shown.Parent.Scale;
            shown.SetParent(CardPreview);
            (shown.LocalPosition, shown.Turn, shown.Scale) = (default, 0, Vector2.One);
        }
        card.CenterCanvasGroup();
    }

    /// <summary>The card is back: it takes the first free slot at once.</summary>
    public void ReturnFromPreview(Card card)
    {
        Add(card, true);
        card.CenterCanvasGroup();
    }

    /// <summary>Cards that come at the same time are seen to leave their pile one after the other.</summary>
    void Deal(Card card)
    {
        if (card.RawView is not CardView { Paper: { } paper } || ZoneManager.GetZone(card.PreviousZone)?.GetCenter() is not { IsActive: true } pile)
            return;
        lastDealt = Math.Max(Clock.Now, lastDealt + DealtApart);
        paper.ComeFrom(pile, (float)(lastDealt - Clock.Now));
    }

    HandSlot? FindSlot(Card card) => cardSlots.Find(slot => slot.Exists() && slot.Entity == card);
}
