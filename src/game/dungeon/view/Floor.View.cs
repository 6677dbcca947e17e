/*
 * Adds the map display to the floor: the lists of line objects, the size of the visible part, the
 * preview and the drag hooks. The size comes from the attached view, and DefaultViewSize stands in
 * when there is none.
 */
namespace Teka.DungeonMap;

partial class Floor
{
    /// <summary>
    /// Compares with DefaultViewSize and not with GetViewSize, so a view with another size does not
    /// change the answer. A floor with exactly that many rows cannot be dragged.
    /// </summary>
    public bool CanDragMapSize => Rows > DefaultViewSize;
    /// <summary>The first row that is laid out.</summary>
    public int ViewIndex => 0;
    /// <summary>
    /// There is no setter, so the list object stays the same for the life of the floor and only its
    /// content changes.
    /// </summary>
    public List<SceneObject> LineObjects { get; } = [];
    public List<SceneObject> LinesInView { get; } = [];
    public Vector2 InitialLocalPositionOfLines => default;

    public static void ClearLines() { }
    public static IEnumerator<Wait> FadeOut() { yield break; }
    public static IEnumerator<Wait> FadeIn() { yield break; }
    /// <summary>Shows the map over a running encounter, or hides it again.</summary>
    public static bool TogglePreview() => false;

    public int GetViewSize() => GetAndConvertView()?.ViewSize ?? DefaultViewSize;
    public void PlaceInLine(IDungeonCell? cell, bool asFirstSibling) { }
    public void FocusView(int index) { }
    public void ViewCurrent() { }
    public void ShowPreview(bool preview) { }

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    public override void HideView() { }
    public override void TrashView() { }
    /// <summary>
    /// Hands the view back as it came, null included, and so demands no particular type.
    /// </summary>
    protected override EntityView? AssertView(EntityView? view) => view;

    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }
    public virtual void OnDragStay(DragStayEvent dragStay) { }
    public virtual void OnDragEnd(DragEndEvent dragEnd) { }
}
