namespace Teka;

/// <summary>Instances of one template, made in advance and handed out again and again. They end with the run's root, never before.</summary>
class ObjectPool<T> where T : Component
{
    readonly List<T> available = [], inuse = [];
    SceneObject? poolObject, availablePool, standbyPool;

    public ObjectPool(Template prefab, int size, int growSize)
    {
        (Prefab, GrowSize) = (prefab, growSize);
        IsSingleton = prefab.MainType.IsAssignableTo(typeof(ISingletonView));
        Add(prefab, size);
    }

    public Template Prefab { get; }
    public int GrowSize { get; }
    /// <summary>One shared instance serves every fetch.</summary>
    public bool IsSingleton { get; }
    public SceneObject PoolObject => Area(ref poolObject, $"[{Prefab.Name}Pool]", GameView.PoolsTransform);

    SceneObject AvailablePool => Area(ref availablePool, "[Available]", PoolObject);
    SceneObject StandbyPool => Area(ref standbyPool, "[Standby]", PoolObject);

    // Who was destroyed behind the pool's back is not there any more.
    List<T> Available => Living(available);
    List<T> InUse => Living(inuse);

    public int GetPoolSize() => Available.Count + InUse.Count;

    public virtual void Add(Template template, int amount)
    {
        for (int i = 0; i < amount; i++)
            Add(template.Make<T>(AvailablePool));
    }

    public virtual void Add(T? view)
    {
        if (!view.Exists())
            return;
        Park(view, AvailablePool);
        if (!available.Contains(view))
            available.Add(view);
    }

    public virtual T? Fetch()
    {
        if (IsSingleton && (Available.FirstOrDefault() ?? InUse.FirstOrDefault()) is { } shared)
            return shared;
        if (Available.Count == 0)
            Add(Prefab, GrowSize);
        T? fetched = available.FirstOrDefault() ?? Prefab.Make<T>(StandbyPool);
        if (fetched == null)
            return null;
        available.Remove(fetched);
        inuse.Add(fetched);
        return fetched;
    }

    /// <summary>Takes an instance back. It is handed out again after all others that wait.</summary>
    public void Return(T? view)
    {
        Add(view);
        if (view != null)
            inuse.Remove(view);
    }

    /// <summary>Hides an instance that stays in use. A view that is a part of another one, and not from here, keeps its place.</summary>
    public void AddToStandby(T? view)
    {
        if (view.Exists() && (inuse.Contains(view) || available.Contains(view)))
            Park(view, StandbyPool, rescale: false);
    }

    /// <summary>Forgets all instances; they stay where they are.</summary>
    public void Clear()
    {
        available.Clear();
        inuse.Clear();
    }

    static void Park(T view, SceneObject area, bool rescale = true)
    {
        view.Object.Switch(false);
        view.Object.SetParent(area);
        view.Object.LocalPosition = default;
        if (rescale)
            view.Object.Scale = Vector2.One;
    }

    static SceneObject Area(ref SceneObject? area, string name, SceneObject? parent)
    {
        if (!area.Exists())
        {
            area = new(name, parent);
            area.Stretch();
        }
        return area;
    }

    static List<T> Living(List<T> views)
    {
        views.RemoveAll(static view => view.IsDestroyed);
        return views;
    }
}

class ViewPool(Template prefab, int size, int growSize) : ObjectPool<EntityView>(prefab, size, growSize);
