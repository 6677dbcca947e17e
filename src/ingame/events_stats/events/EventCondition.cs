namespace Teka.EventSystem;

/// <summary>A filter over events: a condition, whose events pass, and a test from outside.</summary>
class EventCondition(BaseMatch? baseCondition = null, ETriggerDispatcher dispatcherCull = ETriggerDispatcher.Any, Func<GameplayEvent, bool>? externalCondition = null)
{
    public bool IsMet(GameplayEvent gameEvent)
        => dispatcherCull.Hears(gameEvent.Dispatcher, Player.Hero) && baseCondition.IsMatchOrEmpty(gameEvent) && externalCondition?.Invoke(gameEvent) != false;
}
