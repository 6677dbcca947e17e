namespace Host;

/// <summary>The date and the time of day, as against the game's <see cref="Clock"/>. A server inside the program reads the same provider.</summary>
public static class WallClock
{
    /// <summary>Tests put one here that they set themselves. A headless start puts the machine's back.</summary>
    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;
}
