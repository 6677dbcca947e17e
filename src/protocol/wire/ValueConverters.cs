/*
 * Reads and writes booleans, enums, integers and floating-point numbers. The factory picks a
 * nested converter by type, and the integer and enum converters share ReadInteger, which accepts a
 * bare number, text or a typed wrapper and calls itself through Unwrap for the value inside.
 * Reading is the same whatever wrapsIntegers says; the flag only decides how Integer writes. Input
 * that doesn't fit the target type ends in a JsonException, which callers of WireJson rely on.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TekaFirebaseApi;

/// <summary>Numbers, flags and enumerations. Null reads as 0 or false; a number may also arrive as text, an integer in its wrapper.</summary>
sealed class ValueConverters(bool wrapsIntegers) : JsonConverterFactory
{
    const string int64Type = "type.googleapis.com/google.protobuf.Int64Value";

    /// <summary>
    /// The range leaves out char and decimal. An enum reports the type code of its underlying
    /// integer and so passes too.
    /// </summary>
    public override bool CanConvert(Type type) => Type.GetTypeCode(type) is TypeCode.Boolean or (>= TypeCode.SByte and <= TypeCode.Double);

    /// <summary>
    /// The enum case must stay first: by type code alone an enum would be taken for its underlying
    /// integer.
    /// </summary>
    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) => (JsonConverter)(Type.GetTypeCode(type) switch
    {
        _ when type.IsEnum => Activator.CreateInstance(typeof(Enumeration<>).MakeGenericType(type))!,
        TypeCode.Boolean => new Flag(),
        TypeCode.Single => new Fraction<float>(),
        TypeCode.Double => new Fraction<double>(),
        _ => Activator.CreateInstance(typeof(Integer<>).MakeGenericType(type), [wrapsIntegers])!,
    });

    /// <summary>A text or a member's name. One that is no valid Unicode is as unreadable as any other fault of the JSON.</summary>
    internal static string ReadText(ref Utf8JsonReader reader)
    {
        try
        {
            return reader.GetString() ?? "";
        }
        catch (InvalidOperationException fault)
        {
            // GetString reports broken Unicode as InvalidOperationException, which would break the
            // promise that reading throws only JsonException.
            throw new JsonException(fault.Message, fault);
        }
    }

    /// <summary>
    /// IsFinite matters for float and double, whose TryParse accepts "NaN" and turns "1e400" into
    /// infinity. For integers, text must be whole: "1.5" is refused, although the bare number 1.5
    /// is rounded.
    /// </summary>
    internal static T Parse<T>(string text) where T : INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out T? number) && T.IsFinite(number) ? number : throw new JsonException($"no {typeof(T).Name}");

    /// <summary>
    /// The order of the number cases counts. Whole numbers within long take the first; 1.0, 1e3 and
    /// ulong values above long's range fall to decimal. Math.Round takes halves to the even
    /// neighbour, so 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    static T ReadInteger<T>(ref Utf8JsonReader reader) where T : struct, IBinaryInteger<T> => reader.TokenType switch
    {
        JsonTokenType.Null => default,
        JsonTokenType.Number when reader.TryGetInt64(out long whole) => Narrow<long, T>(whole),
        JsonTokenType.Number when reader.TryGetDecimal(out decimal fraction) => Narrow<decimal, T>(Math.Round(fraction)),
        JsonTokenType.String => Parse<T>(ReadText(ref reader)),
        JsonTokenType.StartObject => Unwrap<T>(ref reader),
        _ => throw new JsonException("no integer"),
    };

    /// <summary>
    /// Saturating clamps instead of throwing, and converting back shows whether anything was lost:
    /// 300 as a byte becomes 255, which is not 300, so it is refused.
    /// </summary>
    static T Narrow<TWide, T>(TWide wide) where TWide : INumber<TWide> where T : IBinaryInteger<T> =>
        T.CreateSaturating(wide) is var narrow && TWide.CreateSaturating(narrow) == wide ? narrow : throw new JsonException($"beyond {typeof(T).Name}");

    /// <summary>
    /// The two members may come in either order, and others are skipped with all they contain. Both
    /// must be present, but a null value counts as 0.
    /// </summary>
    static T Unwrap<T>(ref Utf8JsonReader reader) where T : struct, IBinaryInteger<T>
    {
        bool isInteger = false;
        T? value = null;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            bool atType = reader.ValueTextEquals("@type"u8), atValue = reader.ValueTextEquals("value"u8);
            reader.Read();
            // The token type is checked first because ValueTextEquals throws
            // InvalidOperationException on a token that is not text.
            if (atType)
                isInteger = reader.TokenType == JsonTokenType.String && reader.ValueTextEquals(int64Type);
            if (atValue)
                value = ReadInteger<T>(ref reader);
            else
                reader.Skip();
        }
        return isInteger && value is { } number ? number : throw new JsonException("an object that wraps no integer");
    }

    sealed class Integer<T>(bool wraps) : JsonConverter<T> where T : struct, IBinaryInteger<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => ReadInteger<T>(ref reader);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            // Twenty bytes hold the longest cases, long's minimum with its sign and ulong's
            // maximum, so the result of TryFormat needs no check.
            Span<byte> digits = stackalloc byte[20];
            value.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
            if (!wraps)
            {
                writer.WriteRawValue(digits[..length], skipInputValidation: true);
                return;
            }
            writer.WriteStartObject();
            writer.WriteString("@type"u8, int64Type);
            // The digits go out as text inside the wrapper, and ReadInteger takes them back
            // through its String case.
            writer.WriteString("value"u8, digits[..length]);
            writer.WriteEndObject();
        }
    }

    sealed class Enumeration<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// A number without a named member is kept as it is; a name sent as text is refused.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => (T)Enum.ToObject(type, ReadInteger<int>(ref reader));

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Convert.ToInt64(value));
    }

    sealed class Fraction<T> : JsonConverter<T> where T : struct, IFloatingPoint<T>
    {
        /// <summary>
        /// The finite check follows the narrowing, since 1e39 is a valid double but becomes
        /// infinite as a float.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.Null => default,
            JsonTokenType.Number when reader.TryGetDouble(out double wide) && T.CreateTruncating(wide) is var number && T.IsFinite(number) => number,
            JsonTokenType.String => Parse<T>(ReadText(ref reader)),
            JsonTokenType.StartObject => T.CreateTruncating(Unwrap<long>(ref reader)),
            _ => throw new JsonException("no number"),
        };

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            // A float has its own overload, which writes 0.1f as 0.1; widened to double first, it
            // would come out as 0.10000000149011612.
            if (value is float single)
                writer.WriteNumberValue(single);
            else
                writer.WriteNumberValue(double.CreateTruncating(value));
        }
    }

    sealed class Flag : JsonConverter<bool>
    {
        public override bool Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.True => true,
            JsonTokenType.False or JsonTokenType.Null => false,
            _ => throw new JsonException("no flag"),
        };

        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);
    }
}
