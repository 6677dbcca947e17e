/*
 * Converts dictionaries to and from JSON objects. The factory builds one Map for each closed
 * dictionary type; Map turns the keys into text and back itself and hands the values to the
 * converters of WireJson.Plain. The options passed in are ignored, so integers inside a map stay
 * bare even when the record around it is written with wrappers.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TekaFirebaseApi;

/// <summary>Maps: objects with decimal or text keys, in their order, with nothing wrapped inside. One may arrive as an array, keyed by position.</summary>
sealed class MapConverters : JsonConverterFactory
{
    public override bool CanConvert(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() is var map && (map == typeof(OrderedDictionary<,>) || map == typeof(Dictionary<,>));

    /// <summary>
    /// The dictionary type comes first and its own two arguments follow, in the order of TMap, TKey
    /// and TValue.
    /// </summary>
    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Map<,,>).MakeGenericType([type, .. type.GetGenericArguments()]))!;

    sealed class Map<TMap, TKey, TValue> : JsonConverter<TMap> where TMap : IDictionary<TKey, TValue>, new() where TKey : notnull
    {
        /// <summary>A record that is null is not there, so that nobody has to expect one in a map. Only of a search does null say something: it has ended.</summary>
        static readonly bool keepsNull = typeof(TValue).IsValueType || typeof(TValue) == typeof(User.ActiveCampus);

        JsonConverter<TValue> Values => field ??= (JsonConverter<TValue>)WireJson.Plain.GetTypeInfo(typeof(TValue)).Converter;

        public override TMap Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            bool byPosition = reader.TokenType == JsonTokenType.StartArray;
            if (!byPosition && reader.TokenType != JsonTokenType.StartObject)
                throw new JsonException("no map");
            var map = new TMap();
            // Values.Read stops at the last token of its value, so an end token met here is the
            // map's own. Position counts nulls too: [null, 5] gives only key 1 with value 5.
            for (int position = 0; reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray); position++)
            {
                TKey key = Key(byPosition ? position.ToString(CultureInfo.InvariantCulture) : ValueConverters.ReadText(ref reader));
                if (!byPosition)
                    reader.Read();
                // Assigning through the indexer lets a repeated key overwrite the earlier value,
                // where Add would throw.
                if (reader.TokenType != JsonTokenType.Null)
                    map[key] = Values.Read(ref reader, typeof(TValue), WireJson.Plain)!;
                else if (!byPosition && keepsNull)
                    map[key] = default!;
            }
            return map;
        }

        public override void Write(Utf8JsonWriter writer, TMap map, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach ((TKey key, TValue value) in map)
            {
                // An enum key is written as its number, because Key parses numbers and refuses
                // names.
                writer.WritePropertyName(key is Enum named ? named.ToString("D") : Convert.ToString(key, CultureInfo.InvariantCulture)!);
                if (value is null)
                    writer.WriteNullValue();
                else
                    Values.Write(writer, value, WireJson.Plain);
            }
            writer.WriteEndObject();
        }

        /// <summary>
        /// The cast unboxes, which needs the exact type, so uint and long are parsed as themselves
        /// and int is the last resort. An enum number without a named member is accepted.
        /// </summary>
        static TKey Key(string text) => (TKey)(
            typeof(TKey) == typeof(string) ? text
            : typeof(TKey) == typeof(uint) ? (object)ValueConverters.Parse<uint>(text)
            : typeof(TKey) == typeof(long) ? (object)ValueConverters.Parse<long>(text)
            : typeof(TKey).IsEnum ? Enum.ToObject(typeof(TKey), ValueConverters.Parse<int>(text))
            : (object)ValueConverters.Parse<int>(text));
    }
}
