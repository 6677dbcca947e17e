/*
 * Drives the title, the cancel, accept and close buttons and the darkened backdrop that windows
 * share. The window calls SetWindow first and then sets the buttons; each of these goes through
 * Listen, which replaces the button's handlers, so one view can serve window after window. Parts
 * that a template lacks are skipped.
 */
namespace Teka.UI;

/// <summary>The parts that every window may have.</summary>
class BaseWindowView : EntityView
{
    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    [Authored] Label? title;
    /// <summary>Away where there is no title.</summary>
    [Authored] SceneObject? titleRoot;
    [Authored] Button? closeButton;
    [Authored] Button? cancelButton;
    [Authored] Label? cancelText;
    [Authored] Button? acceptButton;
    [Authored] Label? acceptText;
    /// <summary>Lies over everything behind the window.</summary>
    [Authored] Canvas? grayoutCanvas;

    IBaseWindow? baseWindow;

    /// <summary>From now on it serves this window, and its × just closes it.</summary>
    public void SetWindow(IBaseWindow? baseWindow)
    {
        this.baseWindow = baseWindow;
        AddToCloseButton([() => SFX.Play(ESFX.TapCancel)]);
        EnableClose(true);
    }

    public void SetTitle(string? title)
    {
        this.title.Write(title);
        titleRoot.Turn(!string.IsNullOrEmpty(title));
    }

    /// <param name="isAddToClose">The close button does the same before it closes.</param>
    public void SetCancelButton(WindowButton? cancelButton, bool isAddToClose = true)
    {
        SetButton(this.cancelButton, cancelText, cancelButton);
        // A cancel button without actions leaves the × with what SetWindow gave it. Otherwise the
        // × runs the cancel actions and then closes, even if the cancel button itself does not
        // close the window.
        if (isAddToClose && cancelButton?.OnClick.Count > 0)
            AddToCloseButton(cancelButton.OnClick);
    }

    public void SetAcceptButton(WindowButton? acceptButton) => SetButton(this.acceptButton, acceptText, acceptButton);

    /// <summary>Has the close button do this before it closes, and nothing else.</summary>
    public void AddToCloseButton(List<Action>? actionList)
    {
        if (closeButton.Exists())
            Listen(closeButton, actionList, closes: true);
    }

    /// <summary>Darkens everything behind the window.</summary>
    public void GrayoutScreen()
    {
        if (!grayoutCanvas.Exists() || GameView.GameRect is not { } screen)
            return;
        grayoutCanvas.Object.Switch(true);
        grayoutCanvas.StretchTo(screen.Size);
    }

    public void EnableAccept(bool enable) => Enable(acceptButton, acceptText, enable);

    public void EnableCancel(bool enable) => Enable(cancelButton, cancelText, enable);

    public void EnableClose(bool enable)
    {
        if (!closeButton.Exists())
            return;
        closeButton.Interactable = enable;
        // Enabling also brings back a button hidden by ShowClose(false), while disabling leaves it
        // in sight.
        if (enable)
            ShowClose();
    }

    public void ShowClose(bool show = true) => closeButton.Turn(show);

    protected static void Enable(Button? button, Label? caption, bool enable)
    {
        if (button.Exists())
            button.Interactable = enable;
        caption.Tint(enable ? Colour.White : grey);
    }

    void SetButton(Button? button, Label? buttonLabel, WindowButton? buttonModel)
    {
        if (!button.Exists())
            return;
        Listen(button, buttonModel?.OnClick, buttonModel?.IsCloseWindow == true);
        // No model means no such button: it loses its handlers, is disabled and is hidden. With a
        // model it is enabled again, which undoes an earlier Lock.
        Enable(button, buttonLabel, buttonModel != null);
        button.Turn(buttonModel != null);
        buttonLabel.Write(buttonModel?.Label);
    }

    void Listen(Button button, List<Action>? actions, bool closes)
    {
        // Clearing first keeps a window that is shown twice from running its actions twice per
        // press.
        button.Clicked.Clear();
        actions?.ForEach(button.Clicked.Add);
        // Added last, so the button's own actions run while the window is still open. The field is
        // read at the press, so the handler closes the window served at that moment.
        if (closes)
            button.Clicked.Add(() => baseWindow?.Close());
    }
}
