/*
 * Checks that a workbook gives the same tables whichever way it is read, and that a broken one
 * changes nothing. Build makes tables inside a content folder by way of TableMaker, Convert does
 * it in a separate process into out, and Table fetches the bytes to compare. Tests of faults copy
 * a broken file over the good workbook. The rest read sheets and ranges directly or pass rows
 * through the YAML, JSON and binary forms.
 */
using System.IO.Compression;
using Builder;
using Builder.Tables;

namespace Converter.Tests;

public sealed class WorkbookTests : ConverterTest
{
    [Fact]
    public void A_workbook_gives_the_same_bytes_as_its_rows_in_yaml()
    {
        Copy("cards.yaml", "yaml/tables/Tools/CardData/cards.yaml");
        Directory.CreateDirectory(In("yaml/tables/Enemies/LootData"));
        File.WriteAllText(In("yaml/tables/Enemies/LootData/loot.yaml"), "- {lootid: ふつう, card_common: 0.125}");
        Build("yaml");
        string workbook = Copy(Tools, $"book/tables/{Tools}");
        // A spreadsheet program puts such a ~$ file beside a workbook that is open. It is no
        // workbook, so both the build and the converter have to pass over it.
        File.WriteAllText(In($"book/tables/~${Tools}"), "somebody has it open");
        Build("book");
        Assert.Equal(0, Convert(workbook, In($"book/tables/~${Tools}")).Status);

        Assert.Equal(3, TableAssets.Load<CardData>(In("out")).Count);
        Assert.Equal(Table<CardData>("yaml"), Table<CardData>("book"));
        Assert.Equal(Table<CardData>("yaml"), Table<CardData>("out"));
        Assert.Equal(Table<LootData>("yaml"), Table<LootData>("book"));
        Assert.Equal(Table<LootData>("yaml"), File.ReadAllBytes(In("out/kdx/dev_database_tools_lootdata_xlsx.table")));
        // CardData and LootData have their classes already, so none is generated.
        Assert.False(Directory.Exists(In("classes")));
    }

    /// <summary>
    /// The number in brackets is the row of the faulty cell, 4 for C4, or 1 when the fault belongs
    /// to the whole file or sheet. The YAML file is copied under the workbook's name, so its
    /// content has to give it away.
    /// </summary>
    [Theory]
    [InlineData("broken-formula.xlsx", "(4): error: CardData!C4: the formula gives #DIV/0!")]
    [InlineData("broken-number.xlsx", "(4): error: CardData!C4: price: 'cheap' is no whole number")]
    [InlineData("broken-date.xlsx", "(4): error: CardData!C4: the spreadsheet took this for a date")]
    [InlineData("broken-header.xlsx", "(2): error: CardData!C2: CardData has no column 'prices'; did you mean 'price'?")]
    [InlineData("cards.yaml", "(1): error: this can't be read as a workbook")]
    [InlineData("new.xlsx", "(1): error: Stage Prop")]
    public void A_broken_workbook_names_its_cell_and_leaves_the_old_tables(string broken, string fault)
    {
        string workbook = Copy(Tools, $"book/tables/{Tools}");
        Build("book");
        // Fills out as well, so that the snapshot below holds tables of the build and of the
        // converter.
        Convert(workbook);
        var before = Tables();

        Copy(broken, $"book/tables/{Tools}");
        var (status, said) = Convert(workbook, "--batch");
        Assert.Equal(1, status);
        Assert.StartsWith(workbook + fault, said);
        // The build must report the same fault in the same words as the converter.
        Assert.StartsWith(workbook + fault, Assert.Throws<ContentException>(() => Build("book")).ToString());
        Assert.Equal(before, Tables());

        // Sorted by path, since the order of GetFiles isn't guaranteed and the two snapshots are
        // compared by position.
        List<byte[]> Tables() => [.. Directory.GetFiles(Folder, "*.table", SearchOption.AllDirectories).Order().Select(File.ReadAllBytes)];
    }

    [Theory]
    [InlineData("xl/workbook.xml")]
    [InlineData("xl/_rels/workbook.xml.rels")]
    [InlineData("xl/worksheets/sheet1.xml")]
    [InlineData("xl/sharedStrings.xml")]
    public void A_workbook_that_has_lost_a_part_is_not_taken_for_an_empty_one(string part)
    {
        string workbook = Copy(Tools, Tools);
        // The archive has to be closed before the workbook is read, as the deletion is written to
        // disk on closing.
        using (ZipArchive archive = ZipFile.Open(workbook, ZipArchiveMode.Update))
            archive.GetEntry(part)!.Delete();
        Assert.Throws<WorkbookException>(() => Workbook.Read(workbook));
    }

    [Fact]
    public void Its_rows_are_judged_by_the_checks_of_all_tables()
    {
        Copy("broken-reference.xlsx", $"book/tables/{Tools}");
        // The cell itself is readable; the fault shows only when upgrade is looked up among the
        // cards.
        Assert.EndsWith("(4): error: CardData!D4: upgrade: CardData has no 'c'", Assert.Throws<ContentException>(() => Build("book")).ToString());
    }

    /// <summary>
    /// Row 2 holds the headers. B2:C4 leaves rows 3 and 4, so two records; B2 alone is a starting
    /// point and gives three.
    /// </summary>
    [Theory]
    [InlineData("B2:C4", 2)]
    [InlineData("B2", 3)]
    public void A_range_has_its_headers_in_its_first_row(string range, int rows)
    {
        RawSheet sheet = Assert.Single(Workbook.Read(Copy(Tools, Tools), "CardData", ExcelCellRange.Parse(range)));
        // Record 1 is the second one below the header, hence B4. Its text keeps the spaces and the
        // leading zeros.
        Assert.Equal(("灯りの札", rows, " 007 ", "B4"), (sheet.Header[0], sheet.Records.Count, sheet[1, 0], sheet.CellAt(1, 0).CellName));
    }

    [Fact]
    public void Every_form_on_the_way_gives_the_same_rows()
    {
        string workbook = Copy(Tools, Tools), yaml = ExcelConverter.XlsxToYml(workbook), sheets = YamlToJson.ConvertToJson(yaml);
        Assert.Equal(In("Dev_DataBase_Tools.yml"), yaml);
        string rows = LumiSerializer.JsonFileToJsonString<CardData_xlsx>(sheets);
        Assert.Equal(rows, JsonXlsxAdapter.FromYamlFile<CardData>(yaml));
        Assert.Equal(rows, File.ReadAllText(ExcelConverter.XlsxToJsonFile<CardData>(workbook)));

        LumiSerializer.XlsxFileToByteFile<CardData_xlsx>(workbook);
        LumiSerializer.ByteFileToJsonFile<CardData_xlsx>(In("Design_DataBase_Tools.kdx"), In("back.json"));
        // Compared as bytes after a trip from workbook to binary to JSON, so a value lost on the
        // way would show.
        Assert.Equal(LumiSerializer.JsonStringToByteArray<CardData_xlsx>(rows), LumiSerializer.JsonFileToByteArray<CardData_xlsx>(In("back.json")));
        Assert.Equal(["灯り", "灯り+", "null"], LumiSerializer.DeserializeFromXlsx<CardData_xlsx>(workbook)!.Records!.Select(card => card.Cardid));

        Assert.Throws<IOException>(() => LumiSerializer.JsonFileToByteFile<CardData_xlsx>(yaml, In("Design_DataBase_Tools.kdx")));
        // The failed write must leave the earlier file whole, with its three records.
        Assert.Equal(3, LKDX.FromKDX<CardData_xlsx>(In("Design_DataBase_Tools.kdx"))!.Records!.Count);
    }

    /// <summary>
    /// Single makes the test fail if the folder plans anything but exactly one product.
    /// </summary>
    void Build(string content) => new TableMaker().Plan(In(content)).Single().Make(new Products(In(content)));

    byte[] Table<T>(string folder) => File.ReadAllBytes(TableAssets.FileOf(typeof(T), In(folder)));
}
