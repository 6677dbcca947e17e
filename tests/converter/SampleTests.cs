/*
 * Runs the sample program through the converter and checks the CSV side of the serializer. The
 * first test looks for known lines in what the process said and for files in its output folder.
 * The other two call the CSV code directly, once for writing and once for reading.
 */
using Hxt.SampleDataTypes;
using LumiKDX.TestSamples;
using LumiKDX.TestSamples.TestEnums;

namespace Converter.Tests;

public sealed class SampleTests : ConverterTest
{
    [Fact]
    public void The_samples_run_through()
    {
        var (status, said) = Convert("samples");
        Assert.True(status == 0 && !said.Contains("warning:"), said);
        Assert.All(["98|99|", "Class_009|", "9I|9J|\n", "MC_9|", "MClass_019\n", "Strong : yes\nBoss : True", "Velocity : (-1,0.5,0)", "Consumable : False"], text => Assert.Contains(text, said));
        Assert.True(File.Exists(In("out/samples/SampleFiles/Extra/sample_Block_001.yml")));

        // Of three sheets only one fits.
        List<DesignObjectData> objects = LumiSerializer.FromJsonFile<DesignObjectData_xlsx>(In("out/samples/SampleFiles/sample02.json"))!.Records!;
        Assert.Equal([("提灯", false, 0.5f), ("長椅子", true, 3)], objects.Select(row => (row.Name, row.IsRideable, row.GetSizeAsVector3.X)));
    }

    /// <summary>
    /// Layout 0 writes a line for each object, 1 a line for each member, and 2 a header line with
    /// semicolons. The second object shows how defaults look: empty, 0, None.
    /// </summary>
    [Theory]
    [InlineData(0, "灯,-3,TestF,\n,0,None,\n")]
    [InlineData(1, "MyString,灯,,\nMyInt,-3,0,\nMyEnum,TestF,None,\n")]
    [InlineData(2, "MyString;MyInt;MyEnum;\n灯;-3;TestF;\n;0;None;\n")]
    public void Csv_has_three_layouts(int layout, string text) =>
        Assert.Equal(text, CsvFormatter.ObjectArrayToCsvString<CsvCompatibleSampleClass>([new() { MyString = "灯", MyInt = -3, MyEnum = EMyEnum.TestF }, new()], (ECsvKeyedSheet)layout));

    [Fact]
    public void Csv_is_read_as_far_as_it_can_be()
    {
        // What can't be read becomes the default: x is no int and gives 0, while 5 is still read
        // as TestF after it.
        Assert.Equal([("a", 0, EMyEnum.TestF), ("b", 2, EMyEnum.None), ("c", 0, EMyEnum.None)],
            LumiSerializer.FromCsvString<CsvCompatibleSampleClass>("a,x,5,\r\nb,2\r\nc\r\n").Select(row => (row.MyString, row.MyInt, row.MyEnum)));
        Assert.Equal([1, 0, 3, 0], CsvFormatter.CsvLineToPrimitiveArray<int>("1,,3,"));
    }
}
