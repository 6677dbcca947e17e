/*
 * Keeps a row of entities with a changeable number of open places, up to a fixed cap.
 * EntityBeltModel gives the starting number and the cap, EntityBelt holds the current number
 * within that range, and EntityBeltView shows it. Changes run from the belt to the view:
 * SetMaxSlots passes on the open count, while OnAdd and Remove call the base group first and then
 * fill or empty a slot, which the view finds by itself.
 */
namespace Teka;

class EntityBeltModel : EntityGroupModel
{
    public const int DefaultMaxSlots = 3;
    public const int DefaultMaxCapacity = 5;

    public EntityBeltModel() : this(DefaultMaxSlots, DefaultMaxCapacity) { }

    /// <summary>
    /// The start cannot exceed the cap: 7 places with a cap of 5 open 5.
    /// </summary>
    public EntityBeltModel(int startingMaxSlots, int maxSlotCapacity) : base(Math.Min(startingMaxSlots, maxSlotCapacity))
    {
        StartingMaxSlots = Math.Min(startingMaxSlots, maxSlotCapacity);
        MaxSlotCapacity = maxSlotCapacity;
    }

    public int StartingMaxSlots { get; }
    public int MaxSlotCapacity { get; }
}

/// <summary>A row of places of which some are open.</summary>
class EntityBelt<T> : TargetableGroup<T, EntityBeltModel, EntityBeltView> where T : BaseEntity, ITargetable
{
    readonly int maxSlotCapacity;
    int currentMaxSlots;

    public EntityBelt(IEnumerable<T>? entities = null) : this(new EntityBeltModel(), entities) { }

    public EntityBelt(EntityBeltModel? model, IEnumerable<T>? entities) : base(model, entities)
    {
        maxSlotCapacity = model?.MaxSlotCapacity ?? EntityBeltModel.DefaultMaxCapacity;
        currentMaxSlots = model?.StartingMaxSlots ?? EntityBeltModel.DefaultMaxSlots;
        View?.SetMaxSlots(currentMaxSlots);
    }

    public int GetMaxSlots() => currentMaxSlots;

    public int GetSpace() => currentMaxSlots - GetSize();

    public void SetMaxSlots(int maxSlots)
    {
        // With a cap of 5, asking for 7 gives 5 and asking for -6 gives 0; the view and Capacity
        // get the clamped number.
        currentMaxSlots = Math.Clamp(maxSlots, 0, maxSlotCapacity);
        View?.SetMaxSlots(currentMaxSlots);
        Capacity = currentMaxSlots;
    }

    /// <summary>
    /// The sign of the amount is dropped, so -2 also opens two more: 3 becomes 5.
    /// </summary>
    public void IncreaseMaxSlots(int amount) => SetMaxSlots(currentMaxSlots + Math.Abs(amount));

    public void DecreaseMaxSlots(int amount) => SetMaxSlots(currentMaxSlots - Math.Abs(amount));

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
}

class EntityBeltView : EntityGroupView
{
    /// <summary>The row's length before a belt says otherwise.</summary>
    const int SlotsWhenMade = 4;

    [Authored] Button? toggleButton;
    [Authored] List<EntitySlot> entitySlots = [];
    [Authored] List<Image> slotBorders = [], slotBackgrounds = [];
    [Authored] Colour emptyBorderColor = new(0, 0, 0), fullBorderColor = new(0, 1, 1), emptySlotColor = new(0, 0, 0, 0), fullSlotColor = Colour.White;
    bool isOpen = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        toggleButton.AddOnPointerDown(Toggle);
        GetAnimator()?.SetInteger("MaxSlots", SlotsWhenMade);
    }

    public void Toggle()
    {
        Fire(isOpen ? "Close" : "Open");
        isOpen = !isOpen;
    }

    public void SetMaxSlots(int maxSlots)
    {
        GetAnimator()?.SetInteger("MaxSlots", Math.Max(0, maxSlots));
        // The count is set first, so the Open trigger already finds it; a closed row stays closed
        // until Toggle.
        if (isOpen)
            Fire("Open");
    }

    public void Add(BaseEntity entity)
    {
        // Switched-off slots are passed over like full ones; with none free the view leaves the
        // entity unshown.
        int index = entitySlots.FindIndex(static slot => slot.Exists() && slot.Object.IsActive && slot.IsEmpty());
        if (index < 0)
            return;
        entitySlots[index].Set(entity, true);
        Paint(index, fullBorderColor, fullSlotColor);
    }

    public void Remove(BaseEntity entity)
    {
        // Unlike in Add, the slot need not be active, so an entity whose slot was switched off is
        // still found.
        int index = entitySlots.FindIndex(slot => slot.Exists() && slot.Entity == entity);
        if (index < 0)
            return;
        Paint(index, emptyBorderColor, emptySlotColor);
        entitySlots[index].Clear();
    }

    void Paint(int index, Colour border, Colour background)
    {
        // The colour lists may be shorter than the slots: with 5 slots and 3 borders, index 4 gets
        // no border colour.
        if (index < slotBorders.Count)
            slotBorders[index].Tint = border;
        if (index < slotBackgrounds.Count)
            slotBackgrounds[index].Tint = background;
    }

    void Fire(string trigger)
    {
        if (GetAnimator() is { IsActive: true } animator)
            animator.SetTrigger(trigger);
    }
}
