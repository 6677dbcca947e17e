/*
 * Writes and reads stored objects through Newtonsoft.Json, with one settings object for both
 * directions. The resolver takes its properties from Column.Of, so JSON names and sheet headers
 * come from the same source.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace LumiKDX.DataConversion;

/// <summary>Stored objects as JSON: exactly what their bytes hold, under the headers of their columns.</summary>
static class RecordJson
{
    /// <summary>
    /// Nulls are left out, text that looks like a date stays text, and a list that is read replaces
    /// a preset one instead of adding to it.
    /// </summary>
    static readonly JsonSerializerSettings settings = new()
    {
        ContractResolver = new Resolver(),
        NullValueHandling = NullValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    public static string Write(object? value, Formatting formatting = Formatting.None) => JsonConvert.SerializeObject(value, formatting, settings);

    public static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json, settings);

    sealed class Resolver : DefaultContractResolver
    {
        protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization members) => [.. Column.Of(type).Select(column =>
        {
            JsonProperty property = CreateProperty(column.Property, members);
            property.PropertyName = column.Header;
            return property;
        })];
    }
}
