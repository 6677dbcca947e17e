using System.Globalization;

namespace Custom.DataTypes;

struct FloatRange(float min, float max)
{
    public float Min { get; set; } = Math.Min(min, max);
    public float Max { get; set; } = Math.Max(min, max);

    /// <summary>A new random number of the range at each read.</summary>
    public readonly float RandInclusive => Chance.Rules.Range(Min, Max);

    /// <summary>The same, staying a whole 1 below the upper end.</summary>
    public readonly float RandExclusive => Chance.Rules.Range(Min, Max - 1);

    public readonly float ClampToRange(int value) => Math.Max(Min, Math.Min(Max, value));
}

/// <summary>A share from 0 to 1, also used as a weight.</summary>
struct FloatRatio(float ratio)
{
    float ratio = ratio;

    /// <summary>What is no number counts as 0.</summary>
    public FloatRatio(string? text) : this(float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float read) ? read : 0) { }

    public float Ratio { readonly get => Math.Clamp(ratio, 0, 1); set => ratio = value; }

    public static float TotalRatio<T>(IReadOnlyDictionary<T, FloatRatio> ratioDictionary) where T : notnull
    {
        float total = 0;
        foreach (FloatRatio weight in ratioDictionary.Values)
            total += weight.Ratio;
        return total;
    }

    /// <summary>One option by a single roll over the weights, in the order of the map.</summary>
    public static T? RandomSelect<T>(IReadOnlyDictionary<T, FloatRatio> options) where T : notnull
    {
        float roll = Chance.Rules.Range(0, TotalRatio(options)), reached = 0;
        foreach (var (option, weight) in options)
        {
            reached += weight.Ratio;
            if (reached >= roll)
                return option;
        }
        return default;
    }
}
