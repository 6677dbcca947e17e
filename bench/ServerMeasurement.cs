/*
 * Measures how many calls a second the server answers, and how slowly, in separate processes.
 * Settle first fills two stores through a backend inside this process and closes it; only then
 * does Run start the servers on those folders, next to a bare endpoint that is told the same
 * record size. Load then drives each server over HTTP with the callers that Settle signed in, and
 * the printed figures compare its results. One key serves all callers, and one count of refused
 * calls runs through all loads.
 */
using System.Diagnostics;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using Tests.Backends;

namespace Bench;

/// <summary>
/// Players who own everything change their names, all at once, on <c>./serve</c> at this machine's own address: against a bare endpoint, and in a store
/// of a hundred players against one of a hundred thousand. Then one of those asks for a ranking in which they all stand.
/// </summary>
sealed class ServerMeasurement : Measurement
{
    const int ExamRanking = 9000, Few = 100, Many = 100_000, AtOnce = 64;

    /// <summary>
    /// Two names in turn, so that within a load no call asks for the name that the same caller's
    /// last call asked for.
    /// </summary>
    static readonly byte[][] renames = [.. new[] { "あかり", "ともしび" }.Select(name => WireJson.WriteRequest(new ChangeName.Request { name = name }))];

    readonly Signature key = new();
    /// <summary>
    /// Counts over all loads, the unprinted first three included; raised by many tasks at once,
    /// hence the Interlocked.
    /// </summary>
    int refused;

    public override string Name => "server";
    public override bool OnlyByName => true;

    public override void Run()
    {
        string folder = Directory.CreateTempSubdirectory("bench-server").FullName;
        try
        {
            // The size comes from an enriched caller of the small store and becomes the record
            // size of the bare endpoint.
            var (few, size) = Settle(Path.Combine(folder, "few"), Few);
            var (many, _) = Settle(Path.Combine(folder, "many"), Times(Many, Few));
            using ServerProgram small = new("Serve", "--data", Path.Combine(folder, "few")), large = new("Serve", "--data", Path.Combine(folder, "many")),
                bare = new("Bare", "--data", folder, "--key", key.GetPublicKeyAsBase64(), "--size", $"{size}");
            // Results of these three are dropped: they warm up each process before anything is
            // timed.
            Load(small, few);
            Load(bare, few);
            Load(large, many);
            // A tuple is worked out from left to right, so the two loads follow each other and do
            // not compete for the processor.
            var (ours, least) = (Load(small, few), Load(bare, few));
            Print("server.record", size, "bytes");
            Print("server.calls", ours.PerSecond, "a second");
            Print("server.p99", ours.Slowest, "ms");
            Print("server.bare", least.PerSecond, "a second");
            Print("server.share", ours.PerSecond / least.PerSecond, "of the bare endpoint", atLeast: 0.333);
            // With a single caller nothing queues behind others, so the median is the time of a
            // lone call; the ratio then shows what the size of the store adds.
            double alone = Load(small, few[..1]).Middle, inCrowd = Load(large, many[..1]).Middle;
            Print("server.call", alone, "ms");
            Print("server.crowded", inCrowd / alone, $"times that among {Many} players", atMost: 2);
            foreach (bool top in (bool[])[true, false])
            {
                // The caller is the one whom Rank put on the board. The only body is sent again
                // and again.
                byte[] page = WireJson.WriteRequest(new FetchRanking.Request { ranking_id = ExamRanking, show_top = top, use_details = true });
                Print($"server.ranking.{(top ? "top" : "around")}", Load(large, many[..1], ApiName.FetchRanking, [page]).Middle / inCrowd, "times an ordinary call", atMost: 10);
            }
            PrintFaults("server.faults", refused, "calls");
        }
        finally
        {
            // The servers are declared inside the try, so they are stopped before their folders
            // go.
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Makes a store of so many players. Answers those who will call, and the size of a record of theirs.</summary>
    (List<Caller> Callers, int RecordSize) Settle(string folder, int players)
    {
        using var backend = new Backend(new BackendOptions(folder, Assets.Folder) { IsShared = true });
        // The delegate needs the backend, which is closed when Settle returns. After that Load
        // takes only headers from the callers.
        List<Caller> callers = [.. Enumerable.Range(0, Times(AtOnce, 2)).Select(_ => new Caller((method, path, headers, body) => backend.Handle(method, path, headers, body), key))];
        foreach (Caller caller in callers)
        {
            caller.SignIn();
            caller.Call(ApiName.UserRegister, new UserRegister.Request { name = "座長" });
        }
        using (Transaction store = backend.Desk.Store.Begin(0))
        {
            // Read before the callers are enriched, so those who fill up the store get the record
            // of someone who has just registered.
            byte[] newcomer = StoredPlayer.Find(store, callers[0].Uid!)!.Record;
            // Callers count among the players: with 64 callers and 100 players, 36 are added.
            for (int i = callers.Count; i < players; i++)
            {
                string uid = Guid.NewGuid().ToString("N");
                store.Execute($"INSERT INTO accounts VALUES ({uid}, {uid}, 0)");
                StoredPlayer.Write(store, uid, uid, null, newcomer);
            }
            store.Commit();
        }
        callers.ForEach(caller => backend.Desk.Act(caller.Uid!, CallFuzzer.Enrich));
        // Must come last, as it ranks the players that the store holds by now. Only the first
        // caller enters by herself.
        backend.Desk.Act(callers[0].Uid!, Rank);
        // Read again after enriching, so the length includes what she was given.
        return (callers, backend.Desk.Store.Read(store => StoredPlayer.Find(store, callers[0].Uid!))!.Record.Length);
    }

    /// <summary>Everybody sits today's exam. Scores crowd round the middle, and the caller has the commonest: her place is the dearest to count.</summary>
    static int Rank(Server.Call call)
    {
        const int Middle = 3200, Spread = 400;
        // A fixed seed gives the same row of scores in each run.
        var chance = new Random(1);
        Rankings.Enter(call, ExamRanking, Middle);
        call.Store.Execute($"INSERT OR IGNORE INTO faces SELECT uid, support_id, {call.Player.Face} FROM players");
        Board board = Board.Current(call, ExamRanking);
        // Each score is 3200 plus a difference of two numbers from 0 to 399, so it lies between
        // 2801 and 3599. A difference of 0 has a chance of 1 in 400: among 100,000 players about
        // 250 share the caller's 3200.
        foreach (string uid in call.Store.Query($"SELECT uid FROM faces WHERE uid != {call.Uid}", row => row.GetString(0)))
            board.Keep(uid, Middle + chance.Next(Spread) - chance.Next(Spread));
        return board.Count;
    }

    /// <summary>Each calls again as soon as she has her answer. Times are milliseconds.</summary>
    (double PerSecond, double Middle, double Slowest) Load(ServerProgram server, List<Caller> callers, ApiName function = ApiName.ChangeName, byte[][]? bodies = null)
    {
        bodies ??= renames;
        TimeSpan length = TimeSpan.FromMilliseconds(Times(3000, 100));
        // Worked out in full before the watch starts, so that making headers costs no measured
        // time.
        var letters = callers.Select(caller => bodies.Select(caller.Headers).ToArray()).ToList();
        var watch = Stopwatch.StartNew();
        // WhenAll starts every caller before the first wait. Each brings at least one time, so the
        // sorted array is never empty.
        double[] times = [.. Task.WhenAll(letters.Select(CallOn)).Result.SelectMany(own => own).Order()];
        // Of 1000 sorted times the median is at index 500 and the 99th percentile at 990. The
        // elapsed time includes the last calls, which may end after the set length.
        return (times.Length / watch.Elapsed.TotalSeconds, times[times.Length / 2], times[times.Length * 99 / 100]);

        async Task<List<double>> CallOn(Dictionary<string, string>[] headers)
        {
            var own = new List<double>();
            do
            {
                using var request = new HttpRequestMessage(HttpMethod.Post, Routes.Function(function)) { Content = new ByteArrayContent(bodies[own.Count % bodies.Length]) };
                foreach (var (name, value) in headers[own.Count % bodies.Length])
                    request.Headers.TryAddWithoutValidation(name, value);
                // Starts after the request is built. SendAsync returns when the whole body has
                // been read, so that is timed too.
                long start = Stopwatch.GetTimestamp();
                using HttpResponseMessage answer = await server.Client.SendAsync(request);
                own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                // A refused call still counts in the times and the rate; only the fault line tells
                // of it.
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
            // From bin/Bench/release this leads to bin/Serve/release/Serve.dll: same
            // configuration, neighbouring program.
            string program = Path.Combine(here.Parent!.Parent!.FullName, name, here.Name, $"{name}.dll");
            // Port 0 lets the system choose a free one, so three servers can run side by side.
            process = Process.Start(new ProcessStartInfo("dotnet", [program, .. arguments, "--urls", "http://127.0.0.1:0"]) { RedirectStandardOutput = true })!;
            // Waits for the first line, whose last word must be the address. Null means that the
            // output ended without a line.
            string listening = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"{name} did not start");
            Client = new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new(listening.Split(' ')[^1]) };
        }

        public HttpClient Client { get; }

        public void Dispose()
        {
            Client.Dispose();
            process.Kill();
            // Kill does not wait; without this the folder could be deleted while the process still
            // has files open.
            process.WaitForExit();
            process.Dispose();
        }
    }
}
