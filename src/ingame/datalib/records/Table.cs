using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>A table as its file holds it: the rows of one sheet, in order.</summary>
public class JsonXlsxAbleList<T>
{
    [Key(1)] public List<T>? Records { get; set; }
}

/// <summary>Marks a sheet that becomes a table of the game, and names its workbook.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class XlsxAbleAttribute(string workbook) : Attribute
{
    public string Workbook => workbook;
}
