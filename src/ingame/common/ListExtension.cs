namespace Teka.Common;

/// <summary>Picks from lists. Whatever is random here decides about the game and so comes from the rules' chance.</summary>
static class ListExtension
{
    public static bool IsNullOrEmpty<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this IReadOnlyCollection<T>? list) => list is not { Count: > 0 };

    public static bool IsValidIndex<T>(this IReadOnlyList<T>? list, int index) => list != null && index >= 0 && index < list.Count;

    public static int ClampIndex<T>(this IReadOnlyList<T>? list, int index) => list is not { Count: > 0 } ? -1 : Math.Clamp(index, 0, list.Count - 1);

    public static T? GetRandom<T>(this IReadOnlyList<T>? list) => list == null ? default : Chance.Rules.Pick(list);

    /// <summary>Several picks. Unique ones run out: what is asked for beyond the list comes back empty.</summary>
    public static List<T?> GetRandom<T>(this IReadOnlyList<T>? list, int items, bool unique)
    {
        var picks = new List<T?>();
        if (list.IsNullOrEmpty())
            return picks;
        List<T> left = [.. list];
        for (int i = 0; i < items; i++)
            picks.Add(unique ? left.PopRandom() : left.GetRandom());
        return picks;
    }

    public static T? LastItem<T>(this IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[^1] : default;

    public static T? Pop<T>(this List<T>? list) => list.PopAt(0);

    public static T? PopLast<T>(this List<T>? list) => list.PopAt((list?.Count ?? 0) - 1);

    public static T? PopRandom<T>(this List<T>? list) => list.PopAt(Chance.Rules.Range(0, list?.Count ?? 0));

    public static T? PopAt<T>(this List<T>? list, int index)
    {
        if (list is not { Count: > 0 })
            return default;
        T item = list[index];
        list.RemoveAt(index);
        return item;
    }

    /// <summary>Up to that many elements from an offset on; an offset beyond the end gives the last one while the amount reaches past the end.</summary>
    public static List<T> Peek<T>(this IReadOnlyList<T>? list, int amount, int offset = 0)
    {
        var found = new List<T>();
        if (list is not { Count: > 0 })
            return found;
        for (int i = Math.Clamp(offset, 0, list.Count - 1); i < Math.Min(offset + amount, list.Count); i++)
            found.Add(list[i]);
        return found;
    }

    /// <summary>Up to that many elements from the end, the last one first.</summary>
    public static List<T> PeekBottom<T>(this IReadOnlyList<T>? list, int amount, int offset = 0)
    {
        var found = new List<T>();
        if (list is not { Count: > 0 })
            return found;
        for (int i = Math.Min(list.Count - 1, list.Count - 1 - offset); i > Math.Max(-1, list.Count - 1 - offset - amount); i--)
            found.Add(list[i]);
        return found;
    }

    /// <summary>Up to that many different elements in random order.</summary>
    public static List<T> PeekRandom<T>(this IReadOnlyList<T>? list, int amount)
    {
        List<T> shuffled = [.. list ?? []];
        Chance.Rules.Shuffle(shuffled);
        return shuffled.Peek(amount);
    }

    /// <summary>All elements in random order; the list itself ends empty.</summary>
    public static List<T> Randomize<T>(this List<T> list)
    {
        List<T> shuffled = [.. list];
        list.Clear();
        Chance.Rules.Shuffle(shuffled);
        return shuffled;
    }

    public static List<T> Invert<T>(this IReadOnlyList<T>? list) => [.. (list ?? []).Reverse()];

    /// <summary>Moves the last element to the front, that many times.</summary>
    public static void Shift<T>(this List<T> list, int shifts)
    {
        for (; shifts > 0 && list.Count > 1; shifts--)
            list.Insert(0, list.PopLast()!);
    }

    /// <summary>Moves the first element to the end, that many times.</summary>
    public static void ShiftBack<T>(this List<T> list, int shifts)
    {
        for (; shifts > 0 && list.Count > 1; shifts--)
            list.Add(list.Pop()!);
    }

    public static TValue? GetRandomValue<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map) => map == null ? default : map.Values.ToList().GetRandom();

    public static TKey? GetRandomKey<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? map) => map == null ? default : map.Keys.ToList().GetRandom();
}
