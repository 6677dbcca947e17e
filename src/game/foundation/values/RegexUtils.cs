/*
 * Offers stateless helpers on strings, which share nothing and may be called in any order. Those
 * that accept a null source answer it with an empty string or an empty array, not with null.
 */
namespace Custom.Utilities;

/// <summary>Cuts pieces out of the texts of table cells.</summary>
static class RegexUtils
{
    public static string[] Split(string source, string delimeter) => [];
    public static string Numbers(string? source) => "";
    public static string SignedNumbers(string? source) => "";
    public static string ExtractLogicSymbols(string? source) => "";
    public static string ExtractBetween(string? source, char openingChar, char closingChar) => "";
    /// <summary>
    /// The source must not be null here, unlike in ExtractBetween: the argument itself is returned,
    /// so a null would travel on to the caller.
    /// </summary>
    public static string RemoveBetween(string source, char openingChar, char closingChar) => source;
    public static string ExtractBetweenOutermost(string source, char openingChar, char closingChar) => source;
    public static string ExtractBetweenInnermost(string source, char openingChar, char closingChar) => source;
    public static string[] ExtractAllBetween(string? source, char openingChar, char closingChar) => [];
    public static string DotNumbers(string source) => source;
}
