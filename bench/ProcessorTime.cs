using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>The time for which processors have really worked: whatever else the machine does hardly counts.</summary>
static partial class ProcessorTime
{
    const int WholeProcess = 2, ThisThread = 3;

    /// <summary>In milliseconds.</summary>
    public static double Now => Read(ThisThread);

    /// <summary>That of all threads together, those that draw in place of a graphics card among them.</summary>
    public static double OfAll => Read(WholeProcess);

    static double Read(int clock) => OperatingSystem.IsLinux() && clock_gettime(clock, out Moment now) == 0
        ? now.Seconds * 1e3 + now.Nanoseconds / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment now);

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
