/*
 * Marks the beginnings and ends of turns, rounds and phases for those who listen on the bus. Turn
 * events are dispatched by the actor of the turn, or by nobody when the turn is null; the others
 * pass no dispatcher.
 */
namespace Teka.EventSystem;

abstract class BaseTurnEvent(Turn? turn) : GameplayEvent(turn?.Actor)
{
    public Turn? Turn { get; } = turn;
}

/// <summary>The very start of every turn, before <see cref="TurnStartEvent"/>.</summary>
class EarlyTurnStartEvent(Turn? turn) : BaseTurnEvent(turn);

class TurnStartEvent(Turn? turn) : BaseTurnEvent(turn);

class TurnEndEvent(Turn? turn) : BaseTurnEvent(turn);

class WillTakeTurnEvent(AiCharacter character) : GameplayEvent
{
    public AiCharacter Character { get; } = character;
}

class TurnTakeEvent(AiCharacter character) : GameplayEvent
{
    public AiCharacter Character { get; } = character;
}

class BaseRoundEvent(Round? round) : GameplayEvent
{
    public Round? Round { get; } = round;
}

/// <summary>A round starts. T is <see cref="PlayerRound"/> or <see cref="EnemyRound"/>.</summary>
class StartEvent<T>(T? round) : BaseRoundEvent(round) where T : Round;

/// <summary>
/// The bus sees a separate class for each T, so a listener for the end of a PlayerRound hears
/// nothing when an EnemyRound ends.
/// </summary>
class EndEvent<T>(T? round) : BaseRoundEvent(round) where T : Round;

class BasePhaseEvent : GameplayEvent;

class PlayerPhaseStartEvent : BasePhaseEvent;

class PlayerPhaseEndEvent : BasePhaseEvent;

class EnemyPhaseStartEvent : BasePhaseEvent;

class EnemyPhaseEndEvent : BasePhaseEvent;
