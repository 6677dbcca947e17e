/*
 * Keeps a belt of items in step with its slots on screen. ItemBeltModel fixes the starting and the
 * highest capacity; ItemBelt holds the entities, opens and closes the belt in coroutines, and
 * passes additions, removals and capacity changes on to ItemBeltView. The view keeps an array of
 * items parallel to its authored slots, so one index names both. Two flags order the animations:
 * isBusy refuses a second one while one runs, and isLock refuses opening. Clicks on the view's
 * buttons go to PlayerInventory, not straight to the belt.
 */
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

    /// <summary>
    /// The two numbers may come in either order: (5, 3) gives a capacity of 3 and a maximum of 5,
    /// just as (3, 5) does.
    /// </summary>
    public ItemBeltModel(int capacity, int maxCapacity) : base(Math.Min(capacity, maxCapacity)) => MaxCapacity = Math.Max(capacity, maxCapacity);

    public int MaxCapacity { get; }
}

/// <summary>A belt of items that opens and closes on screen.</summary>
abstract class ItemBelt<T, M, U> : TargetableGroup<T, M, U> where T : ITargetable where M : ItemBeltModel where U : ItemBeltView
{
    bool isBusy, isLock;

    protected ItemBelt(M? model, IEnumerable<T>? items) : this(model, null, items) { }

    protected ItemBelt(M? model, U? view, IEnumerable<T>? items) : base(model, view, items)
    {
        MaxCapacity = model?.MaxCapacity ?? ItemBelt.DefaultMaxCapacity;
        // The view ignores an item that already has a slot, so one that was seated earlier is not
        // seated twice.
        foreach (T item in GetEntities())
            View?.Add(item);
    }

    public int MaxCapacity { get; }
    public bool IsOpen { get; private set; } = true;

    public void ToggleView()
    {
        if (RawView != null && !isBusy)
            GameTick.RunCoroutine(IsOpen ? Close() : Open());
    }

    public virtual IEnumerator<Wait> Open()
    {
        if (isLock || isBusy || IsOpen)
            yield break;
        // Both flags are set before the wait, so a second Open or a Close during the animation
        // returns at once.
        IsOpen = isBusy = true;
        yield return Wait.For(WaitForAnimation("Open"));
        // Whoever locked the belt meanwhile has closed it.
        if (!IsOpen || isLock)
            yield break;
        // The exit above leaves isBusy alone, because by then it belongs to the Close that Lock
        // started, which resets it itself.
        EnableCloseButton(true);
        isBusy = false;
    }

    public IEnumerator<Wait> Close()
    {
        if (isBusy || !IsOpen)
            yield break;
        CloseDetails();
        EnableCloseButton(false);
        IsOpen = false;
        isBusy = true;
        Animate("Close");
        yield return GameTick.wait300ms;
        isBusy = false;
    }

    protected abstract void CloseDetails();

    /// <summary>A locked belt closes and stays closed.</summary>
    public void Lock(bool isLock)
    {
        if (isLock && IsOpen)
        {
            // Close refuses to run while the belt is busy, so the flag is dropped first; a lock
            // can thus cut into a running Open.
            isBusy = false;
            GameTick.RunCoroutine(Close());
        }
        this.isLock = isLock;
        EnableCloseButton(!isLock);
    }

    public void IncreaseCapacity(int amount) => SetCapacity(Capacity + 1);

    public void DescreaseCapacity(int amount) => SetCapacity(Capacity - 1);

    public void SetCapacity(int capacity)
    {
        if (capacity == Capacity)
            return;
        // With a maximum of 5, a request for 7 stores 5 and one for -1 stores 0. The view gets the
        // stored number, not the request.
        Capacity = Math.Clamp(capacity, 0, MaxCapacity);
        View?.SetCapacity(Capacity);
        View?.ResizeBelt(Capacity);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        if (View is not { } view)
            return;
        SetParent(parent);
        view.FullStrech();
        DisableSorting(ESortingLayer.Default);
        base.ShowView(parent);
    }

    public override void RefreshView()
    {
        // Goes straight to the view, since the belt's own SetCapacity returns early when the
        // number has not changed.
        View?.SetCapacity(Capacity);
        base.RefreshView();
        View?.ResizeBelt(Capacity);
    }

    protected override void OnAdd(T entity)
    {
        base.OnAdd(entity);
        View?.Add(entity);
    }

    public override void Remove(T entity)
    {
        base.Remove(entity);
        View?.Remove(entity);
    }

    void EnableCloseButton(bool enable) => (RawView as U)?.EnableCloseButton(enable);
}

class ItemBeltView : EntityGroupView
{
    [Authored] Sprite? threeSlots, fourSlots, fiveSlots;
    [Authored] Image? background;
    [Authored] List<EntitySlot> viewSlots = [];
    IEntity?[]? itemSlots;

    public SceneObject? BackgroundRect => background.Exists() ? background.Object : null;
    [Authored] public Button? Toggle { get; private set; }
    public Canvas? ToggleCanvas => Toggle?.Get<Canvas>();
    [Authored] public Button? CloseButton { get; private set; }
    public IReadOnlyList<EntitySlot> ViewSlots => viewSlots;
    /// <summary>The item of each slot, whether the slot is shown or not.</summary>
    public IReadOnlyList<IEntity?> ItemSlots => Items;
    public int Capacity { get; private set; }
    /// <summary>Where items fly to when they are picked up.</summary>
    public SceneObject? ToggleTransform => Toggle.Exists() ? Toggle.Object : Object;

    IEntity?[] Items => itemSlots ??= new IEntity?[viewSlots.Count];

    protected override void OnCreate()
    {
        base.OnCreate();
        Toggle?.Clicked.Add(static () => Press(PlayerInventory.TogglePotions));
        CloseButton?.Clicked.Add(static () => Press(PlayerInventory.ClosePotions));
    }

    /// <summary>
    /// With five slots and a capacity of 3, slots 0 to 2 are shown, and 3 and 4 are hidden and
    /// cleared. An item in a hidden slot loses its view but keeps its entry, so a later, larger
    /// capacity seats it again.
    /// </summary>
    public void SetCapacity(int capacity)
    {
        for (int i = 0; i < viewSlots.Count; i++)
        {
            bool isShown = i < capacity;
            viewSlots[i].Object.Switch(isShown);
            if (isShown && Items[i] != null)
            {
                Seat(i);
                continue;
            }
            viewSlots[i].Clear();
            if (!isShown)
                Items[i]?.TrashView();
        }
        Capacity = capacity;
    }

    public void Add(IEntity item)
    {
        // Picks the lowest empty entry: with 0 and 2 taken, the item goes to 1.
        int index = Array.IndexOf(Items, null);
        if (index < 0 || Array.IndexOf(Items, item) >= 0)
            return;
        Items[index] = item;
        Seat(index);
    }

    public void Remove(IEntity item)
    {
        int index = Array.IndexOf(Items, item);
        if (index < 0)
            return;
        viewSlots[index].Clear();
        item.TrashView();
        // The other items keep their slots, and the gap is open to a later Add.
        Items[index] = null;
    }

    public void RefreshPotionSlots()
    {
        for (int i = 0; i < viewSlots.Count; i++)
        {
            if (Items[i] == null)
                continue;
            viewSlots[i].Clear();
            Seat(i);
        }
    }

    public void ResizeBelt(int slots)
    {
        if (background.Exists())
            background.Sprite = slots <= 3 ? threeSlots : slots == 4 ? fourSlots : fiveSlots;
    }

    public void EnableCloseButton(bool enable)
    {
        if (!CloseButton.Exists())
            return;
        CloseButton.Interactable = enable;
        CloseButton.Object.Switch(enable);
    }

    /// <summary>
    /// The entry must hold an item; each caller checks or fills it first.
    /// </summary>
    void Seat(int index)
    {
        viewSlots[index].Set(Items[index]);
        Items[index]!.GetViewCanvas().FullStretch();
    }

    static void Press(Action then)
    {
        SFX.Play(ESFX.PotionToggle);
        then();
    }
}
