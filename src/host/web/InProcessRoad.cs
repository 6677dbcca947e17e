namespace Host;

/// <summary>To a server inside the program: bytes in, status and bytes out, on another thread, one request after the other. No socket is opened.</summary>
public sealed class InProcessRoad(Func<WebRequest, (int Status, byte[] Body)> answer) : IWebRoad
{
    Task last = Task.CompletedTask;

    public Task<WebAnswer> Send(WebRequest request)
    {
        Task<WebAnswer> sent = last.ContinueWith(_ => Exchange(request), TaskScheduler.Default);
        last = sent;
        return sent;
    }

    /// <summary>Waits until all that was sent has been answered, so that the server can be closed.</summary>
    public void Finish() => last.Wait();

    WebAnswer Exchange(WebRequest request)
    {
        try
        {
            (int status, byte[] body) = answer(request);
            request.Received = body.Length;
            return new(status, body);
        }
        catch (Exception error)
        {
            MainThread.Post(() => Log.Error(error, $"answering {request.Path}"));
            return WebAnswer.None(error.Message, wasSent: true);
        }
    }
}
