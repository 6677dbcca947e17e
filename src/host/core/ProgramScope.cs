namespace Host;

/// <summary>Class-level state that lives as long as the program registers here how it is cleared: each headless start is a new program.</summary>
public static class ProgramScope
{
    static readonly List<Action> resets = [];

    /// <summary>Called once, from a static constructor or a static field's initialiser.</summary>
    public static bool OnReset(Action reset)
    {
        lock (resets)
            resets.Add(reset);
        return true;
    }

    internal static void Reset()
    {
        Errand.FinishAll();
        for (int i = 0; i < resets.Count; i++)
            Guard.Run(resets[i], "ending the program");
        (Web.Road, Web.Lag) = (null, 0);
        WallClock.Provider = TimeProvider.System;
    }
}
