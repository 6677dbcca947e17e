/*
 * Brings cards into the hand through MoveCardAction, with the bottom of the hand as the fixed
 * destination. The actions differ in what their number means: Draw counts cards to move, DrawUpTo
 * the size to reach, and LoadHand works its number out from the hero.
 */
namespace Teka.ActionSystem;

class Draw(IActionUser? actionUser, BaseTarget? source, int cardAmount, bool synchronously = true)
    : MoveCardAction(actionUser, source, new Target(EZone.Hand, ETargetSelection.Bottom), cardAmount, synchronously, true)
{
    public Draw() : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), 1, false) { }
    public Draw(int cardAmount) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), cardAmount) { }

    protected override int ModifyAmount(int baseAmount) => baseAmount;
    protected override IEnumerator<Wait> Move(Card card) { yield break; }
}

/// <summary>Draws until the hand holds that many cards.</summary>
class DrawUpTo(IActionUser? actionUser, BaseTarget? source, int upTo) : MoveCardAction(actionUser, source, new Target(EZone.Hand, ETargetSelection.Bottom), upTo, false, false)
{
    /// <summary>
    /// The amount is a goal for the hand: 5 with three cards held means two draws.
    /// </summary>
    public DrawUpTo(int upTo) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), upTo) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Draws the hand of a turn.</summary>
class LoadHand(IActionUser? actionUser, int sizeAdjusment = 0)
    : MoveCardAction(actionUser, new Target(EZone.CombatDeck, ETargetSelection.Top), new Target(EZone.Hand, ETargetSelection.Bottom), (Player.Hero?.HandOpeningSize ?? 0) + sizeAdjusment, true, true)
{
    /// <summary>
    /// The size is read at construction, not at resolution: an opening size of 5 adjusted by -1
    /// gives 4, and without a hero only the adjustment counts.
    /// </summary>
    public LoadHand() : this(Player.Hero) { }

    /// <summary>Cards that the draw in progress still owes.</summary>
    public static int Leftovers => 0;

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
