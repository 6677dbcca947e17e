/*
 * Applies one operation to all rules in ScoreRules.Database. Load goes by id: saved entries
 * without a rule are skipped, and rules that the save lacks keep their present counts, so a clean
 * load needs Clear before it.
 */
namespace Teka.ScoreSystem;

/// <summary>All rules of the score together.</summary>
static class ScoreLog
{
    public static List<Score> ScoreList => [.. ScoreRules.Database.Values];

    public static void Enable() => ScoreList.ForEach(score => score.Enable());
    public static void Disable() => ScoreList.ForEach(score => score.Disable());
    public static void Clear() => ScoreList.ForEach(score => score.Clear());

    public static IEnumerator<Wait> Load(ScoreLogSave? scoreLogSave)
    {
        foreach (ScoreData saved in scoreLogSave?.GetSaveData()?.DataList ?? [])
            if (ScoreRules.Database.TryGetValue(saved.ID, out Score? score))
                score.Load(saved);
        yield return default;
    }
}
