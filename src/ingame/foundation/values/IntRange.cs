using System.Globalization;

namespace Custom.DataTypes;

/// <summary>Two whole numbers, the smaller one first.</summary>
struct IntRange(int min, int max)
{
    static readonly char[] tildes = ['~', '～'];

    public int Min { get; set; } = Math.Min(min, max);
    public int Max { get; set; } = Math.Max(min, max);

    /// <summary>A new random number of the range at each read, both ends included.</summary>
    public readonly int RandInclusive => Min == Max ? Min : Chance.Rules.Range(Min, Max + 1);

    /// <summary>The same without the upper end.</summary>
    public readonly int RandExclusive => Chance.Rules.Range(Min, Max);

    /// <summary>Reads "2" or "1~3".</summary>
    public static IntRange FromString(string? sourceString, int defaultMin, int defaultMax)
    {
        string[] ends = (sourceString ?? "").Trim().Split(tildes, StringSplitOptions.RemoveEmptyEntries);
        if (ends.Length == 0)
            return new(defaultMin, defaultMax);
        if (!TryRead(ends[0], out int first))
            return new(0, defaultMax);
        if (ends.Length == 1)
            return new(first, first);
        TryRead(ends[1], out int second);
        return new(first, second);

        static bool TryRead(string end, out int number) => int.TryParse(end, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    // The ends can be set freely, so they may have crossed: Math.Clamp would throw.
    public readonly int ClampToRange(int value) => Math.Max(Min, Math.Min(Max, value));

    // Either end stops before the other one.

    public void SetMin(int value) => Min = Math.Min(value, Max - 1);
    public void SetMax(int value) => Max = Math.Max(value, Min + 1);
    public void IncMin() => Min = Math.Min(Min + 1, Max);
    public void DecMin() => Min--;
    public void IncMax() => Max++;
    public void DecMax() => Max = Math.Max(Max - 1, Min);
}
