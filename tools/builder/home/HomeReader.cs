/*
 * Turns one YAML file into rows of the book. Read hands each table's list to ReadRows with an
 * empty row to copy from, and ReadRows calls itself for a nested list, passing down the cells
 * gathered so far. Bad syntax and a wrong shape both surface as YamlException, which ends the file
 * with a single fault; rows added before it stay in the book.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using YamlDotNet.Core;
using YamlDotNet.RepresentationModel;

namespace Builder.HomeTables;

/// <summary>Reads a file that names tables and lists rows under each. A row with <c>each</c> stands for the rows listed there, which share its other cells.</summary>
sealed class HomeReader(string file, HomeBook book)
{
    const string Each = "each";

    public void Read()
    {
        try
        {
            var stream = new YamlStream();
            using (var text = new StreamReader(file))
                stream.Load(text);
            // An empty file holds no document, so it adds neither rows nor a fault.
            if (stream.Documents.Count == 0)
                return;
            foreach (var (table, rows) in As<YamlMappingNode>(stream.Documents[0].RootNode, "a file names tables: 'Currency:'").Children)
                ReadRows(rows, new(table.ToString(), file, LineOf(table)));
        }
        catch (YamlException error)
        {
            book.Faults.Add(new(file, (int)error.Start.Line, error.Message));
        }
    }

    void ReadRows(YamlNode rows, HomeRow shared)
    {
        foreach (YamlNode written in As<YamlSequenceNode>(rows, "rows are a list: '- {ID: 1}'"))
        {
            // The copy has cells of its own, so what one entry sets does not reach its neighbours.
            HomeRow row = shared.Copy(LineOf(written));
            YamlNode? inner = null;
            foreach (var (column, value) in As<YamlMappingNode>(written, "a row has cells: '{ID: 1, Name: …}'").Children)
            {
                // The inner list waits until the loop ends, so cells written after it are shared
                // as well.
                if (column.ToString() == Each)
                    inner = value;
                else
                    row.Set(column.ToString(), ValueOf(value), LineOf(column));
            }
            if (inner == null)
                book[row.Table].Add(row);
            else
                ReadRows(inner, row);
        }
    }

    /// <summary>
    /// Only plain scalars are interpreted: 12 becomes a number, while a quoted "12" stays text.
    /// </summary>
    static JToken ValueOf(YamlNode node) => node switch
    {
        YamlSequenceNode list => new JArray(list.Select(ValueOf)),
        YamlMappingNode map => new JObject(map.Children.Select(pair => new JProperty(pair.Key.ToString(), ValueOf(pair.Value)))),
        YamlScalarNode { Style: ScalarStyle.Plain, Value: var text } => PlainValueOf(text ?? ""),
        _ => node.ToString().TrimEnd('\n'),
    };

    /// <summary>
    /// The first match wins: a whole number too big for long becomes a double, 1e5 stays text since
    /// no exponent is allowed, and a time is read at +09:00, so 09:00 is stored as 00:00 UTC in
    /// milliseconds.
    /// </summary>
    static JToken PlainValueOf(string text) => text switch
    {
        "" or "null" => JValue.CreateNull(),
        "true" or "false" => text == "true",
        _ when long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long whole) => whole,
        _ when double.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) => number,
        _ when DateTimeOffset.TryParseExact($"{text}+09:00", "yyyy-MM-dd HH:mmzzz", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) => time.ToUnixTimeMilliseconds(),
        _ => text,
    };

    static T As<T>(YamlNode node, string expected) where T : YamlNode => node as T ?? throw new YamlException(node.Start, node.End, expected);

    static int LineOf(YamlNode node) => (int)node.Start.Line;
}
