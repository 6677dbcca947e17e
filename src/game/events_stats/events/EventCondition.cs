namespace Teka.EventSystem;

/// <summary>A filter over events: a condition, whose events pass, and a test from outside.</summary>
class EventCondition(BaseMatch? baseCondition = null, ETriggerDispatcher dispatcherCull = ETriggerDispatcher.Any, Func<GameplayEvent, bool>? externalCondition = null)
{
    protected BaseMatch BaseCondition { get; } = baseCondition ?? new AND();
    protected ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;
    protected Func<GameplayEvent, bool> ExternalCondition { get; } = externalCondition ?? (_ => true);

    public bool IsMet(GameplayEvent? gameEvent) => false;
}
