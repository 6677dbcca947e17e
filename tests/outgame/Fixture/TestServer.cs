using Microsoft.Extensions.Time.Testing;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;

namespace Outgame.Tests;

/// <summary>What can happen to a request on its way.</summary>
public enum Fault
{
    /// <summary>Nothing of it goes out, so the client tries again: it takes four of these to fail a call.</summary>
    Unreachable,
    LostBeforeBooking,
    LostAfterBooking,

    /// <summary>It is booked, and half of the reply arrives.</summary>
    Cut,

    /// <summary>It is booked, and the reply arrives with a byte in its middle changed.</summary>
    Altered,
}

/// <summary>
/// The real server inside a headless game, under a clock that the test sets and on a road that it can break. Make it after <see cref="HeadlessDriver.Start"/>;
/// it ends with the next start, and one that is made then in the same player's folder has the same players.
/// </summary>
sealed class TestServer : IWebRoad
{
    /// <summary>A Wednesday, at noon in Japan.</summary>
    public static readonly DateTimeOffset Premiere = new(2027, 1, 13, 3, 0, 0, TimeSpan.Zero);

    static TestServer? current;

    readonly InProcessRoad road;
    readonly List<(string Path, Func<WebRequest, Task<WebAnswer>> Instead)> mishaps = [];
    readonly string folder = Path.Combine(PlayerFolder.Path, "server");

    static TestServer() => ProgramScope.OnReset(static () => current?.Backend.Dispose());

    public TestServer(DateTimeOffset? now = null, int seed = 1, bool isShared = false, bool isDevelopment = true)
    {
        current?.Backend.Dispose();
        current = this;
        WallClock.Provider = Clock = new(now ?? Premiere);
        Backend = new(new BackendOptions(folder, Assets.Folder)
        {
            Clock = Clock,
            Random = new(seed),
            IsShared = isShared,
            IsDevelopment = isDevelopment,
            Log = static message => MainThread.Post(() => Log.Error(message)),
        });
        road = new(request => Backend.Handle(request.Method, request.Path, request.Headers, request.Body));
        Web.Road = this;
    }

    /// <summary>Client and server read it. It stands still until the test advances it.</summary>
    public FakeTimeProvider Clock { get; }

    public Backend Backend { get; }

    public string StorageFolder => Path.Combine(folder, "storage");

    /// <summary>Every attempt, also those that were made to fail.</summary>
    public List<WebRequest> Requests { get; } = [];

    public int Count(ApiName call) => Count(Routes.Function(call));

    public int Count(string path) => Requests.Count(request => request.Path == path);

    /// <summary>The request record of the last such call.</summary>
    public T Last<T>(ApiName call) where T : class => WireJson.ReadRequest<T>(Requests.Last(request => request.Path == Routes.Function(call)).Body)!;

    /// <summary>Brings the session up, as the start of the game does.</summary>
    public void SignIn(HeadlessDriver driver)
    {
        NetworkManager.Instance.StartNetworkMonitor();
        if (!driver.Until(() => TekaFirebase.Instance.IsValidConnection))
            throw new InvalidOperationException("nobody is signed in");
        NetworkManager.Instance.StopNetworkMonitor();
    }

    /// <summary>The next such call is answered with this error, and books nothing.</summary>
    public void Refuse(ApiName call, ApiErrorCode code) =>
        mishaps.Add((Routes.Function(call), _ => Task.FromResult(new WebAnswer(500, WireJson.WriteError(code, "refused by the test")))));

    /// <summary>The next such call gets this reply, and books nothing.</summary>
    public void Answer(ApiName call, object reply) => mishaps.Add((Routes.Function(call), _ => Task.FromResult(new WebAnswer(200, WireJson.WriteResult(reply)))));

    /// <summary>The next such call, or so many of them, meet this fault.</summary>
    public void Fail(ApiName call, Fault fault, int times = 1) => Fail(Routes.Function(call), fault, times);

    public void Fail(string path, Fault fault, int times = 1) => mishaps.AddRange(Enumerable.Repeat((path, fault switch
    {
        Fault.Unreachable or Fault.LostBeforeBooking => _ => Task.FromResult(WebAnswer.None($"{fault}", wasSent: fault != Fault.Unreachable)),
        Fault.LostAfterBooking => Booked(_ => WebAnswer.None($"{fault}", wasSent: true)),
        Fault.Cut => Booked(answer => answer with { Body = answer.Body[..(answer.Body.Length / 2)] }),
        _ => Booked(answer => answer with { Body = [.. answer.Body.Select((value, at) => at == answer.Body.Length / 2 ? (byte)(value ^ 1) : value)] }),
    }), times));

    /// <summary>The next such call is booked, and its reply changed on the way back.</summary>
    public void Rewrite<T>(ApiName call, Action<T> change) where T : class => mishaps.Add((Routes.Function(call), Booked(answer =>
    {
        var reply = WireJson.ReadResult<T>(answer.Body);
        change(reply);
        return answer with { Body = WireJson.WriteResult(reply) };
    })));

    Task<WebAnswer> IWebRoad.Send(WebRequest request)
    {
        Requests.Add(request);
        int next = mishaps.FindIndex(mishap => mishap.Path == request.Path);
        if (next < 0)
            return road.Send(request);
        Func<WebRequest, Task<WebAnswer>> instead = mishaps[next].Instead;
        mishaps.RemoveAt(next);
        return instead(request);
    }

    Func<WebRequest, Task<WebAnswer>> Booked(Func<WebAnswer, WebAnswer> change) =>
        request => road.Send(request).ContinueWith(sent => change(sent.Result), TaskScheduler.Default);
}
