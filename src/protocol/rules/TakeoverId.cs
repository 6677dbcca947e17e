namespace Protocol.Rules;

/// <summary>What the player is told of a take-over id, and the server holds it to.</summary>
public static class TakeoverId
{
    public const int Length = 4, DaysValid = 7;

    /// <summary>How often a password may be tried on one id.</summary>
    public const int Tries = 5;
}
