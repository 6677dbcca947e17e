using System.Text.Json;
using Microsoft.Extensions.Time.Testing;

namespace Tests.Backends;

/// <summary>A server in a folder of its own, with the shipped tables, seeded chance and a clock that the test moves. It starts with the first request.</summary>
sealed class TestBackend : IDisposable
{
    /// <summary>A Monday noon in Japan, and day 1 of a calendar of 28 days.</summary>
    public static readonly DateTimeOffset Beginning = new(2027, 1, 11, 12, 0, 0, TimeSpan.FromHours(9));

    static readonly string shippedContent = Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "content");

    readonly string folder = Directory.CreateTempSubdirectory("backend").FullName;
    string content = shippedContent;
    Backend? backend;

    public bool IsShared { get; init; } = true;

    public FakeTimeProvider Clock { get; } = new(Beginning);

    public List<string> Log { get; } = [];

    public string DataFolder => Path.Combine(folder, "data");

    public Backend Backend => backend ??= new Backend(new BackendOptions(DataFolder, content) { Clock = Clock, Random = new Random(1), IsShared = IsShared, IsDevelopment = true, Log = Log.Add });

    /// <summary>Today's master data.</summary>
    public Tables Tables => Backend.Desk.MasterData.On(Days.Of(Now));

    public long Now => Backend.Desk.Clock.Now();

    /// <summary>Registered and signed in, but not yet logged in.</summary>
    public TestPlayer NewPlayer(string name = "座長")
    {
        TestPlayer player = NewGuest();
        player.Call(ApiName.UserRegister, new UserRegister.Request { name = name });
        return player;
    }

    public TestPlayer NewGuest()
    {
        var guest = new TestPlayer(this);
        guest.SignIn();
        return guest;
    }

    /// <summary>Moves the clock, also backwards.</summary>
    public void Pass(double days = 0, double hours = 0, double minutes = 0) =>
        Clock.AdjustTime(Clock.GetUtcNow() + TimeSpan.FromDays(days) + TimeSpan.FromHours(hours) + TimeSpan.FromMinutes(minutes));

    /// <summary>The id of the item or dungeon with this name.</summary>
    public int Id(string name) => Tables.Served.SelectMany(table => table.As<Named>().Rows).Single(row => (row.Name ?? row.Word) == name && row.ID > ushort.MaxValue).ID;

    /// <summary>Puts other rows in place of a shipped table's: <c>Replace("Mission", new { ID = 1, … })</c>.</summary>
    public void Replace(string table, params object[] rows)
    {
        if (content == shippedContent)
        {
            content = Path.Combine(folder, "content");
            Directory.CreateDirectory(Path.Combine(content, "hometables"));
            foreach (string file in Directory.GetFiles(Path.Combine(shippedContent, "hometables")))
                File.Copy(file, Path.Combine(content, "hometables", Path.GetFileName(file)));
        }
        File.WriteAllText(Path.Combine(content, "hometables", table.ToLowerInvariant() + ".json"), JsonSerializer.Serialize(new { name = table, container = rows }));
        Stop();
    }

    /// <summary>The next request starts it again, from its files.</summary>
    public void Stop()
    {
        backend?.Dispose();
        backend = null;
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(folder, recursive: true);
    }

    sealed record Named(int ID, string? Name, string? Word);
}

/// <summary>Calls as the game does, signing in again when the clock has run past her token.</summary>
sealed class TestPlayer(TestBackend server) : Caller((method, path, headers, body) => server.Backend.Handle(method, path, headers, body), new Signature())
{
    long signedInAt = server.Now;

    /// <summary>Her whole record, brought up to now.</summary>
    public User.Info Info => Ask(call => call.Info);

    public override byte[] Call(ApiName name, object? request = null)
    {
        if (server.Now - signedInAt >= Purpose.Calls.Lifetime)
        {
            SignIn();
            signedInAt = server.Now;
        }
        return base.Call(name, request);
    }

    public Login.Response LogIn() => Call<Login.Response>(ApiName.Login);

    /// <summary>Does something inside the server as a function would, and stores it.</summary>
    public void Do(Action<Call> deed) => Ask(call =>
    {
        deed(call);
        return 0;
    });

    public T Ask<T>(Func<Call, T> question) => server.Backend.Desk.Act(Uid!, question);

    public Granted Give(long item, int count = 1) => Ask(call => call.Purse.Grant(item, count));

    public int Count(long item) => Ask(call => call.Purse.Count(item));

    /// <summary>Asserts that the call is refused and leaves her record as it was.</summary>
    public void IsRefused(ApiName name, object? request = null, ApiErrorCode code = ApiErrorCode.BadRequest)
    {
        byte[]? Record() => server.Backend.Desk.Store.Read(store => StoredPlayer.Find(store, Uid!))?.Record;

        byte[]? before = Record();
        var refusal = Assert.Throws<TekaFirebaseException>(() => Call(name, request));
        Assert.True(refusal.ErrorCode == code, $"expected {code}, got {refusal.Message}");
        Assert.Equal(before, Record());
    }
}

/// <summary>A test with a server and a player on it.</summary>
public abstract class BackendTest(bool isShared = true) : IDisposable
{
    private protected TestBackend Server { get; } = new() { IsShared = isShared };

    private protected TestPlayer Player => field ??= Server.NewPlayer();

    public void Dispose() => Server.Dispose();
}
