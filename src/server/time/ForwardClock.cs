namespace Server;

/// <summary>
/// The server's time. While the machine's clock is behind the latest time that was seen, it stands still: no day comes twice. A clock that is weeks behind
/// must have been wrong before, and is believed again.
/// </summary>
sealed class ForwardClock(TimeProvider clock, long latest)
{
    public const long LongestHalt = 14 * Days.Day;

    readonly Lock gate = new();

    public long Now()
    {
        long now = clock.GetUtcNow().ToUnixTimeMilliseconds();
        lock (gate)
            return latest = now < latest - LongestHalt ? now : Math.Max(latest, now);
    }
}

/// <summary>Game days by their numbers. Times are Unix milliseconds throughout the server.</summary>
static class Days
{
    public const long Minute = 60_000, Hour = 60 * Minute, Day = DateExtensions.UnixTime.OneDate, Week = 7 * Day;

    public static long Of(long time) => DateExtensions.UnixTime.From(time).GetDateNumber();

    public static long StartOf(long day) => day * Day - DateExtensions.UnixTime.DateOffset;

    public static long StartOfWeek(long time) => DateExtensions.UnixTime.From(time).GetBeginningOfWeek();
}
