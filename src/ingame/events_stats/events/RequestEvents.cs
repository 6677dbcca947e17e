/*
 * Lets parts of the interface ask for something without holding each other: an event names the
 * entity, view or layout it is about, and whoever listens acts on it. Raising returns nothing, so
 * an answer has to come as another event. Those that extend GameplayEvent can be filtered by an
 * EventCondition; those that extend BaseEvent directly cannot.
 */
namespace Teka.EventSystem;

// Requests between entities, views and windows.

/// <summary>An entity shows its details; without one, whatever is open closes.</summary>
class ShowDetailsEvent(BaseEntity? entity = null) : GameplayEvent
{
    public BaseEntity? Entity { get; } = entity;
}

class HideDetailsEvent(BaseEntity? entity) : GameplayEvent
{
    public BaseEntity? Entity { get; } = entity;
}

class AcceptItemEvent(BaseEntity? item) : BaseEvent
{
    public BaseEntity? Item { get; } = item;
}

class RefuseItemEvent : BaseEvent;

class CloseInspectorEvent(IEntityLayout? layout) : BaseEvent
{
    public IEntityLayout? Layout { get; } = layout;
}

class EntitySlideEvent(bool previous) : BaseEvent
{
    public bool Previous { get; } = previous;
}

class CancelPlayEvent : BaseEvent;

class PreviewPlayableEvent(IPlayable playable) : GameplayEvent
{
    public IPlayable Playable { get; } = playable;
}

/// <summary>
/// SourceView is null unless the raiser passes one, so a listener cannot count on a view.
/// </summary>
class ConfirmPlayEvent(PlayableView? sourceView = null) : GameplayEvent
{
    public PlayableView? SourceView { get; } = sourceView;
}

class ConfirmDisposeEvent(PickupView? sourceView) : BaseEvent
{
    public PickupView? SourceView { get; } = sourceView;
}

/// <summary>The player taps something while a target is being chosen.</summary>
class TargetSelectEvent(IEventMessenger? dispatcher) : GameplayEvent(dispatcher)
{
    /// <summary>
    /// The tapped thing travels as the dispatcher and is read back here. It is null when nothing
    /// was passed or when the thing is not an ITargetable.
    /// </summary>
    public ITargetable? Target => Dispatcher as ITargetable;
}

abstract class BaseTargetEvent(BaseTarget target) : BaseEvent
{
    public BaseTarget Target { get; } = target;
}

class TargetReadyEvent(BaseTarget target) : BaseTargetEvent(target);

class TargetCancelEvent(BaseTarget target) : BaseTargetEvent(target);

class ShowLootEvent : GameplayEvent;

class ShowPotionBeltEvent : GameplayEvent;

class ShowUpgradeCardEvent : GameplayEvent;

class HideUpgradeCardEvent : GameplayEvent;

class ItemTapEvent : GameplayEvent;

class FadeInCompleteEvent : GameplayEvent;

class FadeOutCompleteEvent : GameplayEvent;
