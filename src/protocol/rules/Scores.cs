namespace Protocol.Rules;

/// <summary>What a run's score is worth in the events.</summary>
public static class Scores
{
    /// <summary>So many of her best scores of a season are remembered.</summary>
    public const int LeagueScoresKept = 5;

    public enum LeagueMove { Stay, Up, Down }

    /// <summary>The stamina that multiplies a run's rewards. A run that is lost or given up forfeits it, as the exit says.</summary>
    public static int Boosting(int bp, bool isLost) => isLost ? 0 : bp;

    /// <summary>What event points are multiplied by for the stamina spent.</summary>
    public static int EventBoostRate(int bp) => bp is >= 1 and <= 5 ? bp * 5 : 1;

    /// <summary>The points that a run in a gacha event's dungeon earns, before any boost.</summary>
    public static int GachaPoints(int score) => (int)MathF.Floor(score * 0.05f);

    /// <summary>The same with the boost of the event's cards.</summary>
    public static int GachaPoints(int score, float cardMultiplier) => (int)MathF.Floor(cardMultiplier * GachaPoints(score));

    /// <summary>Whether a season's score at this position, from 0 and the best first, counts: all do in league S (1), three in A, two in B.</summary>
    public static bool CountsInLeague(int league, int position) => league switch { 1 => true, 2 => position < 3, _ => position < 2 };

    public static long LeagueTotal(int league, IEnumerable<KeyValuePair<int, TekaFirebaseApi.User.LeagueEventData.ScoreData>> scores)
        => scores.Where(entry => CountsInLeague(league, entry.Key)).Sum(entry => entry.Value.score);

    /// <summary>A place as a percentage from the top: the first stands at 0.</summary>
    public static float PercentFromTop(int place, int players) => players > 0 ? (place - 1) * 100f / players : 0;

    /// <summary>Where a player goes at the end of a season. The shares that move are fractions; of her percentage only the whole number counts.</summary>
    public static LeagueMove MoveInLeague(float percentFromTop, float shareUp, float shareDown)
    {
        int percent = (int)percentFromTop;
        if (shareUp > 0 && percent <= shareUp * 100)
            return LeagueMove.Up;
        return shareDown > 0 && percent >= 100 - shareDown * 100 ? LeagueMove.Down : LeagueMove.Stay;
    }

    /// <summary>Leagues count from 1, which is S, to 3, which is B.</summary>
    public static int LeagueAfter(int league, LeagueMove move) => Math.Clamp(league + move switch { LeagueMove.Up => -1, LeagueMove.Down => 1, _ => 0 }, 1, 3);
}
