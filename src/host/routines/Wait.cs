namespace Host;

/// <summary>
/// What a routine waits for. <c>yield return default</c> is the next frame, <c>yield return 0.5f</c> half a second of game time.
/// It holds a length and never progress, so one value may serve many routines.
/// </summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, Steps, Routine }

    Wait(Kind what, float seconds = 0, object? on = null, bool watching = false)
    {
        What = what;
        Length = seconds;
        On = on;
        IsWatching = watching;
    }

    internal Kind What { get; }
    internal float Length { get; }
    internal object? On { get; }

    /// <summary>Set where the wait does not count as something happening: it never holds the clock of a headless run.</summary>
    internal bool IsWatching { get; }

    /// <summary>The next frame, for routines that only keep an eye on something, such as the loop of the music.</summary>
    public static Wait Watching { get; } = new(Kind.Frame, watching: true);

    /// <summary>Seconds of game time; 0 or less is the next frame.</summary>
    public static implicit operator Wait(float seconds) => seconds > 0 ? new(Kind.Seconds, seconds) : default;

    /// <summary>Seconds of real time, whatever the time scale.</summary>
    public static Wait Real(float seconds) => seconds > 0 ? new(Kind.RealSeconds, seconds) : default;

    /// <summary>A nested step: runs at once, and the outer routine goes on in the frame in which it ends.</summary>
    public static Wait For(IEnumerator<Wait>? steps) => steps == null ? default : new(Kind.Steps, on: steps);

    /// <summary>Until a routine that runs by itself has ended. One that has ended already costs no frame; none at all costs one.</summary>
    public static Wait For(Routine? routine) => routine == null ? default : new(Kind.Routine, on: routine);

    /// <summary>Tested once a frame, for the first time in the next one.</summary>
    public static IEnumerator<Wait> Until(Func<bool> condition)
    {
        do
            yield return default;
        while (!condition());
    }
}
