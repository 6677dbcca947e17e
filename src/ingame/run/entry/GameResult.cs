namespace Teka;

/// <summary>How a run ended.</summary>
enum EGameResult
{
    None = 0,
    PlayerWin = 1,
    PlayerLose = 2,
    PlayerEscape = 3,
    ServerFail = 4,
    TutorialComplete = 5,
    ReturnToTitle = 6,
}

/// <summary>How the last run ended, for the result screens.</summary>
class GameResult(EGameResult result, PlayerCharacter? hero, List<Score>? scoreList)
{
    public EGameResult Result { get; } = result;
    public List<Score> ScoreList { get; } = scoreList ?? [];
    public PlayerCharacter? Hero { get; } = hero;
    public int GachaBoost { get; } = hero?.GetStat(EStat.GachaBoost)?.Value ?? 0;
    public float GachaMultiplier => 1 + GachaBoost * 0.01f;
}
