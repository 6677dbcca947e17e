/*
 * Shows the loot of a battle, dropping it in piece by piece, and lets the player leave the battle.
 * ShowView hooks up the leave button and the drag events, then ShowItems waits for the view's
 * DropItems before it reveals the skip button. Leaving goes through ConfirmLeave, whose message
 * window calls Leave on acceptance. The view's viewItems list tells a running DropItems which
 * items still belong to it, so clearing that list stops the rest from appearing.
 */
namespace Teka.UI;

class LootWindowModel : BaseWindowModel
{
    public LootWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public LootWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

class LootWindowView : BaseWindowView
{
    /// <summary>Seconds after which it tells that the loot is to be seen.</summary>
    const float ShowTime = 1;

    [Authored] SceneObject? itemsRoot;
    [Authored] public ScrollView? LootScroller { get; private set; }
    [Authored] Button? leaveButton;
    /// <summary>Grows to the left by a niche for each thing, from the fewest to the most; a sign tells of what lies beyond those.</summary>
    [Authored] SceneObject? cabinet, moreSign;
    [Authored] float nicheWidth, cabinetRim;
    [Authored] int fewestNiches, mostNiches;

    readonly List<ILootItem> viewItems = [];

    public void SetLeaveButton(Action? action)
    {
        // Earlier actions go first, so showing the window again does not stack them; null leaves
        // the button with none.
        leaveButton?.Clicked.Clear();
        if (action != null)
            leaveButton?.Clicked.Add(action);
    }

    public void ShowSkip(bool show) => leaveButton.Turn(show);

    /// <summary>
    /// Starts the drop without waiting for it; a caller who must know when it is over runs
    /// DropItems instead.
    /// </summary>
    public void SetLootItems(List<ILootItem> items) => GameTick.RunCoroutine(DropItems(items));

    /// <summary>One after the other.</summary>
    public IEnumerator<Wait> DropItems(List<ILootItem> items)
    {
        // The views of the previous items are given back even when the new list is empty.
        viewItems.TrashAll();
        if (!itemsRoot.Exists() || items.Count == 0)
            yield break;
        viewItems.AddRange(items);
        // With fewestNiches 3 and mostNiches 6, two items give a width of three niches and eight
        // give six; only the eight turn on the sign, as they exceed the most.
        if (cabinet.Exists())
            cabinet.Size = cabinet.Size with { X = cabinetRim + nicheWidth * Math.Clamp(items.Count, fewestNiches, mostNiches) };
        moreSign.Turn(items.Count > mostNiches);
        yield return GameTick.wait150ms;
        // This loop spans several waits over the caller's own list, which must not change until it
        // ends, or the enumeration throws.
        foreach (ILootItem item in items)
        {
            // The window has gone meanwhile, and its view may show others by now.
            if (!viewItems.Contains(item) || !itemsRoot.IsActive)
                continue;
            item.ShowInside(itemsRoot);
            // The last item's animation is waited for in full, so that whoever waits for this
            // routine goes on only when it has landed; the others overlap, 150 ms apart.
            if (item == items[^1])
            {
                yield return Wait.For(item.WaitForAnimation("Drop"));
                continue;
            }
            item.Animate("Drop");
            yield return GameTick.wait150ms;
        }
    }

    /// <summary>
    /// Forgets the items without trashing their views, which is left to the window that owns them.
    /// </summary>
    public void Clear() => viewItems.Clear();

    protected override void OnShow() => StartRoutine(TellWhenShown());

    IEnumerator<Wait> TellWhenShown()
    {
        yield return ShowTime;
        // The window may have been closed within that second, and then no event is raised.
        if (Object.IsActive)
            GameEvents.RaiseEvent(new ShowLootEvent());
    }
}

/// <summary>What a won battle left behind. The player takes the items themselves; the window only shows them.</summary>
class LootWindow : BaseWindow<LootWindowModel, LootWindowView>
{
    readonly List<ILootItem> lootItems;
    /// <summary>Asks whether to leave the rest behind.</summary>
    MessageWindow? leaveWindow;

    public LootWindow(IEnumerable<ILootItem?>? lootItems) : this(lootItems, new LootWindowModel("戦利品", "戦利品")) { }

    public LootWindow(IEnumerable<ILootItem?>? lootItems, LootWindowModel? model) : this(lootItems, model, null) { }

    /// <summary>
    /// Copies the loot into a list of its own; null entries drop out through OfType, and a null
    /// sequence becomes an empty list.
    /// </summary>
    public LootWindow(IEnumerable<ILootItem?>? lootItems, LootWindowModel? model, LootWindowView? view) : base(model, view)
        => this.lootItems = [.. lootItems?.OfType<ILootItem>() ?? []];

    public void ConfirmLeave()
    {
        // Repeated taps must not stack up questions, nor ask again once the battle is being left.
        if (Battle.IsLeaving || leaveWindow?.IsOpen() == true)
            return;
        // The cast picks the overload that takes an Action, since a bare null would fit the one
        // with a list as well.
        leaveWindow = Window.Show(new MessageWindow(new MessageWindowModel("確認", "バトルから出ますか？", WindowButton.CancelButton((Action?)null), WindowButton.AcceptButton(Leave))));
        // Dropping the reference lets ConfirmLeave ask again after a refusal.
        leaveWindow?.AddOnCloseListener(() => leaveWindow = null);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (ShownView is not { } view)
            return;
        view.ShowClose(false);
        view.SetLeaveButton(ConfirmLeave);
        view.ShowSkip(false);
        // Removes the handlers of an earlier showing first, so that a drag is not handed on twice.
        StopScrolling();
        Listen<DragBeginEvent>(OnDragItem_Begin);
        Listen<DragStayEvent>(OnDragItem_Stay);
        Listen<DragEndEvent>(OnDragItem_End);
        GameTick.RunCoroutine(ShowItems(view));
    }

    protected override void OnTrashView()
    {
        StopScrolling();
        // Must empty the view's list so that a DropItems still under way skips its remaining items
        // instead of showing them again.
        ShownView?.Clear();
        lootItems.ForEach(item => item.TrashView());
    }

    IEnumerator<Wait> ShowItems(LootWindowView view)
    {
        yield return Wait.For(view.DropItems(lootItems));
        // While the items fell the window may have lost this view or been given another, on which
        // the skip button is not this routine's business.
        if (ShownView != view)
            yield break;
        Animate("ShowSkip");
        view.ShowSkip(true);
    }

    void Leave()
    {
        CloseImmediate();
        Battle.Leave();
    }

    // A drag that begins on an item scrolls the list.

    void OnDragItem_Begin(DragBeginEvent drag) => Scroll(drag, static (list, pointer) => list.OnDragBegin(pointer));

    void OnDragItem_Stay(DragStayEvent drag) => Scroll(drag, static (list, pointer) => list.OnDragMove(pointer));

    void OnDragItem_End(DragEndEvent drag) => Scroll(drag, static (list, pointer) => list.OnDragEnd(pointer));

    void Scroll(BaseInputEvent drag, Action<ScrollView, PointerEvent> hand)
    {
        // Drags are heard from everywhere, so only those whose dispatcher is the view of one of
        // this window's items reach the scroller.
        if (drag.EventData is { } pointer && ShownView?.LootScroller is { } list && lootItems.Exists(item => item.GetRawView() is { } view && view == drag.Dispatcher))
            hand(list, pointer);
    }

    void StopScrolling()
    {
        StopListening<DragBeginEvent>(OnDragItem_Begin);
        StopListening<DragStayEvent>(OnDragItem_Stay);
        StopListening<DragEndEvent>(OnDragItem_End);
    }
}
