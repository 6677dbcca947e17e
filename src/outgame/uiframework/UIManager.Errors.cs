using Outgame.UI.Error;
using Teka.SaveSystem;
using ErrorType = Outgame.UI.Error.CommError.ErrorType;

namespace Outgame.UI.Core;

// What is done about a failure, and the way back to the title. Boot, run and tutorials do their part by listening.
sealed partial class UIManager : IUpdate
{
    /// <summary>Names the page from which a newer version can be had.</summary>
    const string StorePageSetting = "TEKA_STORE_PAGE";

    const ScreenEnumerations Spinner = ScreenEnumerations.ScreenNetworkLoading, Notice = ScreenEnumerations.ScreenCommonPopupOK;

    readonly Queue<CommError> _errorStack = new();

    bool needErrorCheck;

    /// <summary>Where the game is offered, if anywhere.</summary>
    public static string? StorePage => Environment.GetEnvironmentVariable(StorePageSetting);

    /// <summary>Where a player who is logged out stands: the title, or the start for a new one.</summary>
    public LayoutEnumerations FallbackLayout { get; set; } = LayoutEnumerations.Title;

    /// <summary>Pages and dialogs have been closed: a run that is under way has to end.</summary>
    public Signal LoggingOut { get; } = new();

    /// <summary>An error has logged the player out, and the fallback layout is about to be shown: tutorials start over.</summary>
    public Signal ReturningToTitle { get; } = new();

    /// <summary>For the boot. Told whether the next login is prohibited until the game has been started anew.</summary>
    public Signal<bool> NeedNewLogin { get; } = new();

    /// <summary>For the boot.</summary>
    public Signal ConnectionLost { get; } = new();

    /// <summary>The next frame handles the oldest error, and only that.</summary>
    public void RegisterError(CommError error)
    {
        _errorStack.Enqueue(error);
        needErrorCheck = true;
    }

    public void CloseAllAndLogout()
    {
        CancelStory();
        CloseAllLayouts(FallbackLayout);
        CloseAllDialogs();
        WipeLayoutStack();
        LoggingOut.Raise();
        ForceClose(Loading);
        ForceClose(Spinner);
        NeedNewLogin.Raise(false);
    }

    void IUpdate.Update()
    {
        if (!needErrorCheck)
            return;
        needErrorCheck = false;
        if (_errorStack.Dequeue() is var error && error.NeedAccountDelete)
            ForgetAccount();
        else
            Handle(error);
    }

    void Handle(CommError error)
    {
        if (error.NeedOpenStore)
            Record<PScreenCommonPopupOK>().YesButtonCallback = Record<PScreenCommonPopupOK>().CloseButtonCallback = OpenStorePage;
        ForceClose(Spinner);
        if (error.Type is ErrorType.Critical or ErrorType.SilentCritical)
            ReturnToTitle();
        if (error.Type == ErrorType.NeedResend)
        {
            InputManager.Instance.RemoveAllBlockingEvents();
            ConnectionLost.Raise();
        }
        if (error.Type != ErrorType.SilentCritical)
            ShowAnew(error.Type == ErrorType.NeedRestart ? ScreenEnumerations.ScreenCommonPopupText : Notice);
        if (error.NeedSaveDelete && GameSave.IsSaved())
            GameSave.ClearAndDisable();
        if (error.NeedRestart)
            NeedNewLogin.Raise(true);
        ForceClose(Loading);
    }

    void ReturnToTitle()
    {
        Show(ScreenEnumerations.ScreenOutgameBackground);
        InputManager.Instance.RemoveAllBlockingEvents();
        CloseAllAndLogout();
        ReturningToTitle.Raise();
        ShowLayout(FallbackLayout);
    }

    /// <summary>The account lives on another device now. The popup that says so cannot be closed, so it tells what is left to do.</summary>
    void ForgetAccount()
    {
        Preferences.DeleteAll();
        Preferences.Save();
        GameSave.ClearAndDisable();
        LocalDataStorage.Instance.DestroyAllData();
        InputManager.Instance.RemoveAllBlockingEvents();
        CloseAllAndLogout();
        Show(ScreenEnumerations.ScreenOutgameBackground);
        PopupInfo.PopupData texts = PopupInfo.Instance.Get(PopupInfo.Popup.TakeoverFinished)!;
        Show(new PScreenCommonPopupText
        {
            InsidesType = PScreenCommonPopupText.ScreenInside.Text,
            HeaderText = texts.HeaderText,
            BodyText = texts.BodyText + "\nつづきは、新しい端末でどうぞ。\nこのウィンドウは閉じてかまいません。",
            ForbidClose = true,
            clickBackgroundToClose = false,
        });
    }

    /// <summary>A popup that is open with other words makes way first.</summary>
    void ShowAnew(ScreenEnumerations popup)
    {
        ForceClose(popup);
        Show(popup);
    }

    static void OpenStorePage() => Browser.Open(StorePage);
}
