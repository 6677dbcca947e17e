namespace Teka.UI;

/// <summary>The parts that every window may have.</summary>
class BaseWindowView : EntityView
{
    public void SetWindow(IBaseWindow? baseWindow) { }
    public void SetTitle(string? title) { }
    /// <param name="isAddToClose">The close button does the same before it closes.</param>
    public void SetCancelButton(WindowButton? cancelButton, bool isAddToClose = true) { }
    public void SetAcceptButton(WindowButton? acceptButton) { }
    public void AddToCloseButton(List<Action>? actionList) { }
    /// <summary>Darkens everything behind the window.</summary>
    public void GrayoutScreen() { }
    public void EnableAccept(bool enable) { }
    public void EnableCancel(bool enable) { }
    public void EnableClose(bool enable) { }
    public void ShowClose(bool show = true) { }
}
