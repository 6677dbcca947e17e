using System.Reflection;
using LumiKDX.DataConversion;

namespace LumiKDX.CodeGeneration;

/// <param name="OutputPath">Gets the YAML, the JSON and the tables, those as the game looks for them in a folder.</param>
/// <param name="GeneratedPath">Gets the classes that are written.</param>
/// <param name="IsBatch">Writes no classes: a sheet without one is a fault.</param>
sealed record XlsxRefresherSetttings(string OutputPath, string GeneratedPath, bool IsBatch = false)
{
    public string XlsxableOutputPath => Path.Combine(GeneratedPath, "xlsxAbleData");
    public string GeneratedExtensionFilePath => Path.Combine(GeneratedPath, "SerializerGeneratedExtension.cs");

    public string GetXlsxClassPathFor(string name) => Path.Combine(GeneratedPath, "XlsxAbleDataLists", name + Containers.Suffix + ".cs");

    public string DefaultOutputForFile(string workbook, string container) =>
        Path.Combine(OutputPath, TableAssets.Bundle, $"{ExcelConverter.NameOf(workbook)}_{container}".ToLowerInvariant() + TableAssets.Extension);
}

/// <summary>From a workbook to YAML to JSON to tables, and to a row class for each sheet that has none.</summary>
/// <param name="rowClasses">Where the classes are looked for: the game, as a rule.</param>
sealed class XlsxRefresher(XlsxRefresherSetttings settings, Assembly rowClasses)
{
    /// <summary>No table and no class is written before the whole workbook has been found sound.</summary>
    /// <exception cref="WorkbookException"/>
    public void RefreshKdxBinariesForXlsx(string xlsxFile)
    {
        if (Workbook.IsLockFile(xlsxFile))
            return;
        string yaml = ExcelConverter.ToYml(xlsxFile, Path.Combine(settings.OutputPath, ExcelConverter.NameOf(xlsxFile) + ".yml"));
        List<Type> containers = Containers.In(rowClasses);
        var tables = new Dictionary<Type, List<object>>();
        var classes = new Dictionary<string, string>();
        foreach (RawSheet sheet in SheetJson.ReadFile(YamlToJson.ConvertToJson(yaml)).Where(sheet => !sheet.IsNotes && sheet.Columns.Any()))
        {
            List<Type> fitting = ContainersFor(sheet, containers);
            foreach (Type container in fitting)
                tables[container] = [.. tables.GetValueOrDefault(container, []), .. JsonXlsxAdapter.Records(Containers.DataContentType(container), sheet)];
            if (fitting.Count == 0)
                classes[sheet.ClassName] = MakeXlsxAbleFor(sheet);
        }

        foreach (var (container, rows) in tables.Where(table => table.Value.Count > 0))
        {
            string table = settings.DefaultOutputForFile(xlsxFile, container.Name);
            UtilFile.Replace(table, Containers.Pack(container, JsonXlsxAdapter.ConstructJson(rows)));
            Log.Info($"{table}: {rows.Count} rows");
        }
        foreach (var (name, source) in classes)
        {
            string file = Path.Combine(settings.XlsxableOutputPath, name + ".cs");
            UtilFile.Replace(file, source);
            Log.Info($"{file}: a new row class. Its table comes with the next conversion, when it has been compiled.");
        }
        if (classes.Count > 0)
            KdxRefresher.RefreshGeneratedCode(settings);
    }

    /// <summary>A sheet that is called like a class is that class's alone, so that a slip in a header is told as such. Any other goes by its columns.</summary>
    static List<Type> ContainersFor(RawSheet sheet, List<Type> containers) => containers.Find(container => container.Name == sheet.ClassName + Containers.Suffix) is { } named
        ? [named]
        : containers.FindAll(container => JsonXlsxAdapter.IsSuitableType(Containers.DataContentType(container), sheet));

    string MakeXlsxAbleFor(RawSheet sheet)
    {
        if (settings.IsBatch)
            throw sheet.Fault(-1, 0, "no row class has these columns");
        if (!UtilCodeGen.IsLegalVariableName(sheet.ClassName) || rowClasses.GetType($"{UtilCodeGen.Namespace}.{sheet.ClassName}") != null)
            throw sheet.Fault(-1, 0, $"no new class can be called '{sheet.ClassName}'; rename the sheet, with a '!' in front if it holds notes");
        return RecordClass.WriteXlsxAble(sheet, UtilCodeGen.LegalizeVariableName(ExcelConverter.NameOf(sheet.Source).Split('_')[^1]));
    }
}
