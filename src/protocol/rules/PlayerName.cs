using TekaFirebaseWrapper;

namespace Protocol.Rules;

/// <summary>What a player may call herself: a few digits, Latin letters, kana or kanji.</summary>
public static class PlayerName
{
    public const int Shortest = 2, Longest = 10;

    /// <returns>Null for a good name.</returns>
    public static ApiErrorCode? FaultOf(string? name) =>
        name is not { Length: >= Shortest and <= Longest } ? ApiErrorCode.NameLength : name.All(IsAllowed) ? null : ApiErrorCode.NameRange;

    public static bool IsAllowed(char c) =>
        char.IsAsciiLetterOrDigit(c) || c is (>= '０' and <= '９') or (>= 'Ａ' and <= 'Ｚ') or (>= 'ａ' and <= 'ｚ') || IsKana(c) || IsKanji(c);

    static bool IsKana(char c) => c is (>= '\u3041' and <= '\u30FF') or (>= '\u31F0' and <= '\u31FF') or (>= '\uFF65' and <= '\uFF9F');

    static bool IsKanji(char c) => c is (>= '\u3400' and <= '\u4DBF') or (>= '\u4E00' and <= '\u9FCF') or (>= '\uF900' and <= '\uFAFF');

    /// <summary>The ASCII sign for a full-width one; any other stays.</summary>
    public static char Narrow(char sign) => sign is >= '！' and <= '～' ? (char)(sign - '！' + '!') : sign;
}
