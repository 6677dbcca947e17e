/*
 * Joins the byte form of LumiSerializer to files and texts, through extension members that are
 * called as if they were its own. Bytes are the hub: JSON and CSV are read into objects and then
 * serialized, a workbook becomes JSON first, and the way back deserializes before it writes text.
 * Writers finish the whole content before UtilFile.Replace gets it, so a conversion that throws
 * never touches the target.
 */
using LumiKDX.DataConversion;

namespace LumiKDX.Serializer;

/// <summary>
/// What <see cref="LumiSerializer"/> can do for tools only: files, JSON, CSV and workbooks. The game has just the bytes, and so can't reach the slow ways.
/// Whatever fails throws, and leaves the file that it was to write as it was.
/// </summary>
static class Conversions
{
    // Files of bytes
    extension(LumiSerializer)
    {
        // Extension members are also plain static methods of this class, so they call one another
        // by bare name. What LumiSerializer declares itself needs the class name in front.
        public static T? DeserializeFromByteFile<T>(string path) => LumiSerializer.DeserializeFromByteArray<T>(File.ReadAllBytes(path));
        public static void SerializeToByteFile<T>(string path, T? value) => UtilFile.Replace(path, LumiSerializer.SerializeToByteArray(value));
    }

    extension(LKDX)
    {
        public static T? FromKDX<T>(string path) => DeserializeFromByteFile<T>(path);
    }

    // JSON
    extension(LumiSerializer)
    {
        public static string ToJsonString<T>(T? value) => RecordJson.Write(value);
        // Goes through the bytes rather than returning what RecordJson read, so the result is what
        // a reader of the stored form would get.
        public static T? FromJsonString<T>(string json) => LumiSerializer.DeserializeFromByteArray<T>(JsonStringToByteArray<T>(json));
        public static T? FromJsonFile<T>(string path) => LumiSerializer.DeserializeFromByteArray<T>(JsonFileToByteArray<T>(path));
        public static byte[] JsonStringToByteArray<T>(string json) => LumiSerializer.SerializeToByteArray(RecordJson.Read<T>(json));
        public static void JsonStringToByteFile<T>(string json, string bytePath) => UtilFile.Replace(bytePath, JsonStringToByteArray<T>(json));
        // Json checks the extension before the file is opened, so a wrong name throws without any
        // reading.
        public static byte[] JsonFileToByteArray<T>(string path) => JsonStringToByteArray<T>(File.ReadAllText(Json(path)));
        public static void JsonFileToByteFile<T>(string jsonPath, string bytePath) => UtilFile.Replace(bytePath, JsonFileToByteArray<T>(jsonPath));
        // The path is checked before the value is turned into text, and nothing is written if it
        // doesn't end in .json.
        public static void ToJsonFile<T>(string jsonPath, T? value) => UtilFile.Replace(Json(jsonPath), ToJsonString(value));
        public static void ByteArrayToJsonFile<T>(string jsonPath, byte[] bytes) => ToJsonFile(jsonPath, LumiSerializer.DeserializeFromByteArray<T>(bytes));
        public static void ByteFileToJsonFile<T>(string bytePath, string jsonPath) => ByteArrayToJsonFile<T>(jsonPath, File.ReadAllBytes(bytePath));
    }

    // CSV: an object a line, stored as an array
    extension(LumiSerializer)
    {
        public static T[] FromCsvLines<T>(IEnumerable<string> lines) => CsvFormatter.CsvLinesToObjectArray<T>(lines);
        public static T[] FromCsvString<T>(string csv) => CsvFormatter.CsvStringToObjectArray<T>(csv);
        public static T[] FromCsvFile<T>(string path) => CsvFormatter.CsvFileToObjectArray<T>(path);
        // The bytes hold a T[], even for a single line, and have to be read back as T[] and not as
        // T.
        public static byte[] CsvStringToByteArray<T>(string csv) => LumiSerializer.SerializeToByteArray(FromCsvString<T>(csv));
        // Unlike the JSON members, this doesn't look at the extension: any text file is taken.
        public static byte[] CsvFileToByteArray<T>(string path) => CsvStringToByteArray<T>(File.ReadAllText(path));
        public static void CsvStringToByteFile<T>(string csv, string bytePath) => UtilFile.Replace(bytePath, CsvStringToByteArray<T>(csv));
        public static void CsvFileToByteFile<T>(string csvPath, string bytePath) => CsvStringToByteFile<T>(File.ReadAllText(csvPath), bytePath);
        // Writes no line of names, as CsvFormatter's default is None. Two properties 1 and 2 give
        // "1,2," and a line break; on reading, the blank piece after the last comma is dropped
        // because there is no third property to pair it with.
        public static string ToCsvString<T>(IEnumerable<T> objects) => CsvFormatter.ObjectArrayToCsvString(objects);
        public static void ToCsvFile<T>(IEnumerable<T> objects, string path) => UtilFile.Replace(path, ToCsvString(objects));
        // Stored null counts as an empty array and gives an empty text.
        public static string ByteArrayToCsvString<T>(byte[] bytes) => ToCsvString(LumiSerializer.DeserializeFromByteArray<T[]>(bytes) ?? []);
        public static string ByteFileToCsvString<T>(string bytePath) => ByteArrayToCsvString<T>(File.ReadAllBytes(bytePath));
        public static void ByteArrayToCsvFile<T>(byte[] bytes, string csvPath) => UtilFile.Replace(csvPath, ByteArrayToCsvString<T>(bytes));
        public static void ByteFileToCsvFile<T>(string bytePath, string csvPath) => ByteArrayToCsvFile<T>(File.ReadAllBytes(bytePath), csvPath);
        // Blank pieces are kept here, unlike with objects. For int, "1,2," and a line break give
        // the rows [1, 2, 0] and [0]: one element for the piece after the last comma, one row for
        // the empty text after the break.
        public static T?[][] PrimitiveFromCsvString<T>(string csv) => CsvFormatter.CsvStringToPrimitiveDB<T>(csv);
        // Reads the file itself, since CsvFormatter.CsvFileToPrimitiveDB would log a warning and
        // return no rows for a name that doesn't end in .csv.
        public static T?[][] PrimitiveFromCsvFile<T>(string path) => PrimitiveFromCsvString<T>(File.ReadAllText(path));
        public static string Primitive2DArrayToCsvString<T>(T[][] table) => CsvFormatter.PrimitiveDatabaseToCsvString(table);
        public static void Primitive2DArrayToCsvFile<T>(string path, T[][] table) => CsvFormatter.PrimitiveDatabaseToCsvFile(path, table);
    }

    // Workbooks: T is a container, such as CardData_xlsx
    extension(LumiSerializer)
    {
        // The container T only serves to find the type of its content, by which the sheets' JSON
        // is put together. The result is JSON text, not an object.
        public static string JsonFileToJsonString<T>(string sheetsPath) => JsonXlsxAdapter.ConstructJson(Containers.DataContentType(typeof(T)), SheetJson.ReadFile(sheetsPath));

        public static string XlsxFileToJsonString<T>(string path, string? sheetName = null, ExcelCellRange range = default) =>
            ExcelConverter.XlsxToJsonString(Containers.DataContentType(typeof(T)), path, sheetName, range);

        // The JSON is built for the content type of T but read as T itself, so both have to agree
        // on its shape.
        public static byte[] XlsxFileToByteArray<T>(string path, string? sheetName = null, ExcelCellRange range = default) =>
            JsonStringToByteArray<T>(XlsxFileToJsonString<T>(path, sheetName, range));

        // Without a bytePath the result lies beside the workbook: CardData.xlsx gives
        // CardData.kdx.
        public static void XlsxFileToByteFile<T>(string path, string? sheetName = null, ExcelCellRange range = default, string? bytePath = null) =>
            UtilFile.Replace(string.IsNullOrEmpty(bytePath) ? Path.ChangeExtension(path, ".kdx") : bytePath, XlsxFileToByteArray<T>(path, sheetName, range));

        public static T? DeserializeFromXlsx<T>(string path, string? sheetName = null, ExcelCellRange range = default) =>
            LumiSerializer.DeserializeFromByteArray<T>(XlsxFileToByteArray<T>(path, sheetName, range));
    }

    /// <summary>
    /// Hands the path back unchanged so that it can stand inside a call. Case doesn't matter:
    /// ".JSON" passes too.
    /// </summary>
    static string Json(string path) => UtilFile.HasExtension(path, ".json") ? path : throw new IOException($"LumiKDX::LumiSerializer - {path} is not a json file");
}
