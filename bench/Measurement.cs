using System.Diagnostics;
using System.Globalization;

namespace Bench;

/// <summary>Something about the program that is worth watching. Found by its type: adding a class is enough.</summary>
abstract class Measurement
{
    public abstract string Name { get; }

    /// <summary>Takes long, so it only runs when asked for.</summary>
    public virtual bool OnlyByName => false;

    public bool IsWithinBounds { get; private set; } = true;

    public abstract void Run();

    /// <summary>How often something is to be done: once, or as few times as will do, where the measurement is only glanced at.</summary>
    protected static int Times(int usual, int atGlance = 1) => Glance.IsOn ? Math.Min(usual, atGlance) : usual;

    /// <summary>Prints how many things have gone wrong. Unlike a figure, that counts at a glance too.</summary>
    protected void PrintFaults(string name, int faults, string unit = "faults")
    {
        Print(name, faults, unit, atMost: 0);
        IsWithinBounds &= faults == 0;
    }

    /// <summary>Prints a figure, with the bound that it must keep where there is one.</summary>
    protected void Print(string name, double value, string unit, double? atMost = null, double? atLeast = null)
    {
        string figure = value.ToString(Math.Abs(value) >= 100 ? "0" : "0.###", CultureInfo.InvariantCulture);
        bool isMissed = value > atMost || value < atLeast;
        string bound = string.Create(CultureInfo.InvariantCulture, $"{(atMost != null ? $"   at most {atMost}" : "")}{(atLeast != null ? $"   at least {atLeast}" : "")}");
        Console.WriteLine($"{name} {figure} {unit}{bound}{(isMissed ? "  MISSED" : "")}");
        IsWithinBounds &= !isMissed || Glance.IsOn;
    }

    /// <summary>Milliseconds that a step takes: the middle of many tries, so that a disturbance does not count.</summary>
    protected static double Milliseconds(Action step, int tries = 101)
    {
        tries = Times(tries);
        for (int i = 0; i < Times(30); i++)
            step();
        var times = new double[tries];
        for (int i = 0; i < tries; i++)
        {
            long start = Stopwatch.GetTimestamp();
            step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[tries / 2];
    }

    /// <summary>Milliseconds of several steps that are to be compared: tried by turns, and of each the quickest tenth, so that whatever else the machine does counts for none.</summary>
    protected static double[] Compare(int tries, params Action[] steps)
    {
        tries = Times(tries);
        var times = new double[steps.Length][];
        for (int i = 0; i < steps.Length; i++)
        {
            times[i] = new double[tries];
            steps[i]();
            steps[i]();
        }
        for (int i = 0; i < tries; i++)
        {
            for (int k = 0; k < steps.Length; k++)
            {
                long start = Stopwatch.GetTimestamp();
                steps[k]();
                times[k][i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
        return [.. times.Select(own => own.Order().ElementAt(tries / 10))];
    }

    internal static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    /// <summary>Bytes that a step allocates on this thread, on average.</summary>
    protected static double Allocated(Action step, int times = 600)
    {
        times = Times(times);
        for (int i = 0; i < Times(120); i++)
            step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
            step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)times;
    }
}
