using Host;
using Server;
using TekaFirebaseApi;

namespace PaperLanterns;

/// <summary>Lays the road to the server that TEKA_SERVER names, or else to one inside the program, which belongs to the player's folder.</summary>
sealed class ServerConnection : IDisposable
{
    readonly Backend? embedded;

    /// <param name="isForTrying">The server is then in development, gives every new device a new account, and tells the terminal what it answers.</param>
    public ServerConnection(bool isForTrying)
    {
        if (Environment.GetEnvironmentVariable("TEKA_SERVER") is { Length: > 0 } address)
        {
            Web.Road = new HttpRoad(address);
        }
        else
        {
            Backend backend = embedded = new(new BackendOptions(Path.Combine(PlayerFolder.Path, "server"), Assets.Folder)
            {
                Clock = WallClock.Provider,
                IsDevelopment = isForTrying,
                IsShared = isForTrying,
                Log = static message => MainThread.Post(() => Log.Warning(message)),
            });
            Web.Road = new InProcessRoad(request =>
            {
                var (status, body) = backend.Handle(request.Method, request.Path, request.Headers, request.Body);
                if (isForTrying && Routes.CallAt(request.Path) is { } call)
                    Console.Error.WriteLine($"server: {call} {status} {(status == 200 ? "" : WireJson.ReadError(body).Message)}");
                return (status, body);
            });

            // Beside the opening of the window. If it fails, the first call tries again, and its failure reaches the player.
            Task.Run(backend.Open);
        }
        Task.Run(WarmUp);
    }

    public void Dispose()
    {
        (Web.Road as InProcessRoad)?.Finish();
        (Web.Road as HttpRoad)?.Dispose();
        embedded?.Dispose();
    }

    /// <summary>The key pair and the codec's first use would hold up a frame.</summary>
    static void WarmUp() => WireJson.WriteRequest(new GetCustomToken.Request());
}
