namespace Host;

/// <summary>What a headless run asks before it leaps over idle time.</summary>
public static class Motions
{
    static long lastEvent = -1;

    /// <summary>
    /// Game seconds until something that moves comes to an end that somebody may wait for: a tween, a state of an animator or a call from it,
    /// an effect. Infinite where there is none; what moves without end does not count.
    /// </summary>
    public static double UntilNextEnd()
    {
        // Whoever watches what has just ended sees it in an ordinary frame.
        if (lastEvent == Clock.FrameCount)
            return 0;
        double soonest = Tweens.UntilNextEnd();
        foreach (Component component in Frame.Moving)
        {
            if (component is IEnds { IsActive: true } moving)
                soonest = Math.Min(soonest, moving.UntilNextEnd);
        }
        return Math.Max(0, soonest);
    }

    internal static void Note() => lastEvent = Clock.FrameCount;

    internal static void Clear()
    {
        lastEvent = -1;
        Tweens.Clear();
    }
}

/// <summary>A moving component whose end somebody may wait for.</summary>
interface IEnds
{
    bool IsActive { get; }

    /// <summary>Game seconds until something ends or is called; infinite for idle motion.</summary>
    double UntilNextEnd { get; }
}
