namespace Teka.UI;

/// <summary>A modal window of a run, however it is typed.</summary>
interface IBaseWindow
{
    bool IsOpen();
    void Open();
    /// <summary>Opens as soon as the other window is no longer open.</summary>
    void OpenAfter(IBaseWindow? previousWindow);
    void Close();
    /// <summary>Closes without sound, animation or listeners.</summary>
    void CloseImmediate();
    IEnumerator<Wait> WaitForClose();
    IEnumerator<Wait> PlayVFX(string vfxName);
    /// <summary>Chains the window that opens when this one is left by its accept button.</summary>
    void SetNextWindow(IBaseWindow? nextWindow);
    void RemoveCloseListener(Action? onClose);
    void ClearCloseListeners();
    void AddOnCloseListener(Action? onClose);
    void AddOnCloseListeners(List<Action>? onClose, bool addUnique = true);
    /// <summary>Where popups about this window rise.</summary>
    SceneObject? GetPopupCenter();
    void Lock(bool isLock = true);
    int GetSortingOrder();
}

interface IBaseWindow<TModel, TView> : IBaseWindow where TModel : BaseWindowModel where TView : BaseWindowView;
