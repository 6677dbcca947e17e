/*
 * Fills the dialog that shows a player's seasons in a league event and the rewards she has earned.
 * OnPropertiesSet writes the season cards, the leagues reached and both reward lists, then opens
 * the first tab; the tabs only switch between lists that are already filled. The methods draw on
 * the same league item, whose history is keyed by season, and on the block's season rows.
 * SetupLeague in ScreenEventDungeon writes the record with that item.
 */
using Protocol.Rules;
using Ranks = Outgame.UI.Data.EventLeague.Item.Ranks;

namespace Outgame.UI.Screens;

/// <summary>How each season went, and all that a league event gives, with what she has had of it.</summary>
sealed class ScreenEventLeagueBonus : DialogController<PScreenEventLeagueBonus>
{
    /// <summary>
    /// The order matters: the first card is season 1, the second season 2.
    /// </summary>
    [Authored(Required = true)] List<LeagueSeasonCard> seasons = [];
    [Authored(Required = true)] Label reachedA = null!, reachedS = null!, finalLeague = null!;
    [Authored(Required = true)] WidgetItemBoxRewardTiers rankingRewards = null!, leagueRewards = null!;
    [Authored(Required = true)] WidgetToggle tabs = null!;

    /// <summary>
    /// Has to be set before the dialog opens, since the methods below read it without a test.
    /// </summary>
    EventLeague.Item League => Properties.LeagueItem!;

    uint Block => (uint)Properties.DungeonBlockID;

    IEnumerable<EventLeagueSeasonRank.Item> SeasonRanks => Properties.EventLeagueSeasonRank.GetEnumerableItems(Block);

    bool IsRunning => Properties.Event.GetItem(Block)?.IsValidTime == true;

    protected override void OnCreate() => tabs.Changed.Add(ShowTab);

    protected override void OnPropertiesSet()
    {
        SetHistory();
        SetRankupInfo();
        SetRankingReward();
        SetRankUpReward();
        tabs.Set(0);
        // Called outright, so that the right list shows even if Set raises no change.
        ShowTab(0);
    }

    protected override void OnHideAnimationEnd()
    {
        rankingRewards.RemoveAll();
        leagueRewards.RemoveAll();
    }

    static string NameOf(int league) => EventLeague.Item.NameOf((Ranks)league);

    /// <summary>
    /// Gives 0 as soon as the row, its ranking or the reward is missing.
    /// </summary>
    int RewardOf(EventLeagueSeasonRank.Item? row) => Properties.Ranking.GetItem(row?.RankingID ?? 0)?.RewardID ?? 0;

    void ShowTab(int tab)
    {
        rankingRewards.Object.Switch(tab == 0);
        leagueRewards.Object.Switch(tab != 0);
    }

    void SetHistory()
    {
        foreach ((int index, LeagueSeasonCard card) in seasons.Index())
        {
            List<EventLeagueSeasonRank.Item> leagues = [.. SeasonRanks.Where(row => row.Season == index + 1)];
            // A season without an entry in her history gives an empty text, which makes the card
            // blank. The rate needs the reward of the league that she was in then, so the row is
            // found by that past league and not by her present one.
            string result = League.HistoryList.GetValueOrDefault(index + 1) is not { } past ? ""
                : $"{NameOf(past.league_rank_id)}\n{past.rank:N0}位\n{PWidgetItemBoxRank.GetRankRate(past.rank, past.total_record, RewardOf(leagues.Find(row => row.Rank == past.league_rank_id)))}";
            // The season's first row is enough here, as the card only asks whether its ranking is
            // on or over. A season without rows counts as still to come.
            card.Show(result, Properties.Ranking.GetItem(leagues.FirstOrDefault()?.RankingID ?? 0));
        }
    }

    /// <summary>
    /// A smaller rank is a better league, so one who has reached S has also reached A.
    /// </summary>
    void SetRankupInfo()
    {
        (reachedA.Text, reachedS.Text) = (League.BestRank > Ranks.A ? "未達成" : "達成", League.BestRank > Ranks.S ? "未達成" : "達成");
        finalLeague.Text = IsRunning ? "開催前" : League.HistoryList.Count == 0 ? "未参加" : League.LeagueName;
    }

    /// <summary>
    /// Seasons that share a reward are listed once, under the league of the first such row. The
    /// count is the number of past seasons in that league whose place earned the band: two such
    /// seasons give 2. The bands are fetched once per league, so that the one from Earned can be
    /// compared with those listed.
    /// </summary>
    void SetRankingReward() => rankingRewards.Fill(
        from league in SeasonRanks.DistinctBy(RewardOf).OrderBy(row => row.Rank)
        let bands = Properties.RankingReward.GetBands(RewardOf(league))
        from band in bands
        select RewardTier.Of($"{NameOf(league.Rank)}\n{band.GetRankTitle()}", Properties.RankingRewardPackage, band.PackageID,
            League.HistoryList.Values.Count(past => past.league_rank_id == league.Rank && RankBands.Earned(bands, past.rank, past.total_record) == band)));

    void SetRankUpReward()
    {
        RewardTier Tier(LeagueRewardRow row, string occasion, bool isObtained) => RewardTier.Of(NameOf(row.Rank) + occasion, Properties.EventLeagueRewardPackage, row.PackageID, isObtained ? 1 : 0);
        // The history is asked too, because an event that has not begun is not running either.
        bool hasEnded = !IsRunning && League.HistoryList.Count > 0;
        // A promotion reward counts as had for her best league and for those below it. The closing
        // reward is had only for the very league that she ended in, and only after the end.
        leagueRewards.Fill(
        [
            .. Properties.EventLeagueRankUpReward.GetEnumerableItems(Block).Select(row => Tier(row, "昇格報酬", (int)League.BestRank <= row.Rank)),
            .. Properties.EventLeagueCloseReward.GetEnumerableItems(Block).Select(row => Tier(row, "最終所属報酬", hasEnded && (int)League.Rank == row.Rank)),
        ]);
    }
}

/// <summary>One season: whether it is to come, on or over, and her result in it.</summary>
sealed class LeagueSeasonCard : Component
{
    [Authored(Required = true)] Label resultText = null!, stateText = null!;
    [Authored(Required = true)] Image stateImage = null!;
    [Authored(Required = true)] SceneObject blank = null!;
    [Authored] Colour before, running, ended;

    /// <summary>
    /// A ranking that is null, or neither valid nor closed, falls through to the state before the
    /// opening.
    /// </summary>
    public void Show(string result, Ranking.Item? ranking)
    {
        resultText.Text = result;
        blank.Switch(result == "");
        (stateText.Text, stateImage.Tint) = ranking?.IsValidTime == true ? ("開催中", running) : ranking?.HasClosed == true ? ("終了", ended) : ("開催前", before);
    }
}
