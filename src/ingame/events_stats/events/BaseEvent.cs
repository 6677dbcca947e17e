namespace Teka.EventSystem;

/// <summary>Whoever an event can come from: characters, cards, potions and everything else that acts.</summary>
interface IEventMessenger;

/// <summary>The root of all events. Listeners hear events of exactly the class that they registered for, never of a derived one.</summary>
abstract class BaseEvent;

/// <summary>An event that names on whose behalf it was raised.</summary>
abstract class MessageEvent(IEventMessenger? dispatcher = null) : BaseEvent
{
    public IEventMessenger? Dispatcher { get; } = dispatcher;
}

/// <summary>An event of the game's rules: conditions test it, durations count it.</summary>
abstract class GameplayEvent(IEventMessenger? dispatcher = null) : MessageEvent(dispatcher);

interface ISubjectableEvent
{
    ITargetable? GetSubject();
}

interface IBilateralEvent : ISubjectableEvent
{
    ITargetable? GetCauser();
}

/// <summary>Marks events that no log book counts.</summary>
interface INonRecordableEvent;
