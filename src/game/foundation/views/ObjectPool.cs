namespace Teka;

/// <summary>Instances of one template, made in advance and handed out again and again.</summary>
class ObjectPool<T>(Template prefab, int size, int growSize) where T : Component
{
    public Template Prefab { get; } = prefab;
    public int InitSize { get; } = size;
    public int GrowSize { get; } = growSize;
    /// <summary>One shared instance serves every fetch.</summary>
    public bool IsSingleton => Prefab.MainType.IsAssignableTo(typeof(ISingletonView));
    public SceneObject? PoolObject => null;

    public int GetPoolSize() => 0;
    public virtual void Add(Template template, int amount) { }
    public virtual void Add(T? view) { }
    public virtual T? Fetch() => null;
    public void Return(T? view) { }
    /// <summary>Hides an instance that stays in use.</summary>
    public void AddToStandby(T? view) { }
    public void Clear() { }
}

class ViewPool(Template prefab, int size, int growSize) : ObjectPool<EntityView>(prefab, size, growSize);
