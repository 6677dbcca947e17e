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
    [Authored(Name = "center")] public SceneObject? Center { get; set; }

    public SceneObject? GetCenter() => Center.Exists() ? Center : Object;

    public virtual void RedrawContents() { }
}

/// <summary>An ordered group of entities that is an entity itself. It does not own its members.</summary>
/// <remarks>
/// The constructors add the given entities, so <see cref="Add"/> and <see cref="OnAdd"/> of a derived group run before
/// its own constructor: make what they need on first use. Everything reads the members through <see cref="GetEntities"/>,
/// so that a derived group may present others.
/// </remarks>
abstract class EntityGroup<T, M, U> : Entity<M, U>, IEntityGroup<T> where T : IEntity where M : EntityGroupModel where U : EntityGroupView
{
    readonly List<T> entities = [];
    readonly bool isLimited;

    protected EntityGroup(M? model, IEnumerable<T>? entities) : this(model, null, entities) { }

    protected EntityGroup(M? model, U? view, IEnumerable<T>? entities) : base(model, view)
    {
        // Whoever is there from the start is never refused.
        AddRange(entities);
        Capacity = model?.Capacity ?? 0;
        isLimited = model?.IsLimited ?? false;
    }

    public int Capacity { get; set => field = Math.Max(0, value); }
    public bool HasSpace => AssertSpace();

    public bool IsLimited() => isLimited;

    public bool IsEmpty() => GetSize() == 0;

    public int GetSize() => GetEntities().Count;

    public int GetCapacity() => Capacity;

    public bool AssertSpace() => !isLimited || GetSize() < Capacity;

    public virtual List<T> GetEntities() => entities;

    public virtual SceneObject? GetCenter() => View?.GetCenter();

    /// <summary>On top.</summary>
    public virtual void Add(T entity) => Insert(0, entity);

    protected virtual void OnAdd(T entity) { }

    public virtual void Clear()
    {
        List<T> members = GetEntities();
        for (int i = members.Count - 1; i >= 0; i = Math.Min(i, members.Count) - 1)
        {
            T member = members[i];
            Remove(member);
            Dismiss(member);
        }
        members.Clear();
    }

    /// <summary>The group that is being cleared has let the member go.</summary>
    protected virtual void Dismiss(T member) => member?.TrashView();

    public virtual void Remove(T entity) => GetEntities().Remove(entity);

    /// <summary>A full group drops the view of whoever comes too late.</summary>
    public void Insert(int index, T entity)
    {
        if (!AssertSpace())
        {
            entity?.TrashView();
            return;
        }
        List<T> members = GetEntities();
        members.Insert(members.Count == 0 ? 0 : index, entity);
        OnAdd(entity);
        RefreshView();
    }

    public void AddRange(IEnumerable<T>? entities)
    {
        foreach (T entity in entities ?? [])
            Add(entity);
    }

    public T? Peek(int offset = 0) => At(offset);

    public T? PeekBottom(int offset = 0) => At(GetSize() - 1 - offset);

    public T? PeekRandom() => At(Chance.Rules.Range(0, GetSize()));

    public List<T> PeekAll() => GetEntities();

    public List<T> Peek(int amount, int offset) => [.. GetEntities().Take(Math.Max(0, offset + amount)).Skip(offset)];

    public List<T> PeekBottom(int amount, int offset) => [.. Enumerable.Reverse(GetEntities()).Skip(offset).Take(amount)];

    public List<T> PeekRandom(int amount)
    {
        List<T> pool = [.. GetEntities()], drawn = [];
        for (; amount > 0 && pool.Count > 0; amount--)
            drawn.Add(pool.PopRandom()!);
        return drawn;
    }

    public T? Pop(int offset = 0) => Take(Peek(offset));

    public T? PopFromBottom(int offset = 0) => Take(PeekBottom(offset));

    public T? PopRandom() => Take(PeekRandom());

    /// <summary>Hands out all members and empties the group without telling them.</summary>
    public List<T> PopAll()
    {
        List<T> members = [.. GetEntities()];
        GetEntities().Clear();
        return members;
    }

    public void RemoveAt(int index) => Take(Peek(index));

    public bool Contains(T? entity)
    {
        foreach (T member in GetEntities())
            if (ReferenceEquals(member, entity))
                return true;
        return false;
    }

    public bool Contains(string? id)
    {
        foreach (T member in GetEntities())
            if (member?.GetID() == id)
                return true;
        return false;
    }

    public IEnumerator<T> GetEnumerator() => GetEntities().GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Shuffles.</summary>
    public void Randomize()
    {
        List<T> members = GetEntities();
        for (int i = 0; i < members.Count; i++)
        {
            int other = Chance.Rules.Range(i, members.Count);
            (members[i], members[other]) = (members[other], members[i]);
        }
    }

    public void TrashAll()
    {
        foreach (T member in GetEntities())
            member?.TrashView();
    }

    public void HideAll()
    {
        foreach (T member in GetEntities())
            member?.HideView();
    }

    public void ShowAll()
    {
        foreach (T member in GetEntities())
            member?.ShowView();
    }

    public override void RefreshView() => View?.RedrawContents();

    protected override void OnHideView() => HideAll();

    T? At(int index)
    {
        List<T> members = GetEntities();
        return members.Count == 0 ? default : members[Math.Clamp(index, 0, members.Count - 1)];
    }

    T? Take(T? entity)
    {
        if (entity != null)
            Remove(entity);
        return entity;
    }
}
