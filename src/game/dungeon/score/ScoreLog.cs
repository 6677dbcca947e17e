/*
 * Offers the score rules as one list, in the order of the rule database.
 */
namespace Teka.ScoreSystem;

/// <summary>All rules of the score together.</summary>
static class ScoreLog
{
    /// <summary>
    /// Copies the values on each read, so sorting or adding to the result leaves the database
    /// unchanged.
    /// </summary>
    public static List<Score> ScoreList => [.. ScoreRules.Database.Values];

    public static void Enable() { }
    public static void Disable() { }
    public static void Clear() { }
    public static IEnumerator<Wait> Load(ScoreLogSave? scoreLogSave) { yield break; }
}
