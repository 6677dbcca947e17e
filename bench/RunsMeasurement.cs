using System.Diagnostics;
using System.Globalization;

namespace Bench;

/// <summary>
/// Whole runs with every heroine in every dungeon, one after another in each process. Prints faults, what a run left behind, whether the same seed
/// plays the same again, and how the game is balanced for a simple player.
/// </summary>
sealed class RunsMeasurement : SpreadMeasurement
{
    public override string Name => "runs";

    protected override int Seeds => 300;

    protected override void Play(int firstSeed, int count)
    {
        int seed = firstSeed;
        TellErrors(() => seed);
        HeadlessDriver driver = PlayedRun.Open();
        List<DungeonModel> dungeons = PlayedRun.Dungeons();
        Leftovers? leftovers = null;
        string? first = null;
        var clock = Stopwatch.StartNew();
        for (; seed < firstSeed + count; seed++)
        {
            string played = PlayRun(driver, seed, dungeons, isTold: true);
            first ??= played;
            leftovers ??= new();
        }
        seed = firstSeed;
        string again = PlayRun(driver, seed, dungeons, isTold: false);
        if (again != first)
            Tell("fault", "the same seed plays another run", $"{seed}: {first} / {again}");
        foreach (var (thing, number) in leftovers!.Find())
            Tell("fault", $"left behind: {thing}", $"{seed}: {number} of them");
        Tell("processor", clock.Elapsed.TotalSeconds);
    }

    /// <summary>Answers how it went.</summary>
    static string PlayRun(HeadlessDriver driver, int seed, List<DungeonModel> dungeons, bool isTold)
    {
        var run = new PlayedRun(driver, seed, dungeons[seed / 3 % dungeons.Count]);
        run.Begin();
        // every third player goes to bed on the second floor
        if (seed % 3 == 2 && run.Play(isUntilSecondFloor: true) && InGame.isInDungeon)
        {
            string evening = PlayedRun.Belongings();
            GameTick.RunCoroutine(InGame.ReturnTitle());
            PlayedRun.ComeBack(driver);
            run.TakeUp();
            if (evening != PlayedRun.Belongings())
                Tell("fault", "another run in the morning", $"{seed}: {evening} / {PlayedRun.Belongings()}");
        }
        if (InGame.isInDungeon && !run.Play())
        {
            TellHang($"no end: {run.Where()}", seed);
            Environment.Exit(0);
        }
        PlayedRun.ComeBack(driver);
        if (isTold)
            foreach (var (kind, what, more) in run.Told)
                Tell(kind, what, more);
        return run.Story;
    }

    protected override void Report(Findings found, double seconds)
    {
        List<string[]> runs = [.. found.Of("run")], fights = [.. found.Of("fight")];
        Print("runs.played", runs.Count, "runs");
        Print("runs.pace", runs.Count / seconds, "runs/s");
        Print("runs.length", runs.Average(run => Findings.Number(run[5])) / 60, "game minutes");
        Rate("won", runs, run => run[1] == "PlayerWin");
        foreach (int by in (int[])[2, 3])
            foreach (var group in runs.GroupBy(run => run[by]).OrderBy(group => group.Key))
                Rate($"won.{group.Key}", [.. group], run => run[1] == "PlayerWin");
        foreach (var place in fights.GroupBy(fight => fight[3]).OrderBy(place => place.Key))
            Console.WriteLine($"  {place.Key}: life lost a fight: {string.Join(", ", place.GroupBy(fight => $"{fight[7]} {fight[2]}").OrderBy(group => group.Key)
                .Select(group => string.Create(CultureInfo.InvariantCulture, $"{group.Key} {group.Average(fight => Findings.Number(fight[5])):0} ({100.0 * group.Count(fight => fight[6] == "1") / group.Count():0}% lost)")))}");
        foreach (var group in fights.GroupBy(fight => fight[2]))
        {
            Print($"runs.{group.Key}.length", group.Average(fight => Findings.Number(fight[4])), "game s / fight");
            Print($"runs.{group.Key}.loss", group.Average(fight => Findings.Number(fight[5])), "life / fight");
            Rate($"{group.Key}.lost", [.. group], fight => fight[6] == "1");
        }
        Console.WriteLine("  who ends runs: " + string.Join(", ", fights.GroupBy(fight => fight[1]).Where(group => group.Any(fight => fight[6] == "1"))
            .OrderByDescending(group => group.Count(fight => fight[6] == "1")).Take(12).Select(group => $"{group.Key} {group.Count(fight => fight[6] == "1")} of {group.Count()}")));
        foreach (string kind in (string[])["picked", "played", "talisman"])
        {
            List<string> order = [.. found.Of(kind).GroupBy(line => line[1]).OrderByDescending(group => group.Count()).Select(group => $"{group.Key} {group.Count()}")];
            Console.WriteLine($"  most {kind}: {string.Join(", ", order.Take(8))}; least: {string.Join(", ", order.TakeLast(8))}");
        }
    }

    void Rate(string name, List<string[]> all, Func<string[], bool> holds) => Print($"runs.{name}", 100.0 * all.Count(holds) / Math.Max(1, all.Count), $"% of {all.Count}");
}
