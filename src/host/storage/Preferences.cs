/*
 * Keeps text values by key in a sorted map that is filled from a text file on first use. Reading
 * and changing go through Values, which triggers that first read; changes stay in memory and raise
 * isChanged until Save writes the whole map, one key=value line per entry. Escape and Unescape are
 * inverses that keep line breaks and '=' out of stored keys and values, so Read can split on both.
 */
using System.Globalization;
using System.Text;

namespace Host;

/// <summary>Small values that outlive the program, by key. Any text comes back as it was put in. Written to disk by <see cref="Save"/>, and when the game quits.</summary>
public static class Preferences
{
    const string FileName = "preferences.txt", DamagedName = "preferences.damaged.txt";

    /// <summary>
    /// Null until something asks for a value, and again after Reload.
    /// </summary>
    static SortedDictionary<string, string>? values;
    static bool isChanged;

    static SortedDictionary<string, string> Values => values ??= Read();

    public static bool Has(string key) => Values.ContainsKey(key);

    /// <summary>
    /// A stored empty text is returned as it is; only a missing key gives the fallback.
    /// </summary>
    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key) ?? otherwise;

    /// <summary>
    /// Only digits with an optional leading sign count, so a stored "1.5" or " 7" gives the
    /// fallback.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) =>
        Values.TryGetValue(key, out string? text) && int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Values.TryGetValue(key, out string? text) && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public static void Set(string key, string value)
    {
        // Setting an equal value leaves isChanged alone, so it causes no write.
        if (Values.TryGetValue(key, out string? before) && before == value)
            return;
        Values[key] = value;
        isChanged = true;
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The |= keeps an earlier unsaved change pending when the key was not there.
    /// </summary>
    public static void Delete(string key) => isChanged |= Values.Remove(key);

    public static void DeleteAll()
    {
        // Has to be asked before Clear, which leaves the count at zero.
        isChanged |= Values.Count > 0;
        Values.Clear();
    }

    public static void Save()
    {
        if (!isChanged)
            return;
        var text = new StringBuilder();
        foreach (var (key, value) in Values)
            text.Append(Escape(key)).Append('=').Append(Escape(value)).Append('\n');
        // Cleared before the write, so that a failure reported during it can raise the flag again
        // and the next Save retries.
        isChanged = false;
        PlayerFolder.Write(FileName, Encoding.UTF8.GetBytes(text.ToString()), onFailure: static () => isChanged = true);
    }

    /// <summary>Forgets what is in memory, so that the next question reads the file again.</summary>
    internal static void Reload() => (values, isChanged) = (null, false);

    static SortedDictionary<string, string> Read()
    {
        var read = new SortedDictionary<string, string>(StringComparer.Ordinal);
        byte[] file = PlayerFolder.Read(FileName) ?? [];
        // Save ends every line with a line feed, so another last byte means a file cut short. An
        // empty or missing file does not match.
        bool isDamaged = file is [.., not (byte)'\n'];
        foreach (string line in Encoding.UTF8.GetString(file).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            int end = line.IndexOf('=');
            // A line without '=' or with a broken escape is skipped and marks the file as damaged;
            // the other lines still load.
            if (end > 0 && Unescape(line[..end]) is { } key && Unescape(line[(end + 1)..]) is { } value)
                read[key] = value;
            else
                isDamaged = true;
        }
        // The next save writes over it, and with it over what somebody could still make out, such as who she is.
        if (isDamaged)
            PlayerFolder.Write(DamagedName, file);
        return read;
    }

    /// <summary>Leaves readable text readable; everything that a text file would not keep becomes \XXXX.</summary>
    static string Escape(string text)
    {
        var escaped = new StringBuilder(text.Length);
        foreach (char c in text)
        {
            // Surrogates are escaped one by one, because an unpaired one would not survive UTF-8.
            // "a=b" becomes "a\003Db".
            if (c is '\\' or '=' or '\uFFFD' or '\uFEFF' || char.IsControl(c) || char.IsSurrogate(c))
                escaped.Append('\\').Append(((int)c).ToString("X4", CultureInfo.InvariantCulture));
            else
                escaped.Append(c);
        }
        return escaped.ToString();
    }

    static string? Unescape(string text)
    {
        if (!text.Contains('\\'))
            return text;
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            // An escape needs four hex digits after the backslash, else the whole text is refused
            // with null. After decoding, i stands on the last digit and the loop steps past it.
            if (text[i] != '\\')
                plain.Append(text[i]);
            else if (i + 4 < text.Length && ushort.TryParse(text.AsSpan(i + 1, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code))
                (plain, i) = (plain.Append((char)code), i + 4);
            else
                return null;
        }
        return plain.ToString();
    }
}
