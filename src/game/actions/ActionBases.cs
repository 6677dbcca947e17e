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
}

abstract class BaseEncounterAction() : GameAction(null, 0, 1), ICrossCombatAction;
