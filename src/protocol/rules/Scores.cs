namespace Protocol.Rules;

/// <summary>What a run's score is worth in the events.</summary>
public static class Scores
{
    public enum LeagueMove { Stay, Up, Down }

    /// <summary>What event points are multiplied by for the stamina spent.</summary>
    public static int EventBoostRate(int bp) => bp is >= 1 and <= 5 ? bp * 5 : 1;

    /// <summary>The points that a run in a gacha event's dungeon earns, before any boost.</summary>
    public static int GachaPoints(int score) => (int)MathF.Floor(score * 0.05f);

    /// <summary>The same with the boost of the event's cards.</summary>
    public static int GachaPoints(int score, float cardMultiplier) => (int)MathF.Floor(cardMultiplier * GachaPoints(score));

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
}
