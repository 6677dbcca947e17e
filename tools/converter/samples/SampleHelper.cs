/*
 * Runs sample data through the serializer as bytes, CSV and JSON, in memory and by way of files,
 * and logs what each step returns. Each public method is a sample of its own, makes its own data
 * and begins with a heading. Within a method the order matters: a file is written first, and the
 * later steps read that same file. The two list samples share ThroughBytes, and all output passes
 * through Tell, which bDebug can silence. Nothing compares the results; a reader judges them from
 * the log.
 */
using LumiKDX.TestSamples.TestEnums;
using static LumiKDX.Serializer.LumiSerializer;

namespace LumiKDX.TestSamples.Usage;

/// <summary>Round trips through every form, each of which tells what came back.</summary>
sealed class SampleHelper(string testDataPath, bool bDebug)
{
    /// <summary>
    /// These three properties only combine paths; this class creates no folder itself.
    /// </summary>
    string TestByteDataPath => Path.Combine(testDataPath, "Bytes");
    string TestCsvDataPath => Path.Combine(testDataPath, "Csv");
    string TestJsonDataPath => Path.Combine(testDataPath, "Json");

    public void IntListBytesSerialization(int listSize)
    {
        Heading($"Integer List Byte Serialization Samples for List of {listSize} Integers");
        // The numbers start at 0, so a size of 100 is shown as "0|1|" and so on up to "99|".
        ThroughBytes([.. Enumerable.Range(0, listSize)], "list", "SampleIntList.kdx", (int number) => $"{number}|");
    }

    public void BytesSerializationSamples(int listSize)
    {
        Heading($"Custom Class Object List Byte Serialization Samples for List of {listSize} Custom Class Objects");
        ThroughBytes(Objects(listSize, "Class_"), "Custom Class Object list", "SampleCustomClassList.kdx", made => $"{made.MyString}|");
    }

    public void StringCsvSerialization(int arrayW, int arrayH)
    {
        Heading($"CSV Tests for 2D String Array with dimensions {arrayW}x{arrayH}");
        // The first size counts the rows and the second the cells in each. A cell is its row
        // number and a letter for its column, so 10 by 10 runs from "0A" to "9J".
        string[][] table = [.. Enumerable.Range(0, arrayW).Select(i => Enumerable.Range(0, arrayH).Select(j => $"{i}{(char)('A' + j)}").ToArray())];
        string csv = LumiSerializer.Primitive2DArrayToCsvString(table), file = Path.Combine(TestCsvDataPath, "SampleStringDB.csv");
        Tell($"Serialized 2D String Array into Csv String : \n{csv}");
        Tell($"Deserialized Csv String into 2D String Array : \n{Rows(LumiSerializer.PrimitiveFromCsvString<string>(csv))}");
        LumiSerializer.Primitive2DArrayToCsvFile(file, table);
        Tell($"Serialized and Saved 2D String Array to Csv File {file}");
        Tell($"Deserialized Csv File {file} into 2D String Array : \n{Rows(LumiSerializer.PrimitiveFromCsvFile<string>(file))}");

        static string Rows(string?[][] rows) => string.Concat(rows.Select(row => string.Join('|', row) + '\n'));
    }

    public void CsvSerializationSamples(int arrayLenght)
    {
        Heading($"CSV Custom Class Object Tests for Object Array of {arrayLenght} Objects");
        // Values differ from run to run. The upper bound of Next is exclusive, so MyInt lies
        // between -1000 and 999. The enum is cast from 0 up to its member count less one, which
        // presumes members numbered from 0 without gaps.
        var database = new CsvDBSampleClass
        {
            CompatibleSampleClassArray = [.. Enumerable.Range(0, arrayLenght).Select(i => new CsvCompatibleSampleClass
            {
                MyString = $"MC_{i}",
                MyEnum = (EMyEnum)Random.Shared.Next(Enum.GetValues<EMyEnum>().Length),
                MyInt = Random.Shared.Next(-1000, 1000),
            })],
        };
        string csv = LumiSerializer.ToCsvString(database.CompatibleSampleClassArray);
        string file = Path.Combine(TestCsvDataPath, "CustomClassSample.csv"), byteFile = Path.Combine(TestByteDataPath, "CustomClassCsv.kdx");
        Tell($"Serialized Custom Object Class to CsvString \n{csv}");
        // The rows that were read are written as CSV again, so this text can be held against the
        // one logged just before.
        Tell($"Deserialized Custom Object Class From CsvString \n{LumiSerializer.ToCsvString(LumiSerializer.FromCsvString<CsvCompatibleSampleClass>(csv))}");
        LumiSerializer.ToCsvFile(database.CompatibleSampleClassArray, file);
        Tell($"Serialized and Saved Custom Class Array into Csv file {file}");
        Tell($"Deserialized Custom Class Array from {file} \n{LumiSerializer.ToCsvString(LumiSerializer.FromCsvFile<CsvCompatibleSampleClass>(file))}");
        Tell($"Serialized Csv File {file} into a Byte Array \n{Rows(LumiSerializer.CsvFileToByteArray<CsvCompatibleSampleClass>(file))}");
        // Needs the CSV file saved above. The byte file is then read back from the disk, so the
        // next message shows what was stored there.
        LumiSerializer.CsvFileToByteFile<CsvCompatibleSampleClass>(file, byteFile);
        Tell($"Serialized Csv File {file} into Byte File {byteFile}　\n{Rows(File.ReadAllBytes(byteFile))}");

        // The bytes hold an array of rows, not the CSV text, so they are deserialized before they
        // can be shown.
        static string Rows(byte[] bytes) => string.Concat(DeserializeFromByteArray<CsvCompatibleSampleClass[]>(bytes)!.Select(row => $"{row.MyString}|{row.MyEnum}|{row.MyInt}\n"));
    }

    public void JsonSerializationSample(int size)
    {
        Heading($"Object List Json Serialization Samples for List of {size} MultiformattableClass");
        var holder = new MultiformattableWithCustomClassProperties { MultiFormattableClassList = Objects(size, "MClass_") };
        string json = LumiSerializer.ToJsonString(holder), file = Path.Combine(TestJsonDataPath, "SampleClassDB.json"), byteFile = Path.Combine(TestByteDataPath, "FromJsonSample.kdx");
        // The line breaks after "[" are for the log alone; json itself is unchanged and is parsed
        // in the next step.
        Tell($"Serialized Custom Class Object into JsonString : {json.Replace("[", "[\n")}");
        Tell($"Deserialized from Json String to Custom Class Object :\n{Names(LumiSerializer.FromJsonString<MultiformattableWithCustomClassProperties>(json)!)}");
        LumiSerializer.ToJsonFile(file, holder);
        Tell($"Serialized Custom Class Object to JsonFile {file}");
        Tell($"Deserialized Json File Into Custom Class Object : \n{Names(LumiSerializer.FromJsonFile<MultiformattableWithCustomClassProperties>(file)!)}");
        Tell($"Serialized Json File Into ByteArray \n{Json(LumiSerializer.JsonFileToByteArray<MultiformattableWithCustomClassProperties>(file))}");
        LumiSerializer.JsonFileToByteFile<MultiformattableWithCustomClassProperties>(file, byteFile);
        Tell($"Made ByteFile{byteFile} from Json File{file} \n{Json(File.ReadAllBytes(byteFile))}");

        static string Names(MultiformattableWithCustomClassProperties read) => string.Concat(read.MultiFormattableClassList.Select(made => made.MyString + '\n'));
        // The bytes become an object, a second instance is constructed from that one, and the
        // second is written as JSON.
        static string Json(byte[] bytes) => LumiSerializer.ToJsonString(new MultiformattableWithCustomClassProperties(DeserializeFromByteArray<MultiformattableWithCustomClassProperties>(bytes)!));
    }

    /// <summary>
    /// Numbers are padded to three digits, as in "Class_000" and "Class_009"; from 1000 on they
    /// simply grow longer. A count of 0 gives an empty list.
    /// </summary>
    static List<MultiformattableClass> Objects(int count, string name) => [.. Enumerable.Range(0, count).Select(i => new MultiformattableClass { MyString = $"{name}{i:000}" })];

    /// <summary>
    /// Takes the list through a byte array and then through a file, and turns each item that comes
    /// back into text with show. The file has to be saved before its last step. The called text
    /// appears only in the message about the byte array.
    /// </summary>
    void ThroughBytes<T>(List<T> list, string called, string fileName, Func<T, string> show)
    {
        string file = Path.Combine(TestByteDataPath, fileName);
        byte[] bytes = SerializeToByteArray(list);
        Tell("Serialized list to Byte Array");
        Tell($"Deserialized {called} from Byte Array : \n{string.Concat(DeserializeFromByteArray<List<T>>(bytes)!.Select(show))}");
        LumiSerializer.SerializeToByteFile(file, list);
        Tell($"Serialized and Saved List to Byte File {file}");
        Tell($"Deserialized list from Byte File {file} : \n{string.Concat(LumiSerializer.DeserializeFromByteFile<List<T>>(file)!.Select(show))}");
    }

    void Heading(string text) => Tell($"<color=blue>===== Running {text} ======</color>");

    /// <summary>
    /// Callers build the message before this test is made, so the conversions inside their messages
    /// run, and can throw, even when bDebug is false. Only the logging is skipped.
    /// </summary>
    void Tell(string message)
    {
        if (bDebug)
            Log.Info(message);
    }
}
