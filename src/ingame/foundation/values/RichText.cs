using System.Text.RegularExpressions;

namespace Custom.Utilities;

/// <summary>The marks that writers put into card texts, and the tags that they become.</summary>
static partial class RichText
{
    public const string IntensityMergeTag = "<imerge>";
    public const string TimerTag = "<timer>";
    public const string IntensityTag = "<intensity>";
    public const string EnergyTag = "<energy>";
    public const string HideTag = "<hide>";

    const string KeyStart = "{", KeyEnd = "}", KeyColour = "keyword";
    const string InstructionStart = "¿", InstructionEnd = "?";

    /// <summary>What becomes of each mark, in the order in which they are replaced.</summary>
    public static IReadOnlyList<KeyValuePair<string, string>> CustomTags { get; } =
    [
        .. Each("\n", "</br>", "<br>", "<=br>"),
        .. Each(TimerTag, "</tr>", "<tr>", "<=tr>", "</timer>", "<=timer>"),
        .. Each(IntensityTag, "</intensity>", "<int>", "<=intensity>"),
        .. Each(EnergyTag, "</energy>"),
        .. Each("", IntensityMergeTag),
        .. Each(InstructionStart, "<?>"),
        .. Each(InstructionEnd, "</?>"),
        .. Each(KeyStart, "<keyword>", "<key>", "<k>"),
        .. Each(KeyEnd, "</keyword>", "</key>", "</k>"),
        .. Each(HideTag, "</hide>", "<=hide>"),
    ];

    public static string ApplyCustomTags(string? source)
    {
        string text = source ?? "";
        if (!text.Contains('<'))
            return text;
        foreach (var (tag, replacement) in CustomTags)
            text = text.Replace(tag, replacement);
        return text;
    }

    public static string CleanTags(string? source) => Tag().Replace(source ?? "", "");

    /// <summary>The part of a card's text that tells the player what to choose: "¿…?", or "&lt;?>…&lt;/?>" as it is written.</summary>
    public static string ExtractInstruction(string? source) => ApplyCustomTags(Instruction().Match(source ?? "").Groups[1].Value);

    public static string RemoveInstruction(string? source) => Instruction().Replace(source ?? "", "");

    /// <summary>The ids of the keywords that a text marks, in lower case.</summary>
    public static List<string> ExtractKeywordsID(string? source, bool unique)
    {
        string[] ids = RegexUtils.ExtractAllBetween(ApplyCustomTags(source?.ToLowerInvariant()), KeyStart[0], KeyEnd[0]);
        return [.. unique ? ids.Distinct() : ids];
    }

    public static string ColorizeKeywords(string? description)
        => ApplyCustomTags(description).Replace(KeyStart, $"<color={KeyColour}>").Replace(KeyEnd, "</color>");

    static IEnumerable<KeyValuePair<string, string>> Each(string replacement, params string[] tags) => tags.Select(tag => KeyValuePair.Create(tag, replacement));

    [GeneratedRegex("<.*?>")] private static partial Regex Tag();
    [GeneratedRegex(@"(?:¿|<\?>)(.*?)(?:</\?>|\?)", RegexOptions.Singleline)] private static partial Regex Instruction();
}
