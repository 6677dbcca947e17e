/*
 * Holds the weight, rank and limit with which LineModel.SelectCellType draws a kind of cell; the
 * shorter constructors fill in rank 0 and a limit that no row can reach.
 */
namespace Teka.DungeonMap;

/// <summary>How likely a kind of cell is in a row, and how many of it the row may hold.</summary>
readonly struct CellChance(float chance, int priority, int limit, EDungeonEncounter cellType)
{
    /// <summary>
    /// None and Normal both give 0, as does a word missing here, so unranked kinds compete with
    /// normal ones.
    /// </summary>
    static readonly Dictionary<EPriorityMask, int> priorityMask = new()
    {
        [EPriorityMask.Bottom] = int.MinValue,
        [EPriorityMask.Low] = -1,
        [EPriorityMask.Normal] = 0,
        [EPriorityMask.None] = 0,
        [EPriorityMask.High] = 1,
        [EPriorityMask.Top] = int.MaxValue,
    };

    public CellChance(float chance, EDungeonEncounter cellType) : this(chance, 0, int.MaxValue, cellType) { }

    public CellChance(float chance, int priority, EDungeonEncounter cellType) : this(chance, priority, int.MaxValue, cellType) { }

    public CellChance(float chance, EPriorityMask priority, int limit, EDungeonEncounter cellType) : this(chance, priorityMask.GetValueOrDefault(priority), limit, cellType) { }

    public EDungeonEncounter CellType { get; } = cellType;

    public int GetPriority() => priority;
    public float GetChance() => chance;
    public int GetLimit() => limit;
}
