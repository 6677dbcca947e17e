namespace Protocol.Rules;

/// <summary>
/// When something is open, in Unix milliseconds. A time has passed only once it lies behind:
/// not yet open at the opening millisecond, still open at the closing one. An absent time never passes.
/// </summary>
public readonly record struct TimeWindow(long? OpenAt, long? CloseAt)
{
    public bool HasOpened(long now) => now > OpenAt;

    public bool HasClosed(long now) => now > CloseAt;

    /// <summary>What never closes is valid even before it opens.</summary>
    public bool IsValid(long now) => CloseAt == null || ((OpenAt == null || HasOpened(now)) && !HasClosed(now));

    public TimeWindow Extended(TimeSpan extraTime) => this with { CloseAt = CloseAt + (long)extraTime.TotalMilliseconds };
}
