namespace Protocol.Rules;

/// <summary>A dungeon has up to three missions, each done once, in any run. They are booked as the bits 1, 2 and 4.</summary>
public static class RunMissions
{
    public const int Slots = 3;

    public enum OperationType { None, HigherOrEqual, LowerOrEqual, Equal }

    public static int Flag(int slot) => 1 << slot;

    public static bool ConditionSatisfied<T>(T measured, T target, OperationType operation) where T : IComparable<T> => operation switch
    {
        OperationType.HigherOrEqual => measured.CompareTo(target) >= 0,
        OperationType.LowerOrEqual => measured.CompareTo(target) <= 0,
        OperationType.Equal => measured.CompareTo(target) == 0,
        _ => false,
    };

    /// <summary>
    /// Of the missions that a run has met, those that count: the dungeon has them, they were not done before, and the run was won where they ask for it.
    /// </summary>
    /// <param name="needsClear">For each slot whether its mission asks for a won run; null where there is no mission.</param>
    public static int Earned(int met, int doneBefore, bool isWon, IReadOnlyList<bool?> needsClear)
    {
        int possible = 0;
        for (int slot = 0; slot < Math.Min(Slots, needsClear.Count); slot++)
        {
            if (needsClear[slot] is { } needsWin && (isWon || !needsWin))
                possible |= Flag(slot);
        }
        return met & possible & ~doneBefore;
    }
}
