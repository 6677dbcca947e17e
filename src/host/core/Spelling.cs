namespace Host;

/// <summary>Guesses what the author of a word meant that nobody knows.</summary>
public static class Spelling
{
    const double LeastLikeness = 0.5;

    /// <summary>To end a message with: "; did you mean 'ExileCard'?", or nothing where no word is like it.</summary>
    public static string Guess(string word, IEnumerable<string> known)
    {
        var (likeness, nearest) = known.Select(other => (Likeness: Compare(word, other), Word: other)).DefaultIfEmpty().MaxBy(other => other.Likeness);
        return likeness >= LeastLikeness ? $"; did you mean '{nearest}'?" : "";
    }

    /// <summary>The share of neighbouring letters that both have, so that parts may be missing or stand elsewhere.</summary>
    static double Compare(string word, string other)
    {
        HashSet<string> pairs = Pairs(word), others = Pairs(other);
        return 2.0 * pairs.Count(others.Contains) / (pairs.Count + others.Count);
    }

    static HashSet<string> Pairs(string word)
    {
        string framed = $" {word.ToLowerInvariant()} ";
        return [.. Enumerable.Range(0, framed.Length - 1).Select(start => framed.Substring(start, 2))];
    }
}
