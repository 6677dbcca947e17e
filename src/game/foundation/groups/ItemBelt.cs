namespace Teka;

static class ItemBelt
{
    public const int DefaultCapacity = 3;
    public const int DefaultMaxCapacity = 5;
}

class ItemBeltModel : EntityGroupModel
{
    public ItemBeltModel() : this(ItemBelt.DefaultCapacity, ItemBelt.DefaultMaxCapacity) { }

    public ItemBeltModel(int capacity) : this(capacity, capacity) { }

    public ItemBeltModel(int capacity, int maxCapacity) : base(Math.Min(capacity, maxCapacity)) => MaxCapacity = Math.Max(capacity, maxCapacity);

    public int MaxCapacity { get; }
}

/// <summary>A belt of items that opens and closes on screen.</summary>
abstract class ItemBelt<T, M, U> : TargetableGroup<T, M, U> where T : ITargetable where M : ItemBeltModel where U : ItemBeltView
{
    protected ItemBelt(M? model, IEnumerable<T>? items) : base(model, items) { }

    protected ItemBelt(M? model, U? view, IEnumerable<T>? items) : base(model, view, items) { }

    public int MaxCapacity => 0;
    public bool IsOpen => false;

    public void ToggleView() { }

    public virtual IEnumerator<Wait> Open() { yield break; }

    public IEnumerator<Wait> Close() { yield break; }

    protected abstract void CloseDetails();

    public void Lock(bool isLock) { }

    public void IncreaseCapacity(int amount) { }

    public void DescreaseCapacity(int amount) { }

    public void SetCapacity(int capacity) { }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnAdd(T entity) { }

    public override void Remove(T entity) { }
}

class ItemBeltView : EntityGroupView
{
    public SceneObject? BackgroundRect => null;
    public Button? Toggle => null;
    public Canvas? ToggleCanvas => null;
    public Button? CloseButton => null;
    public IReadOnlyList<EntitySlot> ViewSlots => [];
    public IReadOnlyList<IEntity?> ItemSlots => [];
    public int Capacity => 0;
    /// <summary>Where items fly to when they are picked up.</summary>
    public SceneObject? ToggleTransform => null;

    public void SetCapacity(int capacity) { }

    public void Add(IEntity item) { }

    public void Remove(IEntity item) { }

    public void RefreshPotionSlots() { }

    public void ResizeBelt(int slots) { }

    public void EnableCloseButton(bool enable) { }
}
