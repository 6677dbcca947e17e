/*
 * Lays out a list of entities in a scrollable grid. EntityGrid is the layout entity that receives
 * pointer and drag events, EntityGridModel gives it an id and a description, and EntityGridView
 * holds the scroll view and the setters for spacing, cell size and padding.
 */
namespace Teka;

class EntityGridModel : EntityLayoutModel
{
    public EntityGridModel() : base("", "") { }

    /// <summary>
    /// The id doubles as the name.
    /// </summary>
    public EntityGridModel(string id, string? description) : base(id, id, description) { }
}

/// <summary>A scrolling grid of entities, as the inspector shows a deck.</summary>
class EntityGrid<T> : EntityLayout<EntityGridModel, EntityGridView>, IClickableEntity, IDraggableEntity where T : IEntity
{
    /// <summary>
    /// Without a model each grid gets a new one of its own, not a shared default.
    /// </summary>
    public EntityGrid(IEnumerable<T>? entities, EntityGridModel? gridModel = null) : base(gridModel ?? new EntityGridModel(), null) { }

    /// <summary>A drag that began while a grid of this kind was shown is going on.</summary>
    public static bool IsScrolling => false;
    /// <summary>
    /// Places may be null, so check each one when walking the list. Callers can change the
    /// contents, but not replace the list itself.
    /// </summary>
    public List<T?> Entities { get; } = [];

    public override List<BaseEntity?> GetEntities() => [];

    public void AddEntity(IEntity? entity) { }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    protected override void OnTrashView() { }

    public void OnTap(TapEvent tap) { }

    public void OnDoubleTap(DoubleTapEvent doubleTap) { }

    public void OnLongTapRelease(LongTapEvent longTap) { }

    public void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public void OnPointerExit(PointerExitEvent pointerExit) { }

    public void OnLongPress(PointerDownEvent? press) { }

    public void OnDragBegin(DragBeginEvent dragBegin) { }

    public void OnDragStay(DragStayEvent dragStay) { }

    public void OnDragEnd(DragEndEvent dragEnd) { }
}

class EntityGridView : EntityLayoutView
{
    public ScrollView? ScrollRect => null;

    public void ResetScroll() { }

    public void SetSpacing(Vector2 spacing) { }

    public void SetCellSize(Vector2 cellSize) { }

    public void SetPadding(float top, float bottom, float right, float left) { }

    public void AddEntity(IEntity? entity) { }

    public void AddEntityRange(IEnumerable<IEntity?> entities) { }
}
