using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Tests;

namespace Bench;

/// <summary>
/// From the start of the built program until the title stands, beside a bare program that loads and shows the same pictures; and the memory it holds then.
/// The frame that was timed is saved. Then from the title to the home, from there to the map, and from the last bow to the results.
/// None counts the waits that are meant: intro, ticks of the boot, curtains.
/// </summary>
sealed partial class StartMeasurement : Measurement
{
    const int Tries = 3;

    /// <summary>Seconds for which a quick player stands at the title, and those that she needs from the home to the start of a run.</summary>
    const int Reading = 2, Choosing = 4;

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
        TimeTheRoad();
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
        HashSet<object?> shown = [.. HeadlessDriver.Active().Select(thing => thing.Graphic switch { Image image => image.Instead ?? image.Sprite, Puppet puppet => (object?)puppet.Figure, _ => null })];
        File.WriteAllLines(file, Assets.Held<Sprite>().Concat(Assets.Held<Figure>()).Where(name => shown.Contains(BareShow.Load(name))));
        HeadlessDriver.Start();
        return meant;
    }

    /// <summary>A player's first login, her first run and its results. Frames are stepped without a pause and wait for the other threads, so all that is timed is work.</summary>
    void TimeTheRoad()
    {
        using var game = new ShownGame();
        var visitor = new Visitor(game.Driver);
        visitor.Arrive();
        visitor.SignUp();
        // The title warms up what follows it.
        for (int frame = Times(Reading * 60); frame > 0; frame--)
        {
            ShownGame.Step();
            game.Draw();
        }
        game.Complete();
        Time("start.home", () => visitor.GoIn());
        // Won before, so that no scene comes in between.
        visitor.Clear("c1-e2-2");
        // She chooses and packs, and the home reads ahead meanwhile.
        for (int second = 0; second < Choosing; second++)
        {
            game.Driver.Play(1);
            Thread.Sleep(Times(1000));
        }
        Time("start.map", () => visitor.Enter("c1-e2-2"));
        Time("start.results", () => visitor.EndRun(Teka.EGameResult.PlayerWin));

        void Time(string name, Action go)
        {
            game.Draw(finish: true);
            var watch = Stopwatch.StartNew();
            go();
            game.Complete();
            Print(name, watch.Elapsed.TotalMilliseconds, "ms", atMost: 1000);
        }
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
