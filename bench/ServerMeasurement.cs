using System.Diagnostics;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using Tests.Backends;

namespace Bench;

/// <summary>
/// Players who own everything change their names, all at once, on <c>./serve</c> at this machine's own address: against a bare endpoint, and in a store
/// of a hundred players against one of a hundred thousand.
/// </summary>
sealed class ServerMeasurement : Measurement
{
    const int Few = 100, Many = 100_000, AtOnce = 64;

    static readonly byte[][] renames = [.. new[] { "あかり", "ともしび" }.Select(name => WireJson.WriteRequest(new ChangeName.Request { name = name }))];

    readonly Signature key = new();
    int refused;

    public override string Name => "server";
    public override bool OnlyByName => true;

    public override void Run()
    {
        string folder = Directory.CreateTempSubdirectory("bench-server").FullName;
        try
        {
            var (few, size) = Settle(Path.Combine(folder, "few"), Few);
            var (many, _) = Settle(Path.Combine(folder, "many"), Times(Many, Few));
            using ServerProgram small = new("Serve", "--data", Path.Combine(folder, "few")), large = new("Serve", "--data", Path.Combine(folder, "many")),
                bare = new("Bare", "--data", folder, "--key", key.GetPublicKeyAsBase64(), "--size", $"{size}");
            Load(small, few);
            Load(bare, few);
            Load(large, many);
            var (ours, least) = (Load(small, few), Load(bare, few));
            Print("server.record", size, "bytes");
            Print("server.calls", ours.PerSecond, "a second");
            Print("server.p99", ours.Slowest, "ms");
            Print("server.bare", least.PerSecond, "a second");
            Print("server.share", ours.PerSecond / least.PerSecond, "of the bare endpoint", atLeast: 0.333);
            double alone = Load(small, few[..1]).Middle, inCrowd = Load(large, many[..1]).Middle;
            Print("server.call", alone, "ms");
            Print("server.crowded", inCrowd / alone, $"times that among {Many} players", atMost: 2);
            PrintFaults("server.faults", refused, "calls");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Makes a store of so many players. Answers those who will call, and the size of a record of theirs.</summary>
    (List<Caller> Callers, int RecordSize) Settle(string folder, int players)
    {
        using var backend = new Backend(new BackendOptions(folder, Assets.Folder) { IsShared = true });
        List<Caller> callers = [.. Enumerable.Range(0, Times(AtOnce, 2)).Select(_ => new Caller((method, path, headers, body) => backend.Handle(method, path, headers, body), key))];
        foreach (Caller caller in callers)
        {
            caller.SignIn();
            caller.Call(ApiName.UserRegister, new UserRegister.Request { name = "座長" });
        }
        using (Transaction store = backend.Desk.Store.Begin(0))
        {
            byte[] newcomer = StoredPlayer.Find(store, callers[0].Uid!)!.Record;
            for (int i = callers.Count; i < players; i++)
            {
                string uid = Guid.NewGuid().ToString("N");
                store.Execute($"INSERT INTO accounts VALUES ({uid}, {uid}, 0)");
                StoredPlayer.Write(store, uid, uid, null, newcomer);
            }
            store.Commit();
        }
        callers.ForEach(caller => backend.Desk.Act(caller.Uid!, CallFuzzer.Enrich));
        return (callers, backend.Desk.Store.Read(store => StoredPlayer.Find(store, callers[0].Uid!))!.Record.Length);
    }

    /// <summary>Each calls again as soon as she has her answer. Times are milliseconds.</summary>
    (double PerSecond, double Middle, double Slowest) Load(ServerProgram server, List<Caller> callers)
    {
        TimeSpan length = TimeSpan.FromMilliseconds(Times(3000, 100));
        var letters = callers.Select(caller => renames.Select(caller.Headers).ToArray()).ToList();
        var watch = Stopwatch.StartNew();
        double[] times = [.. Task.WhenAll(letters.Select(CallOn)).Result.SelectMany(own => own).Order()];
        return (times.Length / watch.Elapsed.TotalSeconds, times[times.Length / 2], times[times.Length * 99 / 100]);

        async Task<List<double>> CallOn(Dictionary<string, string>[] headers)
        {
            var own = new List<double>();
            do
            {
                using var request = new HttpRequestMessage(HttpMethod.Post, Routes.Function(ApiName.ChangeName)) { Content = new ByteArrayContent(renames[own.Count % 2]) };
                foreach (var (name, value) in headers[own.Count % 2])
                    request.Headers.TryAddWithoutValidation(name, value);
                long start = Stopwatch.GetTimestamp();
                using HttpResponseMessage answer = await server.Client.SendAsync(request);
                own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                if (!answer.IsSuccessStatusCode)
                    Interlocked.Increment(ref refused);
            }
            while (watch.Elapsed < length);
            return own;
        }
    }

    /// <summary>One of the programs that are built beside the bench, listening on a free port of the loopback address.</summary>
    sealed class ServerProgram : IDisposable
    {
        readonly Process process;

        public ServerProgram(string name, params string[] arguments)
        {
            var here = new DirectoryInfo(AppContext.BaseDirectory);
            string program = Path.Combine(here.Parent!.Parent!.FullName, name, here.Name, $"{name}.dll");
            process = Process.Start(new ProcessStartInfo("dotnet", [program, .. arguments, "--urls", "http://127.0.0.1:0"]) { RedirectStandardOutput = true })!;
            string listening = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"{name} did not start");
            Client = new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new(listening.Split(' ')[^1]) };
        }

        public HttpClient Client { get; }

        public void Dispose()
        {
            Client.Dispose();
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }
}
