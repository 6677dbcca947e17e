namespace Teka.ScoreSystem;

/// <summary>Every rule by its id. Their order is that of the log, the save and the result.</summary>
static class ScoreRules
{
    public static IReadOnlyDictionary<string, Score> Database { get; } = new Dictionary<string, Score>();
}
