/*
 * Lets the player choose cards or potions for an ability that asks for a target. Parse builds the
 * title and buttons from the target, and the constructor collects the candidates; RefreshView then
 * clears the view and starts ArrangeItems, which fills the grid and ties each candidate to this
 * window. The target keeps the decisions: it reports back through SetCount, EnableAccept and
 * RefreshSelection, while the buttons only call it. A pause of the battle runs from OnOpen until
 * the window closes.
 */
using System.Globalization;

namespace Teka.UI;

/// <summary>The window in which cards or potions are chosen, as the candidates and the target see it.</summary>
interface IPickupSelectWindow
{
    void HidePreview();
    void SetCount(int selected, int total);
    void EnableAccept(bool isReady);
    bool Contains(IPickable? pickup);
    /// <summary>Hands a drag on a candidate to the list.</summary>
    void Scroll(BaseInputEvent inputEvent);
    bool IsScrolling();
}

interface IPickupSelectWindow<T> : IPickupSelectWindow, IBaseWindow where T : class, IPickable
{
    void RefreshSelection(PickupSelectTarget<T>? pickupSelectTarget);
}

class PickupSelectWindowModel : BaseWindowModel
{
    public PickupSelectWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public PickupSelectWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }

    /// <summary>The title is the instruction that the ability's text holds, or says how many to choose. The target decides about both buttons.</summary>
    public static PickupSelectWindowModel Parse(IPickupSelectTarget? selectTarget)
    {
        string title = RichText.ExtractInstruction(selectTarget?.GetSourceAction()?.SourceAbility?.Model?.Description);
        // Without an instruction the amount makes the title: 2 gives "2枚選んでください", and a missing
        // target counts as 0.
        if (title == "")
            title = $"{(selectTarget?.GetAmount() ?? 0).ToString(CultureInfo.InvariantCulture)}枚選んでください";
        // Both buttons are built with isCloseWindow false, so a tap only tells the target and does
        // not itself close the window.
        return new(title,
            new WindowButton("選択\n取り消し", () => selectTarget?.CancelSelection(), ESFX.TapCancel, false),
            new WindowButton("OK", () => selectTarget?.TryAcceptSelection(), ESFX.TapAccept, false));
    }
}

/// <summary>Lays the candidates out and counts the chosen ones; the target decides about them.</summary>
abstract class PickupSelectWindow<T> : BaseWindow<PickupSelectWindowModel, PickupSelectWindowView>, IPickupSelectWindow<T> where T : class, IPickable
{
    readonly string purpose;
    /// <summary>A happening's answer cannot be taken back: closing would lose what she has paid for, or spare her its price.</summary>
    readonly bool isBinding;
    List<T> items;
    /// <summary>
    /// The enlarged copy, not the candidate it was made from; null while nothing is previewed.
    /// </summary>
    T? preview;
    int maxCount, count;
    bool isScrolling;

    protected PickupSelectWindow(IPickupSelectTarget? selectTarget) : base(PickupSelectWindowModel.Parse(selectTarget))
    {
        // The asker's name, a wide space and the ability's text on one line. The instruction is
        // taken out because the title already shows it.
        purpose = selectTarget?.GetSourceAction()?.SourceAbility is { Source: { } asking } ability
            ? $"{asking.GetName()}　{RichText.CleanTags(RichText.ColorizeKeywords(RichText.RemoveInstruction(ability.GetDescription()))).Replace("\n", "")}"
            : "";
        isBinding = selectTarget?.GetSourceAction()?.SourceAbility?.Source is HappeningOption;
        items = Selectable(selectTarget);
        maxCount = Math.Max(0, selectTarget?.GetAmount() ?? 0);
    }

    protected abstract Vector2 CellSize { get; }

    /// <summary>A second entity on the same model, for the enlarged preview.</summary>
    protected abstract T MakeProxy(T sourceItem);

    public virtual void RefreshSelection(PickupSelectTarget<T>? selectTarget) => OverrideItems(Selectable(selectTarget));

    public virtual void SetCount(int count, int maxCount)
    {
        // Has to be set before the count, which is clamped against it.
        this.maxCount = Math.Max(0, maxCount);
        SetCount(count);
    }

    /// <summary>
    /// The count is remembered so that RefreshView can write it again; cancelling is enabled only
    /// when something has been chosen.
    /// </summary>
    public void SetCount(int count)
    {
        this.count = Math.Clamp(count, 0, maxCount);
        EnableCancel(count > 0);
        ShownView?.SetCount(count, maxCount);
    }

    public new virtual void EnableAccept(bool isReady) => base.EnableAccept(isReady);

    public virtual bool Contains(IPickable? pickup) => pickup is T item && items.Contains(item);

    public void RemoveItem(T? item)
    {
        // An item that was not among the candidates causes no redraw.
        if (item != null && items.Remove(item))
            RefreshView();
    }

    public void OverrideItems(List<T>? items)
    {
        // The list is taken over and not copied, so RemoveItem changes the caller's list too.
        this.items = items ?? [];
        RefreshView();
    }

    public void ShowPreview(T? item)
    {
        if (item == null || !items.Contains(item))
            return;
        // Gives back the previous copy first, so that there is one preview at most.
        HidePreview();
        // A copy is shown because the candidate's own view has to keep its place in the grid.
        preview = MakeProxy(item);
        preview.PreviewStats();
        ShownView?.ShowPreview(preview);
        // One above the highest order in use, or the enlarged copy could lie behind the window.
        preview.EnableSorting(ESortingLayer.GameWindow, Window.CurrentSortingOrder + 1);
    }

    public virtual void HidePreview()
    {
        preview?.TrashView();
        preview = null;
        ShownView?.HidePreview();
    }

    public bool IsInPreview(T? item) => item != null && item == preview;

    public virtual void Scroll(BaseInputEvent inputEvent)
    {
        // Noted before the checks below, so that the end of a drag clears the flag even when there
        // is no list or pointer to hand it to. A DragStayEvent leaves it as it is.
        if (inputEvent is DragBeginEvent or DragEndEvent)
            isScrolling = inputEvent is DragBeginEvent;
        if (ShownView?.ScrollRect is not { } list || inputEvent.EventData is not { } pointer)
            return;
        switch (inputEvent)
        {
            case DragBeginEvent: list.OnDragBegin(pointer); break;
            case DragStayEvent: list.OnDragMove(pointer); break;
            case DragEndEvent: list.OnDragEnd(pointer); break;
        }
    }

    public virtual bool IsScrolling() => IsOpen() && isScrolling;

    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view)
            return;
        view.FullStrech();
        view.SetPurpose(purpose);
        // A binding choice can be closed only if it cannot be met: with two to choose, one
        // candidate shows the close button and two hide it.
        view.ShowClose(!isBinding || items.Count < maxCount);
        // Must come before ArrangeItems, as the view skips items that it already holds.
        view.ClearItems();
        HidePreview();
        view.SetController(this);
        view.SetCellSize(CellSize);
        SetCount(count);
        GameTick.RunCoroutine(ArrangeItems(view));
    }

    protected override void OnOpen()
    {
        isScrolling = false;
        GameState.Start(EGameState.BattlePause);
        // Ties the end of the pause to the closing, whichever way the choice went.
        AddOnCloseListener(EndPause);
    }

    protected override void OnTrashView()
    {
        HidePreview();
        ShownView?.ClearItems();
    }

    static List<T> Selectable(IPickupSelectTarget? target) => [.. target?.FindSelectable().OfType<T>() ?? []];

    static void EndPause()
    {
        // A card collection opened in the inspector during the choice is closed along with it.
        if (EntityInspector.IsCardCollection())
            EntityInspector.Close();
        GameState.EndOnlyTop(EGameState.BattlePause);
    }

    IEnumerator<Wait> ArrangeItems(PickupSelectWindowView view)
    {
        view.AddItems(items);
        yield return default;
        // The view may have been given up or replaced during the wait; its items are then left
        // alone.
        if (ShownView != view)
            yield break;
        foreach (T item in items)
        {
            item.SetSelectionWindow(this);
            item.DisableSorting(ESortingLayer.Default);
        }
    }
}

class CardSelectWindow(IPickupSelectTarget? selectTarget) : PickupSelectWindow<Card>(selectTarget)
{
    protected override Vector2 CellSize => new(850, 1150);
    /// <summary>
    /// Made from the model alone, so it shares no view with the candidate.
    /// </summary>
    protected override Card MakeProxy(Card sourceItem) => new(sourceItem.Model);
}

class PotionSelectWindow(IPickupSelectTarget? selectTarget) : PickupSelectWindow<Potion>(selectTarget)
{
    protected override Vector2 CellSize => new(768);
    protected override Potion MakeProxy(Potion sourceItem) => new(sourceItem.Model);
}
