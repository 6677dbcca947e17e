/*
 * Tests a single char against fixed Unicode ranges. The tests overlap, so a character can belong
 * to two scripts: the long vowel mark U+30FC is both hiragana and katakana.
 */
namespace Teka.Common;

/// <summary>To which script a character belongs, for the names that players give themselves.</summary>
static class CharacterCodeHelper
{
    public static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u30A0' or '\u30FC';
    /// <summary>Half-width forms included.</summary>
    public static bool IsKatakana(char c) => c is >= '\u3099' and <= '\u309C' or >= '\u30A0' and <= '\u30FF' or >= '\u31F0' and <= '\u31FF' or >= '\uFF65' and <= '\uFF9F';
    /// <summary>
    /// A char is one UTF-16 unit, so kanji beyond U+FFFF, which take two, do not match.
    /// </summary>
    public static bool IsKanji(char c) => c is >= '\u4E00' and <= '\u9FCF' or >= '\uF900' and <= '\uFAFF' or >= '\u3400' and <= '\u4DBF';
    public static bool IsUpperLatin(char c) => c is >= 'A' and <= 'Z' or >= 'Ａ' and <= 'Ｚ';
    public static bool IsLowerLatin(char c) => c is >= 'a' and <= 'z' or >= 'ａ' and <= 'ｚ';
    public static bool IsAsciiDigit(char c) => c is >= '0' and <= '9';
    public static bool IsFullwidthDigit(char c) => c is >= '０' and <= '９';
}
