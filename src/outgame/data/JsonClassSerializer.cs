using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

namespace Outgame.UI.Data;

/// <summary>
/// JSON for tables and settings. Reading is tolerant: a member that does not fit is logged and skipped,
/// a null leaves its member as it is, and the others are filled in document order.
/// </summary>
static class JsonClassSerializer
{
    static readonly JsonSerializerSettings whole = new() { ReferenceLoopHandling = ReferenceLoopHandling.Ignore };
    static readonly JsonSerializerSettings withoutNulls = new(whole) { NullValueHandling = NullValueHandling.Ignore };

    static readonly JsonSerializerSettings tolerant = new()
    {
        Converters = { new IsoDateTimeConverter() },
        DateParseHandling = DateParseHandling.None,
        NullValueHandling = NullValueHandling.Ignore,
        Error = (_, failure) =>
        {
            Log.Error(failure.ErrorContext.Error.Message);
            failure.ErrorContext.Handled = true;
        },
    };

    public static string SerializeObjectFields<T>(T obj) => JsonConvert.SerializeObject(obj, whole);

    public static string SerializeObjectFieldsIgnoreNullValues<T>(T obj) => JsonConvert.SerializeObject(obj, withoutNulls);

    /// <summary>The object under its type's full name.</summary>
    public static string SerializeObject<T>(T obj) where T : notnull
        => new JObject { [SerializeName(obj, assemblyName: true)] = JToken.Parse(SerializeObjectFields(obj)) }.ToString(Formatting.Indented);

    public static string SerializeName<T>(T obj, bool assemblyName) where T : notnull => assemblyName ? obj.GetType().FullName! : obj.GetType().Name;

    public static T? DeserializeObject<T>(string json) => JsonConvert.DeserializeObject<T>(json, tolerant);

    public static T? DeserializeObjectFields<T>(string json) => (T?)JsonConvert.DeserializeObject(json, tolerant);

    public static object? DeserializeObject(string json, Type type) => JsonConvert.DeserializeObject(json, type, tolerant);
}
