namespace Teka.ActionSystem;

/// <summary>Shuffles the discard pile back into the draw pile: each card comes to lie somewhere in it.</summary>
class RecycleCards(IActionUser? actionUser) : GameAction(actionUser, 0, 1), ICombatAction
{
    /// <summary>The first cards are seen one by one, the others follow at once, the last ones unseen.</summary>
    const int MaxTrailDisplay = 20, MaxTrailWait = 5;

    const float BaseCooldown = 0.2f;

    public RecycleCards() : this(Player.Hero) { }

    protected override IEnumerator<Wait> DoResolve()
    {
        Card[] cards = [.. ZoneManager.GetZone<CardZone>(EZone.DiscardPile)?.Group?.PeekAll() ?? []];
        var moves = new List<Routine?>();
        for (int i = 0; i < cards.Length; i++)
        {
            moves.Add(GameTick.RunCoroutine(cards[i].MoveTo(EZone.CombatDeck, ETargetSelection.Random, animateTrail: i <= MaxTrailDisplay)));
            if (i < MaxTrailWait)
                yield return BaseCooldown;
        }
        foreach (Routine? move in moves)
            yield return Wait.For(move);
        GameEvents.RaiseEvent(new RecycleCardsEvent());
    }
}
