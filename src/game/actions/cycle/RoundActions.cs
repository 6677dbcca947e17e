/*
 * Represents the steps of a combat round as actions. Starting and ending carry priority -3,
 * repeating and skipping -1. Except in StartRound, a missing round is filled in from GetCurrent at
 * construction, so the action keeps that round even if another becomes current before it resolves.
 */
namespace Teka.ActionSystem;

class StartRound : BaseRoundAction
{
    public StartRound(Round? round) : base(round) => Priority = -3;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Without a round given, the round is the current one; so for all of these.</summary>
class EndRound : BaseRoundAction, IInteruption
{
    public EndRound(Round? round = null) : base(round ?? CombatSection<Round>.GetCurrent()) => Priority = -3;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class RepeatRound : BaseRoundAction
{
    public RepeatRound(Round? round = null) : base(round ?? CombatSection<Round>.GetCurrent()) => Priority = -1;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class SkipRound : BaseRoundAction
{
    public SkipRound() : base(CombatSection<Round>.GetCurrent()) => Priority = -1;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
