namespace Teka.TestDebug;

/// <summary>
/// Plays in the player's place, by the same taps: for soak runs and tests. Call <see cref="Act"/> once a frame.
/// It chooses by looks' chance, so that the rules deal the same cards with it and without.
/// </summary>
class StandIn
{
    /// <summary>One thing a player could do now.</summary>
    public void Act()
    {
        if (ActInWindow() || !GameState.IsOngoing(EGameState.Battling))
            return;
        if (SelectTarget.IsAnyPending())
            PickTarget(SelectTarget.Unresolved[^1]);
        else if (Playable.IsPendingConfirm())
            GameEvents.RaiseEvent(new ConfirmPlayEvent());
        else if (Turn.IsPlayAllowed() && Battle.CanEndTurn() && !Battle.IsBusyStack() && Battle.CardCleanup.Count == 0 && Hand.InPreview == null)
            PlayOrEndTurn();
    }

    static void PlayOrEndTurn()
    {
        List<Card> playable = Hand.Instance?.GetEntities().FindAll(card => card.IsPlayable()) ?? [];
        if (playable.Count > 0)
            Chance.Looks.Pick(playable)!.OnTap(new TapEvent(null, null));
        else
            Battle.EndTurn();
    }

    static void PickTarget(SelectTarget target)
    {
        List<ITargetable> candidates = target.GetTargetZone()?.GetSelectables(null).FindAll(entity => target.ValidationCheck(entity) && target.SelectedTargets?.Contains(entity) != true) ?? [];
        if (candidates.Count > 0)
            GameEvents.RaiseEvent(new TargetSelectEvent(Chance.Looks.Pick(candidates)));
    }

    static bool ActInWindow() => false;
}
