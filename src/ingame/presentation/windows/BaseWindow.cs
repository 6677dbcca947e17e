/*
 * Runs the life of a modal window, from opening to closing and handing on to a next window. Open
 * registers it in Window.OpenWindows and has ShowView wire the buttons of the view; Close starts
 * the PlayClose routine, which locks the buttons, plays the animation, lets Leave trash the view
 * and then runs the close listeners. The fields isOpen and closing carry the state between these
 * steps. Subclasses fill the view in RefreshView and tidy it in OnTrashView.
 */
namespace Teka.UI;

class BaseWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : EntityModel(title, title, description)
{
    public BaseWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : this(title, null, cancelButton, acceptButton) { }

    public string Title => Name;
    public WindowButton? CancelButton { get; } = cancelButton;
    public WindowButton? AcceptButton { get; } = acceptButton;
}

/// <summary>A modal window of the run: data, a pooled view, and what happens when it closes. It counts as open until it has gone.</summary>
abstract class BaseWindow<TModel, TView> : Entity<TModel, TView>, IBaseWindow<TModel, TView> where TModel : BaseWindowModel where TView : BaseWindowView
{
    readonly List<Action> onCloseActions = [];
    IBaseWindow? nextWindow;
    Routine? closing;
    bool isOpen;

    protected BaseWindow(TModel? model) : base(model) { }

    protected BaseWindow(TModel? model, TView? view) : base(model, view) { }

    /// <summary>
    /// Null while there is no view or when it is of another type, so calls made through ?. then do
    /// nothing.
    /// </summary>
    protected TView? ShownView => RawView as TView;

    public bool IsOpen() => isOpen;

    public void Open()
    {
        if (isOpen)
            return;
        isOpen = true;
        Window.OpenWindows.Add(this);
        ClosePotions();
        ShowView(GameView.CanvasTransform);
        if (GameView.IsReady() && ShownView == null)
            Log.Error($"{typeof(TView).Name} cannot be shown: ViewRegistry needs a row with its template");
        EnableSorting(ESortingLayer.GameWindow, Window.CurrentSortingOrder + 10);
        SFX.Play(ESFX.OpenWindow);
        Animate("Open");
        OnOpen();
    }

    public void OpenAfter(IBaseWindow? previousWindow) => GameTick.RunCoroutine(WaitAndOpen(previousWindow));

    public void Close()
    {
        // A close that is still running is left alone, so a second press neither replays the
        // animation nor runs the listeners twice. An ended routine does not block, since the
        // window may have been opened again.
        if (isOpen && closing is not { HasEnded: false })
            closing = GameTick.RunCoroutine(PlayClose());
    }

    public void CloseImmediate()
    {
        closing?.Stop();
        Leave();
    }

    public IEnumerator<Wait> WaitForClose()
    {
        Close();
        // Null if no close was ever started, as for a window that was never opened; the wait then
        // ends at once.
        if (closing != null)
            yield return Wait.For(closing);
    }

    public virtual IEnumerator<Wait> PlayVFX(string vfxName) => PlayVFX(vfxName, ShownView?.Object);

    /// <summary>It opens when this one has gone, after its accept button was pressed.</summary>
    public void SetNextWindow(IBaseWindow? nextWindow)
    {
        this.nextWindow = nextWindow;
        if (nextWindow == null)
            return;
        // The field is read at the press, so a later call with another window or null redirects
        // this handler too.
        Model?.AcceptButton?.OnClick.Add(() => this.nextWindow?.OpenAfter(this));
        // A button holds a copy of OnClick made when it was set, so an open window has to be shown
        // again before the new action reaches it.
        if (isOpen)
            ShowView();
    }

    public void RemoveCloseListener(Action? onClose)
    {
        if (onClose != null)
            onCloseActions.Remove(onClose);
    }

    public void ClearCloseListeners() => onCloseActions.Clear();

    public void AddOnCloseListener(Action? onClose)
    {
        if (onClose != null && !onCloseActions.Contains(onClose))
            onCloseActions.Add(onClose);
    }

    public void AddOnCloseListeners(List<Action>? onClose, bool addUnique = true)
    {
        foreach (Action action in onClose ?? [])
        {
            if (!addUnique || !onCloseActions.Contains(action))
                onCloseActions.Add(action);
        }
    }

    public virtual SceneObject? GetPopupCenter() => ShownView?.Object;

    public void Lock(bool isLock = true)
    {
        EnableAccept(!isLock);
        EnableCancel(!isLock);
        EnableClose(!isLock);
    }

    public int GetSortingOrder() => ShownView?.GetSortingOrder() ?? 0;

    public void EnableAccept(bool enable) => ShownView?.EnableAccept(enable);
    public void EnableCancel(bool enable) => ShownView?.EnableCancel(enable);
    public void EnableClose(bool enable) => ShownView?.EnableClose(enable);
    public void ShowClose(bool show = true) => ShownView?.ShowClose(show);

    public override void ShowView(SceneObject? parent = null)
    {
        // First, since refreshing may switch buttons off.
        if (View is { } view)
        {
            // Must precede SetCancelButton: it gives the close button a plain tap sound, which the
            // cancel actions then replace if there are any. In the other order the × would lose
            // them.
            view.SetWindow(this);
            view.GrayoutScreen();
            view.SetCancelButton(Model?.CancelButton);
            view.SetAcceptButton(Model?.AcceptButton);
        }
        base.ShowView(parent);
    }

    public override void RefreshView() => ShownView?.SetTitle(Model?.Title);

    /// <summary>The window stands open.</summary>
    protected virtual void OnOpen() { }

    protected static IEnumerator<Wait> PlayVFX(string vfxName, SceneObject? center)
    {
        if (VFX.FindVFX(vfxName) is { } effect)
            yield return Wait.For(VFX.PlayAt(effect, center.Exists() ? center : GameView.CanvasTransform, default));
    }

    IEnumerator<Wait> WaitAndOpen(IBaseWindow? previousWindow)
    {
        yield return Wait.For(Window.UntilClosed(previousWindow));
        Open();
    }

    IEnumerator<Wait> PlayClose()
    {
        Lock();
        ClosePotions();
        SFX.Play(ESFX.CloseWindow);
        yield return Wait.For(WaitForAnimation("Close"));
        // Leaving comes before the listeners, so they find IsOpen false. They run from a copy,
        // which lets a listener add or remove listeners meanwhile, and the list is kept for the
        // next close.
        Leave();
        foreach (Action action in onCloseActions.ToArray())
            action();
    }

    void Leave()
    {
        TrashView();
        isOpen = false;
        Window.OpenWindows.Remove(this);
    }

    static void ClosePotions()
    {
        if (PlayerInventory.PotionBelt is { } belt)
            GameTick.RunCoroutine(belt.Close());
    }
}
