namespace Host;

/// <summary>
/// A node of a scene: a name, a place on the screen, children and components. This file holds the tree and its life, the other part the place.
/// A destroyed object keeps answering, without effect: ask <see cref="Existence.Exists(SceneObject?)"/> where it matters.
/// </summary>
public sealed partial class SceneObject
{
    static int lastId;

    readonly List<SceneObject> children = [];
    Component[] components = [];
    Scene? scene;
    Routine? firstRoutine;

    /// <summary>A new empty object under a parent, or at the top of the active scene.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name)
    {
        if (parent.Exists())
            Attach(parent, null, parent.children.Count);
        else
            Attach(null, Scenes.Active, Scenes.Active.Roots.Count);
    }

    SceneObject(string name) => Name = name;

    /// <summary>An object that is in no scene yet, so that nothing on it wakes up.</summary>
    internal static SceneObject Detached(string name) => new(name);

    public string Name { get; set; }

    /// <summary>Unlike any other object's of this process.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    public Scene? Scene => Root.scene;

    public SceneObject Root
    {
        get
        {
            SceneObject at = this;
            while (at.Parent != null)
                at = at.Parent;
            return at;
        }
    }

    /// <summary>How many objects lie above it.</summary>
    internal int Depth
    {
        get
        {
            int depth = 0;
            for (SceneObject? above = Parent; above != null; above = above.Parent)
                depth++;
            return depth;
        }
    }

    public bool IsDestroyed { get; private set; }

    /// <summary>Its own switch. Switched off, it and all below it neither show nor run.</summary>
    public bool IsOn { get; private set; } = true;

    /// <summary>Whether it and everything above it is switched on, in a scene.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Grows when a child comes, goes, moves in the order, is switched or resized: layouts look at it.</summary>
    internal int LayoutStamp { get; private set; }

    /// <summary>What the canvas asks for at every frame, so it is kept at hand.</summary>
    internal Graphic? Graphic { get; private set; }
    internal Canvas? Canvas { get; private set; }
    internal CanvasGroup? Group { get; private set; }
    internal Mask? Mask { get; private set; }

    /// <summary>How a pointer changes its look, where something on it answers pointers.</summary>
    internal Touch? Touch { get; set; }

    public void Switch(bool on)
    {
        if (IsOn == on || IsDestroyed)
            return;
        IsOn = on;
        Parent?.Stamp();
        RefreshActive();
    }

    // The tree

    /// <summary>Its place among its siblings; setting it beyond the end means last.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings || !siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Stamp();
        }
    }

    List<SceneObject>? Siblings => Parent?.children ?? scene?.RootList;

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Moves it under another parent, or to the top of the scene. It stays where it is seen unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (IsDestroyed || parent is { IsDestroyed: true } || (parent != null && Parent == parent) || parent?.IsUnder(this) == true)
            return;
        var (place, turn, scale) = keepPlace ? WorldPlacement : default;
        Leave();
        if (parent != null)
            Attach(parent, null, parent.children.Count);
        else
            Attach(null, Scenes.Active, Scenes.Active.Roots.Count);
        if (keepPlace)
            WorldPlacement = (place, turn, scale);
    }

    /// <summary>Keeps the object, with all below it, when scenes are changed.</summary>
    public void Persist()
    {
        if (IsDestroyed || Parent != null || scene == Scenes.Lasting)
            return;
        Leave();
        Attach(null, Scenes.Lasting, Scenes.Lasting.Roots.Count);
    }

    public bool IsUnder(SceneObject other)
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
        {
            if (at == other)
                return true;
        }
        return false;
    }

    /// <summary>The first object of that name below this one, nearest level first.</summary>
    public SceneObject? Find(string name)
    {
        foreach (SceneObject child in children)
        {
            if (child.Name == name)
                return child;
        }
        foreach (SceneObject child in children)
        {
            if (child.Find(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Ends the object with its routines, components and all below it, at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Retire();
        Leave();
    }

    void Retire()
    {
        IsDestroyed = true;
        StopRoutines();
        for (int i = children.Count - 1; i >= 0 && i < children.Count; i--)
            children[i].Retire();
        foreach (Component component in components)
            component.Retire();
        IsActive = false;
    }

    void Leave()
    {
        Siblings?.Remove(this);
        Parent?.Stamp();
        Parent = null;
        scene = null;
    }

    internal void Attach(SceneObject? parent, Scene? into, int index)
    {
        Parent = parent;
        scene = into;
        Siblings!.Insert(index, this);
        parent?.Stamp();
        RefreshActive();
    }

    void Stamp() => LayoutStamp++;

    void RefreshActive()
    {
        bool active = IsOn && !IsDestroyed && (Parent?.IsActive ?? scene != null);
        if (active == IsActive)
            return;
        IsActive = active;
        // Whoever wakes up may change the tree, so the lists are read anew at each step.
        for (int i = 0; i < components.Length; i++)
            components[i].Refresh();
        for (int i = 0; i < children.Count && IsActive == active; i++)
            children[i].RefreshActive();
    }

    // Components

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public void Add(Component component)
    {
        components = [.. components, component];
        KeepAtHand(component);
        component.Join(this);
        if (IsActive)
            component.Refresh();
    }

    /// <summary>Its component of that type, or one that implements it.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    /// <summary>Its component of that type, added where there is none.</summary>
    public T Force<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetAbove<T>() where T : class
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (SceneObject child in children)
        {
            if (child.GetBelow<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Every component of that type on this object and below it, in order.</summary>
    public IEnumerable<T> GetAll<T>() where T : class => components.OfType<T>().Concat(children.SelectMany(child => child.GetAll<T>()));

    internal void Forget(Component component)
    {
        components = [.. components.Where(other => other != component)];
        Graphic = Get<Graphic>();
        Canvas = Get<Canvas>();
        Group = Get<CanvasGroup>();
        Mask = Get<Mask>();
    }

    void KeepAtHand(Component component)
    {
        switch (component)
        {
            case Graphic graphic:
                Graphic ??= graphic;
                break;
            case Canvas canvas:
                Canvas ??= canvas;
                break;
            case CanvasGroup group:
                Group ??= group;
                break;
            case Mask mask:
                Mask ??= mask;
                break;
        }
    }

    // Routines

    /// <summary>Starts a routine that ends with this object. Its first step has run when this returns. On a destroyed object nothing starts: the handle has ended.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        if (!IsDestroyed)
            return Routines.Start(this, steps);
        var ended = new Routine(null, steps);
        ended.Stop();
        return ended;
    }

    /// <summary>Stops every routine that was started on it.</summary>
    public void StopRoutines()
    {
        while (firstRoutine != null)
        {
            Routine routine = firstRoutine;
            Release(routine);
            routine.Stop();
        }
    }

    internal void Adopt(Routine routine)
    {
        routine.NextOfHost = firstRoutine;
        if (firstRoutine != null)
            firstRoutine.PreviousOfHost = routine;
        firstRoutine = routine;
    }

    internal void Release(Routine routine)
    {
        if (routine.PreviousOfHost != null)
            routine.PreviousOfHost.NextOfHost = routine.NextOfHost;
        else if (firstRoutine == routine)
            firstRoutine = routine.NextOfHost;
        if (routine.NextOfHost != null)
            routine.NextOfHost.PreviousOfHost = routine.PreviousOfHost;
        routine.NextOfHost = routine.PreviousOfHost = null;
    }

    public override string ToString() => IsDestroyed ? $"{Name} (destroyed)" : Name;
}
