using System.Diagnostics;
using Host;
using SkiaSharp;

namespace PaperLanterns;

/// <summary>Opens the window, wires the parts and raises the curtain on the first scene.</summary>
static class Theatre
{
    const string Title = "紙灯りの迷宮";

    public static int Open(string[] arguments)
    {
        try
        {
            using var server = new ServerConnection(MovesIntoHarness(arguments));
            Task scene = WindowDriver.Prepare(Outgame.Opening.Prepare);
            using var grain = new Grain();
            using var window = new WindowDriver(Title);
            window.Finish = grain.Draw;
            if (Option(arguments, "--picture") is { } file)
                TakePicture(window, file, "first screen", static () => Outgame.Opening.Stands);
            else if (Option(arguments, "--picture-of-battle") is { } later)
                TakePicture(window, later, "first battle", static () => Outgame.Opening.IsInBattle);
            scene.Wait();
            if (!BeginsHarness(arguments))
                Outgame.Opening.Begin(arguments);
            window.Run();
            return 0;
        }
        catch (NotPlayableException problem)
        {
            Console.Error.WriteLine($"{Title}: {problem.Message}");
            WindowDriver.Tell(Title, problem.Message);
            return 1;
        }
    }

#if DEBUG
    static bool MovesIntoHarness(string[] arguments) => TekaFirebaseTest.Harness.TryMoveIn(arguments);
    static bool BeginsHarness(string[] arguments) => TekaFirebaseTest.Harness.TryBegin(arguments);
#else
    static bool MovesIntoHarness(string[] _) => false;
    static bool BeginsHarness(string[] _) => false;
#endif

    static string? Option(string[] arguments, string name) =>
        Array.IndexOf(arguments, name) is var at and >= 0 && at + 1 < arguments.Length ? arguments[at + 1] : null;

    /// <summary>For checks without a person: saves what the window shows once something has been reached, says how long that took, and quits.</summary>
    static void TakePicture(WindowDriver window, string file, string what, Func<bool> isReached) => window.Drawn += surface =>
    {
        if (!isReached() || Frame.HasQuit)
            return;
        using (var self = Process.GetCurrentProcess())
            Console.WriteLine(FormattableString.Invariant($"{what} after {(DateTime.Now - self.StartTime).TotalMilliseconds:0} ms, {self.WorkingSet64 >> 20} MB"));
        using SKImage seen = surface.Snapshot();
        using SKImage picture = seen.ToRasterImage(ensurePixelData: true);
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, data.ToArray());
        Frame.Quit();
    };
}
