using System.Diagnostics;
using System.Globalization;

namespace Bench;

/// <summary>
/// Plays many seeds on all cores: a process each, since a game fills its process. They tell what they find line by line.
/// One seed alone: TEKA_SOAK=393,1 dotnet Bench.dll soak.
/// </summary>
abstract class SpreadMeasurement : Measurement
{
    /// <summary>Set for the processes that do the work: the first seed and how many.</summary>
    const string Share = "TEKA_SOAK";

    public override bool OnlyByName => true;

    protected abstract int Seeds { get; }

    public override void Run()
    {
        if (Environment.GetEnvironmentVariable(Share) is { Length: > 0 } share)
        {
            int[] part = [.. share.Split(',').Select(int.Parse)];
            Play(part[0], part[1]);
            return;
        }
        int seeds = Times(Seeds), workers = Math.Min(seeds, Environment.ProcessorCount);
        var clock = Stopwatch.StartNew();
        List<Process> processes = [.. Enumerable.Range(0, workers).Select(worker => Start(FirstOf(worker), FirstOf(worker + 1) - FirstOf(worker)))];
        var found = new Findings([.. processes.Select(process => process.StandardOutput.ReadToEndAsync()).ToList().SelectMany(output => output.Result.Split('\n')).Select(line => line.Split('\t')).Where(line => line.Length > 1)]);
        Report(found, clock.Elapsed.TotalSeconds);
        foreach (var fault in found.Of("fault").GroupBy(line => line[1]).OrderByDescending(group => group.Count()).Take(20))
            Console.WriteLine($"  {fault.Count()} times, first seed {fault.First()[2]}: {fault.Key}");
        PrintFaults($"{Name}.faults", found.Of("fault").Count() + processes.Count(process => !process.WaitForExit(10_000) || process.ExitCode != 0));

        int FirstOf(int worker) => worker * seeds / workers + 1;
    }

    /// <summary>Runs in a process of its own.</summary>
    protected abstract void Play(int firstSeed, int count);

    /// <summary>Prints what all of them found together.</summary>
    protected abstract void Report(Findings found, double seconds);

    protected static void Tell(string kind, object what, object? more = null) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{kind}\t{what}\t{more}"));

    /// <summary>From now on whatever is logged as an error is a fault.</summary>
    protected static void TellErrors(Func<int> seed) => Log.Written += (level, message) =>
    {
        if (level == LogLevel.Error)
            Tell("fault", message.Split('\n')[0], seed());
    };

    /// <summary>A fault that can be looked at: TEKA_PICTURE names the file for what a player would see.</summary>
    protected static void TellHang(string what, int seed)
    {
        Tell("fault", what, seed);
        if (Environment.GetEnvironmentVariable("TEKA_PICTURE") is { Length: > 0 } file)
            HeadlessDriver.Save(file);
    }

    Process Start(int seed, int count)
    {
        ProcessStartInfo start = OwnProcess.With(Name);
        start.RedirectStandardOutput = true;
        start.Environment[Share] = $"{seed},{count}";
        return Process.Start(start)!;
    }

    /// <summary>Lines of a kind, a thing and more about it.</summary>
    protected sealed class Findings(List<string[]> lines)
    {
        public IEnumerable<string[]> Of(string kind) => lines.Where(line => line[0] == kind);
        public double Sum(string kind) => Of(kind).Sum(line => Number(line[1]));
        public HashSet<string> Names(string kind) => [.. Of(kind).Select(line => line[1])];
        public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    }
}
