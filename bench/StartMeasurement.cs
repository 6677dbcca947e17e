using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Bench;

/// <summary>
/// From the start of the built program until the first screen is fully visible, beside a bare program that loads and shows the same pictures; and the memory it holds then.
/// The frame that was timed is saved.
/// </summary>
sealed partial class StartMeasurement : Measurement
{
    const int Tries = 3;

    public override string Name => "start";

    public override void Run()
    {
        string artifacts = Path.GetFullPath(Path.Combine(Assets.Folder, "..")), program = Path.Combine(artifacts, "bin", "Desktop", "release", "PaperLanterns");
        string picture = Path.Combine(artifacts, "first-screen.png"), list = Path.Combine(Path.GetTempPath(), $"bench-{Environment.ProcessId}");
        if (!File.Exists(program))
        {
            Console.WriteLine("start: the game is not built; ./play builds it");
            Print("start.built", 1, "programs missing", atMost: 0);
            return;
        }
        File.WriteAllLines(list, PicturesOfFirstScreen());
        var (game, bare, memory) = (double.MaxValue, double.MaxValue, 0.0);
        for (int i = 0; i < Tries; i++)
        {
            double[] seen = Start(new(program, ["--picture", picture]));
            (game, memory) = (Math.Min(game, seen[0]), Math.Max(memory, seen[1]));
            bare = Math.Min(bare, Start(OwnProcess.With(BareShow.Command, list))[0]);
        }
        File.Delete(list);
        Print("start.battle", game, "ms");
        Print("start.bare", bare, "ms");
        Print("start.share", game / bare, "times", atMost: 1.5);
        Print("start.memory", memory, "MB", atMost: 700);
        Console.WriteLine($"start: {picture}");
    }

    static IEnumerable<string> PicturesOfFirstScreen()
    {
        HeadlessDriver driver = HeadlessDriver.Start();
        Outgame.Opening.Begin();
        driver.Until(() => Outgame.Opening.Stands);
        List<string> names = [.. Assets.Held<Sprite>(), .. Assets.Held<Figure>()];
        HeadlessDriver.Start();
        return names;
    }

    /// <summary>The numbers that a program says.</summary>
    static double[] Start(ProcessStartInfo start)
    {
        start.RedirectStandardOutput = true;
        using Process running = Process.Start(start)!;
        string said = running.StandardOutput.ReadToEnd();
        running.WaitForExit();
        double[] numbers = [.. Numbers().Matches(said).Select(match => double.Parse(match.Value, CultureInfo.InvariantCulture))];
        return numbers.Length > 0 ? numbers : throw new InvalidOperationException($"{start.FileName} showed nothing");
    }

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Numbers();
}
