/*
 * Opens the FAQ, the terms and the stone terms as web pages inside the common notice dialog.
 * ShowPage is static, so other screens can show a page the same way.
 */
using Popup = Outgame.UI.Data.PopupInfo.Popup;

namespace Outgame.UI.Screens;

sealed class PScreenDialogSupportCenter : DialogProperties;

sealed class ScreenDialogSupportCenter : DialogController<PScreenDialogSupportCenter>
{
    [Authored(Required = true)] Button FAQ = null!, Contract = null!, DropStoneLaw = null!;

    /// <summary>Shows a page in the notice, under the header of that popup.</summary>
    public static void ShowPage(Popup header, string url) => UI.Show(new PScreenCommonPopupText
    {
        InsidesType = PScreenCommonPopupText.ScreenInside.WebView,
        HeaderText = PopupInfo.Instance.Get(header)?.HeaderText,
        Url = url,
    });

    protected override void OnCreate()
    {
        FAQ.Clicked.Add(() => ShowPage(Popup.FAQ, ServiceSite.Page("faq")));
        Contract.Clicked.Add(() => ShowPage(Popup.Terms, ServiceSite.Page("terms")));
        DropStoneLaw.Clicked.Add(() => ShowPage(Popup.StoneUsageTerms, ServiceSite.Page("shikin")));
    }

    /// <summary>
    /// The notice's record outlives one showing, so its address is emptied here lest a page remain
    /// set for a later notice.
    /// </summary>
    protected override void CheckProperties() => UI.Record<PScreenCommonPopupText>().Url = "";
}
