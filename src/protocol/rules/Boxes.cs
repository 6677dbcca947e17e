namespace Protocol.Rules;

/// <summary>The boxes of an event's gacha.</summary>
public static class Boxes
{
    /// <summary>From this box on the second button has no steps: it draws as much of the box as can be paid.</summary>
    public const int FirstEndless = 12;

    /// <summary>For fewer there is the single button.</summary>
    public const int LeastAtOnce = 2;

    /// <summary>The draws of the second button from <see cref="FirstEndless"/> on, each at the single price.</summary>
    public static int DrawsOfTheRest(int left, int held, int unitPrice) => unitPrice > 0 ? Math.Min(left, held / unitPrice) : 0;
}
