/*
 * Passes pointer actions on views to those who listen. The events about a view extend BaseEvent
 * and not GameplayEvent, so EventCondition cannot take them, and their Dispatcher is a property of
 * their own that holds the view. PlayerTapEvent differs: it is a GameplayEvent that carries a
 * position instead of a view and takes Player.Hero as dispatcher at the moment it is built.
 */
namespace Teka.EventSystem;

/// <summary>A pointer did something on a view.</summary>
abstract class BaseInputEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseEvent
{
    public EntityView? Dispatcher { get; } = dispatcher;
    public PointerEvent? EventData { get; } = eventData;
}

class PointerDownEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class PointerEnterEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class PointerExitEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class DragBeginEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class DragStayEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class DragEndEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class TapEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

/// <summary>The release that ends a long press.</summary>
class LongTapEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

class DoubleTapEvent(EntityView? dispatcher, PointerEvent? eventData) : BaseInputEvent(dispatcher, eventData);

/// <summary>A press anywhere; the heroine dispatches.</summary>
class PlayerTapEvent(Vector2 position = default) : GameplayEvent(Player.Hero)
{
    /// <summary>
    /// Zero on both axes when the raiser gives no position, which a listener cannot tell from a
    /// press at that very point.
    /// </summary>
    public Vector2 Position { get; } = position;
}
