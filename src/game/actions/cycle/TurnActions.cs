/*
 * Represents the steps of a turn as actions. Starting, taking and ending carry priority -2, while
 * repeating and skipping keep the priority of the base. TakeTurn accepts only an AiTurn.
 */
namespace Teka.ActionSystem;

class StartTurn : BaseTurnAction
{
    public StartTurn(Turn? turn) : base(turn) => Priority = -2;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class TakeTurn : BaseTurnAction
{
    public TakeTurn(AiTurn aiTurn) : base(aiTurn)
    {
        AiTurn = aiTurn;
        Priority = -2;
    }

    protected AiTurn AiTurn { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Ends the given turn, or the one that is current when the action resolves.</summary>
class EndTurn : BaseTurnAction
{
    /// <summary>
    /// Passes null on as it is; filling in the current turn here would settle it at construction
    /// instead of at resolution.
    /// </summary>
    public EndTurn(Turn? turn = null) : base(turn) => Priority = -2;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class RepeatTurn(Turn? turn = null) : BaseTurnAction(turn)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Ends the current turn, whoever's it is.</summary>
class SkipTurn(bool isSkipPlayer) : BaseTurnAction(null)
{
    protected bool IsSkipPlayer { get; } = isSkipPlayer;

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
