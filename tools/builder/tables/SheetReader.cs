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
                Keep(ReadRow(parser, file), tables);
            parser.Consume<DocumentEnd>();
            parser.Consume<StreamEnd>();
        }
        catch (YamlException error)
        {
            faults.Add(new(file, (int)error.Start.Line, $"rows are written as '- {columns.Keys.First()}: …' with their other cells below: {error.Message}"));
        }
    }

    SourceRow ReadRow(IParser parser, string file)
    {
        object record = Activator.CreateInstance(sheet)!;
        var lines = new Dictionary<string, int>();
        int line = (int)parser.Consume<MappingStart>().Start.Line;
        while (!parser.TryConsume<MappingEnd>(out _))
        {
            Scalar header = parser.Consume<Scalar>(), value = parser.Consume<Scalar>();
            string? wrong = lines.TryAdd(header.Value, (int)value.Start.Line) ? SetCell(record, header.Value, value.Value) : $"'{header.Value}' stands here twice";
            if (wrong != null)
                faults.Add(new(file, (int)header.Start.Line, wrong));
        }
        return new(record, file, line, lines);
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
