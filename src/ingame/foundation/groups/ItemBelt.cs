/*
 * Keeps a small belt of items and shows it in a row of slots that can open, close, be locked and
 * change in size. The belt holds the state and the capacity and passes changes on to its view,
 * which remembers which item belongs to which slot. Open and Close are coroutines that shut each
 * other out through isBusy while an animation runs. Button presses in the view go to
 * PlayerInventory, not straight to the belt.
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

/// <summary>A belt of items that opens and closes on screen. Locked, it stays closed.</summary>
abstract class ItemBelt<T, M, U> : TargetableGroup<T, M, U> where T : ITargetable where M : ItemBeltModel where U : ItemBeltView
{
    /// <summary>
    /// isBusy is true while the belt opens or closes, and makes ToggleView, Open and Close do
    /// nothing. isLock stops only Open, so a locked belt can still close.
    /// </summary>
    bool isBusy, isLock;

    protected ItemBelt(M? model, IEnumerable<T>? items) : this(model, null, items) { }

    /// <summary>
    /// The maximum is read from the model once. Without a model it is 0, and SetCapacity can then
    /// reach nothing but 0.
    /// </summary>
    protected ItemBelt(M? model, U? view, IEnumerable<T>? items) : base(model, view, items) => MaxCapacity = model?.MaxCapacity ?? 0;

    public int MaxCapacity { get; }
    public bool IsOpen { get; private set; } = true;

    public void ToggleView()
    {
        if (AttachedView != null && !isBusy)
            GameTick.RunCoroutine(IsOpen ? Close() : Open());
    }

    public virtual IEnumerator<Wait> Open()
    {
        if (isLock || isBusy || IsOpen)
            yield break;
        // IsOpen changes before the animation, here and in Close, so it tells where the belt is
        // heading and not what is already on screen.
        IsOpen = isBusy = true;
        yield return Wait.For(WaitForAnimation("Open"));
        // It may have been locked meanwhile, and closes.
        if (isLock || !IsOpen)
            yield break;
        AttachedView?.EnableCloseButton(true);
        isBusy = false;
    }

    public IEnumerator<Wait> Close()
    {
        if (isBusy || !IsOpen)
            yield break;
        CloseDetails();
        AttachedView?.EnableCloseButton(false);
        IsOpen = false;
        isBusy = true;
        Animate("Close");
        yield return GameTick.wait300ms;
        isBusy = false;
    }

    protected abstract void CloseDetails();

    public void Lock(bool isLock)
    {
        if (isLock && IsOpen)
        {
            // Close refuses to run while the belt is busy, so a belt locked in the middle of
            // opening would stay open without this. The interrupted Open then sees the lock and
            // leaves isBusy to Close.
            isBusy = false;
            GameTick.RunCoroutine(Close());
        }
        this.isLock = isLock;
        // There is nothing to close on a closed belt.
        AttachedView?.EnableCloseButton(!isLock && IsOpen);
    }

    /// <summary>One at a time, whatever the amount.</summary>
    public void IncreaseCapacity(int amount) => SetCapacity(Capacity + 1);

    /// <summary>
    /// Goes down by one whatever the amount, and the clamp in SetCapacity stops it at 0.
    /// </summary>
    public void DescreaseCapacity(int amount) => SetCapacity(Capacity - 1);

    /// <summary>A smaller belt keeps what it holds.</summary>
    public virtual void SetCapacity(int capacity)
    {
        if (capacity == Capacity)
            return;
        // With a maximum of 5, asking for 6 gives 5 and asking for -1 gives 0.
        Capacity = Math.Clamp(capacity, 0, MaxCapacity);
        AttachedView?.SetCapacity(Capacity);
        AttachedView?.ResizeBelt(Capacity);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        if (GetView() is { } view)
        {
            SetParent(parent);
            view.FullStrech();
        }
        DisableSorting(ESortingLayer.Default);
        base.ShowView(parent);
    }

    public override void RefreshView()
    {
        AttachedView?.SetCapacity(Capacity);
        base.RefreshView();
        AttachedView?.ResizeBelt(Capacity);
    }

    protected override void OnAdd(T entity)
    {
        base.OnAdd(entity);
        View?.Add(entity);
    }

    public override void Remove(T entity)
    {
        base.Remove(entity);
        AttachedView?.Remove(entity);
    }
}

class ItemBeltView : EntityGroupView
{
    [Authored] Sprite? threeSlots, fourSlots, fiveSlots;
    [Authored] Image? background;
    [Authored] List<EntitySlot> viewSlots = [];

    /// <summary>
    /// Runs parallel to viewSlots: the item at index i belongs to slot i, and null marks a free
    /// place. It is made at first use with the number of slots at that time, so viewSlots must be
    /// filled before and keep its length.
    /// </summary>
    IEntity?[]? itemSlots;

    [Authored] public Button? Toggle { get; private set; }
    [Authored] public Button? CloseButton { get; private set; }
    public SceneObject? BackgroundRect => background?.Object;
    public Canvas? ToggleCanvas => field ??= Toggle?.Get<Canvas>();
    public IReadOnlyList<EntitySlot> ViewSlots => viewSlots;
    public IReadOnlyList<IEntity?> ItemSlots => Items;
    /// <summary>How many slots are shown.</summary>
    public int Capacity { get; private set; }
    /// <summary>Where items fly to when they are picked up.</summary>
    public SceneObject? ToggleTransform => Toggle?.Object ?? Rect;

    IEntity?[] Items => itemSlots ??= new IEntity?[viewSlots.Count];

    public void SetCapacity(int capacity)
    {
        for (int i = 0; i < viewSlots.Count; i++)
        {
            viewSlots[i].Turn(i < capacity);
            if (i < capacity && Items[i] is { } item)
            {
                Seat(i, item);
                continue;
            }
            // Reached by hidden slots and by shown ones without an item. A hidden item loses its
            // view but stays in Items, so going from 5 to 3 and back to 5 seats the items of slots
            // 3 and 4 again.
            viewSlots[i].Clear();
            Items[i]?.TrashView();
        }
        Capacity = capacity;
    }

    public void Add(IEntity item)
    {
        // Takes the lowest free index: with items at 0 and 2, the next one goes to 1. When every
        // slot is taken, the item is left out without notice.
        int free = Array.IndexOf(Items, null);
        if (free < 0)
            return;
        Items[free] = item;
        Seat(free, item);
    }

    public void Remove(IEntity item)
    {
        int index = Array.IndexOf(Items, item);
        if (index < 0)
            return;
        viewSlots[index].Clear();
        item.TrashView();
        Items[index] = null;
    }

    /// <summary>Puts every item back into its slot.</summary>
    public void RefreshPotionSlots()
    {
        for (int i = 0; i < viewSlots.Count; i++)
        {
            if (Items[i] is not { } item)
                continue;
            // Set ignores a slot that is taken, so the slot has to forget its view before the item
            // can be seated anew.
            viewSlots[i].Clear();
            Seat(i, item);
        }
    }

    /// <summary>
    /// Every size up to 3, even 0, shares the smallest picture, and everything above 4 gets the
    /// largest.
    /// </summary>
    public virtual void ResizeBelt(int slots) => background.Picture(slots switch { <= 3 => threeSlots, 4 => fourSlots, _ => fiveSlots });

    public void EnableCloseButton(bool enable)
    {
        CloseButton?.Interactable = enable;
        CloseButton.Turn(enable);
    }

    protected override void OnCreate()
    {
        Toggle?.Clicked.Add(() => Press(PlayerInventory.TogglePotions));
        CloseButton?.Clicked.Add(() => Press(PlayerInventory.ClosePotions));
    }

    static void Press(Action action)
    {
        SFX.Play(ESFX.PotionToggle);
        action();
    }

    /// <summary>
    /// May be called again for an item that already sits here: while its view is on, Set finds the
    /// slot taken and only the stretching is repeated.
    /// </summary>
    void Seat(int index, IEntity item)
    {
        // Hidden with the belt, the item lies in its pool, though the slot still counts as taken.
        if (item.GetRawView() is not { Object.IsOn: true })
            viewSlots[index].Clear();
        viewSlots[index].Set(item);
        item.GetRawView()?.FullStrech();
    }
}
