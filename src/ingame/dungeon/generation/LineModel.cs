/*
 * Describes a row by its number of cells and the chances of each kind, and draws kinds from them.
 * Floor asks SelectCellType once per cell; None means that nothing could be drawn, and Floor then
 * puts a battle there.
 */
namespace Teka.DungeonMap;

/// <summary>How one row of a floor is laid out: how many cells, and of which kinds.</summary>
class LineModel(Dictionary<EDungeonEncounter, CellChance>? cellSelection, IntRange cellRange)
{
    public static readonly IntRange defaultCellRange = new(1, Floor.DefaultColumns);

    public LineModel() : this(null, defaultCellRange) { }

    public LineModel(IntRange cellRange) : this(null, cellRange) { }

    public LineModel(Dictionary<EDungeonEncounter, CellChance>? cellSelection) : this(cellSelection, defaultCellRange) { }

    /// <summary>Draws nothing, which leaves a row with battles only.</summary>
    public static Dictionary<EDungeonEncounter, CellChance> DefaultSelection { get; } = new()
    {
        [EDungeonEncounter.None] = new(0, -1, EDungeonEncounter.None),
        [EDungeonEncounter.Boss] = new(0, -1, EDungeonEncounter.Boss),
        [EDungeonEncounter.Battle] = new(0, EDungeonEncounter.Battle),
        [EDungeonEncounter.Elite] = new(0, EDungeonEncounter.Elite),
        [EDungeonEncounter.Camp] = new(0, EDungeonEncounter.Camp),
        [EDungeonEncounter.Shop] = new(0, EDungeonEncounter.Shop),
        [EDungeonEncounter.Treassure] = new(0, EDungeonEncounter.Treassure),
        [EDungeonEncounter.Happening] = new(0, EDungeonEncounter.Happening),
        [EDungeonEncounter.Retreat] = new(0, 0, 0, EDungeonEncounter.Retreat),
    };

    public IntRange CellRange { get; } = cellRange;
    /// <summary>
    /// A missing or empty selection falls back to the shared default, in which all chances are 0.
    /// </summary>
    public Dictionary<EDungeonEncounter, CellChance> CellSelection { get; } = cellSelection is { Count: > 0 } ? cellSelection : DefaultSelection;

    /// <summary>Draws a kind for a cell of that row of the current floor. Of the kinds whose limit is not reached yet only those of the highest priority take part.</summary>
    public EDungeonEncounter SelectCellType(int row, bool forceNew, List<EDungeonEncounter>? excludeEncounterList)
    {
        const float Least = 0.01f;
        Floor? floor = Floor.GetCurrent();
        var candidates = new List<KeyValuePair<EDungeonEncounter, CellChance>>();
        foreach (var (kind, chance) in CellSelection)
        {
            // With a limit of 2, a kind takes part while the row holds 0 or 1 of it. Without a
            // current floor nothing does.
            if (floor != null && chance.GetChance() > 0 && chance.GetLimit() > floor.CountRowCells(row, kind) && excludeEncounterList?.Contains(kind) != true)
                candidates.Add(new(kind, chance));
        }
        if (candidates.Count == 0)
            return EDungeonEncounter.None;
        int top = candidates.Max(static candidate => candidate.Value.GetPriority());
        candidates.RemoveAll(candidate => candidate.Value.GetPriority() < top || (forceNew && candidate.Key == EDungeonEncounter.None));
        // Needed a second time: if None alone had the highest priority, forceNew has just removed
        // the last candidate.
        if (candidates.Count == 0)
            return EDungeonEncounter.None;

        // Chances need not add up to 1. With 0.6 for battle and 0.4 for elite the roll lies
        // between 0.01 and 1; a roll of 0.5 is within 0.61 and gives battle, 0.9 only within 1.01
        // and gives elite. Starting at Least keeps the final total above the highest roll despite
        // rounding.
        float roll = Chance.Rules.Range(Least, candidates.Sum(static candidate => candidate.Value.GetChance())), passed = Least;
        foreach (var (kind, chance) in candidates)
        {
            passed += chance.GetChance();
            if (passed >= roll)
                return kind;
        }
        return EDungeonEncounter.None;
    }
}
