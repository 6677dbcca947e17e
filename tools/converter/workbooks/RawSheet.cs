namespace LumiKDX.DataConversion;

/// <summary>A sheet as texts. It knows where it came from in all its forms, so that a fault found at the very end still names its cell.</summary>
/// <param name="First">The cell of the first header.</param>
/// <param name="Records">The rows below the headers, blank ones too. A blank cell is null, or missing at the row's end.</param>
public sealed record RawSheet(string Source, string Name, ExcelCell First, IReadOnlyList<string> Header, IReadOnlyList<IReadOnlyList<string?>> Records)
{
    /// <summary>With its number, the name of a column without a header. Such a column holds the designer's notes.</summary>
    public const string Unnamed = "_Unnamed";

    /// <summary>"My Sheet:" holds rows of the class MySheet.</summary>
    public string ClassName => Name.Replace(":", "").Replace(" ", "");

    /// <summary>A sheet called "!…" is for people: sums, drafts, explanations.</summary>
    public bool IsNotes => Name.StartsWith('!');

    /// <summary>The positions of all columns but those for notes.</summary>
    public IEnumerable<int> Columns => Enumerable.Range(0, Header.Count).Where(column => !Header[column].Contains(Unnamed, StringComparison.OrdinalIgnoreCase));

    /// <summary>The positions of the rows in which one of those columns says something.</summary>
    public IEnumerable<int> Rows => Enumerable.Range(0, Records.Count).Where(row => Columns.Any(column => this[row, column] != null));

    public string? this[int row, int column] => Records[row].ElementAtOrDefault(column);

    /// <param name="row">-1 is that of the headers.</param>
    public ExcelCell CellAt(int row, int column) => ExcelCell.At(First.ColumnIndex + column, First.Row + 1 + row);

    /// <inheritdoc cref="CellAt"/>
    public WorkbookException Fault(int row, int column, string message) => new(Source, Name, CellAt(row, column), message);
}

/// <summary>Something is wrong with a workbook. Shown as "file(row): error: Sheet!B2: message".</summary>
public sealed class WorkbookException(string file, string message, int row = 1) : Exception(message)
{
    public WorkbookException(string file, string sheet, ExcelCell cell, string message) : this(file, $"{sheet}!{cell.CellName}: {message}", cell.Row)
    {
    }

    public int Row => row;

    public override string ToString() => $"{file}({row}): error: {Message}";
}
