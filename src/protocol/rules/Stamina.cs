namespace Protocol.Rules;

/// <summary>Stamina (BP), and the time at which it is full again. Below its limit a point comes back every half hour; gifts may lift it above.</summary>
public readonly record struct Stamina(int Points, int Limit, long FullAt)
{
    public const int UsualLimit = 10;

    /// <summary>What nobody can hold more than.</summary>
    public const int Most = 99;

    public const int MinutesPerPoint = 30;

    const long perPoint = MinutesPerPoint * 60_000L;

    /// <summary>With what has come back by now. It never falls.</summary>
    public Stamina At(long now)
    {
        long missing = Math.Max(0, (FullAt - now + perPoint - 1) / perPoint);
        return this with { Points = (int)Math.Max(Points, Limit - missing) };
    }

    /// <summary>With points gained or, below zero, spent. The part of a half hour that has already passed is kept.</summary>
    public Stamina Plus(int points, long now)
    {
        int before = At(now).Points, after = Math.Min(before + points, Most);
        long fullAt = after >= Limit ? now : before >= Limit ? now + (Limit - after) * perPoint : FullAt - points * perPoint;
        return new Stamina(after, Limit, fullAt);
    }
}
