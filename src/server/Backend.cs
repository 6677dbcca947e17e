namespace Server;

/// <summary>The game's server: the bytes of a request go in, a status and bytes come out. Any number of threads may ask at once.</summary>
public sealed class Backend(BackendOptions options) : IDisposable
{
    /// <summary>No honest request comes near it.</summary>
    public const int LargestBody = 256 * 1024;

    readonly Lock opening = new();
    volatile Desk? desk;
    bool isDisposed;

    /// <summary>Opened by the first that needs it; if that fails, the next tries again.</summary>
    internal Desk Desk
    {
        get
        {
            if (desk is { } open)
                return open;
            lock (opening)
            {
                ObjectDisposedException.ThrowIf(isDisposed, this);
                return desk ??= new Desk(options);
            }
        }
    }

    /// <summary>Opens store and tables ahead of the first request, which takes a few tenths of a second.</summary>
    public void Open() => _ = Desk;

    /// <summary>Answers every request, however made, and never throws.</summary>
    /// <param name="path">From the first slash on, as in <see cref="Routes"/>.</param>
    public (int Status, byte[] Body) Handle(string method, string path, IEnumerable<KeyValuePair<string, string>> headers, byte[] body)
    {
        try
        {
            Refusal.Unless(body.Length <= LargestBody, "the request is too large");
            return (200, Route(method, path, new Letter(headers, body)));
        }
        catch (Refusal refusal)
        {
            return (refusal.Status, WireJson.WriteError(refusal.Code, refusal.Message));
        }
        catch (OverflowException)
        {
            return (400, WireJson.WriteError(ApiErrorCode.BadRequest, "a number is out of range"));
        }
        catch (Exception fault)
        {
            options.Log($"server: {Routes.CallAt(path)?.ToString() ?? "a request"} failed: {fault}");
            string why = !options.IsShared && Store.IsOfTheDisk(fault) ? TekaFirebaseException.Unwritable : options.IsDevelopment ? fault.ToString()
                : "the server has failed";
            return (500, WireJson.WriteError(ApiErrorCode.Internal, why));
        }
    }

    byte[] Route(string method, string path, Letter letter) => (method, path) switch
    {
        ("POST", Routes.SignInAnonymously) => WireJson.WriteResult(Desk.Door.SignInAnonymously(letter)),
        ("POST", Routes.SignInWithCustomToken) => WireJson.WriteResult(Desk.Door.SignInWithCustomToken(letter)),
        ("POST", Routes.RenewToken) => WireJson.WriteResult(Desk.Door.Renew(letter)),
        ("POST", _) when Routes.CallAt(path) is { } name => WireJson.WriteResult(Desk.Answer(name, letter)),
        ("GET", _) when path.StartsWith(Routes.Storage, StringComparison.Ordinal) => Download(path[Routes.Storage.Length..], letter),
        _ => throw Refusal.NotFound(),
    };

    byte[] Download(string place, Letter letter)
    {
        Desk.Door.Admit(letter, mustBeSigned: false);
        string[] steps = Uri.UnescapeDataString(place).Split('/');
        string file = Path.Join([options.StorageFolder, .. steps]);
        return steps.All(IsPlainName) && File.Exists(file) ? File.ReadAllBytes(file) : throw Refusal.NotFound();
    }

    /// <summary>Nothing that leads out of the storage folder, on any system.</summary>
    static bool IsPlainName(string step) => step is [not '.', ..] && !step.Any(c => c is '\\' or ':' || char.IsControl(c));

    public void Dispose()
    {
        lock (opening)
        {
            isDisposed = true;
            desk?.Dispose();
            desk = null;
        }
    }
}
