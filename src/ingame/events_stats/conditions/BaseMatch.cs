namespace Teka;

/// <summary>A condition, compiled from the text of a table cell. It never changes once it is built, so everybody may share it.</summary>
/// <remarks>Objects, events and tests by hand have three entries with different answers: a test of cards passes on foreign events, one of enemies fails on them.</remarks>
abstract class BaseMatch
{
    /// <summary>Compiles a condition text. What cannot be read holds for everything.</summary>
    public static BaseMatch New(string? data) => ConditionCompiler.Compile(data);

    public abstract bool IsMatch(IMatchable? matchable);
    public abstract bool IsMatch(GameplayEvent? gameplayEvent);
    public abstract bool TryManualMatch(IMatchable? source);
}

/// <summary>Tests of optional conditions: an absent one is satisfied.</summary>
static class MatchExtension
{
    public static bool IsMatchOrEmpty(this BaseMatch? match, IMatchable? matchable) => match?.IsMatch(matchable) ?? true;
    public static bool IsMatchOrEmpty(this BaseMatch? match, GameplayEvent? gameplayEvent) => match?.IsMatch(gameplayEvent) ?? true;
    public static bool TryManualMatchOrEmpty(this BaseMatch? match, IMatchable? source) => match?.TryManualMatch(source) ?? true;
}
