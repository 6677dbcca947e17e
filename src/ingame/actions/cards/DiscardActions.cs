/*
 * Takes cards out of play by narrowing MoveCardAction to a fixed destination and a way of
 * counting. Discard, Exile and CleanupCard override Move to trigger abilities and raise an event
 * once the move has ended. DiscardDownTo and EmptyHand keep the inherited Move, so they raise no
 * DiscardEvent themselves. They differ in how many cards go: one repeats passes, the other works
 * out the number when it resolves.
 */
namespace Teka.ActionSystem;

class Discard(IActionUser? actionUser, BaseTarget? source, int cardAmount, bool synchronously = true)
    : MoveCardAction(actionUser, source, new Target(EZone.DiscardPile, ETargetSelection.Top), cardAmount, synchronously, true)
{
    public Discard() : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1, false) { }
    public Discard(int cardAmount) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), cardAmount) { }

    /// <summary>
    /// Runs before the amount is cut to the free space. Each modifier works on the result of the
    /// one before: Discard(2) with a modifier that adds 1 asks for 3.
    /// </summary>
    protected override int ModifyAmount(int baseAmount) => ModifyBy(EStat.Discard, baseAmount);

    protected override IEnumerator<Wait> Move(Card card)
    {
        // A card already lying there is passed over, so its abilities and the event do not come a
        // second time.
        if (card.CurrentZone == EZone.DiscardPile)
            yield break;
        yield return Wait.For(base.Move(card));
        card.TriggerAbilities(ETriggerCategory.OnDiscard);
        GameEvents.RaiseEvent(new DiscardEvent(card));
    }
}

class Exile(IActionUser? actionUser, BaseTarget? source, int cardAmount, bool synchronously = true)
    : MoveCardAction(actionUser, source, new Target(EZone.ExilePile, ETargetSelection.Top), cardAmount, synchronously, true)
{
    public Exile() : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1, false) { }
    public Exile(int cardAmount) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), cardAmount) { }

    protected override int ModifyAmount(int baseAmount) => ModifyBy(EStat.Exile, baseAmount);

    protected override IEnumerator<Wait> Move(Card card)
    {
        if (card.CurrentZone == EZone.ExilePile)
            yield break;
        SFX.Play(ESFX.CardExile);
        yield return Wait.For(base.Move(card));
        // Comes after the awaited move, so abilities and listeners find the move finished.
        card.TriggerAbilities(ETriggerCategory.OnExile);
        GameEvents.RaiseEvent(new ExileEvent(card));
    }
}

/// <summary>Discards until the hand holds no more than that many cards.</summary>
class DiscardDownTo(IActionUser? actionUser, BaseTarget? source, int remainingCards)
    : MoveCardAction(actionUser, source, new Target(EZone.DiscardPile, ETargetSelection.Top), remainingCards, false, false)
{
    public DiscardDownTo(int remainingCards) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), remainingCards) { }

    /// <summary>
    /// Intensity is the limit here, not the amount of a pass. With a limit of 5, a hand of 7 gets
    /// another pass and a hand of 5 none. A missing hand compares as false and ends it at once, as
    /// does a pass that leaves the hand count unchanged.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve() => MoveWhile(() => ZoneManager.GetZone(EZone.Hand)?.GetSize() > Intensity);
}

/// <summary>Puts the hand away at the end of a turn, but for what the heroine may keep: the cards that came last.</summary>
class EmptyHand(IActionUser? actionUser)
    : MoveCardAction(actionUser, new Target(EZone.Hand, ETargetSelection.Top), new Target(EZone.DiscardPile, ETargetSelection.Top), 0, true, true)
{
    public EmptyHand() : this(Player.Hero) { }

    static int Retain => Player.Hero?.GetStat(EStat.HandRetain)?.Value ?? 0;

    public override void PostFor(BaseAbility ability) => Post(new EmptyHand(ability.Source?.GetUser() ?? Player.Hero));

    protected override IEnumerator<Wait> DoResolve()
    {
        // Counted at resolution, because the hand changes until then; the base takes Intensity as
        // the amount. Seven cards with two retained give 5, one card with two retained gives 0 and
        // nothing moves.
        Intensity = Math.Max(0, Hand.CardCount - Retain);
        return base.DoResolve();
    }
}

/// <summary>Puts a played card away.</summary>
class CleanupCard(IActionUser? actionUser, BaseTarget? source, EZone destinationZone, ETargetSelection destinationAnchor, int destinationOffset)
    : MoveCardAction(actionUser, source, new Target(destinationZone, destinationAnchor, null, destinationOffset), 1, false, true)
{
    protected override IEnumerator<Wait> Move(Card card)
    {
        // A card that was exiled while it was played stays exiled, and OnAfterPlay and
        // CleanupEvent are left out for it.
        if (card.CurrentZone == EZone.ExilePile)
            yield break;
        yield return Wait.For(card.MoveTo(DestinationZone, DestinationAnchor, DestinationOffset));
        yield return default;
        card.TriggerAbilities(ETriggerCategory.OnAfterPlay);
        GameEvents.RaiseEvent(new CleanupEvent(card));
    }
}
