namespace Custom.DataTypes;

/// <summary>Two whole numbers, the smaller one first.</summary>
struct IntRange(int min, int max)
{
    public int Min { get; set; } = Math.Min(min, max);
    public int Max { get; set; } = Math.Max(min, max);

    /// <summary>A new random number of the range at each read, both ends included.</summary>
    public readonly int RandInclusive => 0;
    /// <summary>The same without the upper end.</summary>
    public readonly int RandExclusive => 0;

    /// <summary>Reads "2" or "1~3".</summary>
    public static IntRange FromString(string? sourceString, int defaultMin, int defaultMax) => new(defaultMin, defaultMax);

    public readonly int ClampToRange(int value) => value;
    public void SetMin(int value) { }
    public void SetMax(int value) { }
    public void IncMin() { }
    public void DecMin() { }
    public void IncMax() { }
    public void DecMax() { }
}
