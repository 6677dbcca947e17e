/*
 * Runs the heroine's turn: Start posts the drawing of the hand and then opens the end-turn button,
 * and End clears the hand before the base class passes play on.
 */
namespace Teka.GameCycle;

/// <summary>The heroine draws, plays and discards.</summary>
class HeroTurn : Turn
{
    public HeroTurn() : base(Player.Hero, CountFor(Player.Hero)) { }

    public HeroTurn(TurnSaveData turnData) : base(Player.Hero, turnData.TurnIndex, new LogBook(turnData.TurnLog)) { }

    public override IEnumerator<Wait> Start()
    {
        yield return Wait.For(base.Start());
        // cards that begin in the hand count as drawn in the first turn
        BaseAction.Post(Index == 0 ? new LoadHand(Player.Hero, -CountInnateCards()) : new LoadHand());
        Battle.EnableEndTurn();
        GameEvents.RaiseEvent(new TurnStartEvent(this));
    }

    public override IEnumerator<Wait> ResetView()
    {
        yield return Wait.For(Battle.AdjustZoom(Player.Hero?.GetCharacterSize() ?? ECharacterSize.Medium));
    }

    public override IEnumerator<Wait> End()
    {
        // A card still waiting for confirmation is called off before the hand is dealt with.
        GameEvents.RaiseEvent(new CancelPlayEvent());
        Hand.RaiseLeftovers();
        yield return default;
        // Has to come before base.End, which takes this turn out of the row and starts the next
        // one.
        BaseAction.Post(new EmptyHand());
        yield return Wait.For(base.End());
    }

    /// <summary>
    /// With two innate cards in hand, Start passes -2 to LoadHand; without a battle or hand it
    /// passes 0.
    /// </summary>
    static int CountInnateCards() => Battle.GetCurrent()?.Hand?.GetEntities().Count(card => card.IsInnate()) ?? 0;
}
