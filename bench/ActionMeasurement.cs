namespace Bench;

/// <summary>How many actions the chain resolves while a fight is played as fast as the machine can.</summary>
sealed class ActionMeasurement : Measurement
{
    /// <summary>A busy machine still does this.</summary>
    const double Fewest = 300;

    public override string Name => "actions";

    public override void Run()
    {
        Play(1, Times(4));
        Print("actions.resolved", Play(5, Times(30)), "actions/s", atLeast: Fewest);
    }

    /// <summary>Actions a second over some fights.</summary>
    static double Play(int firstSeed, int fights)
    {
        int resolved = 0;
        var clock = System.Diagnostics.Stopwatch.StartNew();
        for (int seed = firstSeed; seed < firstSeed + fights; seed++)
        {
            HeadlessDriver driver = Trial.Begin(seed);
            GameEvents.AddEventListener<ActionRessolvedEvent>(_ => resolved++);
            Trial.Fight(driver, seed);
        }
        return resolved / clock.Elapsed.TotalSeconds;
    }
}
