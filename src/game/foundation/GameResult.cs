namespace Teka;

/// <summary>How the last run ended, for the result screens.</summary>
class GameResult(EGameResult result, PlayerCharacter? hero, List<Score>? scoreList)
{
    public EGameResult Result { get; } = result;
    public List<Score> ScoreList { get; } = scoreList ?? [];
    public PlayerCharacter? Hero { get; } = hero;
    public int GachaBoost { get; } = hero?.GetStat(EStat.GachaBoost)?.Value ?? 0;
    public float GachaMultiplier => 1 + GachaBoost * 0.01f;
}
