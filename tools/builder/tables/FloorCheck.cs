/*
 * Checks the floor sheets twice over: first the written form of each cell, by the pattern for its
 * column, then the parsed rows for cells that would leave a floor impassable.
 */
using System.Text.RegularExpressions;
using LumiKDX.DataConversion;
using Teka.XlsxDataSystem;

namespace Builder.Tables;

/// <summary>How floors are dealt; the game reads whatever it can of a cell and passes over the rest.</summary>
sealed partial class FloorCheck : TableCheck
{
    /// <summary>
    /// Range takes "3" or "3~5" with either tilde; Number takes "4", "0.3" or ".5", but no sign.
    /// </summary>
    const string Range = @"\d+([~～]\d+)?", Number = @"\d*\.?\d+";

    public override IEnumerable<ContentException> FindFaults(SourceTables tables)
    {
        foreach (SourceCell cell in tables.Cells(typeof(FloorData), _ => true))
        {
            if (FormOf(cell.Family) is var (form, example) && !form.IsMatch(cell.Text.Replace(" ", "")))
                yield return cell.Fault($"'{cell.Text}' is no row of groups such as {example}");
        }
        foreach (SourceRow row in tables.Rows(typeof(FloorData)))
        {
            var floor = (FloorData)row.Record;
            if (floor.Lines < 1)
                yield return row.Fault("a floor needs a row behind its start", "lines");
            foreach (var (line, cells) in FloorParser.ReadCellRange(floor))
            {
                // Only rows of the floor itself count: with 7 lines, a minimum of 0 is a fault in
                // row 7 but not in row 8.
                if (line >= 1 && line <= floor.Lines && cells.Min < 1)
                    yield return row.Fault($"row {line} may be left without a cell, and nobody would get past it", "cellrange");
            }
        }
    }

    /// <summary>
    /// Columns that get null here are not checked for their form.
    /// </summary>
    static (Regex Form, string Example)? FormOf(string column) => column switch
    {
        "cellrange" => (Counts(), "(1~6,2~4)(7,1)"),
        "battle" or "elite" or "boss" or "camp" or "shop" or "treassure" or "happening" or "escape" => (Chances(), "(2~5,0.3)(6,1,High,4)"),
        "normalspawn" or "elitespawn" or "bossspawn" => (Weights(), "(1~3)(4~7,2)"),
        _ => null,
    };

    [GeneratedRegex($@"^(\({Range},{Range}\))+$")]
    private static partial Regex Counts();

    /// <summary>
    /// The last number may only follow a level: "(6,1,High,4)" fits, "(6,1,4)" does not.
    /// </summary>
    [GeneratedRegex($@"^(\({Range},{Number}(,(Bottom|Low|Normal|None|High|Top)(,\d+)?)?\))+$")]
    private static partial Regex Chances();

    [GeneratedRegex($@"^(\({Range}(,{Number})?\))+$")]
    private static partial Regex Weights();
}
