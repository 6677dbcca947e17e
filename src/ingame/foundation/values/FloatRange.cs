using System.Globalization;

namespace Custom.DataTypes;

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
