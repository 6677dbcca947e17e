namespace Teka.ActionSystem;

abstract class BasePlayerAction(int intensity = 0) : GameAction(null, intensity, 1);

abstract class CombatCycleAction() : GameAction(null, 0, 1);

abstract class BaseRoundAction(Round? round) : CombatCycleAction, ICombatAction
{
    public Round? Round { get; } = round;
}

abstract class BaseTurnAction(Turn? turn) : GameAction(null, 0, 1), ICombatAction
{
    public Turn? Turn { get; } = turn;

    /// <summary>Ends it once: it may have been skipped already.</summary>
    protected static IEnumerator<Wait> End(Turn? turn)
    {
        if (turn != null && !Turn.Concluded.Contains(turn))
            yield return Wait.For(GameTick.RunCoroutine(turn.ResolveEnd()));
    }
}

abstract class BaseEncounterAction() : GameAction(null, 0, 1), ICrossCombatAction;

/// <summary>Changes the shops, camps or treasures of the run, to its end unless an ability says otherwise. No save keeps it: what the heroine owns sets it off again.</summary>
abstract class LastingEncounterAction : BaseEncounterAction, IOngoingAction, ILoadableAction
{
    protected LastingEncounterAction(int intensity = 0) => Intensity = intensity;

    public BaseDuration? Duration { get; set; }

    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;

    protected abstract void Change(BaseDuration duration);

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return default;
        Change(this.GetDuration());
    }
}
