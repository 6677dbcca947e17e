using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>Asks the server for pages of rankings, one at a time.</summary>
sealed class FetchRankHelper
{
    bool isBusy;

    public static bool IsFetchBusy { get => OutgameContext.Get<FetchRankHelper>().isBusy; private set => OutgameContext.Get<FetchRankHelper>().isBusy = value; }

    /// <summary>Does nothing while another page is on its way.</summary>
    /// <param name="showTop">The top, rather than the rows around the player.</param>
    /// <param name="onFetchAction">Runs only if the page comes.</param>
    public static void GetRankInfo(bool showTop, int rankingID, int dateOffset, bool useDetails, Action<FetchRanking.Response> onFetchAction)
    {
        if (IsFetchBusy)
            return;
        IsFetchBusy = true;
        var request = new FetchRanking.Request { show_top = showTop, ranking_id = rankingID, date_offset = dateOffset, use_details = useDetails };
        ServerCall.Send<FetchRanking.Response>(ApiName.FetchRanking, request, page =>
        {
            IsFetchBusy = false;
            onFetchAction(page);
        }, () => IsFetchBusy = false);
    }

    /// <summary>For a routine: waits its turn, asks, and goes on when the call has ended, however.</summary>
    public static Wait Fetch(bool showTop, int rankingID, int dateOffset, bool useDetails, Action<FetchRanking.Response> onFetchAction)
    {
        return Wait.For(InTurn());

        IEnumerator<Wait> InTurn()
        {
            while (IsFetchBusy)
                yield return default;
            GetRankInfo(showTop, rankingID, dateOffset, useDetails, onFetchAction);
            while (IsFetchBusy)
                yield return default;
        }
    }
}
