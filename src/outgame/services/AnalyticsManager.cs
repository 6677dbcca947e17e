using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Outgame;

/// <summary>Counts what the player does, by name and category, in a file of her data folder. Nothing of it leaves the machine.</summary>
sealed class AnalyticsManager
{
    const string FileName = "analytics.json", RootKey = "analytics";

    readonly JObject json = Read() ?? new() { [RootKey] = new JObject() };

    static AnalyticsManager Instance => OutgameContext.Get<AnalyticsManager>();

    static JObject Root => (JObject)Instance.json[RootKey]!;

    public static void TrackEvent(string category, string name) => WriteData(ReadData(name, category) + 1, name, category);

    /// <summary>Keeps the last amount.</summary>
    public static void TrackSpend(string category, string name, long value) => WriteData(value, name, category);

    public static void SaveAnalytics() => PlayerFolder.Write(FileName, Encoding.UTF8.GetBytes(Instance.json.ToString(Formatting.Indented)));

    /// <summary>0 where there is no number.</summary>
    public static long ReadData(string name, string category) => (Root[name] as JObject)?[category] is JValue { Value: long count } ? count : 0;

    static void WriteData(long value, string name, string category)
    {
        if (Root[name] is not JObject categories)
            Put(Root, name, categories = []);
        Put(categories, category, value);
    }

    /// <summary>What is new stands first.</summary>
    static void Put(JObject into, string key, JToken value)
    {
        if (into.ContainsKey(key))
            into[key] = value;
        else
            into.AddFirst(new JProperty(key, value));
    }

    static JObject? Read()
    {
        try
        {
            return PlayerFolder.Read(FileName) is { } bytes && JToken.Parse(Encoding.UTF8.GetString(bytes)) is JObject read && read[RootKey] is JObject
                ? read : null;
        }
        catch (JsonException error)
        {
            Log.Info($"{FileName} is begun anew: {error.Message}");
            return null;
        }
    }
}

/// <summary>Counts an event that a template names: at a click of the button on its object, or when a clip calls it.</summary>
sealed class AnalyticsController : Component
{
    [Authored(Required = true)] string category = "";
    [Authored(Required = true)] string eventName = "";

    public void TrackEvent() => AnalyticsManager.TrackEvent(category, eventName);

    protected override void OnCreate() => Get<Button>()?.Clicked.Add(TrackEvent);
}
