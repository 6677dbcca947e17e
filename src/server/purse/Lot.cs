namespace Server;

/// <summary>So many of an item.</summary>
readonly record struct Lot(int Item, int Count);

/// <summary>What became of something that was given.</summary>
/// <param name="IsNew">She had never had it.</param>
/// <param name="ProgressBefore">Its research, in percent.</param>
/// <param name="ProgressAdded">What its research gained; never more than brings it to 100.</param>
/// <param name="Instead">What she got because she had it already: its substitute, or tickets for research beyond the end.</param>
sealed record Granted(bool IsNew, float ProgressBefore, float ProgressAdded, IReadOnlyList<Lot> Instead)
{
    public static readonly Granted New = new(true, 0, 0, []), Again = new(false, 0, 0, []);

    /// <summary>The percent of research that did not fit below 100.</summary>
    public float ProgressBeyond { get; init; }
}

/// <summary>What a second copy of something that is owned once is worth: research for equipment, else another item. Without a row, nothing.</summary>
/// <param name="Rarity">None for all that have no row of their own.</param>
/// <param name="OfEvent">The row is for the equipment that events give, and no other row is.</param>
sealed record ServerDuplicateRow(string Class, DataRarity Rarity, int Progress, int ItemID, int Num, bool OfEvent);

static class Lots
{
    /// <summary>As replies carry them: an item's id, and how many in all.</summary>
    public static OrderedDictionary<int, int> ToMap(this IEnumerable<Lot> lots) => new(lots.AggregateBy(lot => lot.Item, 0, (sum, lot) => sum + lot.Count));
}
