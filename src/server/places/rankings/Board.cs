using System.Numerics;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

enum RankingKind { Exam = 1, Marathon, League }

/// <param name="Name">What its presents are called.</param>
sealed record RankingRow(int ID, RankingKind Category, int RewardID, string? Name) : TimedRow;

/// <summary>Somebody's line in a ranking. Of equal scores the earlier is ahead, and at the same moment the smaller id.</summary>
sealed record Standing(string Uid, long Score, long At, string SupportId, User.Profile.Simple? Profile) : IComparable<Standing>
{
    public int CompareTo(Standing? other) =>
        Score != other!.Score ? other.Score.CompareTo(Score) : At != other.At ? At.CompareTo(other.At) : string.CompareOrdinal(Uid, other.Uid);
}

/// <summary>One day or round of a ranking as it stands now: the players in the store, and the troupe among them.</summary>
sealed class Board(Call call, RankingRow ranking, long period)
{
    /// <summary>A band holds the scores that share their leading bits, so there are few bands and each is narrow, whatever the scores' size.</summary>
    const int BandBits = 8;

    public RankingRow Ranking => ranking;

    /// <summary>The day of an exam's ranking, the round of an event's.</summary>
    public Round Round { get; } = ranking.Category == RankingKind.Exam ? new(period, Days.StartOf(period), Days.StartOf(period + 1))
        : string.IsNullOrEmpty(ranking.Calendar) ? new(period, ranking.OpenAt, ranking.CloseAt)
        : call.Tables.Calendar.Numbered(ranking.Calendar, period);

    public int Count => Puppets.Length + (int)call.Store.Value<long>($"SELECT sum(players) FROM score_bands WHERE ranking = {ranking.ID} AND period = {period}");

    Standing[] Puppets => field ??= Troupe.Of(call.Tables).Standings(ranking, Round, call.Now);

    /// <summary>The day or round that the tables show.</summary>
    public static Board Current(Call call, int rankingID, int daysAgo = 0)
    {
        RankingRow ranking = call.Tables.Get<RankingRow>(rankingID);
        return new(call, ranking, ranking.Category == RankingKind.Exam ? call.Today - daysAgo
            : string.IsNullOrEmpty(ranking.Calendar) ? 0 : call.Tables.Calendar.Current(ranking.Calendar).Number);
    }

    /// <summary>Writes a player's score, unless she has a better one.</summary>
    public void Keep(string uid, long score)
    {
        long before = call.Store.Value<long>($"SELECT score FROM scores WHERE ranking = {ranking.ID} AND period = {period} AND uid = {uid}");
        if (score <= before)
            return;
        call.Store.Execute($"INSERT OR REPLACE INTO scores VALUES ({ranking.ID}, {period}, {uid}, {score}, {call.Now})");
        if (before > 0)
            CountInBand(before, -1);
        CountInBand(score, 1);
    }

    public Standing? Find(string uid) => call.Store.Query($"""
        SELECT uid, score, scored_at, support_id, profile FROM scores JOIN faces USING (uid) WHERE ranking = {ranking.ID} AND period = {period} AND uid = {uid}
        """, Read).FirstOrDefault();

    /// <summary>From 1.</summary>
    public int PlaceOf(Standing her)
    {
        (long floor, long ceiling) = BandOf(her.Score);
        return 1 + Puppets.Count(puppet => puppet.CompareTo(her) < 0) + (int)call.Store.Value<long>($"""
            SELECT (SELECT coalesce(sum(players), 0) FROM score_bands WHERE ranking = {ranking.ID} AND period = {period} AND floor > {floor})
                + (SELECT count(*) FROM scores WHERE ranking = {ranking.ID} AND period = {period} AND score > {her.Score} AND score < {ceiling})
                + (SELECT count(*) FROM scores WHERE ranking = {ranking.ID} AND period = {period} AND score = {her.Score} AND (scored_at, uid) < ({her.At}, {her.Uid}))
            """);
    }

    public List<Standing> Top(int count) => Behind(new Standing("", long.MaxValue, 0, "", null), count);

    /// <summary>Those who follow her, the best first.</summary>
    public List<Standing> Behind(Standing her, int count) => [.. call.Store.Query($"""
        SELECT uid, score, scored_at, support_id, profile FROM scores JOIN faces USING (uid)
        WHERE ranking = {ranking.ID} AND period = {period} AND score <= {her.Score} AND (score < {her.Score} OR (scored_at, uid) > ({her.At}, {her.Uid}))
        ORDER BY score DESC, scored_at, uid LIMIT {count}
        """, Read).Concat(Puppets.Where(puppet => puppet.CompareTo(her) > 0).Take(count)).Order().Take(count)];

    /// <summary>Those just before her, the best first.</summary>
    public List<Standing> Ahead(Standing her, int count) => [.. call.Store.Query($"""
        SELECT uid, score, scored_at, support_id, profile FROM scores JOIN faces USING (uid)
        WHERE ranking = {ranking.ID} AND period = {period} AND score >= {her.Score} AND (score > {her.Score} OR (scored_at, uid) < ({her.At}, {her.Uid}))
        ORDER BY score, scored_at DESC, uid DESC LIMIT {count}
        """, Read).Concat(Puppets.Where(puppet => puppet.CompareTo(her) < 0).TakeLast(count)).Order().TakeLast(count)];

    /// <summary>The scores of the first places, the best first.</summary>
    public List<long> BestScores(int count) =>
        [.. call.Store.Query($"SELECT score FROM scores WHERE ranking = {ranking.ID} AND period = {period} ORDER BY score DESC LIMIT {count}",
        row => row.GetInt64(0)).Concat(Puppets.Select(puppet => puppet.Score)).OrderDescending().Take(count)];

    void CountInBand(long score, int change) => call.Store.Execute($"""
        INSERT INTO score_bands VALUES ({ranking.ID}, {period}, {BandOf(score).Floor}, {change}) ON CONFLICT DO UPDATE SET players = players + excluded.players
        """);

    static (long Floor, long Ceiling) BandOf(long score)
    {
        long width = 1L << Math.Max(0, BitOperations.Log2((ulong)score) + 1 - BandBits);
        return (score / width * width, score / width * width + width);
    }

    static Standing Read(SqliteDataReader row)
        => new(row.GetString(0), row.GetInt64(1), row.GetInt64(2), row.GetString(3),
            JsonSerializer.Deserialize<User.Profile.Simple>(row.GetString(4), WireJson.Plain));
}
