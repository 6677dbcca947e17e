using System.Diagnostics;

namespace Bench;

/// <summary>Starts the game again and again in one player's folder, hears what it says, and ends it.</summary>
/// <param name="tell">Takes a finding: its kind, what it is, and the seed.</param>
abstract class Witness(Action<string, object, object?> tell)
{
    /// <summary>A line that was cut off lacks this.</summary>
    const string End = ".";

    int seed;

    protected virtual bool IsAtHome => false;

    /// <summary>For the process that is watched.</summary>
    public static void Say(string kind, string what = "") => Console.WriteLine($"{kind}\t{what}\t{End}");

    public static void SayErrors() => Log.Written += static (level, message) =>
    {
        if (level == LogLevel.Error)
            Say("fault", message.Split('\n')[0]);
    };

    public void Watch(string measurement, int firstSeed, int count)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("kill-");
        for (seed = firstSeed; seed < firstSeed + count; seed++)
        {
            (int cues, double milliseconds) = Choose(new Chance((ulong)seed), isAtCue: seed % 2 == 0);
            Watch(measurement, folder.FullName, cues, TimeSpan.FromMilliseconds(milliseconds));
            Killed(isAtCue: seed % 2 == 0);
        }
        // what the last one has left is looked at too
        Watch(measurement, folder.FullName, cues: 1, TimeSpan.Zero);
        folder.Delete(recursive: true);
    }

    /// <summary>When the next one is ended: so long after its so-manieth cue.</summary>
    protected abstract (int Cues, double Milliseconds) Choose(Chance mind, bool isAtCue);

    /// <returns>Whether it was a cue.</returns>
    protected abstract bool Hear(string kind, string what);

    protected abstract void Killed(bool isAtCue);

    protected void Tell(string kind, object what) => tell(kind, what, seed);

    void Watch(string measurement, string folder, int cues, TimeSpan after)
    {
        ProcessStartInfo start = OwnProcess.With(measurement);
        start.RedirectStandardOutput = true;
        (start.Environment[KillMeasurement.Folder], start.Environment[KillMeasurement.Seed], start.Environment[KillMeasurement.AtHome]) = (folder, $"{seed}", IsAtHome ? "1" : "0");
        using Process game = Process.Start(start)!;
        Task? killing = null;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split('\t') is not [var kind, var what, End])
                continue;
            if (kind == "fault")
                Tell(kind, what);
            else if (Hear(kind, what) && --cues == 0)
                killing = Task.Run(Kill);
        }
        if (killing == null)
            Tell("fault", "the game has ended by itself");
        killing?.Wait();
        game.WaitForExit();

        void Kill()
        {
            // finer than a sleep can be
            long begun = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(begun) < after)
                Thread.Sleep(after.TotalMilliseconds > 5 ? 1 : 0);
            game.Kill();
        }
    }
}

/// <summary>A run that was saved must go on, and hold exactly what it held at its last save or at one that was being written. Its cues are its saves.</summary>
sealed class RunWitness(Action<string, object, object?> tell) : Witness(tell)
{
    /// <summary>What the file may hold.</summary>
    readonly List<string> possible = [];
    bool mustGoOn;

    protected override (int, double) Choose(Chance mind, bool isAtCue) => (mind.Range(1, 12), isAtCue ? mind.Range(0f, 2f) : mind.Range(5f, 400f));

    protected override void Killed(bool isAtCue) => Tell("killed", isAtCue ? "at a save" : "anywhere");

    protected override bool Hear(string kind, string what)
    {
        switch (kind)
        {
            case "writing":
                possible.Add(what);
                return true;
            case "written":
                possible.RemoveRange(0, possible.Count - 1);
                mustGoOn = true;
                break;
            case "continued":
                Tell(kind, what);
                if (!possible.Contains(what))
                    Tell("fault", $"goes on with {what} / was saved with {possible.LastOrDefault()}");
                break;
            case "ending":
                mustGoOn = false;
                break;
            case "begun":
                if (mustGoOn)
                    Tell("fault", "a saved run is gone");
                possible.Clear();
                break;
        }
        return false;
    }
}

/// <summary>
/// The server's record is what it was after the last answer. A call that was cut off is booked whole or not at all, and no saved run is given up.
/// Its cues are the calls that make an account, pay or bring something.
/// </summary>
sealed class HomeWitness(Action<string, object, object?> tell) : Witness(tell)
{
    /// <summary>Those that always change both the purse and the goods.</summary>
    static readonly string[] bargains = ["GachaLottery", "ResearchItem", "UpgradeEquipment"];

    /// <summary>In the order in which a new player comes to them. Each process is ended at the next one.</summary>
    static readonly string[] cues = ["UserRegister", "DungeonStart", "DungeonEnd", "OpenPresents", .. bargains];

    string? record, underWay;
    int killed;
    bool isRunSaved;

    protected override bool IsAtHome => true;

    protected override (int, double) Choose(Chance mind, bool isAtCue) => (1, isAtCue ? mind.Range(0f, 5f) : mind.Range(5f, 600f));

    protected override void Killed(bool isAtCue)
    {
        Tell("killed at home", underWay == null ? "between calls" : $"during {underWay}");
        killed++;
    }

    protected override bool Hear(string kind, string what)
    {
        switch (kind)
        {
            case "found":
                Judge(what);
                (record, underWay) = (what, null);
                break;
            case "calling":
                underWay = what;
                isRunSaved &= what != "DungeonEnd";
                return what == cues[killed % cues.Length];
            case "answered":
                (record, underWay) = (what, null);
                break;
            case "saved":
                isRunSaved = true;
                break;
            case "giving up" when isRunSaved:
                Tell("fault", "a saved run is given up");
                break;
            case "through":
                Tell(kind, what);
                (record, underWay, isRunSaved) = (null, null, false);
                break;
        }
        return false;
    }

    void Judge(string found)
    {
        if (record == null || record == found)
            return;
        if (underWay == null)
            Tell("fault", $"was left with {record} / is found with {found}");
        else if (bargains.Contains(underWay) && record.Split('|').Zip(found.Split('|')).Any(part => part.First == part.Second))
            Tell("fault", $"half of {underWay} is booked: {record} became {found}");
    }
}
