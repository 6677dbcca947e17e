/*
 * Gives actions that shift cards between zones a common base. The source travels to the base class
 * as the target, while the destination is kept here and read through properties that tolerate
 * null. Subclasses vary the course by overriding ModifyAmount for the number, Move for a single
 * card or DoResolve for the whole.
 */
namespace Teka.ActionSystem;

/// <summary>Moves cards. The target is where they come from.</summary>
/// <param name="destination">Zone, place in it and offset.</param>
/// <param name="synchronously">All moves start together; otherwise one card follows the other.</param>
/// <param name="intensityIsAmount">As many cards as the action is strong.</param>
class MoveCardAction(IActionUser? actionUser, BaseTarget? source, BaseTarget? destination, int cardAmount, bool synchronously, bool intensityIsAmount)
    : BaseCardAction(actionUser, source, cardAmount, 1), ICombatAction
{
    public MoveCardAction(BaseTarget? destination, int cardAmount, bool synchronously, bool intensityIsAmount)
        : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), destination, cardAmount, synchronously, intensityIsAmount) { }

    public bool IntensityIsAmount { get; } = intensityIsAmount;
    /// <summary>
    /// Without a destination the zone reads None, the anchor Random and the offset 0, so readers
    /// need no null check but must cope with None.
    /// </summary>
    public EZone DestinationZone => Destination?.Zone ?? EZone.None;
    public ETargetSelection DestinationAnchor => Destination?.Selection ?? ETargetSelection.Random;
    public int DestinationOffset => Destination?.Offset ?? 0;
    protected BaseTarget? Destination { get; } = destination;
    protected bool Synchronously { get; } = synchronously;
    protected int LeftoverCards { get; set; }

    protected override IEnumerator<Wait> TryResolve() { yield break; }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
    public override void PrepareFor(BaseAbility ability) { }
    /// <summary>
    /// Hook for subclasses that need another number of cards than the one given.
    /// </summary>
    protected virtual int ModifyAmount(int baseAmount) => baseAmount;
    protected virtual IEnumerator<Wait> Move(Card card) { yield break; }
}

/// <summary>
/// The number of copies serves as the card amount, and synchronously is fixed to false.
/// </summary>
class CopyCard(IActionUser? actionUser, BaseTarget? source, BaseTarget? destination, int copies, bool intensityIsAmount)
    : MoveCardAction(actionUser, source, destination, copies, false, intensityIsAmount), ICrossCombatAction
{
    public CopyCard(int copies = 1) : this(copies, new Target(EZone.Hand, ETargetSelection.Top)) { }
    public CopyCard(BaseTarget? destination) : this(1, destination) { }
    /// <summary>
    /// Sets intensityIsAmount to false; only the full constructor lets the caller choose it.
    /// </summary>
    public CopyCard(int copies, BaseTarget? destination) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), destination, copies, false) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
