/*
 * Turns RawSheets into YAML text and back, through the private class Written, which fixes the keys
 * of the document. A record is written as a map from header to text, without its blank cells, so
 * the headers of a sheet must be unique: a repeated one makes ToDictionary throw. Reading lays
 * each map out along the header list again.
 */
using YamlDotNet.Core;
using YamlDotNet.Serialization;
using YamlDotNet.Serialization.NamingConventions;

namespace LumiKDX.DataConversion;

/// <summary>Sheets as YAML. Rows look as they do under <c>content/tables</c>, a line a cell, so that a change can be read in a diff.</summary>
static class SheetYaml
{
    /// <param name="namesSource">Without it, two copies of a workbook give the same text.</param>
    public static string Write(IEnumerable<RawSheet> sheets, bool namesSource = true) => new SerializerBuilder()
        .WithNamingConvention(CamelCaseNamingConvention.Instance).ConfigureDefaultValuesHandling(DefaultValuesHandling.OmitNull)
        .WithQuotingNecessaryStrings().WithNewLine("\n").DisableAliases().Build()
        .Serialize(sheets.Select(sheet => new Written
        {
            Name = sheet.Name,
            Source = namesSource ? sheet.Source : null,
            First = sheet.First.CellName,
            Header = [.. sheet.Header],
            Records = [.. sheet.Records.Select(row => sheet.Header.Zip(row).Where(cell => cell.Second != null).ToDictionary())],
        }).ToList());

    /// <exception cref="WorkbookException"/>
    public static List<RawSheet> Read(string yaml, string file)
    {
        try
        {
            // An empty document deserializes to null and counts as no sheets.
            var sheets = new DeserializerBuilder().WithNamingConvention(CamelCaseNamingConvention.Instance).Build().Deserialize<List<Written>?>(yaml) ?? [];
            // A key outside the headers would be dropped silently by the step below, so it is
            // refused here.
            if (sheets.SelectMany(sheet => sheet.Records.SelectMany(row => row.Keys).Except(sheet.Header)).FirstOrDefault() is { } stray)
                throw new WorkbookException(file, $"'{stray}' is not among the headers of its sheet");
            // Each record becomes as long as the header, with null where the map has no entry:
            // headers A, B, C and a map with only B give null, text, null.
            return [.. sheets.Select(sheet => new RawSheet(sheet.Source ?? file, sheet.Name, ExcelCell.Parse(sheet.First), sheet.Header,
                [.. sheet.Records.Select(row => sheet.Header.Select(header => row.GetValueOrDefault(header)).ToArray())]))];
        }
        catch (YamlException error)
        {
            throw new WorkbookException(file, error.Message, (int)error.Start.Line);
        }
    }

    /// <summary>
    /// The defaults apply to keys that the document leaves out, so a sheet without "first" begins
    /// at A1.
    /// </summary>
    sealed class Written
    {
        public string Name { get; set; } = "";
        public string? Source { get; set; }
        public string First { get; set; } = "A1";
        public List<string> Header { get; set; } = [];
        public List<Dictionary<string, string?>> Records { get; set; } = [];
    }
}
