/*
 * Shows one popup whose PopupType decides which buttons and texts are visible. A caller fills the
 * record itself, or calls SetupMessage, which fills it and shows it at once. AcceptButton and
 * YesButton both end in Confirm, which runs the caller's callback and leaves the closing to it,
 * while NoButton and any other dismissal close the popup through CloseWith.
 */
namespace Outgame.UI.Common;

sealed class PScreenDialogCommonPopup : DialogProperties
{
    /// <summary>Only the last two show their body.</summary>
    public enum PopupType { OK = 0, YesNo = 1, TextOnly = 2, Message = 3 }

    public PopupType Type;
    public string? HeaderText, BodyText;

    /// <summary>All that the confirm button does: it does not close the popup by itself.</summary>
    public Action? YesButtonCallback;

    public Action? NoButtonCallback;

    public void SetupMessage(PopupInfo.Popup popupType)
    {
        // A type without texts leaves both strings null, and OnPropertiesSet turns those into
        // empty labels.
        PopupInfo.PopupData? texts = PopupInfo.Instance.Get(popupType);
        SetupMessage(texts?.HeaderText, texts?.BodyText);
    }

    /// <summary>Shows a message whose button closes it.</summary>
    public void SetupMessage(string? headerText, string? bodyText)
    {
        (Type, HeaderText, BodyText) = (PopupType.Message, headerText, bodyText);
        // Confirm closes nothing, so without this callback the button of a message would have no
        // effect. ID is read at the press, not here.
        YesButtonCallback = () => UIManager.Instance.Close(ID);
        UIManager.Instance.Show(this);
    }
}

/// <summary>A popup whose type says which buttons it has.</summary>
sealed class ScreenDialogCommonPopup : DialogController<PScreenDialogCommonPopup>
{
    [Authored(Required = true)] Label title = null!, body = null!;
    [Authored(Required = true)] Button AcceptButton = null!, YesButton = null!, NoButton = null!;

    public override void OnDismiss() => CloseWith(Properties.NoButtonCallback);

    protected override void OnCreate()
    {
        AcceptButton.Clicked.Add(Confirm);
        YesButton.Clicked.Add(Confirm);
        NoButton.Clicked.Add(OnDismiss);
    }

    protected override void OnPropertiesSet()
    {
        PScreenDialogCommonPopup.PopupType type = Properties.Type;
        title.Text = Properties.HeaderText ?? "";
        body.Text = Properties.BodyText ?? "";
        body.Object.Switch(type is PScreenDialogCommonPopup.PopupType.TextOnly or PScreenDialogCommonPopup.PopupType.Message);
        AcceptButton.Object.Switch(type is PScreenDialogCommonPopup.PopupType.OK or PScreenDialogCommonPopup.PopupType.Message);
        YesButton.Object.Switch(type == PScreenDialogCommonPopup.PopupType.YesNo);
        NoButton.Object.Switch(type == PScreenDialogCommonPopup.PopupType.YesNo);
    }

    void Confirm()
    {
        // The popup may stay open after a press, so Confirm can run more than once in one showing.
        // Presses outside a showing are dropped.
        if (IsBeingShown)
            Properties.YesButtonCallback?.Invoke();
    }
}
