using Tests.DataLibrary;

namespace Bench;

/// <summary>Throws a minute of damaged bytes at the reader of tables and saves.</summary>
sealed class FuzzMeasurement : Measurement
{
    public override string Name => "fuzz";
    public override bool OnlyByName => true;

    public override void Run()
    {
        int seed = Environment.TickCount;
        FormatFuzzer.Report report = FormatFuzzer.Run(TimeSpan.FromSeconds(Times(60)), seed);
        Print("fuzz.read", report.Read, "inputs");
        Print("fuzz.refused", report.Refused, "inputs");
        PrintFaults("fuzz.faults", report.Fault == null ? 0 : 1, "inputs");
        if (report.Fault != null)
            Console.WriteLine($"seed {seed}: {report.Fault}");
    }
}
