namespace Outgame.UI.Common;

/// <summary>The common popups in one line. For anything more, show their records.</summary>
static class Popups
{
    /// <param name="then">Runs however the player closes it.</param>
    public static void Notice(string? header, string? body, Action? then = null)
        => UIManager.Instance.Show(new PScreenCommonPopupOK { HeaderText = header, BodyText = body, YesButtonCallback = then, CloseButtonCallback = then });

    /// <inheritdoc cref="Notice(string, string, Action)"/>
    public static void Notice(PopupInfo.Popup popup, Action? then = null) => Notice(Texts(popup).HeaderText, Texts(popup).BodyText, then);

    /// <param name="no">Also for a question that is closed without an answer.</param>
    public static void Ask(string header, string body, Action yes, Action? no = null) => Ask(new PopupInfo.PopupData(header, body), yes, no);

    /// <inheritdoc cref="Ask(string, string, Action, Action)"/>
    public static void Ask(PopupInfo.Popup popup, Action yes, Action? no = null) => Ask(Texts(popup), yes, no);

    static void Ask(PopupInfo.PopupData texts, Action yes, Action? no) => UIManager.Instance.Show(new PScreenCommonPopupSelect
    {
        HeaderText = texts.HeaderText,
        BodyText = texts.BodyText,
        YesButtonText = texts.YesButtonText,
        NoButtonText = texts.NoButtonText,
        YesButtonCallback = yes,
        NoButtonCallback = no,
        CloseButtonCallback = no,
    });

    static PopupInfo.PopupData Texts(PopupInfo.Popup popup) => PopupInfo.Instance.Get(popup) ?? new("", "");
}
