using System.Text.Json;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace LumiKDX.DataConversion;

/// <summary>Sheets as JSON: for each its "header", its "name" and its "records", which are arrays of cells.</summary>
static partial class SheetJson
{
    /// <summary>A cell as JSON. Numbers and flags stand bare, if they are written as JSON would write them: "007" stays a text.</summary>
    public static string Token(string? cell) => cell == null ? "null" : Bare().IsMatch(cell) ? cell : JsonConvert.ToString(cell);

    public static string Write(IEnumerable<RawSheet> sheets) => JsonConvert.SerializeObject(sheets.Select(sheet => new
    {
        header = sheet.Header,
        name = sheet.Name,
        records = sheet.Records.Select(row => row.Select(cell => new Newtonsoft.Json.Linq.JRaw(Token(cell)))),
        source = sheet.Source,
        first = sheet.First.CellName,
    }), Formatting.Indented);

    public static List<RawSheet> ReadFile(string file) => Read(File.ReadAllText(file), file);

    /// <exception cref="WorkbookException"/>
    public static List<RawSheet> Read(string json, string file)
    {
        if (string.IsNullOrWhiteSpace(json))
            return [];
        try
        {
            // This parser keeps the digits of a number as they were written.
            using var document = JsonDocument.Parse(json);
            return [.. document.RootElement.EnumerateArray().Select(sheet => new RawSheet(Member(sheet, "source") ?? file, Member(sheet, "name") ?? "",
                ExcelCell.Parse(Member(sheet, "first") ?? "A1"), [.. Cells(sheet.GetProperty("header")).Select(header => header ?? RawSheet.Unnamed)],
                [.. sheet.GetProperty("records").EnumerateArray().Select(Cells)]))];
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException or KeyNotFoundException)
        {
            throw new WorkbookException(file, $"these are no sheets with a header, a name and records: {error.Message}");
        }
    }

    static string? Member(JsonElement sheet, string name) => sheet.TryGetProperty(name, out JsonElement value) ? value.GetString() : null;

    static string?[] Cells(JsonElement row) =>
        [.. row.EnumerateArray().Select(cell => cell.ValueKind is JsonValueKind.String or JsonValueKind.Null ? cell.GetString() : cell.GetRawText())];

    [GeneratedRegex(@"^(true|false|-?(0|[1-9][0-9]*)(\.[0-9]+)?(E[+-][0-9]+)?)\z")]
    private static partial Regex Bare();
}
