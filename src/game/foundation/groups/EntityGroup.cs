namespace Teka;

interface IEntityGroup : IEntity
{
    bool IsLimited();
    int GetSize();
    int GetCapacity();
    bool AssertSpace();
    void Clear();
    /// <summary>The middle of the group on screen.</summary>
    SceneObject? GetCenter();
}

interface IEntityGroup<T> : IEntityGroup, IEnumerable<T> where T : IEntity
{
    /// <summary>The live list of members, top first.</summary>
    List<T> GetEntities();
    bool Contains(T? entity);
    void Add(T entity);
    void Insert(int index, T entity);
    void Remove(T entity);
    List<T> PeekAll();
}

class EntityGroupModel(string id, string name, int capacity) : EntityModel(id, name)
{
    public EntityGroupModel(int capacity) : this("", "", capacity) { }

    public int Capacity { get; } = capacity;
    public bool IsLimited => Capacity > 0;
}

class EntityGroupView : EntityView
{
    public SceneObject? GetCenter() => null;

    public virtual void RedrawContents() { }
}

/// <summary>An ordered group of entities that is an entity itself. It does not own its members.</summary>
/// <remarks>
/// The constructors add the given entities, so <see cref="Add"/> and <see cref="OnAdd"/> of a derived group run before
/// its own constructor: make what they need on first use.
/// </remarks>
abstract class EntityGroup<T, M, U> : Entity<M, U>, IEntityGroup<T> where T : IEntity where M : EntityGroupModel where U : EntityGroupView
{
    readonly List<T> entities = [];

    protected EntityGroup(M? model, IEnumerable<T>? entities) : base(model) { }

    protected EntityGroup(M? model, U? view, IEnumerable<T>? entities) : base(model, view) { }

    public int Capacity { get; set; }
    public bool HasSpace => AssertSpace();

    public bool IsLimited() => false;

    public bool IsEmpty() => GetSize() == 0;

    public int GetSize() => GetEntities().Count;

    public int GetCapacity() => Capacity;

    public bool AssertSpace() => true;

    public virtual List<T> GetEntities() => entities;

    public virtual SceneObject? GetCenter() => null;

    public virtual void Add(T entity) { }

    protected virtual void OnAdd(T entity) { }

    public virtual void Clear() { }

    public virtual void Remove(T entity) { }

    public void Insert(int index, T entity) { }

    public void AddRange(IEnumerable<T>? entities) { }

    public T? Peek(int offset = 0) => default;

    public T? PeekBottom(int offset = 0) => default;

    public T? PeekRandom() => default;

    public List<T> PeekAll() => GetEntities();

    public List<T> Peek(int amount, int offset) => [];

    public List<T> PeekBottom(int amount, int offset) => [];

    public List<T> PeekRandom(int amount) => [];

    public T? Pop(int offset = 0) => default;

    public T? PopFromBottom(int offset = 0) => default;

    public T? PopRandom() => default;

    /// <summary>Hands out all members and empties the group without telling them.</summary>
    public List<T> PopAll() => [];

    public void RemoveAt(int index) { }

    public bool Contains(T? entity) => false;

    public bool Contains(string? id) => false;

    public IEnumerator<T> GetEnumerator() => GetEntities().GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    public void Randomize() { }

    public void TrashAll() { }

    public void HideAll() { }

    public void ShowAll() { }

    public override void RefreshView() { }

    protected override void OnHideView() { }
}
