namespace Host;

/// <summary>Time as the game sees it. Only the frame loop moves it.</summary>
public static class Clock
{
    /// <summary>The longest step that a single frame may take, so that a pause of the machine does not leap over a whole scene.</summary>
    const float LongestFrame = 1 / 3f;

    /// <summary>Seconds of game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds of real time since the start, unaffected by <see cref="Scale"/>.</summary>
    public static double RealNow { get; private set; }

    /// <summary>Game seconds that the last frame took.</summary>
    public static float FrameTime { get; private set; }

    /// <summary>Real seconds that the last frame took.</summary>
    public static float RealFrameTime { get; private set; }

    /// <summary>How fast game time runs: 1 as in life, 0 stands still.</summary>
    public static float Scale { get; set; } = 1;

    public static long FrameCount { get; private set; }

    /// <summary>By how much everything that moves has to go on in this frame. Differs from <see cref="FrameTime"/> only when the clock has jumped over idle time.</summary>
    internal static float Advance { get; private set; }

    internal static float RealAdvance { get; private set; }

    internal static void Step(double elapsed)
    {
        elapsed = Math.Min(elapsed, LongestFrame);
        RealFrameTime = RealAdvance = (float)elapsed;
        FrameTime = Advance = (float)(elapsed * Scale);
        RealNow += elapsed;
        Now += elapsed * Scale;
        FrameCount++;
    }

    /// <summary>Leaps over time in which nothing happens. Code sees an ordinary frame, since it drops effects after a slow one.</summary>
    internal static void Jump(double gameSeconds)
    {
        double real = Scale > 0 ? gameSeconds / Scale : gameSeconds;
        Advance = (float)gameSeconds;
        RealAdvance = (float)real;
        FrameTime = Scale / 60;
        RealFrameTime = 1 / 60f;
        Now += gameSeconds;
        RealNow += real;
        FrameCount++;
    }

    internal static void Reset()
    {
        Now = RealNow = 0;
        FrameTime = RealFrameTime = Advance = RealAdvance = 0;
        FrameCount = 0;
        Scale = 1;
    }
}
