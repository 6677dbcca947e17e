using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>The way from the home to the owl's booth, which opens only with the server's list of what can be drawn.</summary>
static class GachaEntrance
{
    const string VisitedKey = "FirstGacha";

    /// <param name="gachaID">The one to show first, if any.</param>
    /// <param name="goThere">Turns the page, once the list is in the booth's record.</param>
    /// <param name="onAnswer">Told whether the list came.</param>
    public static void Enter(int? gachaID, Action goThere, Action<bool>? onAnswer = null)
        => ServerCall.Send<GachaScreenComposition.Response>(ApiName.GachaScreenComposition, new GachaScreenComposition.Request(), reply =>
        {
            var booth = UIManager.Instance.Record<PScreenPanelGachaList>();
            (booth.GachaInfo, booth.ItemID) = (reply.gacha, gachaID);
            onAnswer?.Invoke(true);
            goThere();
            CountVisit();
        }, () => onAnswer?.Invoke(false));

    static void CountVisit()
    {
        if (Preferences.GetInt(VisitedKey) != 0)
        {
            AnalyticsManager.TrackEvent("home", "gacha");
            return;
        }
        AnalyticsManager.TrackEvent("tutorial", "tutorial_gacha");
        Preferences.Set(VisitedKey, 1);
    }
}
