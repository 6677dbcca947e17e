/*
 * Turns the texts of a template into typed values, choosing how to read each by the wanted type
 * alone. Read handles single values and throws FormatException for a list or map, which a caller
 * has to put together: Items gives the element type, Split cuts the text, Read takes each piece
 * and Collect builds the result. IsAsset links two of these steps, since it affects how Split cuts
 * and is the last thing Read tries.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Host;

/// <summary>Reads values of every type that a template can set.</summary>
static class WrittenValue
{
    /// <exception cref="FormatException">The text is nothing of that type.</exception>
    public static object? Read(Type type, string text)
    {
        // A float? is read as a float, so that none of the tests below has to know about nullable
        // types.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text.Replace("\\n", "\n");
        if (type == typeof(float))
            return Number(text);
        if (type == typeof(bool))
            return text == "true" || (text == "false" ? false : throw new FormatException($"'{text}' is neither true nor false"));
        if (type == typeof(int))
            return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int whole) ? whole : throw new FormatException($"'{text}' is no whole number");
        if (type == typeof(Vector2))
            return Vector(text);
        if (type == typeof(Colour))
            return Colour.Parse(text);
        if (type.IsEnum)
            return Enumeration(type, text);
        // A static Parse that takes a string wins over loading an asset; IsAsset leaves out
        // classes that have one, so both agree.
        if (ParserOf(type) is { } parser)
            return Parse(parser, text);
        if (IsAsset(type))
        {
            var (bundle, asset) = Assets.Split(text);
            return Assets.Load(bundle, asset, type) ?? throw new FormatException($"there is no {type.Name} {text}");
        }
        // Lists, maps and structs without a Parse end here.
        throw new FormatException($"a {type.Name} cannot be written as a text");
    }

    /// <summary>Whether a text that is to become such a value names an asset.</summary>
    public static bool IsAsset(Type type) => type.IsClass && type != typeof(string) && Items(type).Item == null && ParserOf(type) == null;

    /// <summary>What a list or a map holds, and by what a map is asked.</summary>
    public static (Type? Item, Type? Key) Items(Type type)
    {
        if (type.IsArray)
            return (type.GetElementType(), null);
        if (!type.IsGenericType)
            return default;
        Type[] arguments = type.GetGenericArguments();
        // Only the exact definitions below count: a class derived from List<T> gives no item type.
        Type kind = type.GetGenericTypeDefinition();
        if (kind == typeof(Dictionary<,>) || kind == typeof(IReadOnlyDictionary<,>))
            return (arguments[1], arguments[0]);
        return kind == typeof(List<>) || kind == typeof(IReadOnlyList<>) || kind == typeof(IList<>) ? (arguments[0], null) : default;
    }

    /// <summary>The texts of a list's items. Things that are written in one word are parted by blanks, all others by commas.</summary>
    public static string[] Split(Type item, string text)
    {
        // "1 2 3" makes three ints, but "20 40" stays one Vector2, whose blank belongs to the
        // value. A single comma anywhere makes commas the only separator, so "A B, C" is two enum
        // items, the first with two flags.
        bool isWord = item.IsPrimitive || item.IsEnum || IsAsset(item);
        // Pieces that are empty or blank are dropped: "1,,2" gives two items, an empty text none.
        return text.Split(isWord && !text.Contains(',') ? ' ' : ',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }

    /// <summary>A new list, array or map of that type.</summary>
    public static object Collect(Type type, Type item, Type? key, IReadOnlyList<(object? Key, object? Value)> items)
    {
        if (key != null)
        {
            // A Dictionary also fits where the type asks for IReadOnlyDictionary. A later pair
            // with the same key replaces the earlier one, and a null key throws.
            var map = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, item))!;
            foreach (var (name, value) in items)
                map[name!] = value;
            return map;
        }
        if (type.IsArray)
        {
            var array = Array.CreateInstance(item, items.Count);
            for (int i = 0; i < items.Count; i++)
                array.SetValue(items[i].Value, i);
            return array;
        }
        // A List<T> fits each of the list interfaces that Items accepts.
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        for (int i = 0; i < items.Count; i++)
            list.Add(items[i].Value);
        return list;
    }

    /// <summary>
    /// The invariant culture reads "1.5" alike on every machine. Group separators are not allowed,
    /// so "1,5" fails instead of becoming 15.
    /// </summary>
    public static bool TryNumber(ReadOnlySpan<char> text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    static float Number(ReadOnlySpan<char> text) => TryNumber(text, out float number) ? number : throw new FormatException($"'{text}' is no number");

    /// <summary>"20 40", or "20" for both.</summary>
    static Vector2 Vector(ReadOnlySpan<char> text)
    {
        // Trimming comes first, so that the first blank found is the one between the numbers. "20
        // 40 60" fails, because " 40 60" is no number.
        text = text.Trim();
        int blank = text.IndexOf(' ');
        return blank < 0 ? new(Number(text)) : new(Number(text[..blank]), Number(text[blank..]));
    }

    /// <summary>
    /// Enum.TryParse also takes digits, even for values without a name, so the first character must
    /// be a letter or underscore. "Bold Italic" becomes "Bold,Italic", which is parsed into one
    /// combined value.
    /// </summary>
    static object Enumeration(Type type, string text)
    {
        // Several flags may stand side by side.
        if (text.Length > 0 && (char.IsLetter(text[0]) || text[0] == '_') && Enum.TryParse(type, text.Replace(' ', ','), ignoreCase: true, out object? value))
            return value;
        throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
    }

    static MethodInfo? ParserOf(Type type) => type.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic, [typeof(string)]);

    static object? Parse(MethodInfo parser, string text)
    {
        try
        {
            // Reflection wraps what the parser throws; the catch below turns it into the
            // FormatException that callers of Read expect, with the parser's own message.
            return parser.Invoke(null, [text]);
        }
        catch (TargetInvocationException error) when (error.InnerException != null)
        {
            throw new FormatException(error.InnerException.Message);
        }
    }
}
