/*
 * Checks which addresses an HttpRoad accepts and how it reports answers, broken replies and
 * missing servers. A real listener on this machine plays the server: it takes one connection,
 * reads the request and sends raw bytes, so that replies can be malformed on purpose.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Host.Tests;

public class HttpRoadTests
{
    /// <summary>
    /// Without encryption only the loopback names pass. An address in the local network is refused,
    /// and so is a host that merely begins with "localhost".
    /// </summary>
    [Theory]
    [InlineData("https://example.test/game", true)]
    [InlineData("http://127.0.0.1:8642", true)]
    [InlineData("http://localhost:8642/", true)]
    [InlineData("http://192.168.0.2:8642", false)]
    [InlineData("http://localhost.example.test", false)]
    [InlineData("example.test", false)]
    public void Plain_http_goes_to_this_machine_only(string address, bool isAllowed) =>
        Assert.Equal(isAllowed ? null : typeof(NotPlayableException), Record.Exception(() => new HttpRoad(address).Dispose())?.GetType());

    /// <summary>
    /// A reply that is cut short, at 3 of 9 bytes, or longer than allowed, at 17 over 16, gives
    /// status 0 but still counts as sent. A redirect is handed back as 307 and not followed.
    /// </summary>
    [Theory]
    [InlineData(null, 0, false)]
    [InlineData("", 0, true)]
    [InlineData("silence", 0, true)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ncut", 0, true)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 17\r\n\r\nfar, far too long", 0, true)]
    [InlineData("HTTP/1.1 307 Go\r\nLocation: http://127.0.0.1:1/\r\nContent-Length: 0\r\n\r\n", 307, true)]
    public async Task It_tells_an_answer_from_none_and_whether_the_body_went_out(string? reply, int status, bool wasSent)
    {
        // Port 0 lets the system choose a free one, which LocalEndpoint then tells.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var road = new HttpRoad($"http://{listener.LocalEndpoint}");
        if (reply == null)
            listener.Stop();
        var request = new Host.WebRequest("POST", "/call", new Dictionary<string, string>(), "body"u8.ToArray()) { Longest = 16, Timeout = TimeSpan.FromSeconds(reply == "silence" ? 2 : 30) };
        Task<WebAnswer> sent = road.Send(request);
        if (reply != null)
        {
            using Socket caller = await listener.AcceptSocketAsync();
            // The request is read before the reply goes out, so the body has been sent by then.
            await caller.ReceiveAsync(new byte[4096]);
            // For silence the socket stays open until the request gives up after 2 seconds.
            // Leaving the block sooner would close it and test a broken connection instead.
            await (reply == "silence" ? (Task)sent : caller.SendAsync(Encoding.ASCII.GetBytes(reply)));
        }
        WebAnswer answer = await sent;
        Assert.Equal((status, wasSent, status == 0), (answer.Status, answer.WasSent, answer.Failure != null));
    }
}
