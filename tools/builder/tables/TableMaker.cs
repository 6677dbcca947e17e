using System.Collections;
using System.Reflection;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>Makes the game's tables of what designers write under <c>content/tables</c>: a folder a workbook, in it a folder a sheet.</summary>
sealed class TableMaker : Maker
{
    public override string Kind => "tables";

    /// <summary>One job for all, because rows are checked against those of other tables; made anew with every version of the game, whose rules the checks know.</summary>
    public override IEnumerable<Job> Plan(string contentFolder)
    {
        string folder = Path.Combine(contentFolder, "tables");
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.yaml", SearchOption.AllDirectories) : [];
        Array.Sort(files, StringComparer.Ordinal);
        if (files.Length > 0)
            yield return new("tables", $"{VersionOf(typeof(CardData))} {VersionOf(typeof(TableMaker))}", files, products => Make(folder, files, products));
    }

    static Guid VersionOf(Type type) => type.Module.ModuleVersionId;

    static void Make(string folder, IEnumerable<string> files, Products products)
    {
        var sheets = typeof(CardData).Assembly.GetTypes().Where(type => type.IsDefined(typeof(XlsxAbleAttribute))).ToDictionary(FolderOf);
        var faults = new List<ContentException>();
        var tables = new SourceTables(sheets.Values);
        foreach (string file in files)
        {
            string sheet = Path.GetRelativePath(folder, Path.GetDirectoryName(file)!).Replace('\\', '/');
            if (sheets.TryGetValue(sheet, out Type? row))
                new SheetReader(row, faults).Read(file, tables);
            else
                faults.Add(new(file, 1, $"there is no sheet '{sheet}', only {string.Join(", ", sheets.Keys.Order())}"));
        }
        foreach (Type check in typeof(TableCheck).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TableCheck))))
            faults.AddRange(((TableCheck)Activator.CreateInstance(check)!).FindFaults(tables));
        if (faults.Count > 0)
            throw AsOne([.. faults.OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)]);

        foreach (Type sheet in sheets.Values)
            File.WriteAllBytes(products.File("kdx", $"Dev_DataBase_{FolderOf(sheet).Replace('/', '_')}_xlsx.table"), Pack(sheet, tables.Rows(sheet)));
    }

    /// <summary>"Tools/CardData"</summary>
    static string FolderOf(Type sheet) => $"{sheet.GetCustomAttribute<XlsxAbleAttribute>()!.Workbook}/{sheet.Name}";

    static byte[] Pack(Type sheet, IEnumerable<SourceRow> rows)
    {
        var records = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(sheet))!;
        foreach (SourceRow row in rows)
            records.Add(row.Record);
        Type type = sheet.Assembly.GetType($"{sheet.FullName}_xlsx")!;
        object table = Activator.CreateInstance(type)!;
        type.GetProperty(nameof(CardData_xlsx.Records))!.SetValue(table, records);
        return (byte[])typeof(LumiSerializer).GetMethod(nameof(LumiSerializer.SerializeToByteArray))!.MakeGenericMethod(type).Invoke(null, [table])!;
    }

    /// <summary>A job fails with one fault; this one shows the others on lines of their own.</summary>
    static ContentException AsOne(IReadOnlyList<ContentException> faults) =>
        new(faults[0].File, faults[0].Line, string.Join('\n', faults.Skip(1).Select(fault => fault.ToString()).Prepend(faults[0].Message)));
}
