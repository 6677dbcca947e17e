namespace Host;

/// <summary>A set of object trees that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    internal void Destroy()
    {
        // One that is being destroyed already leaves by itself: it may be the one that asks.
        while (RootList.FindLast(static root => !root.IsDestroyed) is { } root)
            root.Destroy();
    }
}

/// <summary>Loads scenes: one in place of all others, or one more beside them.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> makers = [];
    static readonly List<Scene> loaded = [];
    static readonly Queue<(string Name, bool Beside)> wanted = new();

    /// <summary>Told when a scene stands: its name, and whether it was put beside the others.</summary>
    public static event Action<string, bool>? Loaded;

    /// <summary>The one that new objects join.</summary>
    public static Scene Active { get; private set; } = new("");

    /// <summary>Home of the objects that no change of scenes ends.</summary>
    public static Scene Lasting { get; private set; } = new("lasting");

    public static bool IsLoading => wanted.Count > 0;

    /// <summary>Every object tree there is, the lasting ones last.</summary>
    internal static IEnumerable<SceneObject> AllRoots => loaded.SelectMany(scene => scene.Roots).Concat(Active.Roots).Concat(Lasting.Roots).Distinct();

    /// <summary>Says what a scene begins with.</summary>
    public static void Define(string name, Action make) => makers[name] = make;

    /// <summary>Loads a scene at the beginning of the next frame; all others, with their objects and routines, end then.</summary>
    public static void Load(string name) => wanted.Enqueue((name, false));

    /// <summary>Loads a scene at the beginning of the next frame and leaves the others.</summary>
    public static void LoadBeside(string name) => wanted.Enqueue((name, true));

    public static void Unload(string name)
    {
        if (loaded.Find(scene => scene.Name == name) is not { } gone)
            return;
        loaded.Remove(gone);
        gone.Destroy();
        if (Active == gone)
            Active = loaded.Count > 0 ? loaded[^1] : new("");
    }

    internal static void Tick()
    {
        for (int left = wanted.Count; left > 0; left--)
        {
            var (name, beside) = wanted.Dequeue();
            if (!beside)
                DestroyAll();
            var scene = new Scene(name);
            loaded.Add(scene);
            Scene before = Active;
            Active = scene;
            if (makers.TryGetValue(name, out Action? make))
                Guard.Run(make, $"making scene {name}");
            else
                Log.Error($"no scene is called {name}");
            if (beside && before.Name != "")
                Active = before;
            foreach (var handler in Loaded?.GetInvocationList() ?? [])
                Guard.Run(() => ((Action<string, bool>)handler)(name, beside), $"after loading scene {name}");
        }
    }

    /// <summary>An empty world, for tests.</summary>
    internal static void Reset()
    {
        wanted.Clear();
        DestroyAll();
        Lasting.Destroy();
        Loaded = null;
    }

    static void DestroyAll()
    {
        Active.Destroy();
        foreach (Scene scene in loaded.ToArray())
            scene.Destroy();
        loaded.Clear();
        Active = new("");
    }
}
