using Newtonsoft.Json;

namespace Outgame.UI.Data;

/// <summary>A list of names that master data writes as one text, parted by commas. Nothing is trimmed, and empty pieces stay.</summary>
sealed class LoadableList : JsonConverter<List<string>>
{
    public override List<string>? ReadJson(JsonReader reader, Type objectType, List<string>? existingValue, bool hasExistingValue, JsonSerializer serializer)
        => serializer.Deserialize<string>(reader)?.Split(',').ToList();

    public override void WriteJson(JsonWriter writer, List<string>? value, JsonSerializer serializer) =>
        writer.WriteValue(value == null ? null : string.Join(',', value));
}
