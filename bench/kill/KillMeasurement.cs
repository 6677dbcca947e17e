namespace Bench;

/// <summary>
/// Plays in a second process and ends it without a word, a hundred times in runs and a hundred times on a new player's way through the home.
/// Each new process takes up what the last one has left, and a <see cref="Witness"/> holds what it finds against what the others have said.
/// </summary>
sealed class KillMeasurement : SpreadMeasurement
{
    /// <summary>Set for the process that is to be ended: its player's folder, its seed, and whether it plays the home.</summary>
    public const string Folder = "TEKA_VICTIM", Seed = "TEKA_VICTIM_SEED", AtHome = "TEKA_VICTIM_HOME";

    public override string Name => "kill";

    protected override int Seeds => 100;

    public override void Run()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { Length: > 0 } folder)
            base.Run();
        else if (int.Parse(Environment.GetEnvironmentVariable(Seed)!) is var seed && Environment.GetEnvironmentVariable(AtHome) == "1")
            new HomeVictim(seed, folder).Play();
        else
            new Victim(seed, folder).Play();
    }

    protected override void Play(int firstSeed, int count)
    {
        foreach (Witness witness in (Witness[])[new RunWitness(Tell), new HomeWitness(Tell)])
            witness.Watch(Name, firstSeed, count);
    }

    protected override void Report(Findings found, double seconds)
    {
        Print("kill.killed", found.Of("killed").Count(), "times in a run");
        Print("kill.saving", found.Of("killed").Count(line => line[1] == "at a save"), "of them right at a save");
        Print("kill.continued", found.Of("continued").Count(), "runs");
        Print("kill.home", found.Of("killed at home").Count(), "times on the way through the home");
        foreach (var moment in found.Of("killed at home").CountBy(line => line[1]).OrderByDescending(pair => pair.Value))
            Console.WriteLine($"  {moment.Value} {moment.Key}");
        Print("kill.through", found.Of("through").Count(), "new players got to the end of their tutorials");
    }
}
