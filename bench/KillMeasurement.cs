using System.Diagnostics;

namespace Bench;

/// <summary>
/// Plays runs in a second process and ends it without a word, half of the times right at a save. Each new process takes up what the last one has left:
/// a run that was saved must go on, and hold exactly what it held at its last save or at one that was being written.
/// </summary>
sealed class KillMeasurement : SpreadMeasurement
{
    /// <summary>Set for the process that is to be ended: its player's folder and its seed.</summary>
    const string Folder = "TEKA_VICTIM", Seed = "TEKA_VICTIM_SEED";

    /// <summary>What the file may hold.</summary>
    readonly List<string> possible = [];
    bool mustGoOn;

    public override string Name => "kill";

    protected override int Seeds => 100;

    public override void Run()
    {
        if (Environment.GetEnvironmentVariable(Folder) is { Length: > 0 } folder)
            new Victim(int.Parse(Environment.GetEnvironmentVariable(Seed)!), folder).Play();
        else
            base.Run();
    }

    protected override void Play(int firstSeed, int count)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("kill-");
        for (int seed = firstSeed; seed < firstSeed + count; seed++)
        {
            var mind = new Chance((ulong)seed);
            bool isAtSave = seed % 2 == 0;
            Watch(folder.FullName, seed, saves: mind.Range(1, 12), TimeSpan.FromMilliseconds(isAtSave ? mind.Range(0f, 2f) : mind.Range(5f, 400f)));
            Tell("killed", isAtSave ? "at a save" : "anywhere");
        }
        // what the last one has left is looked at too
        Watch(folder.FullName, firstSeed + count, saves: 1, TimeSpan.Zero);
        folder.Delete(recursive: true);
    }

    protected override void Report(Findings found, double seconds)
    {
        Print("kill.killed", found.Of("killed").Count(), "times");
        Print("kill.saving", found.Of("killed").Count(line => line[1] == "at a save"), "of them right at a save");
        Print("kill.continued", found.Of("continued").Count(), "runs");
    }

    /// <summary>Starts the game, and ends it a while after it has begun to write so many saves.</summary>
    void Watch(string folder, int seed, int saves, TimeSpan after)
    {
        ProcessStartInfo start = OwnProcess.With(Name);
        start.RedirectStandardOutput = true;
        (start.Environment[Folder], start.Environment[Seed]) = (folder, $"{seed}");
        using Process game = Process.Start(start)!;
        Task? killing = null;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            // a line that was cut off has no end
            if (line.Split('\t') is not [var kind, var what, Victim.End])
                continue;
            Hear(kind, what, seed);
            if (kind == "writing" && --saves == 0)
                killing = Task.Run(Kill);
        }
        if (killing == null)
            Tell("fault", "the game has ended by itself", seed);
        killing?.Wait();
        game.WaitForExit();

        void Kill()
        {
            // finer than a sleep can be
            long begun = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(begun) < after)
                Thread.Sleep(after.TotalMilliseconds > 2 ? 1 : 0);
            game.Kill();
        }
    }

    void Hear(string kind, string what, int seed)
    {
        switch (kind)
        {
            case "writing":
                possible.Add(what);
                break;
            case "written":
                possible.RemoveRange(0, possible.Count - 1);
                mustGoOn = true;
                break;
            case "continued":
                Tell(kind, seed);
                if (!possible.Contains(what))
                    Tell("fault", $"goes on with {what} / was saved with {possible.LastOrDefault()}", seed);
                break;
            case "ending":
                mustGoOn = false;
                break;
            case "begun":
                if (mustGoOn)
                    Tell("fault", "a saved run is gone", seed);
                possible.Clear();
                break;
            default:
                Tell("fault", what, seed);
                break;
        }
    }
}
