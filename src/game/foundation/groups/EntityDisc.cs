/*
 * Defines a group whose model sets no size limit but names how many members are visible at a time.
 * EntityDiscModel holds that number and the drag settings, EntityDisc takes the drag events and
 * offers Spin and FocusOn, and EntityDiscView has the slots, the two buttons and the scrollbar.
 */
namespace Teka;

/// <summary>
/// The capacity of -1 makes the model's IsLimited false, since that needs a value above zero;
/// VisibleSlots does not enter into it.
/// </summary>
class EntityDiscModel(int visibleSlots, Vector2 spinThreshold, bool isReverseSpin, bool isRestrainSpin) : EntityGroupModel(-1)
{
    /// <summary>
    /// Seven visible slots, a drag threshold of 30 by 1, and neither reversed nor restrained
    /// turning.
    /// </summary>
    public EntityDiscModel() : this(7, new(30, 1), false, false) { }

    public int VisibleSlots { get; } = visibleSlots;
    /// <summary>How far a drag has to go on each axis before the disc turns.</summary>
    public Vector2 SpinThreshold { get; } = spinThreshold;
    public bool IsReverseSpin { get; } = isReverseSpin;
    /// <summary>At most one turn a drag.</summary>
    public bool IsRetrainSpin { get; } = isRestrainSpin;
}

/// <summary>A window over a row of entities that buttons and drags turn step by step.</summary>
class EntityDisc<T> : TargetableGroup<T, EntityDiscModel, EntityDiscView>, IDraggableEntity where T : BaseEntity, ITargetable
{
    /// <summary>
    /// Uses the default settings; to choose others, pass a model to the constructor below, which
    /// takes no view.
    /// </summary>
    public EntityDisc(IEnumerable<T>? entities = null, EntityDiscView? view = null) : base(new EntityDiscModel(), view, entities) { }

    public EntityDisc(EntityDiscModel? model, IEnumerable<T>? entities) : base(model, entities) { }

    public override void ShowView(SceneObject? parent = null) { }

    protected override void OnHideView() { }

    public override void Add(T entity) { }

    protected override void OnAdd(T entity) { }

    public override void Remove(T entity) { }

    public bool ContainsView(EntityView? view) => false;

    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }

    public virtual void OnDragStay(DragStayEvent dragStay) { }

    public virtual void OnDragEnd(DragEndEvent dragEnd) { }

    public void FocusOn(T entity) { }

    public void Reposition(T entity, int newIndex) { }

    public void Spin(int direction) { }
}

class EntityDiscView : EntityGroupView
{
    public EntitySlot? GetFirstFreeSlot() => null;

    public EntitySlot? GetLastSlot() => null;

    public void SetForwardButton(Action action) { }

    public void SetBackButton(Action action) { }

    public void Add(BaseEntity entity) { }

    public void Remove(EntityView view) { }

    public void SetScrollbar(float ratio) { }

    public void SpinIn(IReadOnlyList<BaseEntity> range, bool isAnimate) { }
}
