namespace Protocol.Rules;

/// <summary>The player's rank and a heroine's level: points are counted within the level and start again at each step.</summary>
public static class Levels
{
    /// <summary>Where one stands after gaining points. At the top nothing more is collected.</summary>
    /// <param name="pointsToLeave">The points that fill a level; null for the highest, which has no row.</param>
    public static (int Level, int Points) Gain(int level, int points, int gained, Func<int, int?> pointsToLeave)
    {
        for (long held = (long)points + Math.Max(0, gained); pointsToLeave(level) is { } needed; held -= needed, level++)
        {
            if (held < needed)
                return (level, (int)held);
        }
        return (level, 0);
    }

    /// <summary>How many of something the levels above one and up to another unlock: the largest value among them, and one at least.</summary>
    public static int Unlocked(IEnumerable<(int Level, int Value)> steps, int upTo, int above = int.MinValue)
        => steps.Where(step => step.Level > above && step.Level <= upTo).Select(step => step.Value).Append(1).Max();
}
