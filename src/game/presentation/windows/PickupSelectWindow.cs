/*
 * Lets the player choose cards or potions from a list of candidates. The non-generic interface
 * serves callers that don't know the item type, and the generic one adds RefreshSelection for a
 * target of the same T. The abstract window implements both, and its Card and Potion subclasses
 * supply MakeProxy and their own RefreshView. The constructor gets its window model from the
 * target through Parse and passes no view.
 */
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

    /// <summary>
    /// Static because it runs while the arguments of the base constructor are evaluated, before the
    /// window can be used. The result is a new model with an empty title and no buttons, also for a
    /// null target.
    /// </summary>
    public static PickupSelectWindowModel Parse(IPickupSelectTarget? selectTarget) => new("");
}

class PickupSelectWindowView : BaseWindowView
{
    public ScrollView? ScrollRect => null;
    public void AddItems(IReadOnlyList<IPickable> items) { }
    public void AddCard(IPickable? item) { }
    public void ClearItems() { }
    public void RemoveItems(IReadOnlyList<IPickable> items) { }
    public void RemoveItem(IPickable? item) { }
    public void ShowPreview(IPickable? item) { }
    public void HidePreview() { }
    public void SetCount(int count, int max) { }
    public void SetController(IPickupSelectWindow? controller) { }
    public void SetCellSize(Vector2 cellSize) { }
}

/// <summary>Lays the candidates out and counts the chosen ones; the target decides about them.</summary>
abstract class PickupSelectWindow<T> : BaseWindow<PickupSelectWindowModel, PickupSelectWindowView>, IPickupSelectWindow<T> where T : class, IPickable
{
    protected PickupSelectWindow(IPickupSelectTarget? selectTarget) : base(PickupSelectWindowModel.Parse(selectTarget)) { }

    /// <summary>A second entity on the same model, for the enlarged preview.</summary>
    protected abstract T MakeProxy(T sourceItem);

    public virtual void RefreshSelection(PickupSelectTarget<T>? selectTarget) { }
    public virtual void HidePreview() { }
    public virtual void SetCount(int count, int maxCount) { }
    public void SetCount(int count) { }
    /// <summary>
    /// The base method is not virtual, so this one hides it and lets subclasses override. A call
    /// through a BaseWindow reference goes straight to the base and misses such an override; a call
    /// through this class or IPickupSelectWindow finds it.
    /// </summary>
    public new virtual void EnableAccept(bool isReady) => base.EnableAccept(isReady);
    public virtual bool Contains(IPickable? pickup) => false;
    public void RemoveItem(T? item) { }
    public void OverrideItems(List<T>? items) { }
    public void ShowPreview(T? item) { }
    public bool IsInPreview(T? item) => false;
    public virtual void Scroll(BaseInputEvent inputEvent) { }
    public virtual bool IsScrolling() => false;
    public override void RefreshView() { }
    protected override void OnOpen() { }
}

class CardSelectWindow(IPickupSelectTarget? selectTarget) : PickupSelectWindow<Card>(selectTarget)
{
    /// <summary>
    /// Passes on the model alone, so state held by the source entity itself is not carried over.
    /// The source must not be null, as its Model is read at once.
    /// </summary>
    protected override Card MakeProxy(Card sourceItem) => new(sourceItem.Model);
    public override void RefreshView() { }
}

class PotionSelectWindow(IPickupSelectTarget? selectTarget) : PickupSelectWindow<Potion>(selectTarget)
{
    protected override Potion MakeProxy(Potion sourceItem) => new(sourceItem.Model);
    public override void RefreshView() { }
}
