/*
 * Follows a sheet that has no record class yet from workbook to typed rows. A first conversion
 * writes the class, Compile turns it into Props.dll, and a second conversion takes that assembly
 * through --with and writes the table. The rows are then read back by reflection, since their type
 * doesn't exist when the tests are built. A second test checks how a column's type is guessed.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using LumiKDX.CodeGeneration;

namespace Converter.Tests;

public sealed class RecordClassTests : ConverterTest
{
    [Fact]
    public void A_new_sheet_gets_a_class_that_compiles_and_reads_it()
    {
        string workbook = Copy("new.xlsx", "Design_DataBase_Props.xlsx");
        Assert.Equal(0, Convert(workbook).Status);
        // Without a compiled class there is nothing to store the rows as, so the first run ends
        // well but leaves no tables.
        Assert.False(Directory.Exists(In("out/kdx")));
        string assembly = Compile(In("classes"));

        Assert.Equal(0, Convert(workbook, "--with", assembly, "--batch").Status);
        // Loaded from bytes, so the file isn't held open and Dispose can delete the folder.
        Assembly made = Assembly.Load(File.ReadAllBytes(assembly));
        Type row = made.GetType("LumiKDX.DataConversion.StageProp")!;
        Assert.Equal(["name", "maxhp", "weight", "flies"], Column.Of(row).Take(4).Select(column => column.Header));
        dynamic rows = typeof(TableAssets).GetMethod(nameof(TableAssets.Load))!.MakeGenericMethod(row).Invoke(null, [In("out")])!;
        dynamic first = rows[0], second = rows[1];
        Assert.Equal(("書き割り", 10, 2.5f, true, false), ((string)first.Name, (int)first.Maxhp, (float)second.Weight, (bool)first.IsFlies, (bool)second.IsFlies));
        Assert.Equal(new Vector3(-1.5f, 2, 3), (Vector3)first.GetpushAsVector3);
        Assert.Equal([1, 2.5f], (List<float>)first.GetCostList);
        Assert.Equal(["う", null], (List<string?>)second.GetWordList);
        Assert.Equal([false, true], (List<bool>)second.GetLitList);
        // Setting the vector rewrites the text column behind it, quotes included, because the
        // commas are part of one cell.
        second.GetpushAsVector3 = new Vector3(1, -2, 3);
        Assert.Equal(("\"1,-2,3\"", new Vector3(1, -2, 3)), ((string)second.Push, (Vector3)second.GetpushAsVector3));
    }

    /// <summary>
    /// One stray text leaves 10, abc, 12 an int column. 3000000000 is beyond int's 2147483647 and
    /// gives float.
    /// </summary>
    [Theory]
    [InlineData("int", "10", "abc", "12")]
    [InlineData("float", "1", "2.5")]
    [InlineData("float", "3000000000")]
    [InlineData("bool", "3", "No")]
    [InlineData("string", "007", "NaN")]
    public void A_columns_type_is_guessed_from_its_cells(string type, params string[] cells) => Assert.Equal(type, RecordClass.FindTypeName([.. cells.Select(SheetJson.Token)]));

    /// <summary>As strictly as the game is compiled.</summary>
    string Compile(string sources)
    {
        string compiler = GetType().Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Compiler").Value!;
        // The generated classes use List without a using of their own, so it is supplied here.
        File.WriteAllText(Path.Combine(sources, "Usings.cs"), "global using System.Collections.Generic;");
        string[] known = ["System.Private.CoreLib", "System.Runtime", "System.Collections", "System.Numerics.Vectors"];
        var (status, said) = Run([compiler, "-target:library", "-nullable:enable", "-warnaserror", $"-out:\"{In("Props.dll")}\"", $"-r:{typeof(CardData).Assembly.Location}",
            .. known.Select(name => $"-r:{RuntimeEnvironment.GetRuntimeDirectory()}{name}.dll"), .. Directory.GetFiles(sources, "*.cs", SearchOption.AllDirectories)]);
        Assert.True(status == 0, said);
        return In("Props.dll");
    }
}
