using System.Globalization;
using System.Reflection;
using Host;
using LumiKDX.Serializer;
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

    readonly Dictionary<string, PropertyInfo> columns = KeyedProperty.Of(sheet).ToDictionary(column => HeaderOf(column.Property), column => column.Property);

    /// <summary>"cardid" for <c>Cardid</c>.</summary>
    public static string HeaderOf(PropertyInfo column) => char.ToLowerInvariant(column.Name[0]) + column.Name[1..];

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

    void ReadRow(IParser parser, string file, SourceTables tables)
    {
        object record = Activator.CreateInstance(sheet)!;
        var lines = new Dictionary<string, int>();
        var kin = new Dictionary<string, string>();
        int line = (int)parser.Consume<MappingStart>().Start.Line;
        while (!parser.TryConsume<MappingEnd>(out _))
        {
            Scalar header = parser.Consume<Scalar>(), value = parser.Consume<Scalar>();
            string? wrong = null;
            if (!lines.TryAdd(header.Value, (int)value.Start.Line))
                wrong = $"'{header.Value}' stands here twice";
            else if (header.Value is Like or Pattern)
                kin[header.Value] = value.Value;
            else
                wrong = SetCell(record, header.Value, value.Value);
            if (wrong != null)
                faults.Add(new(file, (int)header.Start.Line, wrong));
        }
        var row = new SourceRow(record, file, line, lines);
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
                column.SetValue(record, column.GetValue(model.Record));
    }

    /// <summary>Answers what is wrong, if anything is.</summary>
    string? SetCell(object record, string header, string text)
    {
        if (!columns.TryGetValue(header, out PropertyInfo? column))
            return $"{sheet.Name} has no column '{header}'{Spelling.Guess(header, columns.Keys)}";
        object? value = text.TrimEnd('\n');
        if (column.PropertyType == typeof(int))
            value = int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole) ? whole : null;
        else if (column.PropertyType == typeof(float))
            value = float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;
        if (value == null)
            return $"{header}: '{text}' is no {(column.PropertyType == typeof(int) ? "whole number" : "number")}";
        column.SetValue(record, value);
        return null;
    }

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
