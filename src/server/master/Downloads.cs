/*
 * Tells a client the digest of each served table, then hands out the payloads it names. Both come
 * from the day's Tables, so a digest can change when calendar dates do.
 */
namespace Server;

/// <summary>What a client asks before there is a player.</summary>
static class Downloads
{
    [Function(ApiName.CheckMasterData, ForGuests = true)]
    static CheckMasterData.Response Check(Call call) =>
        new() { key = call.CacheKey, json = new(call.Tables.Served.Select(table => KeyValuePair.Create(table.Name, table.Digest))) };

    [Function(ApiName.GetMasterData, ForGuests = true)]
    static GetMasterData.Response Get(Call call, GetMasterData.Request request)
    {
        Dictionary<string, Table> served = call.Tables.Served.ToDictionary(table => table.Name);
        // Names beginning with "Server" are not served, so they are refused like unknown ones, as
        // is a null list.
        Refusal.Unless(request.json != null && request.json.All(name => name != null && served.ContainsKey(name)), "there is no such table");
        return new() { key = call.CacheKey, json = new(request.json.Distinct().Select(name => KeyValuePair.Create(name, served[name].Payload))) };
    }

    [Function(ApiName.Ping, ForGuests = true)]
    static void Ping(Call call) { }
}
