using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>The time for which this thread has really run: whatever else the machine does hardly counts.</summary>
static partial class ProcessorTime
{
    const int ThisThread = 3;

    /// <summary>In milliseconds.</summary>
    public static double Now
    {
        get
        {
            if (!OperatingSystem.IsLinux() || clock_gettime(ThisThread, out Moment now) != 0)
                return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
        }
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment now);

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
