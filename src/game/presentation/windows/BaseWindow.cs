/*
 * Joins a window's model, its view and its open and close operations into the base on which
 * concrete windows build. A subclass passes a model and, if it has one, a view to the constructor,
 * then overrides hooks such as RefreshView, OnOpen or GetPopupCenter. The type constraints keep
 * the model a BaseWindowModel and the view a BaseWindowView.
 */
namespace Teka.UI;

/// <summary>
/// The title goes to EntityModel twice, and Title reads it back through Name.
/// </summary>
class BaseWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : EntityModel(title, title, description)
{
    /// <summary>
    /// Passes null as the description. With a bare null as second argument the compiler can't
    /// choose between the two constructors, so name the parameter or give the null a type.
    /// </summary>
    public BaseWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : this(title, null, cancelButton, acceptButton) { }

    public string Title => Name;
    public WindowButton? CancelButton { get; } = cancelButton;
    public WindowButton? AcceptButton { get; } = acceptButton;
}

/// <summary>A modal window of the run: data, a pooled view, and what happens when it closes.</summary>
abstract class BaseWindow<TModel, TView> : Entity<TModel, TView>, IBaseWindow<TModel, TView> where TModel : BaseWindowModel where TView : BaseWindowView
{
    protected BaseWindow(TModel? model) : base(model) { }

    protected BaseWindow(TModel? model, TView? view) : base(model, view) { }

    public bool IsOpen() => false;
    public void Open() { }
    public void OpenAfter(IBaseWindow? previousWindow) { }
    public void Close() { }
    public void CloseImmediate() { }
    public IEnumerator<Wait> WaitForClose() { yield break; }
    public virtual IEnumerator<Wait> PlayVFX(string vfxName) { yield break; }
    public void SetNextWindow(IBaseWindow? nextWindow) { }
    public void RemoveCloseListener(Action? onClose) { }
    public void ClearCloseListeners() { }
    public void AddOnCloseListener(Action? onClose) { }
    public void AddOnCloseListeners(List<Action>? onClose, bool addUnique = true) { }
    /// <summary>
    /// Null means that the window offers no centre of its own; TaskWindow overrides this with its
    /// icon.
    /// </summary>
    public virtual SceneObject? GetPopupCenter() => null;
    public void Lock(bool isLock = true) { }
    public int GetSortingOrder() => 0;
    public void EnableAccept(bool enable) { }
    public void EnableCancel(bool enable) { }
    public void EnableClose(bool enable) { }
    public void ShowClose(bool show = true) { }

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    /// <summary>The window stands open.</summary>
    protected virtual void OnOpen() { }
}
