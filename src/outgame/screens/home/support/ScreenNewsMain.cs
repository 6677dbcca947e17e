/*
 * Shows a web page, by default the notices, and lets the opener continue with another screen when
 * it goes. The page is loaded after the show animation and hidden after the hide animation.
 */
namespace Outgame.UI.Screens;

sealed class PScreenNewsMain : DialogProperties
{
    /// <summary>Empty: the notices. It serves one showing.</summary>
    public string Url = "";

    /// <summary>Runs when the dialog begins to go, and stays in the record.</summary>
    public Action? ShowNextScreen;
}

sealed class ScreenNewsMain : DialogController<PScreenNewsMain>
{
    [Authored(Required = true)] WidgetWebView WebView = null!;
    [Authored(Required = true)] Button offcial = null!;

    protected override void OnCreate() => offcial.Clicked.Add(() => Browser.Open(ServiceSite.Instance.Address));

    /// <summary>
    /// The button to the site needs a site to exist and the tutorial to be cleared.
    /// </summary>
    protected override void OnPropertiesSet() => offcial.Object.Switch(ServiceSite.Exists && TutorialManager.TutorialCleared);

    protected override void OnShowAnimationEnd()
    {
        WebView.URL = Properties.Url == "" ? ServiceSite.Notices : Properties.Url;
        WebView.Show();
    }

    protected override void CheckProperties()
    {
        Properties.ShowNextScreen?.Invoke();
        // Emptied after the callback has run, so the next showing falls back to the notices unless
        // given an address.
        Properties.Url = "";
    }

    protected override void OnHideAnimationEnd() => WebView.Hide();
}
