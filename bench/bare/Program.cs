/*
 * Answers each request, at whatever path, by checking the body's signature and then replacing one
 * of up to 64 rows in a SQLite table. One connection, one command and one record buffer serve all
 * requests.
 */
using Microsoft.Data.Sqlite;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

// Checks one signature and rewrites one record, as durably as the real server: --data FOLDER --key PUBLIC-KEY --size BYTES --urls ADDRESS
WebApplicationBuilder builder = WebApplication.CreateSlimBuilder(args);
builder.Logging.ClearProviders();
SignatureCheck key = SignatureCheck.Of(builder.Configuration["key"])!;
byte[] record = new byte[int.Parse(builder.Configuration["size"]!)];
using var store = new SqliteConnection($"Data Source={Path.Combine(builder.Configuration["data"]!, "bare.db")}");
store.Open();
using (var create = new SqliteCommand("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; CREATE TABLE players (id INTEGER PRIMARY KEY, record BLOB)", store))
    create.ExecuteNonQuery();
using var write = new SqliteCommand("INSERT OR REPLACE INTO players VALUES ($id, $record)", store) { Parameters = { new("$id", 0), new("$record", record) } };

await using WebApplication app = builder.Build();
app.Run(async context =>
{
    var body = new MemoryStream();
    await context.Request.Body.CopyToAsync(body);
    if (!key.Verifies(body.ToArray(), context.Request.Headers[Routes.SignatureHeader]))
    {
        context.Response.StatusCode = 401;
        return;
    }
    // The command, its parameters and the buffer are shared, so writes go one at a time;
    // signatures are checked outside the lock and may run side by side.
    lock (write)
    {
        // The parameter holds this same array, so the change is written without setting it again.
        // The size must be at least 1.
        record[0]++;
        write.Parameters[0].Value = Random.Shared.Next(64);
        write.ExecuteNonQuery();
    }
    await context.Response.WriteAsync("{\"result\":null}");
});
await app.StartAsync();
Console.WriteLine($"listening on {app.Urls.First()}");
await app.WaitForShutdownAsync();
