namespace Outgame;

/// <summary>
/// Holds whatever the home has one of: managers and stores. It outlives every scene, since a run replaces them all and still opens dialogs,
/// and it ends with the program, so each headless start finds a new one.
/// </summary>
static class OutgameContext
{
    static readonly Dictionary<Type, object> services = [];
    static SceneObject? root;

    static OutgameContext() => ProgramScope.OnReset(services.Clear);

    /// <summary>The object that lasts, for routines and for what else must.</summary>
    public static SceneObject Root
    {
        get
        {
            if (root.Exists())
                return root;
            root = new(nameof(OutgameContext)) { Size = Screen.Size };
            root.Persist();
            return root;
        }
    }

    /// <summary>The one of its kind, made when it is first asked for. A component gets an object of its own name.</summary>
    /// <param name="initialize">Done to one that is new.</param>
    public static T Get<T>(Action<T>? initialize = null) where T : class, new()
    {
        if (Find<T>() is { } known)
            return known;
        var made = new T();
        Set(made);
        if (made is Component component)
            new SceneObject(typeof(T).Name, Root) { Size = Screen.Size }.Add(component);
        initialize?.Invoke(made);
        return made;
    }

    /// <summary>The one that was made or put in, if any.</summary>
    public static T? Find<T>() where T : class => services.GetValueOrDefault(typeof(T)) is T service and not Component { IsDestroyed: true } ? service : null;

    /// <summary>Puts one in, in place of the one before.</summary>
    public static void Set<T>(T service) where T : class => services[typeof(T)] = service;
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
