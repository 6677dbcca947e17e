/*
 * Finds the ranking of the player's league for each season, and lists her scores of the current
 * season with her placing. The ranking screen gives its base dialog the season tabs, ranking IDs
 * and league captions; the base fetches the pages and hands back her own record. That record is
 * passed on through the properties of the hub and of the detail screen, with IsUpdate set to mark
 * it as new. The detail screen looks at the flag in Update and clears it once the placing is
 * shown.
 */
using Protocol.Rules;
using TekaFirebaseApi;
using Ranks = Outgame.UI.Data.EventLeague.Item.Ranks;

namespace Outgame.UI.Screens;

/// <summary>For each season the ranking of the league that the player was in.</summary>
sealed class ScreenEventLeagueRanking : RankingDialog<PScreenEventLeagueRanking>
{
    EventLeague.Item League => Properties.LeagueItem!;

    IEnumerable<EventLeagueSeasonRank.Item> SeasonRanks => Properties.EventLeagueSeasonRank.GetEnumerableItems((uint)Properties.DungeonBlockID);

    /// <summary>
    /// Tabs count from 0 and seasons from 1, so season 3 is tab 2; RankingOf adds the 1 again.
    /// </summary>
    protected override int CurrentTab => League.Season - 1;

    protected override string NotParticipatedText => "イベントに参加していません。";

    protected override bool UsesDetails => true;

    /// <summary>0 for a season in which she has no league.</summary>
    public int GetRankingID(int season)
    {
        EventLeagueSeason.Item? dates = Properties.EventLeagueSeason.GetItem([(uint)Properties.DungeonBlockID, (uint)season]);
        // A league recorded in the history wins, and the switch runs only without one. S is 1, A
        // is 2 and B is 3, so adding 1 means one league lower: with season 3 closed and
        // League.Rank at S, the answer is A. B has none below it and gives null, as does a season
        // 2 or 3 that is neither running nor closed.
        Ranks? league = (Ranks?)League.HistoryList.GetValueOrDefault(season)?.league_rank_id ?? season switch
        {
            1 => Ranks.B,
            2 or 3 when dates?.IsValidTime == true => League.Rank,
            2 when dates?.HasClosed == true => Ranks.B,
            3 when dates?.HasClosed == true && League.Rank != Ranks.B => League.Rank + 1,
            _ => null,
        };
        return SeasonRanks.FirstOrDefault(row => row.Season == season && row.Rank == (int?)league)?.RankingID ?? 0;
    }

    protected override int RankingOf(int tab) => GetRankingID(tab + 1);

    /// <summary>
    /// First would throw without a matching row, but the base calls this only with a page, and a
    /// page is fetched only where RankingOf has found its ID in these same rows.
    /// </summary>
    protected override RankingSlot.LeagueInfo LeagueOf(int tab, FetchRanking.Response page) => new(
        EventLeague.Item.NameOf((Ranks)SeasonRanks.First(row => row.RankingID == RankingOf(tab)).Rank), page.total_record_num, Properties.Ranking.GetItem(RankingOf(tab))?.RewardID ?? 0);

    protected override void ShowOwnScore(FetchRanking.RankingRecord? own, FetchRanking.Response page)
    {
        currentScoreText.Text = $"{EventLeague.Item.NameOf(League.ScoredIn)}/{own?.score ?? 0:N0}";
        if (own == null || RankingOf(CurrentTab) != Properties.LeagueSeasonRankItem?.RankingID)
            return;
        // Reached only if she is in the page and the current tab's ranking is the one in
        // LeagueSeasonRankItem, so a placing in another league is not passed on.
        PScreenEventDungeon hub = UI.Record<PScreenEventDungeon>();
        (hub.LeagueUserRecord, hub.TotalRecordNum, hub.IsUpdate) = (own, page.total_record_num, true);
        PScreenEventLeagueDetailRanking detail = UI.Record<PScreenEventLeagueDetailRanking>();
        (detail.Rank, detail.IsUpdate) = (own.rank, true);
    }
}

/// <summary>Her scores of this season, and which of them count.</summary>
sealed class ScreenEventLeagueDetailRanking : DialogController<PScreenEventLeagueDetailRanking>, IUpdate
{
    [Authored(Required = true)] Label totalScore = null!, placing = null!, rule = null!, moves = null!;
    [Authored(Required = true)] Image leagueImage = null!;
    [Authored(Required = true)] WidgetItemBoxLeagueRankingItem scores = null!;

    public void Update()
    {
        if (Properties is { IsUpdate: true })
            ShowPlacing();
    }

    protected override void OnPropertiesSet()
    {
        EventLeague.Item league = Properties.LeagueItem!;
        Ranks played = league.ScoredIn;
        // Keys count from 0: key 0 is shown as 1, while CountsInLeague takes the key as it is.
        scores.Fill(league.ScoreList.Select(entry
            => new PWidgetItemBoxLeagueRankingItem.RankingData(entry.Key + 1, entry.Value.score, GameTime.FromUnixTime(entry.Value.timestamp), Scores.CountsInLeague((int)played, entry.Key))));
        totalScore.Text = $"{league.TotalScore:N0}";
        rule.Text = $"{EventLeague.Item.NameOf(played)}では、上位{Enumerable.Range(0, Scores.LeagueScoresKept).Count(position => Scores.CountsInLeague((int)played, position))}回のスコアの合計で競います。";
        moves.Text = MovesOf(NetworkDataStorage.Table<EventLeagueSeasonRank>().GetItem([(uint)league.DungeonBlockID, (uint)league.Season, (uint)played]));
        leagueImage.Sprite = ABResourceLoadFactory.Load<Sprite>($"icon_ranking/league_rank_{played}_text".ToLowerInvariant());
        ShowPlacing();
    }

    protected override void OnHideAnimationEnd() => scores.RemoveAll();

    /// <summary>
    /// The shares are fractions that the format turns into percent, so 0.3 reads 30%. The arm for
    /// both must stay first, since either of the next two would match as well and drop half of the
    /// text.
    /// </summary>
    static string MovesOf(EventLeagueSeasonRank.Item? season) => season switch
    {
        { RankUp: > 0, RankDown: > 0 } => $"上位{season.RankUp:0%}が昇格。下位{season.RankDown:0%}と不参加は降格です。",
        { RankUp: > 0 } => $"上位{season.RankUp:0%}が昇格します。",
        { RankDown: > 0 } => $"下位{season.RankDown:0%}と不参加は降格です。",
        _ => "",
    };

    /// <summary>
    /// Clearing the flag keeps Update from writing the same text each time; a Rank below 1 is shown
    /// as not yet counted.
    /// </summary>
    void ShowPlacing() => (placing.Text, Properties.IsUpdate) = (Properties.Rank < 1 ? "未集計" : $"{Properties.Rank:N0}", false);
}

sealed class WidgetItemBoxLeagueRankingItem : WidgetItemBoxReusable<PWidgetItemBoxLeagueRankingItem.RankingData>;

sealed class PWidgetItemBoxLeagueRankingItem : PWidgetItemBoxItem<PWidgetItemBoxLeagueRankingItem.RankingData>
{
    [Authored(Required = true)] Label position = null!, score = null!, time = null!;
    [Authored] Colour counted, notCounted;

    public override void Reset(RankingData? record)
    {
        base.Reset(record);
        (position.Text, score.Text, time.Text) = ($"{record?.Rank}", $"{record?.Score:N0}", $"{record?.DateTime:yyyy年MM月dd日HH:mm}");
        position.Colour = score.Colour = time.Colour = record?.Counts == true ? counted : notCounted;
    }

    public sealed record RankingData(int Rank, long Score, DateTime DateTime, bool Counts);
}
