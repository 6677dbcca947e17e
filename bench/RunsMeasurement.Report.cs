/*
 * Turns the findings of all played runs into the figures by which the game's balance is judged.
 * Report first reads the told lines into records, then hands them on for wins, free levels and
 * fights, and last counts cards and talismans. Share works out the percentages, and Rate and List
 * print them. Figures with a bound are checked by Print, the lists are only for reading.
 */
using System.Globalization;

namespace Bench;

partial class RunsMeasurement
{
    sealed record RunLine(bool IsWon, string Hero, string Dungeon, double Seconds, string Trial, string LastFoe, string Way);

    sealed record FightLine(string Group, string Rank, string Dungeon, double Seconds, double Loss, bool IsLost, double Rounds, string Trial);

    protected override void Report(Findings found, double seconds)
    {
        // The columns are read by position, so whoever tells a run or a fight must keep their
        // order.
        List<RunLine> runs = [.. found.Of("run").Select(line => new RunLine(line[1] == "PlayerWin", line[2], line[3], Findings.Number(line[5]), line[7], line[8], line[9]))];
        List<FightLine> fights = [.. found.Of("fight").Select(line
            => new FightLine(line[1], line[2], line[3], Findings.Number(line[4]), Findings.Number(line[5]), line[6] == "1", Findings.Number(line[8]), line[9]))];
        // A programme cut down by TEKA_TRIALS or TEKA_HEROINE can fall below this bound.
        Print("runs.played", runs.Count, "runs", atLeast: 1000);
        Print("runs.pace", runs.Count / seconds, "runs/s");
        Print("runs.length", runs.Average(run => run.Seconds) / 60, "game minutes");
        ReportWins(runs);
        ReportFreeLevels(runs.FindAll(run => run.Trial == Programme.Free), fights);
        ReportFights(runs, fights);
        foreach (string kind in (string[])["picked", "played", "talisman"])
        {
            // Only what occurred at least once is counted, so a thing nobody chose is missing from
            // the least. With fewer than 16 different ones some stand in both halves.
            List<string> order = [.. found.Of(kind).GroupBy(line => line[1]).OrderByDescending(group => group.Count()).Select(group => $"{group.Key} {group.Count()}")];
            Console.WriteLine($"  most {kind}: {string.Join(", ", order.Take(8))}; least: {string.Join(", ", order.TakeLast(8))}");
        }
    }

    void ReportWins(List<RunLine> runs)
    {
        // A lookup gives an empty group for a trial that was not played, where a dictionary would
        // throw; Rate then prints nothing.
        ILookup<string, RunLine> trials = runs.ToLookup(run => run.Trial);
        Rate("won.first-chapter", trials[Programme.First], atLeast: 60);
        // The second letter of the dungeon's ID is the chapter: all that begin with c2 count
        // together as won.chapter-2.
        foreach (var chapter in trials[Programme.Middle].GroupBy(run => run.Dungeon[1]).OrderBy(chapter => chapter.Key))
            Rate($"won.chapter-{chapter.Key}", chapter);
        Rate("won.last-chapter", trials[Programme.Last], atMost: 15);
        foreach (var chapter in trials[Programme.Story].GroupBy(run => run.Dungeon[1]).OrderBy(chapter => chapter.Key))
            Rate($"won.chapter-{chapter.Key}.equipped", chapter);
        Rate("won.last-chapter.equipped", trials[Programme.Equipped], atMost: 60, atLeast: 40);
        foreach (var way in trials[Programme.Ways].GroupBy(run => run.Way))
            Rate($"won.way.{way.Key}", way, atLeast: 30);
        // The ways are left out because they do not give each dungeon to each heroine: a way may
        // name its own hero, which would skew the comparison.
        var heroines = runs.Where(run => run.Trial != Programme.Ways).GroupBy(run => run.Hero).OrderBy(heroine => heroine.Key).ToList();
        heroines.ForEach(heroine => Rate($"won.{heroine.Key}", heroine));
        // The gap between best and worst in percentage points: 48, 51 and 55 % won give 7. Max and
        // Min would throw without any heroine.
        if (heroines.Count > 0)
            Print("runs.won.heroines-apart", heroines.Max(Won) - heroines.Min(Won), "points", atMost: 10);
        foreach (var trial in trials)
        {
            List($"{trial.Key}, % won", trial.GroupBy(run => run.Hero), group => $"{Won(group):0}");
            List($"{trial.Key}, % won", trial.GroupBy(run => run.Dungeon), group => $"{Won(group):0}");
        }
    }

    /// <summary>A level is harder when its fights cost more life: that shows in far fewer runs than who gets through.</summary>
    void ReportFreeLevels(List<RunLine> runs, List<FightLine> fights)
    {
        // Each level's loss becomes the lower bound of the next in order of ID; the first has
        // none.
        double? before = null;
        foreach (var level in runs.GroupBy(run => run.Dungeon).OrderBy(level => level.Key))
        {
            // No other trial plays the free dungeons, so the dungeon's ID is enough to find their
            // fights.
            double loss = fights.Where(fight => fight.Dungeon == level.Key).Average(fight => fight.Loss);
            Print($"runs.{level.Key}.loss", loss, FormattableString.Invariant($"life / fight, {Won(level):0} % of {level.Count()} won"), atLeast: before);
            before = Math.Round(loss, 3);
        }
    }

    void ReportFights(List<RunLine> runs, List<FightLine> fights)
    {
        foreach (var rank in fights.GroupBy(fight => fight.Rank).OrderBy(rank => rank.Key))
        {
            bool isNormal = rank.Key == nameof(ECharacterCategory.Normal);
            // Only normal fights are held to a range, of 3 to 5 rounds; the upper bound comes
            // first.
            Print($"runs.{rank.Key}.rounds", rank.Average(fight => fight.Rounds), "rounds / fight", isNormal ? 5 : null, isNormal ? 3 : null);
            Print($"runs.{rank.Key}.length", rank.Average(fight => fight.Seconds), "game s / fight");
            Print($"runs.{rank.Key}.loss", rank.Average(fight => fight.Loss), "life / fight");
            Print($"runs.{rank.Key}.lost", Share(rank, fight => fight.IsLost), $"% of {rank.Count()}");
        }
        List<RunLine> lost = runs.FindAll(run => !run.IsWon);
        // More than a third of the lost runs must end before a boss: 31 of 90 are 34.4 % and pass,
        // 30 of 90 are 33.3 % and do not.
        Print("runs.lost.before-a-boss", Share(lost, run => run.LastFoe != nameof(ECharacterCategory.Boss)), $"% of {lost.Count}", atLeast: 33.4);
        // Groups by trial and chapter, such as "middle c2". The brackets matter: without them
        // "not" would hold for the first name alone.
        foreach (var part in fights.Where(fight => fight.Trial is not (Programme.Tour or Programme.Free or Programme.Ways)).GroupBy(fight => $"{fight.Trial} {fight.Dungeon[..2]}").OrderBy(part => part.Key))
            List($"{part.Key}, rounds/life/% lost", part.GroupBy(fight => $"{fight.Rank[0]} {fight.Group}"),
                group => $"{group.Average(fight => fight.Rounds):0.0}/{group.Average(fight => fight.Loss):0}/{Share(group, fight => fight.IsLost):0}");
    }

    /// <summary>
    /// Without runs nothing is printed and no bound is checked, so a part of the programme can be
    /// played by itself.
    /// </summary>
    void Rate(string name, IEnumerable<RunLine> runs, double? atMost = null, double? atLeast = null)
    {
        if (runs.Any())
            Print($"runs.{name}", Won(runs), $"% of {runs.Count()}", atMost, atLeast);
    }

    /// <summary>
    /// The figures come as a FormattableString, not as finished text, so that the decimal point is
    /// the same under every system language.
    /// </summary>
    static void List<T>(string title, IEnumerable<IGrouping<string, T>> groups, Func<IGrouping<string, T>, FormattableString> figures)
        => Console.WriteLine($"  {title}: {string.Join(", ", groups.OrderBy(group => group.Key).Select(group => $"{group.Key} {figures(group).ToString(CultureInfo.InvariantCulture)}"))}");

    static double Won(IEnumerable<RunLine> runs) => Share(runs, run => run.IsWon);

    /// <summary>
    /// In percent: 3 of 8 give 37.5. The divisor is at least 1, so an empty sequence gives 0 and
    /// not NaN.
    /// </summary>
    static double Share<T>(IEnumerable<T> all, Func<T, bool> holds) => 100.0 * all.Count(holds) / Math.Max(1, all.Count());
}
