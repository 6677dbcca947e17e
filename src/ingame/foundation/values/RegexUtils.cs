using System.Text.RegularExpressions;

namespace Custom.Utilities;

/// <summary>Cuts pieces out of the texts of table cells.</summary>
static partial class RegexUtils
{
    public static string[] Split(string source, string delimeter) => Regex.Split(source, delimeter);

    /// <summary>The first run of digits.</summary>
    public static string Numbers(string? source) => Digits().Match(source ?? "").Value;

    /// <summary>The first run of digits with the minus signs before it.</summary>
    public static string SignedNumbers(string? source) => SignedDigits().Match(source ?? "").Value;

    /// <summary>The comparison in a clause such as "hp>=10". One of two characters goes before one of a single character, wherever they stand.</summary>
    public static string ExtractLogicSymbols(string? source)
    {
        Match match = DoubleSymbol().Match(source ?? "");
        return match.Success ? match.Value : SingleSymbol().Match(source ?? "").Value;
    }

    /// <summary>What stands between the first opening character and the next closing one.</summary>
    public static string ExtractBetween(string? source, char openingChar, char closingChar)
        => Inside(Regex.Match(source ?? "", Enclosed(openingChar, closingChar)), openingChar);

    /// <summary>Empties every pair of delimiters: "a(bc)d" becomes "a()d".</summary>
    public static string RemoveBetween(string source, char openingChar, char closingChar)
        => Regex.Replace(source, Enclosed(openingChar, closingChar), _ => $"{openingChar}{closingChar}");

    /// <summary>"b(c)d" of "a(b(c)d)e". A text without such a pair comes back as it is.</summary>
    public static string ExtractBetweenOutermost(string source, char openingChar, char closingChar)
    {
        int start = source.IndexOf(openingChar), end = source.LastIndexOf(closingChar);
        return start >= 0 && end > start ? source[(start + 1)..end] : source;
    }

    /// <summary>"c" of "a(b(c)d)e". A text without such a pair comes back as it is.</summary>
    public static string ExtractBetweenInnermost(string source, char openingChar, char closingChar)
    {
        int start = source.LastIndexOf(openingChar), end = start < 0 ? -1 : source.IndexOf(closingChar, start + 1);
        return end >= 0 ? source[(start + 1)..end] : source;
    }

    /// <summary>What stands between each pair of delimiters, in order. A ";" inside parts it further; empty pieces are left out.</summary>
    public static string[] ExtractAllBetween(string? source, char openingChar, char closingChar)
        => [.. Regex.Matches(source ?? "", Enclosed(openingChar, closingChar)).SelectMany(match => Inside(match, openingChar).Split(';', StringSplitOptions.RemoveEmptyEntries))];

    /// <summary>Whatever parts the numbers of a text becomes one dot: "2019/01/05" is "2019.01.05".</summary>
    public static string DotNumbers(string source)
    {
        string dotted = NoDigits().Replace(source, ".");
        return dotted.StartsWith('.') ? dotted[1..] : dotted;
    }

    static string Enclosed(char opening, char closing) => $"{Regex.Escape(opening.ToString())}(.*?){Regex.Escape(closing.ToString())}";

    static string Inside(Match match, char opening) => match.Groups[1].Value.Replace(opening.ToString(), "");

    [GeneratedRegex(@"\d+")] private static partial Regex Digits();
    [GeneratedRegex(@"-*\d+")] private static partial Regex SignedDigits();
    [GeneratedRegex(@"\D+")] private static partial Regex NoDigits();
    [GeneratedRegex(@"xx|==|!=|>=|<=|!⊇|!\$|!\^")] private static partial Regex DoubleSymbol();
    [GeneratedRegex(@"[<>⊇%^$]")] private static partial Regex SingleSymbol();
}
