/*
 * Holds the layout of one map row: a range for its number of cells and a chance for each encounter
 * kind. The shorter constructors all end in the primary one, passing null for a missing selection
 * and defaultCellRange for a missing range, so the fallback for the selection lives in one place.
 * Floor hands these models out through IrregularLines.
 */
namespace Teka.DungeonMap;

/// <summary>How one row of a floor is laid out: how many cells, and of which kinds.</summary>
class LineModel(Dictionary<EDungeonEncounter, CellChance>? cellSelection, IntRange cellRange)
{
    /// <summary>
    /// Static because a constructor's this(...) call cannot read instance members. It is built from
    /// 1 and Floor.DefaultColumns, which is 5.
    /// </summary>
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
    /// Null and an empty dictionary both fall back, so this is never null. The fallback is the one
    /// shared DefaultSelection and not a copy: a change made through one LineModel shows in each
    /// other one that fell back to it.
    /// </summary>
    public Dictionary<EDungeonEncounter, CellChance> CellSelection { get; } = cellSelection is { Count: > 0 } ? cellSelection : DefaultSelection;

    public EDungeonEncounter SelectCellType(int row, bool forceNew, List<EDungeonEncounter>? excludeEncounterList) => EDungeonEncounter.None;
}
