using Host;
using LumiKDX.DataConversion;
using YamlDotNet.Core;
using YamlDotNet.Core.Events;

namespace Builder.Tables;

/// <summary>Reads the rows of a sheet: a list in which each entry has lines of "header: value". Notes what is wrong and goes on.</summary>
sealed class SheetReader(Type sheet, List<ContentException> faults)
{
    /// <summary>Names the rows and patterns from which a row takes the cells that it does not write itself; of several, the later one holds.</summary>
    const string Like = "like";
    /// <summary>Stands in the place of the id where an entry is only there for others to be like it.</summary>
    const string Pattern = "pattern";
    /// <summary>In a workbook: stays blank, whatever the row is like.</summary>
    const string Blank = "\"\"";

    readonly Dictionary<string, Column> columns = Column.Of(sheet).ToDictionary(column => column.Header);

    public void Read(string file, SourceTables tables)
    {
        using var text = new StreamReader(file);
        var parser = new Parser(text);
        try
        {
            parser.Consume<StreamStart>();
            if (parser.TryConsume<StreamEnd>(out _))
                return;
            parser.Consume<DocumentStart>();
            parser.Consume<SequenceStart>();
            while (!parser.TryConsume<SequenceEnd>(out _))
                ReadRow(parser, file, tables);
            parser.Consume<DocumentEnd>();
            parser.Consume<StreamEnd>();
        }
        catch (YamlException error)
        {
            faults.Add(new(file, (int)error.Start.Line, $"rows are written as '- {columns.Keys.First()}: …' with their other cells below: {error.Message}"));
        }
    }

    /// <summary>A sheet of a workbook says the same as a file of YAML, with a blank cell for a line that is left out.</summary>
    public void Read(RawSheet raw, SourceTables tables)
    {
        string[] known = [.. columns.Keys, Like, Pattern];
        var positions = new Dictionary<string, int>();
        foreach (int position in raw.Columns)
        {
            string header = JsonXlsxAdapter.AdjustKeyToField(raw.Header[position], known);
            string? wrong = !known.Contains(header) ? NoColumn(raw.Header[position]) : !positions.TryAdd(header, position) ? Twice(header) : null;
            if (wrong != null)
                faults.Add(new(raw.Source, raw.First.Row, raw.Fault(-1, position, wrong).Message));
        }
        foreach (int row in raw.Rows)
        {
            int line = raw.CellAt(row, 0).Row;
            var cells = positions.Where(column => raw[row, column.Value] != null).ToDictionary();
            string Place(string? header) => $"{raw.Name}!{raw.CellAt(row, cells.GetValueOrDefault(header ?? "", cells.GetValueOrDefault(Like))).CellName}: ";
            Take([.. cells.Select(cell => (cell.Key, raw[row, cell.Value] is var text and not Blank ? text! : "", line))], raw.Source, line, Place, tables);
        }
    }

    void ReadRow(IParser parser, string file, SourceTables tables)
    {
        var cells = new List<(string, string, int)>();
        int line = (int)parser.Consume<MappingStart>().Start.Line;
        while (!parser.TryConsume<MappingEnd>(out _))
        {
            Scalar header = parser.Consume<Scalar>(), value = parser.Consume<Scalar>();
            cells.Add((header.Value, value.Value, (int)value.Start.Line));
        }
        Take(cells, file, line, static _ => "", tables);
    }

    void Take(List<(string Header, string Text, int Line)> cells, string file, int line, Func<string?, string> place, SourceTables tables)
    {
        object record = Activator.CreateInstance(sheet)!;
        var lines = new Dictionary<string, int>();
        var kin = new Dictionary<string, string>();
        foreach (var (header, text, at) in cells)
        {
            string? wrong = null;
            if (!lines.TryAdd(header, at))
                wrong = Twice(header);
            else if (header is Like or Pattern)
                kin[header] = text;
            else
                wrong = columns.TryGetValue(header, out Column? column) ? column.Set(record, text) : NoColumn(header);
            if (wrong != null)
                faults.Add(new(file, at, place(header) + wrong));
        }
        var row = new SourceRow(record, file, line, lines) { Place = place };
        foreach (string name in kin.GetValueOrDefault(Like, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).AsEnumerable().Reverse())
        {
            if ((tables.Patterns.GetValueOrDefault((sheet, name)) ?? tables.Find(sheet, name)) is { } model)
                TakeCells(model, record, lines);
            else
                faults.Add(row.Fault($"no row or pattern '{name}' stands before this one", Like));
        }
        if (!kin.TryGetValue(Pattern, out string? pattern))
            Keep(row, tables);
        else if (!tables.Patterns.TryAdd((sheet, pattern), row))
            faults.Add(row.Fault($"there is a pattern '{pattern}' already", Pattern));
    }

    /// <summary>All but the id. What is wrong with them is told at the line that asked for them.</summary>
    void TakeCells(SourceRow model, object record, Dictionary<string, int> lines)
    {
        foreach (var (header, column) in columns.Skip(1))
            if (model.Lines.ContainsKey(header) && lines.TryAdd(header, lines[Like]))
                column.Property.SetValue(record, column.Property.GetValue(model.Record));
    }

    string NoColumn(string header) => $"{sheet.Name} has no column '{header}'{Spelling.Guess(header, columns.Keys)}";

    static string Twice(string header) => $"'{header}' stands here twice";

    void Keep(SourceRow row, SourceTables tables)
    {
        if (string.IsNullOrEmpty(row.Id))
            faults.Add(row.Fault($"this row has no '{columns.Keys.First()}'"));
        else if (tables.Find(sheet, row.Id) is { } other)
            faults.Add(row.Fault($"'{row.Id}' is already the row at {other.File}({other.Line})"));
        else
            tables.Add(row);
    }
}
