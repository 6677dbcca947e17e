namespace Teka.EventSystem;

/// <summary>The bus over which the parts of a run hear of each other.</summary>
/// <remarks>
/// A listener is known by its object and its method, so a fresh delegate of the same method removes it.
/// Never register a lambda that must be removed again.
/// </remarks>
class GameEvents
{
    public delegate void EventDelegate(BaseEvent gameEvent);
    public delegate void EventDelegate<in T>(T gameEvent) where T : BaseEvent;

    public static GameEvents Instance { get; } = new();

    public static void AddEventListener<T>(EventDelegate<T> listener) where T : BaseEvent => Instance.AddListener(listener);
    public static void RemoveEventListener<T>(EventDelegate<T> listener) where T : BaseEvent => Instance.RemoveListener(listener);
    /// <summary>Raises an event unless a tutorial step that waits for it is still typing its text.</summary>
    public static void RaiseEvent(BaseEvent gameEvent) { }
    public static void ClearAll() { }
    public static void Trash() { }

    public void AddListener<T>(EventDelegate<T> listener) where T : BaseEvent { }
    public void RemoveListener<T>(EventDelegate<T> listener) where T : BaseEvent { }
    /// <summary>Raises an event in any case.</summary>
    public void Raise(BaseEvent gameEvent) { }
}
