/*
 * Shows a long row of entities through a window of a few slots that moves one step at a time. The
 * disc keeps the row in displayableItems and the window's start in discIndex. Buttons and drags
 * both lead to Spin, which moves the index; ShowRange then cuts out the window, has the view fill
 * its slots and trashes the views of members outside it. While the row still fits, a newcomer goes
 * straight to the first free slot. Drags are listened to from ShowView until OnHideView.
 */
namespace Teka;

/// <summary>
/// The capacity of -1 is not above zero, so the group counts as unlimited and refuses no newcomer.
/// </summary>
class EntityDiscModel(int visibleSlots, Vector2 spinThreshold, bool isReverseSpin, bool isRestrainSpin) : EntityGroupModel(-1)
{
    public EntityDiscModel() : this(7, new(30, 1), false, false) { }

    /// <summary>
    /// The view's slots are authored apart from this number: with 7 here and 5 slots there, the
    /// last two entities of a full window get no slot.
    /// </summary>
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
    const float SpinSoundSeconds = 0.15f;

    /// <summary>Members whose views are not hidden for good, in the order in which they came.</summary>
    readonly List<T> displayableItems = [];
    readonly List<T> visibleRange = [];
    int discIndex;
    Vector2 dragForce;
    bool spinLocked;
    Routine? spinSfx;

    public EntityDisc(IEnumerable<T>? entities = null, EntityDiscView? view = null) : base(new EntityDiscModel(), view, entities) { }

    public EntityDisc(EntityDiscModel? model, IEnumerable<T>? entities) : base(model, entities) { }

    /// <summary>As they stand on the disc, whoever was in focus meanwhile; then those that are never seen.</summary>
    public IEnumerable<T> InOrder => displayableItems.Union(GetEntities());

    int VisibleSlots => Model?.VisibleSlots ?? 4;
    /// <summary>
    /// The furthest start that still fills the window: 10 entities and 7 slots give 3, and a row
    /// that fits gives 0.
    /// </summary>
    int LastIndex => Math.Max(0, displayableItems.Count - VisibleSlots);

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is { } view)
        {
            view.SetForwardButton(() => Spin(1));
            view.SetBackButton(() => Spin(-1));
            view.ShowButtons(displayableItems.Count > VisibleSlots);
            view.SetScrollbar(displayableItems.Count == 0 ? 1 : (discIndex + VisibleSlots) / (float)displayableItems.Count);
        }
        Listen<DragBeginEvent>(OnDragRelic_Begin);
        Listen<DragStayEvent>(OnDragRelic_Stay);
        Listen<DragEndEvent>(OnDragRelic_End);
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        StopListening<DragBeginEvent>(OnDragRelic_Begin);
        StopListening<DragStayEvent>(OnDragRelic_Stay);
        StopListening<DragEndEvent>(OnDragRelic_End);
    }

    public override void Add(T entity) => Insert(GetSize(), entity);

    protected override void OnAdd(T entity)
    {
        base.OnAdd(entity);
        entity.HideView();
        // Such a member stays in the group but does not enter the row, so it takes no slot and
        // does not count towards the window.
        if (entity is IAbilityContainer container && container.IsHiddenView())
            return;
        displayableItems.Add(entity);
        View?.Add(entity);
        // An overflowing row jumps to its end so that the newcomer is in view: the 9th entity with
        // 7 slots sets the index to 2. Spin(0) then redraws without a step or an animation, and
        // returns at once while the row fits.
        if (displayableItems.Count > VisibleSlots)
            discIndex = LastIndex;
        Spin(0);
    }

    public override void Remove(T entity)
    {
        base.Remove(entity);
        if (!displayableItems.Remove(entity))
            return;
        // The slot has to be emptied before ShowRange runs. SpinIn would otherwise find the entity
        // outside the range and trash its view, without playing the Dispose animation.
        if (entity.GetRawView() is { } removed)
            View?.Remove(removed);
        // The others close up, so that nobody who was scrolled out is left there.
        discIndex = Math.Clamp(discIndex, 0, LastIndex);
        // Called directly, since Spin returns early once the row fits. When 8 entities become 7,
        // the slots must still close up and the buttons go.
        ShowRange(isAnimate: false);
    }

    public bool ContainsView(EntityView? view) => view.Exists() && GetEntities().Exists(member => member.RawView == view);

    public virtual void OnDragBegin(DragBeginEvent dragBegin) => ForgetDrag();

    public virtual void OnDragStay(DragStayEvent dragStay)
    {
        bool isRestrained = Model?.IsRetrainSpin ?? false;
        if (spinLocked && isRestrained)
            return;
        // Deltas add up over the drag, and both axes must reach their threshold. At (30, 1), three
        // moves of (-12, -1) give 12, 24, then 36 across; the third calls Spin(36), which counts
        // by its sign alone and turns one step, and the sum starts again from zero.
        dragForce += dragStay.EventData?.Delta ?? default;
        Vector2 threshold = Vector2.Abs(Model?.SpinThreshold ?? default), gone = Vector2.Abs(dragForce);
        if (gone.X < threshold.X || gone.Y < threshold.Y)
            return;
        Spin((int)-dragForce.X);
        dragForce = default;
        spinLocked = isRestrained;
    }

    public virtual void OnDragEnd(DragEndEvent dragEnd) => ForgetDrag();

    public void FocusOn(T entity)
    {
        if (entity is not IAbilityContainer container || !container.IsHiddenView())
            Reposition(entity, displayableItems.Count - 1);
    }

    public void Reposition(T entity, int newIndex)
    {
        List<T> members = GetEntities();
        int index = members.IndexOf(entity);
        if (index < 0 || index == newIndex)
            return;
        members.RemoveAt(index);
        // The list is one shorter after the removal, so moving the second of 5 to index 4 puts it
        // last. displayableItems is not touched, so the order on the disc stays.
        members.Insert(Math.Clamp(newIndex, 0, members.Count), entity);
        Spin(newIndex > index ? 1 : -1);
    }

    public void Spin(int direction)
    {
        if (displayableItems.Count <= VisibleSlots)
            return;
        int step = Math.Sign(direction) * (Model?.IsReverseSpin == true ? -1 : 1), before = discIndex;
        discIndex = Math.Clamp(discIndex + step, 0, LastIndex);
        // The pattern covers both null and an ended routine, so a quick second turn moves the disc
        // without a second sound. At either end of the row the index does not change and no sound
        // starts.
        if (discIndex != before && spinSfx is null or { HasEnded: true })
            spinSfx = GameTick.RunCoroutine(PlaySpinSfx());
        ShowRange(direction != 0);
    }

    void ShowRange(bool isAnimate)
    {
        visibleRange.Clear();
        visibleRange.AddRange(displayableItems.Skip(discIndex).Take(VisibleSlots));
        if (View is { } view)
        {
            view.SpinIn(visibleRange, isAnimate);
            view.ShowButtons(LastIndex > 0);
            view.SetScrollbar(LastIndex < 1 ? 1 : discIndex / (float)LastIndex);
        }
        foreach (T member in GetEntities())
        {
            if (member != null && !visibleRange.Contains(member))
                member.TrashView();
        }
    }

    void ForgetDrag() => (spinLocked, dragForce) = (false, default);

    void OnDragRelic_Begin(DragBeginEvent drag)
    {
        if (ContainsView(drag.Dispatcher))
            OnDragBegin(drag);
    }

    void OnDragRelic_Stay(DragStayEvent drag)
    {
        if (ContainsView(drag.Dispatcher))
            OnDragStay(drag);
    }

    void OnDragRelic_End(DragEndEvent drag)
    {
        if (ContainsView(drag.Dispatcher))
            OnDragEnd(drag);
    }

    static IEnumerator<Wait> PlaySpinSfx()
    {
        SFX.Play(ESFX.TalismanSpin);
        // The wait keeps the routine from ending, which is what holds back the next sound in Spin.
        yield return SpinSoundSeconds;
    }
}

class EntityDiscView : EntityGroupView
{
    [Authored] List<EntitySlot> entitySlots = [];
    [Authored] Button? forwardButton, backButton;
    /// <summary>Its fill shows where the window is.</summary>
    [Authored] Image? scrollbar;
    Action? onForward, onBack;

    public EntitySlot? GetFirstFreeSlot() => entitySlots.Find(static slot => slot.Exists() && slot.IsEmpty());

    public EntitySlot? GetLastSlot() => entitySlots.LastOrDefault();

    public void SetForwardButton(Action action) => Register(forwardButton, ref onForward, action);

    public void SetBackButton(Action action) => Register(backButton, ref onBack, action);

    /// <summary>While everything is in view there is nothing to turn.</summary>
    public void ShowButtons(bool show)
    {
        forwardButton.Turn(show);
        backButton.Turn(show);
    }

    public void Add(BaseEntity entity) => GetFirstFreeSlot()?.Set(entity, true);

    public void Remove(EntityView view)
    {
        if (entitySlots.Find(slot => slot.Exists() && slot.View == view) is not { } slot)
            return;
        slot.Entity?.Animate("Dispose");
        slot.Clear();
    }

    public void SetScrollbar(float ratio)
    {
        if (scrollbar.Exists())
            scrollbar.Fill = Math.Clamp(ratio, 0, 1);
    }

    public void SpinIn(IReadOnlyList<BaseEntity> range, bool isAnimate)
    {
        for (int i = 0; i < entitySlots.Count; i++)
        {
            if (entitySlots[i] is not { } slot || !slot.Exists())
                continue;
            // Read before Clear empties the slot, so that an entity which keeps its slot is not
            // animated again.
            BaseEntity? before = slot.Entity, next = i < range.Count ? range[i] : null;
            if (before != null && !range.Contains(before))
                before.TrashView();
            slot.Clear();
            slot.Set(next, true);
            if (isAnimate && next != null && next != before)
                next.Animate("Spin");
        }
    }

    static void Register(Button? button, ref Action? registered, Action action)
    {
        if (!button.Exists())
            return;
        // ShowView registers a new delegate each time, so the old one has to go first; otherwise
        // one click would turn the disc several steps after repeated showing.
        if (registered != null)
            button.Clicked.Remove(registered);
        button.Clicked.Add(registered = action);
    }
}
