/*
 * Runs league events. A standing per event block holds her season, league, best scores and
 * history, and FollowTheSeasons brings it up to date: it closes the ended seasons of her recorded
 * round, starts a new standing if the round has changed, and closes what has already ended there
 * too. For each season closed, Move settles her next league and may send a reward. Admit and Enter
 * read the same standing, so they need it caught up first.
 */
using LeagueData = TekaFirebaseApi.User.LeagueEventData;

namespace Server;

/// <summary>
/// SeasonNum is the number of the last season; closing that one ends the event for the round.
/// </summary>
sealed record EventLeagueRow(int DungeonBlockID, int SeasonNum);

/// <param name="RankUp">The share of the ranking that rises, and likewise that which falls.</param>
sealed record EventLeagueSeasonRankRow(int DungeonBlockID, int Season, int Rank, int RankingID, float RankUp, float RankDown);

sealed record EventLeagueRankUpRewardRow(int DungeonBlockID, int Rank, int PackageID);

sealed record EventLeagueCloseRewardRow(int DungeonBlockID, int Rank, int PackageID);

sealed record EventLeagueRewardPackageRow(int PackageID, int ItemID, int Num);

partial class Player
{
    /// <summary>For each league event, the round that her standing in it belongs to.</summary>
    public Dictionary<int, long> LeagueRounds { get; init; } = [];
}

/// <summary>A league event: everybody begins each round in league B, and each season's close moves her by her place.</summary>
static class Leagues
{
    /// <summary>
    /// The smaller number is the higher league.
    /// </summary>
    public const int S = 1, B = 3;

    /// <summary>
    /// Must match no season row, so that SeasonOf finds nothing and the loop in CloseSeasons ends.
    /// </summary>
    const int Closed = -1;

    /// <summary>Refuses the dungeon of another league than hers. Their ids end in 3 for league S, and in 1 for B.</summary>
    public static void Admit(Call call, DungeonRow dungeon)
    {
        if (StandingIn(call, dungeon.ParentDungeonBlockID1) is not { } standing)
            return;
        Refusal.Unless(standing.now_season != Closed, "the last season is over", ApiErrorCode.Expired);
        Refusal.Unless(dungeon.ID % 10 == B + 1 - standing.now_league_rank_id, "that is another league's dungeon");
    }

    /// <summary>Puts a run's score among her best of the season. A run that began in an earlier season does not count.</summary>
    /// <returns>Her total in the season's ranking.</returns>
    public static long Enter(Call call, int blockID, int score, long startedAt)
    {
        if (StandingIn(call, blockID) is not { } standing)
            return 0;
        // Reads the standing when it is called, so once the list is replaced it gives the new
        // total.
        long Total() => Scores.LeagueTotal(standing.now_league_rank_id, standing.score_list!);
        if (score <= 0 || SeasonOf(call, blockID, standing) is not { } season || !Board.Current(call, season.RankingID).Round.IsOpen(startedAt))
            return Total();
        // The sort is stable and the new score is appended last, so on a tie the earlier one stays
        // ahead. With room for three, 50, 40, 30 and a new 45 become 50, 45, 40, keyed from 0.
        standing.score_list = new(standing.score_list!.Values.Append(new() { score = score, timestamp = call.Now })
            .OrderByDescending(entry => entry.score).Take(Scores.LeagueScoresKept).Select((entry, position) => KeyValuePair.Create(position, entry)));
        standing.last_recorded_season = standing.now_season;
        Rankings.Enter(call, season.RankingID, Total());
        return Total();
    }

    [CatchUp]
    static void FollowTheSeasons(Call call)
    {
        foreach (EventLeagueRow league in call.Tables.All<EventLeagueRow>())
        {
            int block = league.DungeonBlockID;
            if (call.Tables.All<EventLeagueSeasonRankRow>().FirstOrDefault(row => row.DungeonBlockID == block) is not { } any)
                continue;
            // One season's ranking gives the round for the whole block, so the block's rankings
            // must number their rounds alike.
            long round = Board.Current(call, any.RankingID).Round.Number;
            if (call.Player.LeagueRounds.TryGetValue(block, out long hers))
                CloseSeasons(call, league, hers);
            // Without an entry hers is 0, which is also the round of a ranking without a calendar;
            // the ContainsKey test keeps a newcomer from being skipped then.
            if (call.Player.LeagueRounds.ContainsKey(block) && hers == round)
                continue;
            call.Player.LeagueRounds[block] = round;
            call.Info.event_data!.league![(uint)block] = new() { now_season = 1, now_league_rank_id = B, best_league_rank_id = B, score_list = [], history = [] };
            // Seasons of the new round may already be over by the time she comes.
            CloseSeasons(call, league, round);
        }
    }

    static void CloseSeasons(Call call, EventLeagueRow league, long round)
    {
        LeagueData standing = StandingIn(call, league.DungeonBlockID)!;
        while (SeasonOf(call, league.DungeonBlockID, standing) is { } season)
        {
            // Takes the round passed in, not the current one, so that an old round's seasons are
            // settled on their own boards.
            var board = new Board(call, call.Tables.Get<RankingRow>(season.RankingID), round);
            if (call.Now < board.Round.CloseAt)
                return;
            Move(call, standing, season, board);
            if (season.Season < league.SeasonNum)
            {
                (standing.now_season, standing.score_list) = (season.Season + 1, []);
                continue;
            }
            standing.now_season = Closed;
            // An empty history means that she was placed in no season of this round, and then no
            // final reward is sent.
            if (standing.history!.Count > 0)
                Send(call, PresentKind.LeagueEventFinalRankReward, call.Tables.All<EventLeagueCloseRewardRow>()
                    .FirstOrDefault(row => (row.DungeonBlockID, row.Rank) == (league.DungeonBlockID, standing.now_league_rank_id))?.PackageID);
        }
    }

    /// <summary>Who has not played falls: else staying away would be the safest way to keep a league.</summary>
    static void Move(Call call, LeagueData standing, EventLeagueSeasonRankRow season, Board board)
    {
        var move = Scores.LeagueMove.Down;
        if (standing.score_list!.Count > 0 && board.Find(call.Uid) is { } her)
        {
            var result = standing.history![season.Season] = new() { league_rank_id = season.Rank, rank = board.PlaceOf(her), total_record = board.Count };
            move = Scores.MoveInLeague(Scores.PercentFromTop(result.rank, result.total_record), season.RankUp, season.RankDown);
        }
        int league = standing.now_league_rank_id = Scores.LeagueAfter(season.Rank, move);
        // Only a new best gets past this: rising from 3 to 2 sends a present, but falling back to
        // 3 and rising to 2 again sends none, until a new round resets best_league_rank_id.
        if (league >= standing.best_league_rank_id)
            return;
        standing.best_league_rank_id = league;
        Send(call, PresentKind.LeagueEventRankUpReward,
            call.Tables.All<EventLeagueRankUpRewardRow>().FirstOrDefault(row => (row.DungeonBlockID, row.Rank) == (season.DungeonBlockID, league))?.PackageID);
    }

    /// <summary>
    /// A null package matches no row, and SendPresent does not put a present without items into the
    /// box.
    /// </summary>
    static void Send(Call call, PresentKind kind, int? package)
        => call.SendPresent(kind, call.Tables.All<EventLeagueRewardPackageRow>().Where(row => row.PackageID == package).Select(row => new Lot(row.ItemID, row.Num)));

    static LeagueData? StandingIn(Call call, int block) => call.Info.event_data!.league!.GetValueOrDefault((uint)block);

    static EventLeagueSeasonRankRow? SeasonOf(Call call, int block, LeagueData standing) => call.Tables.All<EventLeagueSeasonRankRow>()
        .FirstOrDefault(row => (row.DungeonBlockID, row.Season, row.Rank) == (block, standing.now_season, standing.now_league_rank_id));
}
