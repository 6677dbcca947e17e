namespace Teka.ActionSystem;

// Without a round given, the round is the current one. Below 0 these come after all that waits on the chain.

class StartRound : BaseRoundAction
{
    public StartRound(Round? round) : base(round) => Priority = -3;

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For(Round?.ResolveStart());
    }
}

class EndRound : BaseRoundAction, IInteruption
{
    public EndRound(Round? round = null) : base(round ?? Round.GetCurrent()) => Priority = -3;

    protected override IEnumerator<Wait> DoResolve()
    {
        if (Round.IsCurrent(Round))
            yield return Wait.For(Round?.ResolveEnd());
    }
}

class RepeatRound : BaseRoundAction
{
    public RepeatRound(Round? round = null) : base(round ?? Round.GetCurrent()) => Priority = -1;

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For((Round ?? Round.GetCurrent())?.Repeat());
    }
}

/// <summary>Ends every turn that is still to come.</summary>
class SkipRound : BaseRoundAction
{
    public SkipRound() : base(Round.GetCurrent()) => Priority = -1;

    protected override IEnumerator<Wait> DoResolve()
    {
        foreach (Turn turn in Turn.Pending.ToArray())
        {
            // The end of one turn can take others out of the row.
            if (turn == null || !Turn.Pending.Contains(turn))
                continue;
            yield return Wait.For(GameTick.RunCoroutine(turn.ResolveEnd()));
            if (turn.Actor is { } actor)
                Popup.SystemPopup("スキップ", actor.GetPopupCenter(), null);
        }
    }
}
