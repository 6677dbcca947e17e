using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>One table of the content. It is packed, and read into rows, when somebody first asks.</summary>
sealed class Table
{
    readonly byte[] json;
    readonly ConcurrentDictionary<Type, object> views = [];

    public Table(byte[] json)
    {
        this.json = json;
        Name = Read<Head>().name ?? throw new InvalidDataException("a table without its name");
        FollowsCalendar = json.AsSpan().IndexOf("\"Calendar\""u8) >= 0;
    }

    public string Name { get; }

    public bool IsServed => !Name.StartsWith("Server", StringComparison.Ordinal);

    public bool FollowsCalendar { get; }

    public string Payload => field ??= MasterPayload.Pack(Encoding.UTF8.GetString(json));

    public string Digest => field ??= MasterPayload.Digest(Payload);

    public View<T> As<T>() => (View<T>)views.GetOrAdd(typeof(T), static (_, table) => new View<T>(table.Read<Body<T>>().container), this);

    /// <summary>The same table, with the dates of the current round in every row that names a rule of the calendar.</summary>
    public Table DatedBy(Calendar calendar)
    {
        (string opens, string closes) = Name switch
        {
            "GachaTable" or "BoxGachaTable" => ("DayStart", "DayEnd"),
            "SearchCampus" => ("AtOpen", "AtClose"),
            _ => ("OpenAt", "CloseAt"),
        };
        JsonNode table = JsonNode.Parse(json)!;
        foreach (JsonNode? row in table["container"]!.AsArray())
        {
            if ((string?)row!["Calendar"] is not { Length: > 0 } rule)
                continue;
            Round round = calendar.Current(rule);
            row[opens] = round.OpenAt;
            row[closes] = round.CloseAt;
        }
        return new Table(JsonSerializer.SerializeToUtf8Bytes(table, WireJson.Plain));
    }

    T Read<T>() => JsonSerializer.Deserialize<T>(json, WireJson.Plain)!;

    sealed record Head(string? name);

    sealed record Body<T>(T[] container);

    public sealed class View<T>(T[] rows)
    {
        public T[] Rows => rows;

        /// <summary>As in the client, the first row with an id wins.</summary>
        public Dictionary<long, T> ByID => field ??= rows.DistinctBy(IdOf).ToDictionary(IdOf);

        static long IdOf(T row) =>
            Convert.ToInt64((typeof(T).GetProperty("ID") ?? throw new InvalidOperationException($"{typeof(T).Name} has no ID")).GetValue(row));
    }
}
