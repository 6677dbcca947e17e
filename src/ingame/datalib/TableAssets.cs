using System.Reflection;
using LumiKDX.DataConversion;

namespace LumiKDX;

/// <summary>The game's tables as assets: which there are, where they lie, what is in them.</summary>
public static class TableAssets
{
    public const string Bundle = "kdx";
    public const string Extension = ".table";

    /// <summary>The row classes of all tables that the game loads.</summary>
    public static IReadOnlyList<Type> Sheets { get; } = [.. typeof(TableAssets).Assembly.GetTypes().Where(type => type.IsDefined(typeof(XlsxAbleAttribute)))];

    /// <summary>"Tools" for cards and all that a heroine carries, "Enemies" for what she meets.</summary>
    public static string WorkbookOf(Type sheet) => sheet.GetCustomAttribute<XlsxAbleAttribute>()!.Workbook;

    public static string NameOf(Type sheet) => $"Dev_DataBase_{WorkbookOf(sheet)}_{sheet.Name}_xlsx".ToLowerInvariant();

    /// <summary>Where a table lies in a folder that the content builder or the converter has filled.</summary>
    public static string FileOf(Type sheet, string folder) => Path.Combine(folder, Bundle, NameOf(sheet) + Extension);

    /// <summary>The rows of a table, in order. Without its tables there is no game, so a missing one is an error.</summary>
    /// <param name="folder">Where tables lie that take the place of the game's own.</param>
    public static IReadOnlyList<T> Load<T>(string? folder = null)
    {
        string name = NameOf(typeof(T));
        byte[]? bytes = folder == null ? Assets.Load<byte[]>(Bundle, name) : File.ReadAllBytes(FileOf(typeof(T), folder));
        return LKDX.FromKDX<JsonXlsxAbleList<T>>(bytes ?? throw new FileNotFoundException($"the table {Bundle}/{name} is missing"))?.Records ?? [];
    }
}
