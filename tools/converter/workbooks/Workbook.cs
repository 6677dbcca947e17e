/*
 * Reads a workbook into RawSheets in two passes over one stream. WorkbookArchive first lists the
 * formulas without a usable result, then the Excel reader walks the sheets and ReadSheet lays
 * those faults over the values it found. ReadSheet finds the table's corner, names the columns,
 * turns values into text and refuses what a designer must correct. Sheets for notes skip these
 * refusals. Faults leave Read as WorkbookExceptions that name the file, and the cell where one is
 * known.
 */
using System.Globalization;
using System.Text;
using System.Xml;
using ExcelDataReader;
using ExcelDataReader.Exceptions;

namespace LumiKDX.DataConversion;

/// <summary>Reads the sheets of a workbook. Of a formula it takes the result that was saved with it.</summary>
public static class Workbook
{
    // The reader asks for an old code page before it looks at the file.
    static Workbook() => Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);

    public static bool IsWorkbook(string path) => UtilFile.HasExtension(path, ".xlsx") || UtilFile.HasExtension(path, ".xlsm");

    /// <summary>What lies beside a workbook while somebody has it open.</summary>
    public static bool IsLockFile(string path) => Path.GetFileName(path).StartsWith("~$", StringComparison.Ordinal);

    /// <param name="sheetName">None: all sheets.</param>
    /// <param name="range">None: a table begins where the first thing is written.</param>
    /// <exception cref="WorkbookException"/>
    public static List<RawSheet> Read(string path, string? sheetName = null, ExcelCellRange range = default)
    {
        var sheets = new List<RawSheet>();
        try
        {
            // Sharing for reading and writing lets the file be opened while a spreadsheet program
            // still has it open for writing.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var failed = WorkbookArchive.FailedFormulas(file);
            // The archive pass has moved the stream and left it open, so the reader needs it back
            // at its start.
            file.Position = 0;
            using IExcelDataReader reader = ExcelReaderFactory.CreateOpenXmlReader(file);
            // The reader already stands on the first sheet, so NextResult may only be called after
            // that one has been read.
            do
            {
                if (string.IsNullOrEmpty(sheetName) || reader.Name == sheetName)
                    sheets.Add(ReadSheet(path, reader, range, failed));
            }
            while (reader.NextResult());
        }
        catch (Exception error) when (error is ExcelReaderException or InvalidDataException or XmlException or IOException or FormatException)
        {
            // A WorkbookException from ReadSheet is not among the types in the filter, so it
            // passes through with its cell intact.
            throw new WorkbookException(path, $"this can't be read as a workbook: {error.Message}");
        }
        return sheets.Count > 0 ? sheets : throw new WorkbookException(path, $"there is no sheet '{sheetName}'");
    }

    static RawSheet ReadSheet(string path, IExcelDataReader reader, ExcelCellRange range, Dictionary<(string Sheet, string Cell), string> failed)
    {
        // Only cells that say something are kept, by row from 1 and column from 0, as
        // ExcelCellRange.Contains counts them.
        var cells = new Dictionary<(int Row, int Column), object>();
        for (int row = 1; reader.Read(); row++)
        {
            for (int column = 0; column < reader.FieldCount; column++)
                if (range.Contains(column, row) && reader.GetValue(column) is { } value and not "")
                    cells[(row, column)] = value;
        }
        // These must come after the values, because they replace whatever the reader gave for the
        // same cell. They also count towards the size of the table.
        foreach (var ((_, name), fault) in failed.Where(formula => formula.Key.Sheet == reader.Name))
        {
            if (ExcelCell.Parse(name) is var cell && range.Contains(cell.ColumnIndex, cell.Row))
                cells[(cell.Row, cell.ColumnIndex)] = new FailedFormula(fault);
        }
        if (cells.Count == 0)
            return new(path, reader.Name, range.FirstCell ?? new(), [], []);

        // Column and row are sought separately, so the corner itself may be blank: with only B3
        // and D2 filled, the table begins at B2.
        ExcelCell first = range.FirstCell ?? ExcelCell.At(cells.Keys.Min(at => at.Column), cells.Keys.Min(at => at.Row));
        // The height leaves out the header row. Cells from B2 to D5 give a width of 3 - 1 + 1 = 3
        // and a height of 5 - 2 = 3.
        int width = cells.Keys.Max(at => at.Column) - first.ColumnIndex + 1, height = cells.Keys.Max(at => at.Row) - first.Row;
        object? ValueAt(int row, int column) => cells.GetValueOrDefault((first.Row + 1 + row, first.ColumnIndex + column));
        string?[] Texts(int row) => [.. Enumerable.Range(0, width).Select(column => TextOf(ValueAt(row, column)))];

        // Row -1 is the header row. A blank header in the fourth column becomes "_Unnamed3", which
        // RawSheet.Columns later passes over.
        string[] header = [.. Texts(-1).Select((text, column) => string.IsNullOrWhiteSpace(text) ? RawSheet.Unnamed + column : text.Trim())];
        var sheet = new RawSheet(path, reader.Name, first, header, [.. Enumerable.Range(0, height).Select(Texts)]);
        // IndexOf answers the first place of a name, so a smaller index means a repetition. The
        // sheet holds this same array, and a renamed header therefore shows in it at once.
        for (int column = 0; column < width; column++)
        {
            if (Array.IndexOf(header, header[column]) < column)
                header[column] = sheet.IsNotes ? RawSheet.Unnamed + column : throw sheet.Fault(-1, column, $"'{header[column]}' stands here twice");
        }
        // Checks the raw values, since a date is no longer recognisable once it is text. Columns
        // for notes may hold dates and failed formulas.
        foreach (int column in sheet.IsNotes ? [] : sheet.Columns)
        {
            for (int row = -1; row < height; row++)
                if (WrongWith(ValueAt(row, column)) is { } wrong)
                    throw sheet.Fault(row, column, wrong);
        }
        return sheet;
    }

    /// <summary>Numbers have the fifteen digits that a spreadsheet shows: 0.1 * 3 is 0.3.</summary>
    static string? TextOf(object? value) => value switch
    {
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        bool flag => flag ? "true" : "false",
        FailedFormula formula => formula.Fault,
        _ => value?.ToString()?.Replace("\r\n", "\n"),
    };

    /// <summary>
    /// Null means that nothing is wrong.
    /// </summary>
    static string? WrongWith(object? value) =>
        value is DateTime or TimeSpan ? "the spreadsheet took this for a date or a time; format the cell as text and write it again" : (value as FailedFormula)?.Fault;

    /// <summary>
    /// Travels among the cell values in place of a result: TextOf shows its fault as text in notes,
    /// and WrongWith turns it into an error elsewhere.
    /// </summary>
    sealed record FailedFormula(string Fault);
}
