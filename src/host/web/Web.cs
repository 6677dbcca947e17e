namespace Host;

/// <summary>Sends requests to the game's server, by whichever road the program has laid.</summary>
public static class Web
{
    /// <summary>Without one, nothing gets through. A headless start has none.</summary>
    public static IWebRoad? Road { get; set; }

    /// <summary>Seconds for which every answer is held back: shows what the game does while a slow server keeps it waiting.</summary>
    public static float Lag { get; set; }

    /// <summary>Its result is the answer, or why there is none: it does not throw.</summary>
    public static Errand<WebAnswer> Send(WebRequest request) =>
        Errand.Of(Road?.Send(request) ?? Task.FromResult(WebAnswer.None("there is no server", wasSent: false)), Lag);
}

public interface IWebRoad
{
    /// <summary>Called on the game's thread, which it does not hold up.</summary>
    Task<WebAnswer> Send(WebRequest request);
}

public sealed class WebRequest(string method, string path, IReadOnlyDictionary<string, string> headers, byte[] body)
{
    long received;

    public string Method => method;

    /// <summary>From the server's root, beginning with a slash.</summary>
    public string Path => path;

    public IReadOnlyDictionary<string, string> Headers => headers;

    public byte[] Body => body;

    /// <summary>How long the server may stay silent.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>An answer with more bytes than this counts as none.</summary>
    public long Longest { get; init; } = 64 << 20;

    /// <summary>How many bytes of the answer have come so far.</summary>
    public long Received
    {
        get => Volatile.Read(ref received);
        internal set => Volatile.Write(ref received, value);
    }
}

/// <summary>An HTTP answer of any status, or the lack of one.</summary>
/// <param name="Failure">Why there is no answer; null where there is one.</param>
/// <param name="WasSent">Whether any of the request's body went out. Only if none did is it certain that the server has done nothing.</param>
public sealed record WebAnswer(int Status, byte[] Body, string? Failure = null, bool WasSent = true)
{
    public static WebAnswer None(string why, bool wasSent) => new(0, [], why, wasSent);
}
