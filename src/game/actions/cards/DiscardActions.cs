/*
 * Takes cards out of the hand or out of play, mostly as variants of MoveCardAction that fix the
 * destination and pass the rest on. Discard, Exile and CleanupCard override Move, the handling of
 * a card, while DiscardDownTo and EmptyHand override DoResolve instead. RecycleCards stands apart
 * as a plain GameAction that has no source or destination to configure.
 */
namespace Teka.ActionSystem;

class Discard(IActionUser? actionUser, BaseTarget? source, int cardAmount, bool synchronously = true)
    : MoveCardAction(actionUser, source, new Target(EZone.DiscardPile, ETargetSelection.Top), cardAmount, synchronously, true)
{
    /// <summary>
    /// Not the same as Discard(1): synchronously is false here, while the overload with an amount
    /// takes the default, true.
    /// </summary>
    public Discard() : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1, false) { }
    public Discard(int cardAmount) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), cardAmount) { }

    /// <summary>
    /// Keeps the amount as it came, 3 stays 3, whatever the base version does.
    /// </summary>
    protected override int ModifyAmount(int baseAmount) => baseAmount;
    protected override IEnumerator<Wait> Move(Card card) { yield break; }
}

class Exile(IActionUser? actionUser, BaseTarget? source, int cardAmount, bool synchronously = true)
    : MoveCardAction(actionUser, source, new Target(EZone.ExilePile, ETargetSelection.Top), cardAmount, synchronously, true)
{
    /// <summary>
    /// As with Discard, the form without arguments turns synchronously off and Exile(1) leaves it
    /// on.
    /// </summary>
    public Exile() : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1, false) { }
    public Exile(int cardAmount) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), cardAmount) { }

    protected override int ModifyAmount(int baseAmount) => baseAmount;
    protected override IEnumerator<Wait> Move(Card card) { yield break; }
}

/// <summary>Discards until the hand holds no more than that many cards.</summary>
class DiscardDownTo(IActionUser? actionUser, BaseTarget? source, int remainingCards)
    : MoveCardAction(actionUser, source, new Target(EZone.DiscardPile, ETargetSelection.Top), remainingCards, false, false)
{
    /// <summary>
    /// The number is what stays in the hand, not what goes: 3 with five cards in hand means two
    /// discards.
    /// </summary>
    public DiscardDownTo(int remainingCards) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), remainingCards) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Puts the hand away at the end of a turn, but for what the heroine may keep.</summary>
class EmptyHand(IActionUser? actionUser)
    : MoveCardAction(actionUser, new Target(EZone.Hand, ETargetSelection.Top), new Target(EZone.DiscardPile, ETargetSelection.Top), 0, true, true)
{
    public EmptyHand() : this(Player.Hero) { }

    /// <summary>The same at once and in silence, before a save.</summary>
    public static void EmptyImmediate() { }
    /// <summary>
    /// The amount given to the base is 0, which is no count of the cards to put away.
    /// </summary>
    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Puts a played card away.</summary>
class CleanupCard(IActionUser? actionUser, BaseTarget? source, EZone destinationZone, ETargetSelection destinationAnchor, int destinationOffset)
    : MoveCardAction(actionUser, source, new Target(destinationZone, destinationAnchor, null, destinationOffset), 1, false, true)
{
    /// <summary>
    /// Handles a single card, since the constructor fixes the amount at 1; zone, anchor and offset
    /// are the caller's choice.
    /// </summary>
    protected override IEnumerator<Wait> Move(Card card) { yield break; }
}

/// <summary>Shuffles the discard pile back into the draw pile.</summary>
class RecycleCards(IActionUser? actionUser) : GameAction(actionUser, 0, 1), ICombatAction
{
    public RecycleCards() : this(Player.Hero) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
