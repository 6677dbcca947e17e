/*
 * Shows a group's members in a grid, one page of rows times columns at a time. ShowView lays out
 * the grid and starts the DisplayGallery loop, which decides when to turn the page; Shift picks
 * the next page and the view's ShiftIn shows it. Adding or removing a member marks the gallery
 * dirty and, while it is shown, restarts the loop. The loop runs only while inDisplay is set, so
 * the flag must be raised before the start; hiding clears it, and trashing stops the loop
 * outright.
 */
namespace Teka;

class EntityGalleryModel : EntityGroupModel
{
    public const float MinFrequency = 0.25f;

    public EntityGalleryModel(int rows, int columns, float shiftFrequency, float padding, Vector2 childAlignment)
        : this(rows, columns, new(10, 10), shiftFrequency, padding, childAlignment) { }

    public EntityGalleryModel(int rows, int columns, Vector2 spacing, float shiftFrequency, float padding, Vector2 childAlignment) : base(-1)
    {
        // The lower bounds keep a page from having no room and the loop from waiting less than a
        // quarter of a second.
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
    /// <summary>The members on the page that is shown.</summary>
    readonly List<T> displayList = [];

    /// <summary>Where the page begins among those that take part.</summary>
    int displayIndex;
    bool inDisplay, isDirty;
    Routine? displayGallery;

    public EntityGallery(EntityGalleryModel? model, IEnumerable<T>? entities) : base(model, entities) { }

    public EntityGallery(EntityGalleryModel? model, EntityGalleryView? view, IEnumerable<T>? entities) : base(model, view, entities) { }

    int DisplaySize => Math.Max(1, (Model?.Rows ?? 1) * (Model?.Columns ?? 1));
    float ShiftFrequency => Model?.ShiftFrequency ?? EntityGalleryModel.MinFrequency;

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is not { } view)
            return;
        if (Model is { } model)
            view.Constraint(model.Columns, model.Padding, model.ChildAlignment);
        if (parent.Exists())
        {
            view.SetDimensions(parent.Size);
            view.Object.LocalPosition = default;
        }
        // Members that fit on one page are laid out only while this mark stands. A loop that is
        // already running picks it up on its next round.
        isDirty = true;
        if (inDisplay)
            return;
        inDisplay = true;
        RestartDisplay();
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        // The loop is not stopped here; it ends by itself when it next checks inDisplay.
        inDisplay = isDirty = false;
    }

    protected override void OnTrashView() => StopGallery();

    protected override void OnAdd(T entity)
    {
        base.OnAdd(entity);
        ShowChange();
    }

    public override void Remove(T entity)
    {
        base.Remove(entity);
        ShowChange();
    }

    /// <summary>The members that take part in the pages.</summary>
    protected virtual List<T> GetShiftable() => GetEntities();

    public void StopGallery()
    {
        GameTick.StopRunningCoroutine(displayGallery);
        displayGallery = null;
    }

    public void RestartDisplay()
    {
        // The old loop goes first, so that two never turn the same pages.
        StopGallery();
        displayGallery = GameTick.RunCoroutine(DisplayGallery());
    }

    void ShowChange()
    {
        isDirty = true;
        // A hidden gallery has no page to turn; it is laid out when it is shown.
        if (inDisplay)
            RestartDisplay();
    }

    IEnumerator<Wait> DisplayGallery()
    {
        while (inDisplay && RawView != null)
        {
            // Members that fit on one page are laid out once and then stand still until something
            // changes.
            if (GetShiftable().Count <= DisplaySize)
            {
                if (isDirty)
                    Shift();
            }
            else if (displayList.Count == 0)
            {
                Shift();
            }
            else if (!displayList.Exists(static shown => shown is IPermanent permanent && permanent.IsDetailedView()))
            {
                // ConvertAll starts all the fades before the first wait, so the page takes as long
                // as its slowest fade and not the sum of them. While a permanent on the page shows
                // its details this branch is passed over, and the loop asks again after
                // ShiftFrequency.
                foreach (Routine? fade in displayList.ConvertAll(static shown => GameTick.RunCoroutine(shown.WaitForAnimation("FadeOut"))))
                    yield return Wait.For(fade);
                // It may have been hidden meanwhile.
                if (!inDisplay)
                    yield break;
                Shift();
            }
            yield return ShiftFrequency;
        }
    }

    /// <summary>Turns the page. The first page of many is the second one, so that what came last is seen first.</summary>
    void Shift()
    {
        isDirty = false;
        if (AttachedView is not { } view)
            return;
        // This also hides a member that was removed while on the page, since displayList keeps it
        // until here.
        foreach (T shown in displayList)
            shown.HideView();
        List<T> all = GetShiftable();
        // With 10 members and 4 a page, the start goes from 0 to 4, to 8, and back to 0, because
        // 12 is cut to 10 and no member stands there. A start left past the end by removals falls
        // back to 0 in the same way.
        int next = Math.Min(displayIndex + DisplaySize, all.Count);
        displayIndex = next < all.Count ? next : 0;
        displayList.Clear();
        for (int i = displayIndex; i < Math.Min(displayIndex + DisplaySize, all.Count); i++)
        {
            if (all[i] != null)
                displayList.Add(all[i]);
        }
        view.ShiftIn(displayList);
    }
}

class EntityGalleryView : EntityGroupView
{
    [Authored(Required = true)] Grid? layout;

    public void Constraint(int columns, float padding, Vector2 childAlignment)
    {
        if (!layout.Exists())
            return;
        (layout.Columns, layout.Padding, layout.Align) = (Math.Max(1, columns), new(padding), AlignOf(childAlignment));
    }

    public void SetSpacing(Vector2 spacing)
    {
        if (layout.Exists())
            layout.Gap = spacing;
    }

    public override void RedrawContents()
    {
        if (layout.Exists())
            Layouts.ArrangeNow(layout.Object);
    }

    public void ShiftIn<T>(IEnumerable<T> entities) where T : IEntity?
    {
        foreach (T entity in entities)
        {
            entity?.ShowView(layout?.Object);
            entity?.Animate("FadeIn");
        }
    }

    /// <summary>
    /// Corners are tested before sides, and exactly 0.5 counts as the middle: (0, 1) is TopLeft,
    /// (0.5, 1) falls through to Top and (0.5, 0.5) to Centre.
    /// </summary>
    static Align AlignOf(Vector2 corner) => (corner.X, corner.Y) switch
    {
        ( < 0.5f, > 0.5f) => Align.TopLeft,
        ( > 0.5f, > 0.5f) => Align.TopRight,
        ( < 0.5f, < 0.5f) => Align.BottomLeft,
        ( > 0.5f, < 0.5f) => Align.BottomRight,
        ( < 0.5f, _) => Align.Left,
        ( > 0.5f, _) => Align.Right,
        (_, > 0.5f) => Align.Top,
        (_, < 0.5f) => Align.Bottom,
        _ => Align.Centre,
    };
}
