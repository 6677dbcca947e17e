using System.Globalization;

namespace Host;

/// <summary>
/// A value that changes over time or distance, smoothly through given points. Written as "time value, time value, …",
/// or as values alone, which then lie evenly from 0 to 1: "0 1 1 0".
/// </summary>
public sealed class Curve
{
    readonly float[] times, values, slopes;

    public Curve(params ReadOnlySpan<(float Time, float Value)> points)
    {
        if (points.Length == 0)
            points = [(0, 0)];
        times = new float[points.Length];
        values = new float[points.Length];
        for (int i = 0; i < points.Length; i++)
            (times[i], values[i]) = points[i];
        Array.Sort(times, values);
        slopes = Slopes();
    }

    /// <summary>The value at a time; before the first point and after the last one it stays as it is there.</summary>
    public float At(float time)
    {
        int after = 0;
        while (after < times.Length && times[after] <= time)
            after++;
        if (after == 0)
            return values[0];
        if (after == times.Length)
            return values[^1];
        int before = after - 1;
        float span = times[after] - times[before], t = (time - times[before]) / span, rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * values[before] + t * span * slopes[before]) + t * t * ((3 - 2 * t) * values[after] - rest * span * slopes[after]);
    }

    public static Curve Parse(string text)
    {
        string[] parts = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var points = new List<(float, float)>();
        foreach (string part in parts)
        {
            float[] numbers = [.. part.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
            if (parts.Length == 1)
                points.AddRange(numbers.Select((value, i) => (i / Math.Max(1f, numbers.Length - 1), value)));
            else if (numbers.Length == 2)
                points.Add((numbers[0], numbers[1]));
            else
                throw new FormatException($"'{part}' is not a time and a value");
        }
        return new([.. points]);
    }

    public override string ToString() => string.Join(", ", times.Zip(values, (time, value) => FormattableString.Invariant($"{time} {value}")));

    /// <summary>Steep enough to pass smoothly, flat where the curve turns, so that it never swings beyond its points.</summary>
    float[] Slopes()
    {
        var found = new float[times.Length];
        for (int i = 1; i < times.Length - 1; i++)
        {
            float left = Rise(i - 1), right = Rise(i);
            found[i] = left * right <= 0 ? 0 : 2 * left * right / (left + right);
        }
        if (times.Length > 1)
            (found[0], found[^1]) = (Rise(0), Rise(times.Length - 2));
        return found;

        float Rise(int from) => times[from + 1] == times[from] ? 0 : (values[from + 1] - values[from]) / (times[from + 1] - times[from]);
    }
}
