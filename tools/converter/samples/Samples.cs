/*
 * Runs the data library's samples from end to end in a folder that the caller names. Run copies
 * the workbooks first, because the later steps open the copies. Then come the serializer round
 * trips, the conversions from workbook to YAML and to JSON, and last the full path from workbook
 * to table and back to objects. An exception in one step ends the run, as none is caught here.
 */
using System.Numerics;
using Hxt.SampleDataTypes;
using LumiKDX.CodeGeneration;
using LumiKDX.DataConversion;
using static LumiKDX.DataConversion.ExcelConverter;

namespace LumiKDX.TestSamples.Usage;

/// <summary>Shows how the data library is used.</summary>
static class Samples
{
    /// <summary>Works on copies of the sample workbooks, since much is written beside them.</summary>
    public static void Run(string folder)
    {
        string files = Path.Combine(folder, "SampleFiles");
        // The relative path keeps subfolders, which matters because later samples look for
        // workbooks under "Extra".
        foreach (string workbook in Directory.GetFiles(KdxInstallPaths.SampleFilesDirectory, "*.xlsx", SearchOption.AllDirectories))
            UtilFile.Replace(Path.Combine(files, Path.GetRelativePath(KdxInstallPaths.SampleFilesDirectory, workbook)), File.ReadAllBytes(workbook));
        // Without bDebug the round trips would run but log nothing.
        SampleUsage(new(Path.Combine(folder, "TestData"), bDebug: true));
        SampleXlsxToYml(files, Path.Combine(files, "Extra"));
        SampleYamlToJson(files, Path.Combine(files, "Extra"));
        // As a batch, a sheet that fits no row class throws instead of having a class written for
        // it.
        RuntimeSampleUsage(files, new(folder, folder, IsBatch: true));
    }

    static void SampleUsage(SampleHelper trips)
    {
        trips.IntListBytesSerialization(100);
        trips.BytesSerializationSamples(10);
        trips.StringCsvSerialization(10, 10);
        trips.CsvSerializationSamples(10);
        trips.JsonSerializationSample(20);
    }

    static void SampleXlsxToYml(string files, string extra)
    {
        string table = $"{files}/sample_table.xlsx";
        XlsxToYml(table);
        XlsxToYml($"{files}/sample01.xlsx");
        XlsxToYml(table, ymlOutputPath: $"{extra}/target_sample01.yml");
        ToYml(table, $"{extra}/target_SimpleToYml.yml");
        XlsxToYml($"{extra}/sample_Block01.xlsx", "Block");
        // Here the range is built from one cell, B2, while the next call gives both corners, B2
        // and K10.
        XlsxToYml($"{extra}/sample_BlockB2.xlsx", "Block", new(new("B", 2)));
        XlsxToYml($"{extra}/sample_BlockB2K10.xlsx", "Block", new("B", 2, "K", 10));
        XlsxToYml(table, "Block", ymlOutputPath: $"{extra}/target_Block01.yml");
        XlsxToYml(table, "Block", new(new("B", 2)), $"{extra}/target_BlockB2.yml");
        XlsxToYml($"{extra}/sample_BlockB2K5.xlsx", "Block", new("B", 2, "K", 5));
        XlsxToMultiYml($"{extra}/sample.xlsx", ["Block", "DesignObject"]);
        // Takes one range after another as further arguments: B2 to K20, then B2 to F12.
        XlsxToMultiYml($"{extra}/sample.xlsx", ["Block", "DesignObject", "Character_Animation"], new("B", 2, "K", 20), new("B", 2, "F", 12));
    }

    static void SampleYamlToJson(string files, string extra)
    {
        string blocks = $"{extra}/sample_BlockB2K10.xlsx";
        XlsxToJsonFile<DesignObjectData>(blocks);
        ToJsonFile<DesignObjectData>($"{files}/sample_table.xlsx", $"{files}/sample02.json");
        // The two corners are separate arguments here, where the YAML calls pack them into one
        // range.
        XlsxToJsonFile<DesignObjectData>(blocks, "Block", new("B", 2), new("K", 10), $"{files}/BlockB2K10.json");
        // Names no output file: the JSON comes back as a string and goes to the log.
        Log.Info(XlsxToJsonString<SampleBlockData>(blocks, "Block", new("B", 2), new("K", 10)));
    }

    static void RuntimeSampleUsage(string files, XlsxRefresherSetttings settings)
    {
        List<SampleMonster> monsters = Convert<SampleMonster_xlsx>("sample_monster_table").Records!;
        List<Item> items = Convert<Item_xlsx>("sample_item_table").Records!;
        Log.Info("<<<< ==== Sample Monster DB ==== >>>>");
        monsters.ForEach(MonsterDebug);
        Log.Info("<<<< ==== Item Table ==== >>>>");
        foreach (Item item in items)
        {
            Log.Info($"Name : {item.Name}\nReading : {item.Reading}\nType : {item.Type}\nWeight : {item.Weight}\nPrice : {item.Price}\n"
                + $"Consumable : {item.IsConsumable}\nDescription : {item.Description}\n");
        }

        // T is the container, not the row class. Its assembly is searched for containers, and its
        // name becomes part of the table's file name.
        T Convert<T>(string workbook)
        {
            new XlsxRefresher(settings, typeof(T).Assembly).RefreshKdxBinariesForXlsx($"{files}/{workbook}.xlsx");
            // Finds the table that the refresher has just written by asking the same settings for
            // its path. This works only while NameOf gives the same result for the bare workbook
            // name as for its full path.
            return LKDX.FromKDX<T>(settings.DefaultOutputForFile(workbook, typeof(T).Name))!;
        }
    }

    static void MonsterDebug(SampleMonster monster)
    {
        Vector3 velocity = monster.GetvelocityAsVector3;
        Log.Info($"Name : {monster.Name}\nJapanese : {monster.Japanese}\nStrong : {monster.Strong}\nBoss : {monster.IsBoss}\nAttack : {monster.Attack}\n"
            + $"Velocity : ({velocity.X},{velocity.Y},{velocity.Z})");
    }
}
