/*
 * Shows entities in a scrolling grid and turns drags on its members into scrolling. AddEntity
 * records each one in Entities and has the view show it under its grid. Between ShowView and
 * OnHideView the three drag handlers pass their events through TryScroll to the scroll view.
 * IsScrolling is shared by the grids of one member type and is cleared on show, hide, trash and a
 * reset of the run.
 */
namespace Teka;

class EntityGridModel : EntityLayoutModel
{
    public EntityGridModel() : base("", "") { }

    public EntityGridModel(string id, string? description) : base(id, id, description) { }
}

/// <summary>A scrolling grid of entities, as the inspector shows a deck. Whoever drags a member scrolls the grid.</summary>
class EntityGrid<T> : EntityLayout<EntityGridModel, EntityGridView>, IClickableEntity, IDraggableEntity where T : IEntity
{
    /// <summary>
    /// Static members of a generic class exist once per type argument, so each member type has its
    /// own IsScrolling and signs up its own reset.
    /// </summary>
    static EntityGrid() => RunScope.OnReset(() => IsScrolling = false);

    public EntityGrid(IEnumerable<T>? entities, EntityGridModel? gridModel = null) : base(gridModel ?? new EntityGridModel(), null)
    {
        foreach (T entity in entities ?? [])
            AddEntity(entity);
    }

    /// <summary>A drag that began while a grid of this kind was shown is going on.</summary>
    public static bool IsScrolling { get; private set; }
    public List<T?> Entities { get; } = [];

    public override List<BaseEntity?> GetEntities() => Entities.ConvertAll(static entity => entity as BaseEntity);

    public void AddEntity(IEntity? entity)
    {
        // An entity of another type leaves an empty entry, so readers of Entities must expect
        // null.
        Entities.Add(entity is T member ? member : default);
        View?.AddEntity(entity);
        // It lies on the grid's sheet, not on its own.
        entity?.DisableSorting(ESortingLayer.Default);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is not { } view)
            return;
        view.FullStrech();
        view.ResetScroll();
        IsScrolling = false;
        Listen<DragBeginEvent>(OnDragEntity_Begin);
        Listen<DragEndEvent>(OnDragEntity_End);
        Listen<DragStayEvent>(OnDragEntity_Stay);
    }

    public override void RefreshView() { }

    protected override void OnHideView()
    {
        foreach (T? entity in Entities)
            entity?.HideView();
        StopListening<DragBeginEvent>(OnDragEntity_Begin);
        StopListening<DragEndEvent>(OnDragEntity_End);
        StopListening<DragStayEvent>(OnDragEntity_Stay);
        // With the listeners gone, the end of a running drag is no longer heard here, and the flag
        // would stay set.
        IsScrolling = false;
    }

    protected override void OnTrashView()
    {
        foreach (T? entity in Entities)
            entity?.TrashView();
        IsScrolling = false;
    }

    void OnDragEntity_Begin(DragBeginEvent drag)
    {
        // Set for a drag on anything, whereas TryScroll moves the list only for a member's view.
        IsScrolling = true;
        TryScroll(drag, static (list, pointer) => list.OnDragBegin(pointer));
    }

    void OnDragEntity_Stay(DragStayEvent drag) => TryScroll(drag, static (list, pointer) => list.OnDragMove(pointer));

    void OnDragEntity_End(DragEndEvent drag)
    {
        TryScroll(drag, static (list, pointer) => list.OnDragEnd(pointer));
        IsScrolling = false;
    }

    void TryScroll(BaseInputEvent drag, Action<ScrollView, PointerEvent> how)
    {
        if (drag.Dispatcher is not { } dragged || drag.EventData == null || AttachedView?.ScrollRect is not { } list)
            return;
        foreach (T? member in Entities)
        {
            // The dragged view is not null here, so an empty entry or a member without a view does
            // not match.
            if (member?.GetRawView() == dragged)
                how(list, drag.EventData);
        }
    }
}

class EntityGridView : EntityLayoutView
{
    [Authored] ScrollView? scrollRect;
    [Authored] Grid? gridLayout;

    /// <summary>
    /// Hands out null unless the scroll view passes Exists, so that a plain null pattern, as in
    /// TryScroll, is enough for callers.
    /// </summary>
    public ScrollView? ScrollRect => scrollRect.Exists() ? scrollRect : null;

    public void ResetScroll()
    {
        if (scrollRect.Exists())
            scrollRect.NormalizedPosition = new(0, 1);
    }

    public void SetSpacing(Vector2 spacing)
    {
        if (gridLayout.Exists())
            gridLayout.Gap = spacing;
    }

    public void SetCellSize(Vector2 cellSize)
    {
        if (gridLayout.Exists())
            gridLayout.CellSize = cellSize;
    }

    public void SetPadding(float top, float bottom, float right, float left)
    {
        // The grid takes one value per axis, so opposite sides are averaged: left 10 and right 20
        // become 15 each, which keeps their sum.
        if (gridLayout.Exists())
            gridLayout.Padding = new((left + right) / 2, (top + bottom) / 2);
    }

    public void AddEntity(IEntity? entity) => entity?.ShowView(gridLayout.Exists() ? gridLayout.Object : Object);

    public void AddEntityRange(IEnumerable<IEntity?> entities)
    {
        foreach (IEntity? entity in entities)
            AddEntity(entity);
    }
}
