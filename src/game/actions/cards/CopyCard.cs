/*
 * Copies cards as a kind of card move in which one copy follows the other; the short constructors
 * copy a random card of the hand, once unless a number is given.
 */
namespace Teka.ActionSystem;

class CopyCard(IActionUser? actionUser, BaseTarget? source, BaseTarget? destination, int copies, bool intensityIsAmount)
    : MoveCardAction(actionUser, source, destination, copies, false, intensityIsAmount), ICrossCombatAction
{
    public CopyCard(int copies = 1) : this(copies, new Target(EZone.Hand, ETargetSelection.Top)) { }
    public CopyCard(BaseTarget? destination) : this(1, destination) { }
    public CopyCard(int copies, BaseTarget? destination) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), destination, copies, false) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
