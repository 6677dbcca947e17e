/*
 * Looks up the player's league for the held event, fills the league plate and reports seasons that
 * have closed. OnPropertiesSet calls FindLeague, which sets the three league items, and then
 * starts SetupLeague, which fetches the ranking, writes the records of the league dialogs and may
 * go on to ShowResult. Update works beside that routine: it tells the end of the season and takes
 * later rankings that arrive through Properties. Forget clears the shared items, and while they
 * are null Update does nothing.
 */
using Protocol.Rules;
using TekaFirebaseApi;
using Ranks = Outgame.UI.Data.EventLeague.Item.Ranks;

namespace Outgame.UI.Screens;

// A league: her place in this season, the result of the last, and the watch for the end of this one.
sealed partial class ScreenEventDungeon : IUpdate
{
    EventLeague.Item? leagueItem;
    EventLeagueSeason.Item? leagueSeasonItem;
    EventLeagueSeasonRank.Item? leagueSeasonRankItem;
    /// <summary>
    /// Raised before the popup opens, so that Update tells the end once and not at each call;
    /// Forget lowers it for the next setup.
    /// </summary>
    bool isShowCloseSeason;

    /// <summary>After the last season only one who took part has something to be told.</summary>
    bool IsSeasonOver => (leagueItem, leagueSeasonItem) is ({ } league, { HasClosed: true } season) && (season.Season < EventLeague.LastSeason
        ? !held.HasClosed
        : (!league.IsClose || !held.HasClosed) && league.HistoryList.Count + league.ScoreList.Count > 0);

    public void Update()
    {
        if (!isShowCloseSeason && IsSeasonOver)
            TellSeasonEnd();
        // An update that comes before the season's row is found stays pending, for the flag is
        // lowered here only after the plate has taken it.
        if (Properties.IsUpdate && leagueSeasonRankItem != null)
        {
            // This overload leaves the score and the league name as SetupLeague wrote them.
            leaguePlate.SetData(Properties.LeagueUserRecord, Predict(Properties.LeagueUserRecord, Properties.TotalRecordNum));
            Properties.IsUpdate = false;
        }
    }

    /// <summary>
    /// Has to run before SetupOptionsLists, which takes the season's dates from
    /// leagueSeasonRankItem. Without a league row the other items stay null and SetupLeague ends at
    /// once. In a closed league the last season's history gives the rank; without that entry it is
    /// one step below the present one, but no lower than B, so a player at B stays at B.
    /// </summary>
    void FindLeague()
    {
        if ((leagueItem = Properties.EventLeague.GetItem(Block)) is not { } league)
            return;
        // The close has moved her once more: the ranking that she was in is that of the league before.
        int rank = !league.IsClose ? (int)league.Rank
            : league.HistoryList.GetValueOrDefault(EventLeague.LastSeason)?.league_rank_id ?? Math.Min((int)league.Rank + 1, (int)Ranks.B);
        leagueSeasonItem = Properties.EventLeagueSeason.GetItem([(uint)Block, (uint)league.Season]);
        leagueSeasonRankItem = SeasonRank(league.Season, rank);
        UI.Record<PScreenDungeonFooterStart>().LeagueItem = league;
    }

    IEnumerator<Wait> SetupLeague()
    {
        if ((leagueItem, leagueSeasonRankItem) is not ({ } league, { } current))
            yield break;
        FetchRanking.RankingRecord? hers = null;
        int players = 0;
        // Her record and the number of players come from the same page, so Predict measures her
        // place against the ranking that it belongs to. If she is not on it, the plate shows
        // neither place nor outlook.
        yield return FetchRankHelper.Fetch(false, current.RankingID, 0, true, page => (hers, players) = (Hers(page), page.total_record_num));

        UIDataStorage.Instance.Set(new PScreenEventLeagueBonus { DungeonBlockID = Block, LeagueItem = league });
        UIDataStorage.Instance.Set(new PScreenEventLeagueRanking { DungeonBlockID = Block, LeagueItem = league, LeagueSeasonRankItem = current });
        UIDataStorage.Instance.Set(new PScreenEventLeagueDetailRanking { LeagueItem = league, Rank = hers?.rank ?? 0 });
        leaguePlate.SetData(hers, league.TotalScore, league.LeagueName, Predict(hers, players));
        leaguePlate.PlayInAnimation();
        if (EventMarks.HasUnseenResult(held))
            yield return Wait.For(ShowResult(league));
    }

    /// <summary>
    /// Last throws on an empty history, so there has to be a past season. The result waits for the
    /// fetch and then for the help to close, which keeps the two from lying over each other.
    /// Without a record her score is 0 and her place is the one in the history.
    /// </summary>
    IEnumerator<Wait> ShowResult(EventLeague.Item league)
    {
        (int season, User.LeagueEventData.HistoryData result) = league.HistoryList.Last();
        EventLeagueSeasonRank.Item? played = SeasonRank(season, result.league_rank_id);
        FetchRanking.RankingRecord? hers = null;
        yield return FetchRankHelper.Fetch(false, played?.RankingID ?? 0, 0, false, page => hers = Hers(page));
        yield return UI.UntilClosed(ScreenEnumerations.ScreenCommonDungeonHelp);
        UI.Show(new PScreenEventLeagueResult
        {
            DungeonBlockID = Block,
            Key = EventMarks.ResultKey(held.ID, season),
            LeagueItem = league,
            Season = season,
            BeforeRank = result.league_rank_id,
            // Not her league of today: each season that she has sat out since has cost her one.
            AfterRank = played?.LeagueAfter(result) ?? (int)league.Rank,
            Score = hers?.score ?? 0,
            Rank = hers?.rank ?? result.rank,
        });
    }

    EventLeagueSeasonRank.Item? SeasonRank(int season, int rank) => Properties.EventLeagueSeasonRank.GetItem([(uint)Block, (uint)season, (uint)rank]);

    /// <summary>
    /// None unless she has a record, the ranking has players and the league is still open; SetData
    /// then hides the outlook.
    /// </summary>
    EventLeagueSeasonRank.RankType? Predict(FetchRanking.RankingRecord? hers, int players)
        => hers != null && players > 0 && leagueItem is { IsClose: false } ? leagueSeasonRankItem?.CheckRankUp(Scores.PercentFromTop(hers.rank, players)) : null;

    /// <summary>Her new league comes with the next login.</summary>
    void TellSeasonEnd()
    {
        isShowCloseSeason = true;
        PopupInfo.PopupData texts = PopupInfo.Instance.Get(PopupInfo.Popup.CloseSeason)!;
        UI.Show(new PScreenCommonPopupOK
        {
            HeaderText = texts.HeaderText,
            BodyText = texts.BodyText,
            IsCloseButtonHidden = true,
            clickBackgroundToClose = false,
            YesButtonCallback = () => UI.StartRoutine(ScreenCommonBP.ReturnToTitle()),
        });
    }
}
