/*
 * Plans and runs the one job that reads the designers' tables, checks them and writes a packed
 * file for each sheet. Make calls Read, which sends YAML files and workbook sheets through
 * SheetReader into one SourceTables, then runs the checks over it and throws all faults found
 * together. IssueNumbers goes through the same Read, so it works only on tables without faults.
 */
using System.Reflection;
using Builder.HomeTables;
using LumiKDX;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>Makes the game's tables of what designers write under <c>content/tables</c>: a folder a workbook, in it a folder a sheet; or real workbooks.</summary>
sealed class TableMaker : Maker
{
    public override string Kind => "tables";

    /// <summary>One job for all, because rows are checked against those of other tables; made anew with every version of the game, whose rules the checks know.</summary>
    public override IEnumerable<Job> Plan(string contentFolder)
    {
        string folder = Path.Combine(contentFolder, "tables");
        string[] files = FilesIn(folder);
        if (files.Length > 0)
            yield return new("tables", $"{VersionOf(typeof(CardData))} {VersionOf(typeof(Outgame.Opening))} {VersionOf(typeof(Workbook))} {VersionOf(typeof(TableMaker))}",
                files, products => Make(folder, products));
    }

    /// <summary>
    /// The id that is written into a module when it is compiled. Other code gives another id, and
    /// so another stamp for the job.
    /// </summary>
    static Guid VersionOf(Type type) => type.Module.ModuleVersionId;

    /// <summary>
    /// The order matters: a row can only be like rows read before it, and of two rows with the same
    /// id the later one is the fault. Ordinal sorting makes it the same on each machine.
    /// </summary>
    static string[] FilesIn(string folder) => !Directory.Exists(folder) ? []
        : [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(IsSource).Order(StringComparer.Ordinal)];

    static bool IsSource(string file) => file.EndsWith(".yaml") || Path.GetFileName(file) == IssuedNumbers.FileName || (Workbook.IsWorkbook(file) && !Workbook.IsLockFile(file));

    /// <summary>
    /// The separator at the end keeps the prefix test in Read from also matching a neighbouring
    /// folder whose name merely begins alike.
    /// </summary>
    static string HomeIn(string folder) => Path.Combine(folder, HomeTableMaker.Workbook) + Path.DirectorySeparatorChar;

    /// <inheritdoc cref="IssuedNumbers.Complete"/>
    public static int IssueNumbers(string contentFolder, bool forgets)
    {
        string folder = Path.Combine(contentFolder, "tables");
        return new HomeTableMaker(HomeIn(folder), Read(folder)).IssueNumbers(forgets);
    }

    static void Make(string folder, Products products)
    {
        SourceTables tables = Read(folder);
        if (Directory.Exists(HomeIn(folder)))
            new HomeTableMaker(HomeIn(folder), tables).Make(products);
        // The checks fill this set during Read, and the maker of the home tables holds the same
        // object, so it is passed on after both.
        foreach (string named in tables.NamedFiles)
            products.AlsoRead(named);
        // A sheet without rows gets its file too, with an empty list.
        foreach (Type sheet in tables.Sheets)
            File.WriteAllBytes(products.File(TableAssets.Bundle, TableAssets.NameOf(sheet) + TableAssets.Extension), Pack(sheet, tables.Rows(sheet)));
    }

    /// <summary>The run's tables, checked.</summary>
    static SourceTables Read(string folder)
    {
        var sheets = TableAssets.Sheets.ToDictionary(sheet => $"{TableAssets.WorkbookOf(sheet)}/{sheet.Name}");
        var faults = new List<ContentException>();
        // Paths of pictures, effects and sounds start at the content folder, which is the parent
        // of the folder of tables.
        var tables = new SourceTables(sheets.Values, Path.GetDirectoryName(folder)!);
        // YAML below the home folder is left to HomeTableMaker; workbooks are read wherever they
        // lie.
        foreach (string file in FilesIn(folder).Where(file => Workbook.IsWorkbook(file) || !file.StartsWith(HomeIn(folder), StringComparison.Ordinal)))
        {
            // The folder decides the sheet, not the file's name: several files in one folder add
            // rows to the same sheet. Backslashes are replaced because the keys are written with
            // '/'.
            string sheet = Path.GetRelativePath(folder, Path.GetDirectoryName(file)!).Replace('\\', '/');
            if (Workbook.IsWorkbook(file))
                ReadWorkbook(file, tables, faults);
            else if (sheets.TryGetValue(sheet, out Type? row))
                new SheetReader(row, faults).Read(file, tables);
            else
                faults.Add(new(file, 1, $"there is no sheet '{sheet}', only {string.Join(", ", sheets.Keys.Order())}"));
        }
        // Runs after the last file, since a row may name one that is read later. A check needs a
        // constructor without parameters.
        foreach (Type check in typeof(TableCheck).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TableCheck))))
            faults.AddRange(((TableCheck)Activator.CreateInstance(check)!).FindFaults(tables));
        return faults.Count == 0 ? tables : throw ContentException.AsOne(faults);
    }

    /// <summary>Its sheets are called like their row classes.</summary>
    static void ReadWorkbook(string file, SourceTables tables, List<ContentException> faults)
    {
        try
        {
            foreach (RawSheet sheet in Workbook.Read(file).Where(sheet => !sheet.IsNotes && sheet.Header.Count > 0))
            {
                Type row = tables.Sheets.FirstOrDefault(known => known.Name == sheet.ClassName) ?? throw sheet.Fault(-1, 0,
                    $"the run has no such table (notes are called '!…'){Host.Spelling.Guess(sheet.ClassName, tables.Sheets.Select(known => known.Name))}");
                new SheetReader(row, faults).Read(sheet, tables);
            }
        }
        catch (WorkbookException fault)
        {
            // Alone: every row that names one of those that were not read would be a fault too.
            throw new ContentException(file, fault.Row, fault.Message);
        }
    }

    /// <summary>
    /// The sheet is known only at run time while the serializer wants a type argument, so PackAs is
    /// closed over it by reflection. It is found by name as a private static method; changing that
    /// breaks the call at run time, not at compile time.
    /// </summary>
    static byte[] Pack(Type sheet, IEnumerable<SourceRow> rows) =>
        (byte[])typeof(TableMaker).GetMethod(nameof(PackAs), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(sheet).Invoke(null, [rows])!;

    static byte[] PackAs<T>(IEnumerable<SourceRow> rows) =>
        LumiSerializer.SerializeToByteArray(new JsonXlsxAbleList<T> { Records = [.. rows.Select(row => (T)row.Record)] });
}
