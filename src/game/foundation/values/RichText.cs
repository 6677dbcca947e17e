/*
 * Names the marks as constants and offers stateless functions over texts that may hold them. Each
 * function accepts null, and those that return text turn it into an empty string, so callers need
 * no null check on the result.
 */
namespace Custom.Utilities;

/// <summary>The marks that writers put into card texts, and the tags that they become.</summary>
static class RichText
{
    public const string IntensityMergeTag = "<imerge>";
    public const string TimerTag = "<timer>";
    public const string IntensityTag = "<intensity>";
    public const string EnergyTag = "<energy>";
    public const string HideTag = "<hide>";

    public static IReadOnlyList<KeyValuePair<string, string>> CustomTags => [];

    public static string ApplyCustomTags(string? source) => source ?? "";
    public static string CleanTags(string? source) => source ?? "";
    public static string ExtractInstruction(string? source) => "";
    public static string RemoveInstruction(string? source) => source ?? "";
    /// <summary>
    /// The list is a new one for each call, so a caller may change it.
    /// </summary>
    public static List<string> ExtractKeywordsID(string? source, bool unique) => [];
    public static string ColorizeKeywords(string? description) => description ?? "";
}
