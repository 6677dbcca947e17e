/*
 * Defines a group with a number of open slots and an upper bound for them. EntityBeltModel fixes
 * the starting number and the bound, EntityBelt holds the members and EntityBeltView is its view.
 */
namespace Teka;

class EntityBeltModel : EntityGroupModel
{
    public const int DefaultMaxSlots = 3;
    public const int DefaultMaxCapacity = 5;

    public EntityBeltModel() : this(DefaultMaxSlots, DefaultMaxCapacity) { }

    /// <summary>
    /// The start is cut to the maximum and passed on as the group's capacity: 3 and 5 give a
    /// capacity of 3, while 7 and 5 give 5. A start of zero or less makes the model's IsLimited
    /// false.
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
    public EntityBelt(IEnumerable<T>? entities = null) : this(new EntityBeltModel(), entities) { }

    public EntityBelt(EntityBeltModel? model, IEnumerable<T>? entities) : base(model, entities) { }

    public int GetMaxSlots() => 0;

    public int GetSpace() => 0;

    public void SetMaxSlots(int maxSlots) { }

    public void IncreaseMaxSlots(int amount) { }

    public void DecreaseMaxSlots(int amount) { }

    protected override void OnAdd(T entity) { }

    public override void Remove(T entity) { }
}

class EntityBeltView : EntityGroupView
{
    public void Toggle() { }

    public void SetMaxSlots(int maxSlots) { }

    public void Add(BaseEntity entity) { }

    public void Remove(BaseEntity entity) { }
}
