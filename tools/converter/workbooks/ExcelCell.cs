using System.Globalization;
using System.Text.RegularExpressions;
using LumiKDX.CodeGeneration;

namespace LumiKDX.DataConversion;

/// <summary>A cell of a sheet, such as B2.</summary>
public sealed partial record ExcelCell
{
    public ExcelCell(string? column = null, int row = 1)
    {
        Column = UtilCodeGen.NoDigits(column ?? "") is { Length: > 0 } letters ? letters.ToUpperInvariant() : "A";
        Row = Math.Max(row, 1);
    }

    public string Column { get; }
    public int Row { get; }
    public string CellName => $"{Column}{Row}";

    /// <summary>0 for A, 26 for AA.</summary>
    public int ColumnIndex => Column.Aggregate(0, (sum, letter) => sum * 26 + letter - 'A' + 1) - 1;

    public static ExcelCell At(int columnIndex, int row) => new(Letters(columnIndex), row);

    /// <exception cref="FormatException">It names no cell.</exception>
    public static ExcelCell Parse(string name) => Name().Match(name) is { Success: true } parts
        ? new(parts.Groups[1].Value, int.Parse(parts.Groups[2].Value, CultureInfo.InvariantCulture))
        : throw new FormatException($"'{name}' is no cell such as B2");

    static string Letters(int index) => (index < 26 ? "" : Letters(index / 26 - 1)) + (char)('A' + index % 26);

    [GeneratedRegex("^([A-Za-z]{1,3})([0-9]{1,7})$")]
    private static partial Regex Name();
}

/// <summary>The part of a sheet that holds a table, with its headers in the first row. Without a last cell it is open to the right and below.</summary>
public readonly record struct ExcelCellRange(ExcelCell? FirstCell, ExcelCell? LastCell = null)
{
    public ExcelCellRange(string startColumn, int startRow, string lastColumn, int lastRow) : this(new ExcelCell(startColumn, startRow), new ExcelCell(lastColumn, lastRow))
    {
    }

    public string RangeName => FirstCell == null ? "" : LastCell == null ? FirstCell.CellName : $"{FirstCell.CellName}:{LastCell.CellName}";

    public static ExcelCellRange Parse(string name) => name.Split(':', 2) is [var first, var last] ? new(ExcelCell.Parse(first), ExcelCell.Parse(last)) : new(ExcelCell.Parse(name));

    public bool Contains(int columnIndex, int row) =>
        (FirstCell == null || (columnIndex >= FirstCell.ColumnIndex && row >= FirstCell.Row)) && (LastCell == null || (columnIndex <= LastCell.ColumnIndex && row <= LastCell.Row));
}
