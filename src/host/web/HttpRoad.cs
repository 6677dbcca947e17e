using System.Net;

namespace Host;

/// <summary>To a server elsewhere. Requests carry tokens, so plain HTTP goes to this machine only, and no redirection is followed.</summary>
public sealed class HttpRoad : IWebRoad, IDisposable
{
    readonly string root;
    readonly HttpClient client;

    /// <exception cref="NotPlayableException">It is no address that may be used.</exception>
    public HttpRoad(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? server) || !(server.Scheme == Uri.UriSchemeHttps || (server.Scheme == Uri.UriSchemeHttp && server.IsLoopback)))
            throw new NotPlayableException("サーバーのアドレスは https:// で始めてください。http:// が使えるのは、このコンピューター上のサーバーだけです。");
        root = server.GetLeftPart(UriPartial.Path).TrimEnd('/');
        client = new HttpClient(new SocketsHttpHandler
        {
            AllowAutoRedirect = false,
            UseCookies = false,
            UseProxy = !server.IsLoopback,

            // Let go of a connection before the server does: a request sent into a dead one counts as sent, and is not tried again.
            PooledConnectionIdleTimeout = TimeSpan.FromSeconds(20),
        })
        { Timeout = Timeout.InfiniteTimeSpan };
    }

    public Task<WebAnswer> Send(WebRequest request) => Task.Run(() => Exchange(request));

    public void Dispose() => client.Dispose();

    async Task<WebAnswer> Exchange(WebRequest request)
    {
        using var silence = new CancellationTokenSource(request.Timeout);
        using var message = new HttpRequestMessage(new HttpMethod(request.Method), root + request.Path);
        Upload? upload = request.Body.Length > 0 ? new Upload(request.Body) : null;
        message.Content = upload;
        foreach ((string name, string value) in request.Headers)
        {
            if (!message.Headers.TryAddWithoutValidation(name, value))
                upload?.Headers.TryAddWithoutValidation(name, value);
        }
        try
        {
            using HttpResponseMessage response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            await using Stream arriving = await response.Content.ReadAsStreamAsync(silence.Token);
            var body = new MemoryStream();
            var piece = new byte[1 << 15];
            while (await arriving.ReadAsync(piece, silence.Token) is var length and > 0)
            {
                if (body.Length + length > request.Longest)
                    return WebAnswer.None("the answer is too long", wasSent: true);
                body.Write(piece, 0, length);
                request.Received = body.Length;
                silence.CancelAfter(request.Timeout);
            }
            return new((int)response.StatusCode, body.ToArray());
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            return WebAnswer.None(silence.IsCancellationRequested ? "timeout" : error.Message, upload?.HasBegun ?? false);
        }
    }

    /// <summary>A body that knows whether it was asked for, and goes out only once, whatever the library below would like to try again.</summary>
    sealed class Upload(byte[] body) : HttpContent
    {
        public bool HasBegun { get; private set; }

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => SerializeToStreamAsync(stream, context, CancellationToken.None);

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancel)
        {
            if (HasBegun)
                throw new IOException("the connection was lost");
            HasBegun = true;
            return stream.WriteAsync(body, cancel).AsTask();
        }

        protected override bool TryComputeLength(out long length)
        {
            length = body.Length;
            return true;
        }
    }
}
