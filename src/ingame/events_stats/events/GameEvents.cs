namespace Teka.EventSystem;

/// <summary>The bus over which the parts of a run hear of each other.</summary>
/// <remarks>
/// A listener is known by its object and its method, so a fresh delegate of the same method removes it.
/// Never register a lambda that must be removed again.
/// </remarks>
class GameEvents
{
    public delegate void EventDelegate<in T>(T gameEvent) where T : BaseEvent;

    static GameEvents? instance;

    readonly Dictionary<Type, Listeners> delegates = [];

    static GameEvents() => RunScope.OnReset(Trash);

    public static GameEvents Instance => instance ??= new();

    /// <summary>Who listens to anything now.</summary>
    public IEnumerable<Delegate> AllListeners => delegates.Values.SelectMany(listeners => listeners.All);

    public static void AddEventListener<T>(EventDelegate<T> listener) where T : BaseEvent => Instance.AddListener(listener);

    public static void RemoveEventListener<T>(EventDelegate<T> listener) where T : BaseEvent => Instance.RemoveListener(listener);

    /// <summary>Raises an event unless a tutorial step that waits for it is still typing its text.</summary>
    public static void RaiseEvent(BaseEvent gameEvent)
    {
        if (Tutorial.CurrrentWidget is { RawView: TutorialStepView { IsShowComplete: false } } step && step.GetTypeToString() == gameEvent.GetType().ToString())
            return;
        Instance.Raise(gameEvent);
    }

    public static void ClearAll() => Instance.delegates.Clear();

    /// <summary>Forgets the bus with all who listen; the next use makes a new one.</summary>
    public static void Trash() => instance = null;

    /// <summary>Registers for events of exactly this class. Whoever listens already keeps their place.</summary>
    public void AddListener<T>(EventDelegate<T> listener) where T : BaseEvent
    {
        if (!delegates.TryGetValue(typeof(T), out Listeners? listeners))
            delegates.Add(typeof(T), listeners = new Listeners<T>());
        ((Listeners<T>)listeners).Add(listener);
    }

    public void RemoveListener<T>(EventDelegate<T> listener) where T : BaseEvent
    {
        if (delegates.TryGetValue(typeof(T), out Listeners? listeners))
            ((Listeners<T>)listeners).Remove(listener);
    }

    /// <summary>Raises an event in any case. Those who listen now hear it, even if another listener removes them meanwhile.</summary>
    public void Raise(BaseEvent gameEvent)
    {
        if (delegates.TryGetValue(gameEvent.GetType(), out Listeners? listeners))
            listeners.Tell(gameEvent);
    }

    abstract class Listeners
    {
        public abstract IEnumerable<Delegate> All { get; }

        public abstract void Tell(BaseEvent gameEvent);
    }

    /// <summary>The listeners of one class, in the order in which they came. Every change makes a new list, so a raise that is going on keeps the one it began with.</summary>
    sealed class Listeners<T> : Listeners where T : BaseEvent
    {
        EventDelegate<T>[] all = [];

        public override IEnumerable<Delegate> All => all;

        public void Add(EventDelegate<T> listener)
        {
            if (Array.IndexOf(all, listener) < 0)
                all = [.. all, listener];
        }

        public void Remove(EventDelegate<T> listener)
        {
            int index = Array.IndexOf(all, listener);
            if (index >= 0)
                all = [.. all.AsSpan(0, index), .. all.AsSpan(index + 1)];
        }

        public override void Tell(BaseEvent gameEvent)
        {
            var told = (T)gameEvent;
            foreach (EventDelegate<T> listener in all)
                listener(told);
        }
    }
}
