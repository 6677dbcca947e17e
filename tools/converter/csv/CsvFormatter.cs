using LumiKDX.DataConversion;

namespace LumiKDX.Serializer;

enum ECsvKeyedSheet
{
    None = 0,
    /// <summary>A line for each column, beginning with its name.</summary>
    KeyedLines = 1,
    /// <summary>A line of names, then a line for each object, parted by semicolons.</summary>
    KeyedColumns = 2,
}

/// <summary>
/// Plain comma-separated text of an object's stored properties, or of plain values. Every value is followed by its separator, and nothing is quoted:
/// what holds a comma or a line break belongs in a workbook. A piece that can't be read is logged and left blank.
/// </summary>
static class CsvFormatter
{
    const string Prefix = "LumiKDX::CsvFormatter::";

    static readonly Type[] primitives = [typeof(int), typeof(float), typeof(bool), typeof(string), typeof(char)];

    public static string ObjectToCsvLine<T>(T data) => Line(Values(data));

    public static string ObjectArrayToCsvString<T>(IEnumerable<T> objects, ECsvKeyedSheet keyType = ECsvKeyedSheet.None) => Lines(keyType switch
    {
        ECsvKeyedSheet.None => objects.Select(ObjectToCsvLine),
        ECsvKeyedSheet.KeyedLines => Column.Of(typeof(T)).Select(column => Line([column.Property.Name, .. objects.Select(data => column.Property.GetValue(data))])),
        ECsvKeyedSheet.KeyedColumns => [Line(Column.Of(typeof(T)).Select(column => column.Property.Name), ';'), .. objects.Select(data => Line(Values(data), ';'))],
        _ => [],
    });

    public static void ObjectArrayToCsvFile<T>(string filePath, IEnumerable<T> objects, ECsvKeyedSheet keyType = ECsvKeyedSheet.None)
    {
        if (IsCsv(filePath, nameof(ObjectArrayToCsvFile)))
            UtilFile.Replace(filePath, ObjectArrayToCsvString(objects, keyType));
    }

    public static string PrimitiveArrayToCsvLine<T>(T[] primitiveArray)
    {
        if (primitives.Contains(typeof(T)))
            return Line(primitiveArray.OfType<object>());
        Log.Warning($"{Prefix}PrimitiveArrayToCsvFile - Type {typeof(T).Name} is not a primitive type");
        return "";
    }

    public static string PrimitiveDatabaseToCsvString<T>(T[][] primitiveDB) => Lines(primitiveDB.Select(PrimitiveArrayToCsvLine));

    public static void PrimitiveDatabaseToCsvFile<T>(string filePath, T[][] primitiveDB) => UtilFile.Replace(filePath, PrimitiveDatabaseToCsvString(primitiveDB));

    /// <summary>Properties for which the line is too short keep their defaults.</summary>
    public static T CsvLineToObject<T>(string csvLine)
    {
        object made = Activator.CreateInstance<T>()!;
        foreach (var (column, piece) in Column.Of(typeof(T)).Zip(csvLine.TrimEnd('\r').Split(',')))
            if (column.Set(made, piece) != null)
                Log.Warning($"{Prefix}FromCsvLineToObject can't convert {piece} to {column.Property.PropertyType}");
        return (T)made;
    }

    public static T[] CsvLinesToObjectArray<T>(IEnumerable<string> csvLines) => [.. csvLines.Select(CsvLineToObject<T>)];

    public static T[] CsvStringToObjectArray<T>(string csvString) => CsvLinesToObjectArray<T>(csvString.Trim() is { Length: > 0 } text ? text.Split('\n') : []);

    public static T[] CsvFileToObjectArray<T>(string filePath) => CsvStringToObjectArray<T>(File.ReadAllText(filePath));

    /// <summary>An element for every piece, so a written line comes back with a blank one at its end.</summary>
    public static T?[] CsvLineToPrimitiveArray<T>(string csvLine) => [.. csvLine.Trim().Split(',').Select((piece, index) =>
    {
        if (piece.Length == 0)
            return default;
        if (Column.Parse(typeof(T), piece) is T value)
            return value;
        Log.Warning($"{Prefix}CsvLineToPrimitiveArray - Can't convert {piece} at index {index} of type {typeof(string)} to {typeof(T).Name}");
        return default(T);
    })];

    public static T?[][] CsvStringToPrimitiveDB<T>(string csvString) => [.. csvString.Split('\n').Select(CsvLineToPrimitiveArray<T>)];

    public static T?[][] CsvFileToPrimitiveDB<T>(string filePath) => IsCsv(filePath, nameof(CsvFileToPrimitiveDB)) ? CsvStringToPrimitiveDB<T>(File.ReadAllText(filePath)) : [];

    static IEnumerable<object?> Values<T>(T data) => Column.Of(typeof(T)).Select(column => column.Property.GetValue(data));

    static string Line(IEnumerable<object?> values, char separator = ',') => string.Concat(values.Select(value => $"{value}{separator}"));

    static string Lines(IEnumerable<string> lines) => string.Concat(lines.Select(line => line + '\n'));

    static bool IsCsv(string path, string operation)
    {
        bool isCsv = UtilFile.HasExtension(path, ".csv");
        if (!isCsv)
            Log.Warning($"{Prefix}{operation} - File {path} is not a csv file");
        return isCsv;
    }
}
