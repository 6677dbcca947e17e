/*
 * Compares exams, rankings, troupe rows and league events with one another, since each names the
 * others by number. HomeTableMaker finds the class by reflection and runs it once the tables are
 * settled, so the ids are in place. Faults are yielded one by one, and a blank number reads as 0.
 */
using Builder.Tables;

namespace Builder.HomeTables;

/// <summary>What exams, leagues and the troupe rely on.</summary>
sealed class RankingCheck : HomeCheck
{
    const int Seasons = 3, Leagues = 3, Weekdays = 7, DaysOfAMonth = 31;

    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        List<HomeRow> exams = book["IntelligenceAnalysis"], parts = book["ServerTroupe"];
        bool HasPar(HomeRow row) => book["ServerPar"].Exists(par => par.Number("DungeonID") == row.Number("DungeonID"));

        // One fault is enough, since a gap shifts every exam after it: with ids 1, 2, 4 the third
        // is reported, as 4 is not 2 + 1. A wrong count reports the first exam.
        foreach (var (index, exam) in exams.Index().Where(exam => exams.Count is not (Weekdays or DaysOfAMonth) || exam.Item.Number("ID") != exam.Index + 1).Take(1))
            yield return exam.Fault($"exams count from 1 to {Weekdays} or to {DaysOfAMonth}", "ID");
        // The first exam sets the measure; with no exams the filter never runs, so exams[0] is not
        // reached.
        foreach (HomeRow exam in exams.Where(exam => exam.Number("RankingID") != exams[0].Number("RankingID")))
            yield return exam.Fault("all exams share one ranking, whose tabs are the last days", "RankingID");
        // Troupe rows without a dungeon are exempt; exams are not.
        foreach (HomeRow row in exams.Concat(parts.Where(part => part.Number("DungeonID") > 0)).Where(row => !HasPar(row)))
            yield return row.Fault("its dungeon has no row in ServerPar, so the troupe would stay away", "DungeonID");
        foreach (HomeRow ranking in book["Ranking"].Where(ranking => ranking.Number("RewardID") == 0 || !parts.Exists(part => part.Number("RankingID") == ranking.Number("ID"))))
            yield return ranking.Fault("a ranking has its rewards and a row in ServerTroupe");

        foreach (HomeRow league in book["EventLeague"])
        {
            // A league event owns the rows that bear its DungeonBlockID.
            List<HomeRow> Own(string table) => book[table].FindAll(row => row.Number("DungeonBlockID") == league.Number("DungeonBlockID"));
            // Three seasons of three leagues need 9 different RankingIDs; a ranking used twice
            // leaves 8 and is a fault.
            if (league.Number("SeasonNum") != Seasons || Own("EventLeagueSeason").Count != Seasons || Own("EventLeagueSeasonRank").DistinctBy(row => row.Number("RankingID")).Count() != Seasons * Leagues)
                yield return league.Fault($"a league event has {Seasons} seasons, each with a ranking of its own for each of {Leagues} leagues");
            // Blank calendars are compared too: two blanks agree, a blank and a name do not.
            foreach (HomeRow row in Own("EventLeagueSeasonRank").Where(row => book["Ranking"].Find(ranking => ranking.Number("ID") == row.Number("RankingID"))?.Text("Calendar")
                != Own("EventLeagueSeason").Find(season => season.Number("Season") == row.Number("Season"))?.Text("Calendar")))
                yield return row.Fault("its ranking follows another rule of the calendar than its season", "RankingID");
        }
    }
}
