/*
 * Brings cards from the draw pile into the hand, on top of the recycling in MoveCardAction. Draw
 * triggers abilities and raises an event for each card that arrives. DrawUpTo repeats passes until
 * the hand is large enough, and LoadHand moves a whole opening hand with the inherited Move and
 * raises one event at the end.
 */
namespace Teka.ActionSystem;

class Draw(IActionUser? actionUser, BaseTarget? source, int cardAmount, bool synchronously = true)
    : MoveCardAction(actionUser, source, new Target(EZone.Hand, ETargetSelection.Bottom), cardAmount, synchronously, true)
{
    public Draw() : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), 1, false) { }
    public Draw(int cardAmount) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), cardAmount) { }

    protected override int ModifyAmount(int baseAmount) => ModifyBy(EStat.Draw, baseAmount);

    protected override IEnumerator<Wait> Move(Card card)
    {
        // The hand may have filled up since the cards were counted.
        if (card.CurrentZone == EZone.Hand || !HasSpace())
            yield break;
        yield return Wait.For(card.MoveTo(EZone.Hand, ETargetSelection.Bottom));
        if (card.CurrentZone != EZone.Hand)
            yield break;
        card.TriggerAbilities(ETriggerCategory.OnDraw);
        GameEvents.RaiseEvent(new DrawEvent(card));
        // Counts arrivals alone, since the pass after a recycling asks for what is left: Draw(5)
        // from a pile of 3 leaves 2 to draw.
        LeftoverCards--;
    }
}

/// <summary>Draws until the hand holds that many cards.</summary>
class DrawUpTo(IActionUser? actionUser, BaseTarget? source, int upTo) : MoveCardAction(actionUser, source, new Target(EZone.Hand, ETargetSelection.Bottom), upTo, false, false)
{
    public DrawUpTo(int upTo) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), upTo) { }

    /// <summary>
    /// A missing hand compares as false, so nothing is drawn.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve() => MoveWhile(() => ZoneManager.GetZone(EZone.Hand)?.GetSize() < Intensity);
}

/// <summary>Draws the hand of a turn.</summary>
class LoadHand(IActionUser? actionUser, int sizeAdjusment = 0)
    : MoveCardAction(actionUser, new Target(EZone.CombatDeck, ETargetSelection.Top), new Target(EZone.Hand, ETargetSelection.Bottom), (Player.Hero?.HandOpeningSize ?? 0) + sizeAdjusment, true, true)
{
    /// <summary>
    /// Shared by all LoadHand actions and zero while none is drawing, which keeps Leftovers at 0.
    /// </summary>
    static int targetHandSize;

    static LoadHand() => RunScope.OnReset(() => targetHandSize = 0);

    public LoadHand() : this(Player.Hero) { }

    /// <summary>Cards that the draw in progress still owes.</summary>
    public static int Leftovers => Math.Max(0, targetHandSize - Hand.CardCount);

    /// <summary>
    /// A new action reads HandOpeningSize again at each posting.
    /// </summary>
    public override void PostFor(BaseAbility ability) => Post(new LoadHand(ability.Source?.GetUser() ?? Player.Hero));

    protected override IEnumerator<Wait> DoResolve()
    {
        // With 1 card in hand and Intensity 5 the goal is 6; once two have arrived, Leftovers is
        // 3.
        targetHandSize = Math.Max(0, Hand.CardCount + Intensity);
        yield return Wait.For(base.DoResolve());
        targetHandSize = 0;
        GameEvents.RaiseEvent(new LoadHandEvent(Hand.Instance));
        Hand.Relayout();
    }
}
