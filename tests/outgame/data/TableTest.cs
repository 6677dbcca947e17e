/*
 * Lets tests write master rows and player records as short, loose JSON and feeds them to the
 * shared store. Newtonsoft.Json parses a record's unquoted names and prints strict JSON, which
 * System.Text.Json then reads. The clock and the log subscription are static, so the constructor
 * sets them and Dispose puts them back, or they would leak into later tests.
 */
using System.Text.Json;
using Microsoft.Extensions.Time.Testing;
using Protocol;
using TekaFirebaseApi;

namespace Outgame.Tests.Tables;

/// <summary>A new program with empty tables, a clock that stands still, and the log's complaints.</summary>
public abstract class TableTest : IDisposable
{
    protected const long Now = 1_800_000_000_000;

    readonly TimeProvider realClock;

    protected TableTest()
    {
        HeadlessDriver.Start();
        (realClock, WallClock.Provider) = (WallClock.Provider, Time);
        // Subscribed after the start, so what the start itself logs is not counted.
        Log.Written += Note;
    }

    protected FakeTimeProvider Time { get; } = new(DateTimeOffset.FromUnixTimeMilliseconds(Now));

    protected List<string> Complaints { get; } = [];

    private protected static NetworkDataStorage Store => NetworkDataStorage.Instance;

    public void Dispose()
    {
        Log.Written -= Note;
        WallClock.Provider = realClock;
        GC.SuppressFinalize(this);
    }

    protected static int Id(DataClass itemClass, int number, int type = 0, DataRarity rarity = DataRarity.C) => PackedId.Compose(itemClass, type, rarity, number);

    /// <summary>Reads rows as master data would bring them.</summary>
    private protected static T Fill<T>(string rows, string primary = "") where T : class, NetworkDataStorage.IDataAccess
    {
        // Other tables get null and keep what they have, so several Fill calls add up within a
        // test.
        Store.LoadMasterData(name => name == typeof(T).Name ? $"{{container: [{rows}], definitions: {{primary: [{primary}], unique: []}}}}" : null);
        return Store.Get<T>();
    }

    /// <summary>A record's members, with names unquoted for brevity.</summary>
    protected static T Read<T>(string members) => JsonSerializer.Deserialize<T>(Newtonsoft.Json.Linq.JObject.Parse($"{{{members}}}").ToString(), WireJson.Plain)!;

    protected static User.Info Record(string members) => Read<User.Info>(members);

    void Note(LogLevel level, string message)
    {
        // Warnings and errors alike count, so a test that expects one must assert it.
        if (level != LogLevel.Info)
            Complaints.Add(message);
    }
}
