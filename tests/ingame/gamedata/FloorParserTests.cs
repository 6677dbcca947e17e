/*
 * Checks how FloorParser turns the bracketed groups of a floor's cells into one line per row, with
 * a range of cells and the encounters allowed there. In each group the first part names the row or
 * rows, and the rest gives the values.
 */
using LumiKDX.DataConversion;

namespace Tests.GameData;

public class FloorParserTests
{
    [Fact]
    public void The_first_group_that_names_a_row_counts()
    {
        // Four lines give rows 0 to 4. Row 2 keeps 2~4, since the later "(2,5)" comes too late,
        // and row 4, named nowhere, gets 1 to 5.
        var lines = FloorParser.ParseIrregularLines(new() { Lines = 4, Cellrange = "(0,1)(1~3,2~4)(2,5)", Battle = "(1～2, 0.5)", Camp = "(3,0)", Elite = "(1,0.5,High,2)(2,x)" });
        Assert.Equal(5, lines.Count);
        Assert.Equal([(1, 1), (2, 4), (2, 4), (2, 4), (1, 5)], lines.Values.Select(line => (line.CellRange.Min, line.CellRange.Max)));
        Assert.Equal([EDungeonEncounter.Battle, EDungeonEncounter.Elite], lines[1].CellSelection.Keys);
        Assert.Equal((0.5f, 1, 2), (lines[1].CellSelection[EDungeonEncounter.Elite].GetChance(), lines[1].CellSelection[EDungeonEncounter.Elite].GetPriority(), lines[1].CellSelection[EDungeonEncounter.Elite].GetLimit()));
        // Parts left out mean priority 0 and no limit; the unreadable chance "x" becomes 0.
        Assert.Equal((0.5f, 0, int.MaxValue), (lines[2].CellSelection[EDungeonEncounter.Battle].GetChance(), lines[2].CellSelection[EDungeonEncounter.Battle].GetPriority(), lines[2].CellSelection[EDungeonEncounter.Battle].GetLimit()));
        Assert.Equal(0, lines[2].CellSelection[EDungeonEncounter.Elite].GetChance());
        Assert.Equal([EDungeonEncounter.Camp], lines[3].CellSelection.Keys);
        Assert.Same(LineModel.DefaultSelection, lines[4].CellSelection);
    }

    /// <summary>
    /// Two billion rows must be cut down to at most 1000 entries.
    /// </summary>
    [Fact]
    public void A_slip_of_the_pen_fills_no_memory() => Assert.InRange(FloorParser.ReadCellRange(new() { Cellrange = "(0~2000000000,1)" }).Count, 1, 1000);
}
