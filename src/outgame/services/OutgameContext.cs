namespace Outgame;

/// <summary>
/// Holds whatever the home has one of: managers, stores, the connection. It outlives every scene, since a run replaces them all and still opens dialogs,
/// and it ends with the program, so each headless start finds a new one. State that must not leak from one test to the next belongs here, not into a static.
/// </summary>
sealed class OutgameContext : Component
{
    static OutgameContext? current;

    readonly Dictionary<Type, object> services = [];
    readonly Signal ended = new();

    /// <summary>The object that lasts, for routines and for what else must.</summary>
    public static SceneObject Root => Current.Object;

    static OutgameContext Current
    {
        get
        {
            if (current.Exists() && current.Object.Exists())
                return current;
            var root = new SceneObject(nameof(OutgameContext)) { Size = Screen.Size };
            root.Persist();
            return current = root.Add<OutgameContext>();
        }
    }

    /// <summary>The one of its kind, made when it is first asked for. A component gets an object of its own name.</summary>
    public static T Get<T>() where T : class, new()
    {
        if (Find<T>() is { } known)
            return known;
        var made = new T();
        Set(made);
        if (made is Component component)
            new SceneObject(typeof(T).Name, Root) { Size = Screen.Size }.Add(component);
        return made;
    }

    /// <summary>The one that was made or put in, if any.</summary>
    public static T? Find<T>() where T : class => Current.services.GetValueOrDefault(typeof(T)) is T service and not Component { IsDestroyed: true } ? service : null;

    /// <summary>Puts one in, in place of the one before.</summary>
    public static void Set<T>(T service) where T : class => Current.services[typeof(T)] = service;

    /// <summary>For what has to be closed or put back when the program ends.</summary>
    public static void OnEnd(Action end) => Current.ended.Add(end);

    protected override void OnDestroy() => ended.Raise();
}

/// <summary>A component of which the home has one.</summary>
abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    public static T Instance => OutgameContext.Get<T>();

    protected virtual void OnAwake() { }

    protected sealed override void OnCreate()
    {
        if (OutgameContext.Find<T>() is { } first && first != this)
        {
            Destroy();
            return;
        }
        OutgameContext.Set((T)this);
        OnAwake();
    }
}
