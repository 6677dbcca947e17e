namespace Outgame.UI.Widget;

/// <summary>
/// A list with one cell for each record, and one chosen record. It makes its cells from the template that it names and keeps them for the next filling.
/// Cells that are scrolled out of sight are neither drawn nor asked about the pointer.
/// </summary>
class WidgetItemBox<T> : Widget<WidgetProperties>, IWidget<T?>, IWidgetCommon, IItemPool
{
    /// <summary>The cells that are in use, in the order in which they were added.</summary>
    protected readonly List<PWidgetItemBoxItem<T>> box = [];

    readonly Stack<PWidgetItemBoxItem<T>> itemPool = new();

    /// <summary>Where that is not the one beside the list.</summary>
    [Authored] ScrollView? scrollableSpace;

    /// <summary>What the cells lie in where there is no scroll view; without either, the list's own object.</summary>
    [Authored] SceneObject? content;

    /// <summary>Cells that are made ahead, behind the loading screen.</summary>
    [Authored] protected int poolSize;

    SceneObject? emptyNote;

    // Only the kinds of lists write these two, when something is chosen. They outlast a new filling.
    protected int itemID;
    protected T? currentItem;

    /// <summary>Cells become its children as they are added.</summary>
    public WidgetItemBox() => automaticParenting = false;

    [Authored(Required = true)] public Template? Cell { get; set; }

    /// <summary>A grid is filled up with empty cells to so many lines, and to the end of its last one. 0: no empty cells.</summary>
    [Authored] public int Lines { get; set; }

    /// <summary>What an empty list says, under a small picture; without it, nothing.</summary>
    [Authored] public string EmptyText { get; set; } = "";

    /// <summary>Told of each record that is set, after the list and its cells know it.</summary>
    public Signal<T?> Chosen { get; } = new();

    public IReadOnlyList<PWidgetItemBoxItem<T>> Cells => box;

    public ScrollView? ScrollView => scrollableSpace ?? Object.Get<ScrollView>();

    /// <summary>The cells' parent. The order of its children is the order in which they are seen.</summary>
    public SceneObject Content => ScrollView?.Content ?? content ?? Object;

    // Filling

    /// <summary>Shows these records and no others, in this order, and fills up.</summary>
    /// <param name="keepsPlace">Stays where it was scrolled to, for a list that is only brought up to date.</param>
    public void Fill(IEnumerable<T> records, bool keepsPlace = false)
    {
        RemoveAll();
        foreach (T record in records)
            Add(record).Object.MoveToFront();
        FillUp();
        if (!keepsPlace)
            ScrollView?.NormalizedPosition = new(0, 1);
    }

    /// <summary>Ends a filling by hand: adds the empty cells, and says so if there is nothing else.</summary>
    public void FillUp()
    {
        if (Lines > 0)
        {
            for (int left = MathHelper.GetFillRemainder(box.Count, Content.Get<Grid>()?.Across ?? 1, Lines); left > 0; left--)
                Add(default).Object.MoveToFront();
        }
        if (EmptyText == "" || !box.TrueForAll(cell => cell.IsFiller))
            return;
        emptyNote ??= Assets.Load<Template>("pieces", "empty")?.Make(ScrollView?.Object ?? Object);
        emptyNote?.GetBelow<Label>()?.Text = EmptyText;
        ShowEmptyNote(true);
    }

    /// <summary>Puts a cell before all others, so that records are seen in the reverse order of their adding. No record gives an empty cell.</summary>
    public virtual PWidgetItemBoxItem<T> Add(T? record)
    {
        PWidgetItemBoxItem<T> cell = itemPool.TryPop(out var kept) ? kept : MakeCell();
        cell.Object.SetParent(Content, keepPlace: false);
        cell.Object.MoveToBack();
        box.Add(cell);
        AddChild(cell.Widget);
        cell.Object.Switch(true);
        cell.Reset(record);
        if (record != null)
            ShowEmptyNote(false);
        return cell;
    }

    /// <summary>Takes away the cell that was added first.</summary>
    public void Remove()
    {
        if (box.Count > 0)
            Remove(box[0]);
    }

    public void Remove(PWidgetItemBoxItem<T> cell)
    {
        if (box.Remove(cell))
            Despawn(cell);
    }

    public virtual void RemoveAll()
    {
        PWidgetItemBoxItem<T>[] gone = [.. box];
        box.Clear();
        Array.ForEach(gone, Despawn);
        ShowEmptyNote(false);
    }

    public virtual void SetAllAssets() => box.ForEach(cell => cell.SetAsset());

    // Choosing

    public T? Get() => currentItem;

    public void Set(T? record)
    {
        Override(record);
        SetForOthers();
        Chosen.Raise(record);
    }

    public void Set(int id)
    {
        Override(id);
        SetForOthers();
    }

    /// <summary>Where a kind of list notes what was chosen.</summary>
    public virtual void Override(T? record) { }

    /// <inheritdoc cref="Override(T)"/>
    public virtual void Override(int id) { }

    /// <summary>Every cell gets <c>Do</c> with the chosen id.</summary>
    public void SetForOthers() => Array.ForEach([.. box], cell => cell.Widget.ButtonPress(itemID));

    /// <summary>Every cell gets <c>Undo</c> with the chosen id.</summary>
    public void UnsetForOthers() => Array.ForEach([.. box], cell => cell.Widget.ButtonUnpress(itemID));

    /// <summary>The cell that is seen first.</summary>
    public PWidgetItemBoxItem<T>? GetFirstItem() =>
        Content.Children.Where(child => child.IsOn).Select(child => child.Get<PWidgetItemBoxItem<T>>()).FirstOrDefault(cell => cell != null);

    public int GetBoxCount() => box.Count;

    /// <summary>Scrolls no further than it takes to see the whole cell.</summary>
    public void Reveal(PWidgetItemBoxItem<T> cell) => ScrollView?.Reveal(cell.Object);

    // The cells that are kept

    public int GetInactive() => itemPool.Count;

    public int GetTotal() => box.Count + itemPool.Count;

    public void Expand()
    {
        while (GetTotal() < poolSize)
            itemPool.Push(MakeCell());
    }

    /// <summary>Gives up the cells that are not in use. The list makes new ones when it needs them.</summary>
    public void Clean()
    {
        while (itemPool.TryPop(out var cell))
            cell.Object.Destroy();
    }

    /// <summary>Empty cells step back behind the note, so that it can be read.</summary>
    void ShowEmptyNote(bool isShown)
    {
        emptyNote?.Switch(isShown);
        if (emptyNote?.IsUnder(Content) == false)
            Content.Force<CanvasGroup>().Alpha = isShown ? 0.2f : 1;
    }

    PWidgetItemBoxItem<T> MakeCell()
    {
        Content.Culls = ScrollView != null;
        PWidgetItemBoxItem<T> cell = Cell?.Make<PWidgetItemBoxItem<T>>(Content)
            ?? throw new InvalidOperationException($"the cell of {Object.Name}, {Cell?.Name}, is none for a {typeof(T).Name}");
        cell.Object.Switch(false);
        return cell;
    }

    void Despawn(PWidgetItemBoxItem<T> cell)
    {
        children.Remove(cell.Widget);
        cell.Object.Switch(false);
        cell.Despawned();
        itemPool.Push(cell);
    }
}

/// <summary>A list whose cells are seen in the order in which they were added.</summary>
class WidgetItemBoxReusable<T> : WidgetItemBox<T>
{
    public override PWidgetItemBoxItem<T> Add(T? record)
    {
        PWidgetItemBoxItem<T> cell = base.Add(record);
        cell.Object.MoveToFront();
        return cell;
    }
}
