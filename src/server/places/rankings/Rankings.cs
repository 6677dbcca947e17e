/*
 * Takes a player's scores into rankings, serves pages of the standings and rewards her place once
 * a period has closed. Enter keeps the score on the board and notes the period in OpenRankings,
 * which is stored with the player; RewardClosed later takes out the entries whose close has passed
 * and builds each one's board again to find her place. Fetch only reads. The profile shown beside
 * a score lives apart, in the faces table: it is written on entry, and again when it has changed.
 */
using System.Text.Json;

namespace Server;

sealed record RankingRewardRow(int ID, int TypeID, int? Place, int? SubPlace, int PackageID) : IRankBand;

sealed record RankingRewardPackageRow(int PackageID, int ItemID, int Num);

/// <summary>A day or round of a ranking in which she has a score, and whose reward is still to come.</summary>
sealed record OpenRanking(int ID, long Period, long CloseAt);

partial class Player
{
    public List<OpenRanking> OpenRankings { get; init; } = [];

    /// <summary>Her profile as the rankings have it; empty until she has entered one.</summary>
    public string Face { get; set; } = "";
}

/// <summary>Scores go in, pages come out, and each ranking that has closed sends its reward once.</summary>
static class Rankings
{
    public const int TopRows = 50, RowsEachSide = 10;

    const int MostDaysAgo = 6;

    /// <summary>The one way into a ranking. Her highest score stays; one that comes after the close does not count.</summary>
    public static void Enter(Call call, int rankingID, long score)
    {
        Board board = Board.Current(call, rankingID);
        if (score <= 0 || !board.Round.IsOpen(call.Now))
            return;
        WriteFace(call);
        // Capped at int.MaxValue because Fetch and DetailsOf cast scores to int for the reply.
        board.Keep(call.Uid, Math.Min(score, int.MaxValue));
        var entered = new OpenRanking(rankingID, board.Round.Number, board.Round.CloseAt);
        // Compared by ranking and period only. Equality of the whole record would also take in
        // CloseAt, so a close that was moved between two entries would add a second one, and with
        // it a second reward.
        if (!call.Player.OpenRankings.Exists(open => (open.ID, open.Period) == (entered.ID, entered.Period)))
            call.Player.OpenRankings.Add(entered);
    }

    [Function(ApiName.FetchRanking)]
    static FetchRanking.Response Fetch(Call call, FetchRanking.Request request)
    {
        Refusal.Unless(request.date_offset is >= 0 and <= MostDaysAgo, "that day is not kept");
        Board board = Board.Current(call, request.ranking_id, request.date_offset);
        (List<Standing> page, int first) = ([], 1);
        if (request.show_top)
        {
            page = board.Top(TopRows);
        }
        else if (board.Find(call.Uid) is { } her)
        {
            // The page starts as many places before hers as there are lines ahead: at place 25
            // with ten ahead, first is 15; at place 4 with three ahead, it is 1. Without a score
            // of her own the page stays empty.
            List<Standing> ahead = board.Ahead(her, RowsEachSide);
            (page, first) = ([.. ahead, her, .. board.Behind(her, RowsEachSide)], board.PlaceOf(her) - ahead.Count);
        }
        return new()
        {
            records = [.. page.Select((line, index) => new FetchRanking.RankingRecord
            {
                index = first + index - 1, rank = first + index, score = (int)line.Score, timestamp = line.At, support_id = line.SupportId, profile = line.Profile,
            })],
            details = request.use_details ? DetailsOf(board) : null,
        };
    }

    static FetchRanking.Response.Details DetailsOf(Board board)
    {
        // Best first, so the 100th score is at index 99; a ranking with fewer scores than that
        // gives 0.
        List<long> best = board.BestScores(1000);
        return new() { total_record_num = board.Count, rank_100_score = (int)best.ElementAtOrDefault(99), rank_1000_score = (int)best.ElementAtOrDefault(999) };
    }

    [CatchUp]
    static void RewardClosed(Call call)
    {
        while (call.Player.OpenRankings.Find(open => call.Now >= open.CloseAt) is { } closed)
        {
            // Taken out before the reward, and also when the ranking has left the tables. Each
            // turn thus shortens the list, which ends the loop, and no entry is rewarded twice.
            call.Player.OpenRankings.Remove(closed);
            if (call.Tables.Find<RankingRow>(closed.ID) is { } ranking)
                Reward(call, new Board(call, ranking, closed.Period));
        }
    }

    static void Reward(Call call, Board board)
    {
        if (board.Find(call.Uid) is not { } her)
            return;
        int place = board.PlaceOf(her);
        if (board.Ranking.Category == RankingKind.Exam)
            Exams.NotePlace(call, place);
        RankingRewardRow? band = RankBands.Earned(call.Tables.All<RankingRewardRow>().Where(row => row.ID == board.Ranking.RewardID), place, board.Count);
        PresentKind kind = board.Ranking.Category switch
        {
            RankingKind.Exam => PresentKind.ExamRankingReward,
            RankingKind.Marathon => PresentKind.MarathonEventRankingReward,
            _ => PresentKind.LeagueEventRankingReward,
        };
        // Where no band fits the place, band?.PackageID is null, which equals no row's number, so
        // the present has no lots.
        call.SendPresent(kind, call.Tables.All<RankingRewardPackageRow>().Where(row => row.PackageID == band?.PackageID).Select(row => new Lot(row.ItemID, row.Num)),
            board.Ranking.Name is { Length: > 0 } name ? $"{name} {place:N0}位の報酬" : null);
    }

    /// <summary>A new name, title or rank shows in the rankings at once.</summary>
    [Afterwards]
    static void KeepFace(Call call)
    {
        if (call.Player.Face != "")
            WriteFace(call);
    }

    static void WriteFace(Call call)
    {
        string face = JsonSerializer.Serialize(call.Player.Profile, WireJson.Plain);
        // The assignment inside the query also sets Player.Face, so a later call with the same
        // profile finds no difference and leaves the store alone.
        if (face != call.Player.Face)
            call.Store.Execute($"INSERT OR REPLACE INTO faces VALUES ({call.Uid}, {call.Player.SupportId}, {call.Player.Face = face})");
    }
}
