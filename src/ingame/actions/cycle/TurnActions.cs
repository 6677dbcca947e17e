namespace Teka.ActionSystem;

// Below 0 these come after all that waits on the chain.

class StartTurn : BaseTurnAction
{
    public StartTurn(Turn? turn) : base(turn) => Priority = -2;

    protected override IEnumerator<Wait> DoResolve()
    {
        // A skipped round may have ended it already.
        if (Turn != null && !Turn.Concluded.Contains(Turn))
            yield return Wait.For(GameTick.RunCoroutine(Turn.ResolveStart()));
    }
}

class TakeTurn : BaseTurnAction
{
    readonly AiTurn aiTurn;

    public TakeTurn(AiTurn aiTurn) : base(aiTurn)
    {
        this.aiTurn = aiTurn;
        Priority = -2;
    }

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For(GameTick.RunCoroutine(aiTurn.Ressolve()));
    }
}

/// <summary>Ends the given turn, or the one that is current when the action resolves.</summary>
class EndTurn : BaseTurnAction
{
    public EndTurn(Turn? turn = null) : base(turn) => Priority = -2;

    protected override IEnumerator<Wait> DoResolve() => End(Turn ?? Turn.GetCurrent());
}

class RepeatTurn(Turn? turn = null) : BaseTurnAction(turn)
{
    protected override IEnumerator<Wait> DoResolve()
    {
        if ((Turn ?? Turn.GetCurrent()) is { } turn)
            yield return Wait.For(GameTick.RunCoroutine(turn.Repeat()));
    }
}

/// <summary>Ends the current turn, whoever's it is.</summary>
class SkipTurn(bool isSkipPlayer) : BaseTurnAction(null)
{
    public override void PostFor(BaseAbility ability)
    {
        if (isSkipPlayer && !Battle.CanSkipPlayerTurn())
            return;
        // One that is refused leaves the turn as it is.
        if (ability.Source?.GetUser()?.IsActionDisabled(this) != true)
        {
            Battle.DisableEndTurn();
            Turn.IsSwitching = true;
        }
        base.PostFor(ability);
    }

    protected override IEnumerator<Wait> DoResolve() => End(Turn.GetCurrent());
}
