using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Tests;

namespace Bench;

/// <summary>
/// From the start of the built program until the title stands, beside a bare program that loads and shows the same pictures; and the memory it holds then.
/// The frame that was timed is saved. Then from the title to the home. Neither counts the waits that are meant: intro, ticks of the boot, curtains.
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
        double meant = ListPicturesOfTitle(list);
        var (game, bare, memory) = (double.MaxValue, double.MaxValue, 0.0);
        for (int i = 0; i < Tries; i++)
        {
            DirectoryInfo folder = Directory.CreateTempSubdirectory("bench-start");
            double[] seen = Start(new(program, ["--picture", picture]) { Environment = { ["TEKA_DATA"] = folder.FullName } });
            folder.Delete(recursive: true);
            (game, memory) = (Math.Min(game, seen[0]), Math.Max(memory, seen[1]));
            bare = Math.Min(bare, Start(OwnProcess.With(BareShow.Command, list))[0]);
        }
        File.Delete(list);
        Print("start.title", game, "ms");
        Print("start.meant", meant, "ms");
        Print("start.bare", bare, "ms");
        Print("start.share", (game - meant) / bare, "times", atMost: 1.5);
        Print("start.memory", memory, "MB", atMost: 700);
        Print("start.home", TitleToHome(), "ms", atMost: 1000);
        Console.WriteLine($"start: {picture}");
    }

    /// <returns>The milliseconds that the way to the title takes on a machine that needs no time for anything.</returns>
    static double ListPicturesOfTitle(string file)
    {
        var visitor = new Visitor(HeadlessDriver.Start());
        double begun = Clock.RealNow;
        visitor.StartServer();
        Outgame.Opening.Begin();
        visitor.Driver.Until(() => Outgame.Opening.Stands);
        double meant = (Clock.RealNow - begun) * 1000;
        File.WriteAllLines(file, [.. Assets.Held<Sprite>(), .. Assets.Held<Figure>()]);
        HeadlessDriver.Start();
        return meant;
    }

    /// <summary>A new player's first login. Frames are stepped without a pause and wait for the other threads, so all that is timed is work.</summary>
    static double TitleToHome()
    {
        using var game = new ShownGame();
        var visitor = new Visitor(game.Driver);
        visitor.Arrive();
        visitor.SignUp();
        game.Draw(finish: true);
        var watch = Stopwatch.StartNew();
        visitor.GoIn();
        game.Draw(finish: true);
        return watch.Elapsed.TotalMilliseconds;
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
