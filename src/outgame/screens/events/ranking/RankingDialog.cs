/*
 * Runs a ranking dialog with tabs and a switch between the top and the player's surroundings. Any
 * change of either toggle goes through Turn, which stops the running routine and starts Show for
 * the new choice. Show takes its pages from a cache that Fetch fills through FetchRankHelper, and
 * then brings the player's own place and score up to date. Subclasses say which ranking a tab has
 * and how the score is shown.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>A ranking with a tab for each day or season, seen from its top or around the player. Each page is fetched once a showing.</summary>
abstract class RankingDialog<T> : DialogController<T> where T : DialogProperties, new()
{
    /// <summary>
    /// The values are the positions of rankingToggle, 0 and 1, so their order must match the
    /// toggle's.
    /// </summary>
    protected enum RankOrder { Top, User }

    /// <summary>
    /// Emptied whenever the properties are set. A page that failed to come has no entry, so the
    /// next Turn asks for it again.
    /// </summary>
    readonly Dictionary<(int Tab, RankOrder View), FetchRanking.Response> pages = [];

    [Authored(Required = true)] protected WidgetItemBoxRanking rankingWidget = null!;
    [Authored(Required = true)] protected WidgetToggle tabToggle = null!;
    [Authored(Required = true)] protected Label currentScoreText = null!;
    [Authored(Required = true)] WidgetToggle rankingToggle = null!;
    [Authored(Required = true)] Label currentRankText = null!;

    Routine? showing;

    protected static string UserID => NetworkDataStorage.Table<UserInfo>().UserId;

    /// <summary>The tab of today, or of this season.</summary>
    protected abstract int CurrentTab { get; }

    protected abstract string NotParticipatedText { get; }

    protected virtual bool UsesDetails => false;

    /// <summary>0 where the tab has no ranking.</summary>
    protected abstract int RankingOf(int tab);

    protected virtual RankingSlot.LeagueInfo? LeagueOf(int tab, FetchRanking.Response page) => null;

    /// <param name="page">Around the player, on the current tab.</param>
    protected abstract void ShowOwnScore(FetchRanking.RankingRecord? own, FetchRanking.Response page);

    protected override void OnCreate()
    {
        tabToggle.Changed.Add(_ => Turn());
        rankingToggle.Changed.Add(_ => Turn());
    }

    protected override void OnPropertiesSet()
    {
        pages.Clear();
        (currentScoreText.Text, currentRankText.Text) = ("", "");
        rankingWidget.SetNotParticipatedMessage(NotParticipatedText);
        tabToggle.Set(CurrentTab);
        rankingToggle.Set((int)RankOrder.Top);
        // Called directly, so the first page loads even if the toggles already stood at these
        // values; a routine that setting them may have started is stopped.
        Turn();
    }

    protected override void CheckProperties() => showing?.Stop();

    void Turn()
    {
        showing?.Stop();
        showing = StartRoutine(Show(tabToggle.Get(), (RankOrder)rankingToggle.Get()));
    }

    IEnumerator<Wait> Show(int tab, RankOrder view)
    {
        // Emptied before the wait, so the rows of the previous tab are not seen under the new one.
        rankingWidget.RemoveAll();
        yield return Wait.For(Fetch(tab, view));
        FetchRanking.Response? page = pages.GetValueOrDefault((tab, view));
        rankingWidget.PopulateList(page, UserID, page == null ? null : LeagueOf(tab, page));
        // Must follow PopulateList, as it searches the filled rows for the player's.
        rankingWidget.ResetInitialPosition(view == RankOrder.User);
        // One popup is enough for a connection that is down.
        if (page == null && RankingOf(tab) > 0)
            yield break;

        // Her own line comes from the current tab whichever tab is open. If that very view is
        // open, its page is already in the cache and no second request is sent.
        yield return Wait.For(Fetch(CurrentTab, RankOrder.User));
        if (pages.GetValueOrDefault((CurrentTab, RankOrder.User)) is not { } around)
            yield break;
        FetchRanking.RankingRecord? own = around.RecordOf(UserID);
        currentRankText.Text = own == null ? "―" : $"{own.rank:N0}位";
        ShowOwnScore(own, around);
    }

    IEnumerator<Wait> Fetch(int tab, RankOrder view)
    {
        // The tab's number goes out as the date offset, so tab 2 asks for offset 2. A tab whose
        // ranking is 0 sends nothing and is shown as an empty list.
        if (!pages.ContainsKey((tab, view)) && RankingOf(tab) is > 0 and int ranking)
            yield return FetchRankHelper.Fetch(view == RankOrder.Top, ranking, tab, UsesDetails, page => pages[(tab, view)] = page);
    }
}

/// <summary>The ranking of the exam, with its last three days, or of a marathon.</summary>
sealed class ScreenCommonRanking : RankingDialog<PScreenCommonRanking>
{
    [Authored(Required = true)] Button examContentButton = null!;

    protected override int CurrentTab => 0;

    protected override string NotParticipatedText => Properties.IsExamContent ? "試験をクリアしていません。" : "イベントに参加していません。";

    /// <summary>
    /// Every tab has the same ranking; the days differ only by the offset that the base sends.
    /// </summary>
    protected override int RankingOf(int tab) => Properties.RankingID;

    protected override void ShowOwnScore(FetchRanking.RankingRecord? own, FetchRanking.Response page) => currentScoreText.Text = $"{own?.score ?? 0:N0}";

    protected override void OnCreate()
    {
        base.OnCreate();
        // Tabs count back from today, so tab 2 opens the exam with a DayOffset of -2.
        examContentButton.Clicked.Add(() => UI.Show(new PScreenExamDetail { DayOffset = -tabToggle.Get() }));
    }

    protected override void OnPropertiesSet()
    {
        examContentButton.Object.Switch(Properties.IsExamContent);
        tabToggle.Object.Switch(Properties.IsExamContent);
        rankingWidget.Object.SetTop(Properties.IsExamContent ? 76 : 0);
        base.OnPropertiesSet();
    }
}
