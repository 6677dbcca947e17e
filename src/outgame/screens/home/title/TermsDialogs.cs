/*
 * Records that the player accepts the terms, and shows their full text. TermsDialog closes first,
 * then saves the consent and calls GoOn, in which each subclass chooses the way on: a new player
 * goes to the account choice, others go straight to Enter. The full text is a web view, shown
 * after the opening animation and hidden after the closing one.
 */
using TekaNetwork;

namespace Outgame.UI.Screens;

/// <summary>Asks the player to accept the terms.</summary>
abstract class TermsDialog<T> : DialogController<T> where T : DialogProperties, new()
{
    [Authored(Required = true)] Button accept = null!;

    protected abstract void GoOn();

    protected override void OnCreate() => accept.Clicked.Add(ConfirmAccount);

    void ConfirmAccount() => CloseWith(() =>
    {
        // Written and saved before GoOn, so that the startup it sets going already finds the
        // consent.
        Preferences.Set(StartupSequence.TermsKey, 1);
        Preferences.Save();
        AnalyticsManager.TrackEvent("app", "terms_opt_in");
        GoOn();
    });
}

sealed class PScreenTermsMain : DialogProperties;

/// <summary>For a new player.</summary>
sealed class ScreenTermsMain : TermsDialog<PScreenTermsMain>
{
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenNewOldAccount)] ScreenChange ScreenChange = null!;

    /// <summary>
    /// The startup check is handed to the change of screen as its callback, not called beside it.
    /// </summary>
    protected override void GoOn() => ScreenChange.ChangeScreen(static () => StartupSequence.Instance.InitializationCheck(new AutomaticStartup()));
}

sealed class PScreenTermsMainUpdate : DialogProperties;

/// <summary>Stands in the way of the first login after the terms have changed.</summary>
sealed class ScreenTermsMainUpdate : TermsDialog<PScreenTermsMainUpdate>
{
    protected override void GoOn() => StartupSequence.Instance.Enter();
}

sealed class PScreenTermsDetailed : DialogProperties
{
    /// <summary>Empty: the page that the template names.</summary>
    public string Url = "";
}

/// <summary>The terms in full.</summary>
sealed class ScreenTermsDetailed : DialogController<PScreenTermsDetailed>
{
    [Authored(Required = true)] WidgetWebView WebView = null!;

    protected override void OnShowAnimationEnd()
    {
        if (Properties.Url != "")
            WebView.URL = Properties.Url;
        WebView.Show();
    }

    protected override void OnHideAnimationEnd() => WebView.Hide();
}

sealed class PScreenTitleMaintenance : DialogProperties;

sealed class ScreenTitleMaintenance : DialogController<PScreenTitleMaintenance>;
