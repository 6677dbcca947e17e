/*
 * Hosts the game's Backend behind Kestrel. One handler takes every request, gathers its body,
 * passes method, path, headers and bytes to Backend.Handle and sends back the status and bytes it
 * returns. The backend is opened before the listener starts, and the process exits with 1 if
 * either fails in a foreseen way.
 */
using Server;

// ./serve [--data FOLDER] [--urls http://ADDRESS:PORT]; see docs/server.md.
WebApplicationBuilder builder = WebApplication.CreateSlimBuilder(args);
// The slim builder leaves out HTTPS, so an https address in "urls" needs this call.
builder.WebHost.UseKestrelHttpsConfiguration().UseUrls(builder.Configuration["urls"] ?? "http://127.0.0.1:8642");
// Null lifts Kestrel's own body limit, which would otherwise act before the loop below does.
builder.WebHost.ConfigureKestrel(kestrel => (kestrel.AddServerHeader, kestrel.Limits.MaxRequestBodySize) = (false, null));
builder.Logging.SetMinimumLevel(LogLevel.Warning);

// DoNotVerify returns the path even if the folder does not exist yet; without it the result would
// be empty.
string data = builder.Configuration["data"] ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "paper-lanterns-server");
string content = builder.Configuration["content"] ?? Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "content");
// Declared before the app and therefore disposed after it.
using var backend = new Backend(new BackendOptions(data, content) { IsShared = true, IsDevelopment = builder.Environment.IsDevelopment() });
await using WebApplication app = builder.Build();
app.Run(async context =>
{
    HttpRequest request = context.Request;
    var body = new MemoryStream();

    // The limit is kept here: a byte too many is enough for the backend to refuse it in its own words.
    while (body.Length <= Backend.LargestBody)
    {
        var read = await request.BodyReader.ReadAsync(context.RequestAborted);
        foreach (ReadOnlyMemory<byte> piece in read.Buffer)
            body.Write(piece.Span);
        // The pieces must be copied before this, as it releases their memory. Marking all as
        // consumed keeps the next read from returning them again.
        request.BodyReader.AdvanceTo(read.Buffer.End);
        if (read.IsCompleted)
            break;
    }
    var headers = request.Headers.Select(header => KeyValuePair.Create(header.Key, header.Value.ToString()));
    (context.Response.StatusCode, byte[] answer) = backend.Handle(request.Method, request.Path.ToUriComponent(), headers, body.ToArray());
    // A GET succeeds only for a stored file; refusals and POST answers are JSON.
    context.Response.ContentType = request.Method == "GET" && context.Response.StatusCode == 200 ? "application/octet-stream" : TekaFirebaseApi.Routes.ContentType;
    context.Response.ContentLength = answer.Length;
    await context.Response.Body.WriteAsync(answer, context.RequestAborted);
});

try
{
    backend.Open();
    await app.StartAsync();
}
catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or NotSupportedException or System.Data.Common.DbException)
{
    Console.Error.WriteLine($"serve: {fault.Message}");
    return 1;
}
// Read after the start, when the addresses are the bound ones, even for port 0.
Console.WriteLine($"listening on {string.Join(' ', app.Urls)}");
Console.WriteLine($"players are kept in {Path.GetFullPath(data)}");
await app.WaitForShutdownAsync();
return 0;
