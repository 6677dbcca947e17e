namespace LumiKDX.DataConversion;

/// <summary>The first steps from a workbook to a table. What is not given a place is written beside the workbook; a step that fails throws and leaves the old file.</summary>
static class ExcelConverter
{
    /// <summary>What designers call "Design_…" the game calls "Dev_…".</summary>
    public static string NameOf(string path) => Path.GetFileNameWithoutExtension(path).Replace("Design_", "Dev_");

    /// <summary>Answers the file that it has written.</summary>
    public static string XlsxToYml(string xlsxFilePath, string? sheetName = null, ExcelCellRange cellRange = default, string? ymlOutputPath = null)
    {
        if (!Workbook.IsWorkbook(xlsxFilePath))
            xlsxFilePath = UtilFile.WithExtension(xlsxFilePath, ".xlsx", $"ExcelConverter::XlsxToYml - source file {xlsxFilePath} is not an xlsx or xlsm file");
        if (!File.Exists(xlsxFilePath))
            throw new FileNotFoundException($"ExcelConverter::XlsxToYml - source xlsx file {xlsxFilePath} doesn't exist");
        string wanted = string.IsNullOrEmpty(ymlOutputPath)
            ? xlsxFilePath
            : UtilFile.WithExtension(ymlOutputPath, ".yml", $"ExcelConverter::XlsxToYml - destination file {ymlOutputPath} is not a yml file");
        string yaml = Path.Combine(Path.GetDirectoryName(wanted)!, NameOf(wanted) + ".yml");
        UtilFile.Replace(yaml, SheetYaml.Write(Workbook.Read(xlsxFilePath, sheetName, cellRange)));
        return yaml;
    }

    public static string ToYml(string xlsxFilePath, string? ymlOutputPath) => XlsxToYml(xlsxFilePath, ymlOutputPath: ymlOutputPath);

    /// <summary>A file for each sheet: WORKBOOK_SHEET.yml, or WORKBOOK_SHEET_001.yml and so on where that is taken.</summary>
    public static void XlsxToMultiYml(string xlsxFilePath, IReadOnlyList<string> sheetNames, params IReadOnlyList<ExcelCellRange> cellRangeList)
    {
        foreach (var (position, sheet) in sheetNames.Index())
        {
            string stem = Path.Combine(Path.GetDirectoryName(xlsxFilePath)!, $"{NameOf(xlsxFilePath)}_{sheet}"), yaml = stem + ".yml";
            for (int counter = 1; File.Exists(yaml); counter++)
                yaml = $"{stem}_{counter:000}.yml";
            XlsxToYml(xlsxFilePath, sheet, cellRangeList.ElementAtOrDefault(position), yaml);
        }
    }

    /// <summary>The rows of all sheets that fit the row class <typeparamref name="T"/>, as the JSON of its container.</summary>
    public static string XlsxToJsonString<T>(string xlsxFilePath, string? sheetName = null, ExcelCell? firstCell = null, ExcelCell? lastCell = null) =>
        XlsxToJsonString(typeof(T), xlsxFilePath, sheetName, new(firstCell, lastCell));

    public static string XlsxToJsonString(Type record, string xlsxFilePath, string? sheetName, ExcelCellRange range) =>
        JsonXlsxAdapter.ConstructJson(record, SheetJson.ReadFile(YamlToJson.ConvertToJson(XlsxToYml(xlsxFilePath, sheetName, range))));

    public static string XlsxToJsonFile<T>(string xlsxFilePath, string? sheetName = null, ExcelCell? firstCell = null, ExcelCell? lastCell = null, string? jsonFilePath = null)
    {
        string target = string.IsNullOrEmpty(jsonFilePath) ? Path.ChangeExtension(xlsxFilePath, ".json") : jsonFilePath;
        UtilFile.Replace(target, XlsxToJsonString<T>(xlsxFilePath, sheetName, firstCell, lastCell));
        return target;
    }

    public static string ToJsonFile<T>(string xlsxFilePath, string? jsonFilePath) => XlsxToJsonFile<T>(xlsxFilePath, jsonFilePath: jsonFilePath);

    /// <summary>From sheets that are JSON already. Without a target nothing is written.</summary>
    public static string JsonStringToJsonFile<T>(string outputJsonFile, string? jsonFilePath)
    {
        if (string.IsNullOrEmpty(jsonFilePath))
            return outputJsonFile;
        UtilFile.Replace(jsonFilePath, JsonXlsxAdapter.FromJsonRawFile<T>(outputJsonFile));
        return jsonFilePath;
    }
}

static class YamlToJson
{
    /// <summary>Answers the file that it has written.</summary>
    public static string ConvertToJson(string yamlFilePath, string? jsonOutputPath = null)
    {
        yamlFilePath = UtilFile.WithExtension(yamlFilePath, ".yml", $"YamlToJson::ConvertToJson - source file {yamlFilePath} is not a yaml file");
        if (!File.Exists(yamlFilePath))
            throw new FileNotFoundException($"YamlToJson::ConvertToJson - source file {yamlFilePath} doesn't exist");
        string json = string.IsNullOrEmpty(jsonOutputPath)
            ? Path.ChangeExtension(yamlFilePath, ".json")
            : UtilFile.WithExtension(jsonOutputPath, ".json", $"YamlToJson::ConvertToJson - destination file {jsonOutputPath} is not a json file");
        UtilFile.Replace(json, SheetJson.Write(SheetYaml.Read(File.ReadAllText(yamlFilePath), yamlFilePath)));
        return json;
    }
}
