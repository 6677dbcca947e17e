namespace Custom.DataTypes;

struct FloatRange(float min, float max)
{
    public float Min { get; set; } = Math.Min(min, max);
    public float Max { get; set; } = Math.Max(min, max);
    public readonly float RandInclusive => 0;
    public readonly float RandExclusive => 0;

    public readonly float ClampToRange(int value) => value;
}

/// <summary>A share from 0 to 1, also used as a weight.</summary>
struct FloatRatio(float ratio)
{
    float ratio = ratio;

    public FloatRatio(string? text) : this(0f) { }

    public float Ratio { readonly get => Math.Clamp(ratio, 0, 1); set => ratio = value; }

    public static float TotalRatio<T>(IReadOnlyDictionary<T, FloatRatio> ratioDictionary) where T : notnull => 0;
    /// <summary>One option by a single roll over the weights, in the order of the map.</summary>
    public static T? RandomSelect<T>(IReadOnlyDictionary<T, FloatRatio> options) where T : notnull => default;
}
