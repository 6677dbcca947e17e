using System.Diagnostics;

namespace Bench;

/// <summary>
/// Starts every measurement for a moment, side by side, to see that none has rotted. No figure is judged. The measurements' own tools cut their work short;
/// one that still runs after a while has started well and is stopped.
/// </summary>
static class Glance
{
    public const string Command = "glance";

    const string Setting = "TEKA_GLANCE";

    static readonly TimeSpan longest = TimeSpan.FromSeconds(30);

    public static bool IsOn { get; } = Environment.GetEnvironmentVariable(Setting) == "1";

    public static int Run(IEnumerable<string> names)
    {
        int broken = 0;
        Parallel.ForEach(names, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, name => Interlocked.Add(ref broken, Starts(name) ? 0 : 1));
        return broken == 0 ? 0 : 1;
    }

    static bool Starts(string name)
    {
        ProcessStartInfo start = OwnProcess.With(name);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.Environment[Setting] = "1";
        var clock = Stopwatch.StartNew();
        using Process running = Process.Start(start)!;
        Task<string> said = running.StandardOutput.ReadToEndAsync(), complained = running.StandardError.ReadToEndAsync();
        bool hasEnded = running.WaitForExit(longest);
        if (!hasEnded)
            running.Kill(entireProcessTree: true);
        bool isSound = !hasEnded || running.ExitCode == 0;
        Console.WriteLine($"bench {name}: " + (isSound ? $"{(hasEnded ? "ran" : "stopped")} after {clock.Elapsed.TotalSeconds:0} s" : $"BROKEN\n{said.Result}{complained.Result}"));
        return isSound;
    }
}
