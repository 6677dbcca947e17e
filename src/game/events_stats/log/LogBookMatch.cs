namespace Teka;

/// <summary>A condition on a log book.</summary>
class LogBookMatch : BaseMatch
{
    public LogBookMatch(Type? eventType, string countText) { }
    public LogBookMatch(ECardHistory history, string countText, CardMatch? filter) { }
    public LogBookMatch(EDamageHistory history, string countText) { }
    public LogBookMatch(string countText, PotionMatch? filter) { }

    public static LogBookMatch? Parse(EArchiveTarget archive, int archiveIndex, string expression) => null;
    /// <summary>The event class of that name, from the closed table of the game's events.</summary>
    public static Type? GetEventType(string? historyType) => null;

    public bool IsMatch(LogBook? logbook) => false;
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as LogBook);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
