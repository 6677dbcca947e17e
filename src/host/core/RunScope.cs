namespace Host;

/// <summary>Class-level state that lives as long as a run registers here how it is cleared. The start of a run, its end and the tests call the same reset.</summary>
public static class RunScope
{
    static readonly List<Action> resets = [];

    /// <summary>Called once, from a static constructor or a static field's initialiser.</summary>
    public static bool OnReset(Action reset)
    {
        lock (resets)
            resets.Add(reset);
        return true;
    }

    public static void Reset()
    {
        for (int i = 0; i < resets.Count; i++)
            Guard.Run(resets[i], "clearing the run");
    }
}
