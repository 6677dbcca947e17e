/*
 * Runs two fuzzers in turn, one on the format reader and one on a server backend that works in a
 * temporary folder, and prints what they took, refused and broke. Both get the same seed, which is
 * printed beside a fault so that the input can be sought again.
 */
using Server;
using Tests.Backends;
using Tests.DataLibrary;

namespace Bench;

/// <summary>Throws a minute of damaged bytes at the reader of tables and saves, and a minute of made-up calls at the server.</summary>
sealed class FuzzMeasurement : Measurement
{
    public override string Name => "fuzz";
    public override bool OnlyByName => true;

    public override void Run()
    {
        // Differs from run to run, so repeated runs try different inputs.
        int seed = Environment.TickCount;
        FormatFuzzer.Report report = FormatFuzzer.Run(TimeSpan.FromSeconds(Times(60)), seed);
        Print("fuzz.read", report.Read, "inputs");
        Print("fuzz.refused", report.Refused, "inputs");
        // The report carries one fault or none, so this figure is 0 or 1, not a total.
        PrintFaults("fuzz.faults", report.Fault == null ? 0 : 1, "inputs");
        if (report.Fault != null)
            Console.WriteLine($"seed {seed}: {report.Fault}");
        FuzzServer(seed);
    }

    void FuzzServer(int seed)
    {
        string folder = Directory.CreateTempSubdirectory("bench-fuzz").FullName;
        var log = new List<string>();
        // The block disposes of the backend before its folder is deleted below.
        using (var backend = new Backend(new BackendOptions(folder, Assets.Folder) { IsShared = true, Log = log.Add }))
        {
            var fuzzer = new CallFuzzer(backend, log, seed);
            string? fault = fuzzer.Run(int.MaxValue, TimeSpan.FromSeconds(Times(60)));
            Print("fuzz.server.taken", fuzzer.Taken, "calls");
            Print("fuzz.server.refused", fuzzer.Refused, "calls");
            PrintFaults("fuzz.server.faults", fault == null ? 0 : 1, "calls");
            if (fault != null)
                Console.WriteLine($"seed {seed}: {fault}");
        }
        Directory.Delete(folder, recursive: true);
    }
}
