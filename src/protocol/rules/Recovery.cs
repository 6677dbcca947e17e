namespace Protocol.Rules;

/// <summary>Getting stamina back at once, for candles or for stones.</summary>
public static class Recovery
{
    public const int SmallPrice = 50, SmallGain = 3, FullPrice = 100;

    /// <summary>Whoever is above her limit has to spend some first.</summary>
    public static bool IsAllowed(int points, int limit) => points <= limit;

    /// <summary>Candles are never wasted on points that nobody can hold.</summary>
    public static bool HasRoom(int points, long gain) => points + gain <= Stamina.Most;

    /// <summary>What so many stones bring; 0 where that is no price.</summary>
    public static int GainFor(int stones, int limit) => stones switch { SmallPrice => SmallGain, FullPrice => limit, _ => 0 };
}
