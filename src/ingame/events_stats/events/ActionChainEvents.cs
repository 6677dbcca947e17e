namespace Teka.EventSystem;

class ActionEnqueue : BaseEvent;

/// <summary>An action came to an empty chain.</summary>
class ActionChainLock : BaseEvent;

/// <summary>The end of every step of the chain.</summary>
class ActionDequeue : BaseEvent;

/// <summary>The chain has run empty.</summary>
class ActionChainRelease : BaseEvent;

class ActionRessolvedEvent(BaseAction action) : GameplayEvent
{
    public BaseAction Action { get; } = action;
}
