using LumiKDX.CodeGeneration;
using Newtonsoft.Json;

namespace LumiKDX.DataConversion;

/// <summary>Picks the sheets whose columns all belong to a row class, and gives their rows as the JSON of its container.</summary>
public static class JsonXlsxAdapter
{
    public static string FromJsonRawString<T>(string jsonString) => ConstructJson(typeof(T), SheetJson.Read(jsonString, "JSON"));

    public static string FromJsonRawFile<T>(string filePath) => ConstructJson(typeof(T), SheetJson.ReadFile(filePath));

    public static string FromYamlString<T>(string yamlString) => ConstructJson(typeof(T), SheetYaml.Read(yamlString, "YAML"));

    public static string FromYamlFile<T>(string yamlFilePath) => ConstructJson(typeof(T), SheetYaml.Read(File.ReadAllText(yamlFilePath), yamlFilePath));

    /// <summary>The name that a header means: "Max HP" and "maxhp (at first)" are both "maxhp". Where it means none, it comes back as a name all the same.</summary>
    public static string AdjustKeyToField(string key, IReadOnlyCollection<string> names)
    {
        string name = UtilCodeGen.LegalizeVariableName(key.Replace(" ", ""));
        return names.Contains(name) ? name : names.FirstOrDefault(known => known.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? name;
    }

    internal static bool IsSuitableType(Type record, RawSheet sheet) => !sheet.IsNotes && sheet.Columns.Any() && sheet.Columns.All(column => Find(record, sheet.Header[column]) != null);

    internal static string ConstructJson(Type record, IEnumerable<RawSheet> sheets) => ConstructJson(sheets.Where(sheet => IsSuitableType(record, sheet)).SelectMany(sheet => Records(record, sheet)));

    internal static string ConstructJson(IEnumerable<object> records) => RecordJson.Write(new JsonXlsxAbleList<object> { Records = [.. records] }, Formatting.Indented);

    /// <exception cref="WorkbookException">A column is not the class's, or a cell is no value of its column.</exception>
    internal static List<object> Records(Type record, RawSheet sheet)
    {
        var columns = new Dictionary<Column, int>();
        foreach (int position in sheet.Columns)
        {
            string header = sheet.Header[position];
            Column column = Find(record, header)
                ?? throw sheet.Fault(-1, position, $"{record.Name} has no column '{header}'{Spelling.Guess(header, Column.Of(record).Select(known => known.Header))}");
            if (!columns.TryAdd(column, position))
                throw sheet.Fault(-1, position, $"'{column.Header}' stands here twice");
        }
        return [.. sheet.Rows.Select(row =>
        {
            object made = Activator.CreateInstance(record)!;
            foreach (var (column, position) in columns)
                if (sheet[row, position] is { } text && column.Set(made, text) is { } wrong)
                    throw sheet.Fault(row, position, wrong);
            return made;
        })];
    }

    static Column? Find(Type record, string header)
    {
        var columns = Column.Of(record).ToDictionary(column => column.Header);
        return columns.GetValueOrDefault(AdjustKeyToField(header, columns.Keys));
    }
}
