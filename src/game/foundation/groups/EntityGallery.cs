namespace Teka;

class EntityGalleryModel : EntityGroupModel
{
    public const float MinFrequency = 0.25f;

    public EntityGalleryModel(int rows, int columns, float shiftFrequency, float padding, Vector2 childAlignment)
        : this(rows, columns, new(10, 10), shiftFrequency, padding, childAlignment) { }

    public EntityGalleryModel(int rows, int columns, Vector2 spacing, float shiftFrequency, float padding, Vector2 childAlignment) : base(-1)
    {
        Rows = Math.Max(1, rows);
        Columns = Math.Max(1, columns);
        Spacing = spacing;
        ShiftFrequency = Math.Max(MinFrequency, shiftFrequency);
        Padding = padding;
        ChildAlignment = childAlignment;
    }

    public int Rows { get; }
    public int Columns { get; }
    public Vector2 Spacing { get; }
    /// <summary>Seconds between two pages.</summary>
    public float ShiftFrequency { get; }
    /// <summary>The empty rim on every side.</summary>
    public float Padding { get; }
    /// <summary>The corner or side on which the members gather, from (0, 0) lower left to (1, 1) upper right.</summary>
    public Vector2 ChildAlignment { get; }
}

/// <summary>Shows its members page by page, one page after the other.</summary>
class EntityGallery<T> : EntityGroup<T, EntityGalleryModel, EntityGalleryView> where T : IEntity
{
    public EntityGallery(EntityGalleryModel? model, IEnumerable<T>? entities) : base(model, entities) { }

    public EntityGallery(EntityGalleryModel? model, EntityGalleryView? view, IEnumerable<T>? entities) : base(model, view, entities) { }

    public override void ShowView(SceneObject? parent = null) { }

    protected override void OnHideView() { }

    protected override void OnTrashView() { }

    protected override void OnAdd(T entity) { }

    public override void Remove(T entity) { }

    /// <summary>The members that take part in the pages.</summary>
    protected virtual List<T> GetShiftable() => GetEntities();

    public void StopGallery() { }

    public void RestartDisplay() { }
}

class EntityGalleryView : EntityGroupView
{
    public void Constraint(int columns, float padding, Vector2 childAlignment) { }

    public void SetSpacing(Vector2 spacing) { }

    public override void RedrawContents() { }

    public void ShiftIn(IEnumerable<IEntity?> entities) { }
}
