using SkiaSharp;

namespace Host;

/// <summary>Takes the colour away, for what cannot be used now.</summary>
public sealed class GreyOut : Effect
{
    /// <summary>How dark it gets, and the cool tint that shade has on this stage.</summary>
    const float Light = 0.78f, Red = 0.95f, Blue = 1.08f;

    static readonly Steps<SKColorFilter> filters = new(24, amount =>
    {
        float keep = 1 - amount, light = 1 - amount * (1 - Light), r = 0.3f * amount, g = 0.59f * amount, b = 0.11f * amount;
        float red = light * (1 - amount * (1 - Red)), blue = light * (1 - amount * (1 - Blue));
        return SKColorFilter.CreateColorMatrix(
        [
            (r + keep) * red, g * red, b * red, 0, 0,
            r * light, (g + keep) * light, b * light, 0, 0,
            r * blue, g * blue, (b + keep) * blue, 0, 0,
            0, 0, 0, 1, 0,
        ]);
    });

    /// <summary>From 0, as it is, to 1.</summary>
    public float Amount { get; set; } = 1;

    public override void Apply(SKPaint paint, SKRect bounds) => paint.ColorFilter = Filter(Amount);

    internal static SKColorFilter Filter(float amount) => filters.At(amount);
}

public static class Greying
{
    static readonly GreyOut grey = new();

    /// <summary>Takes the colour from an object and all below it, or gives it back.</summary>
    public static void SetGrey(this SceneObject branch, bool isGrey) => (isGrey ? branch.Force<CanvasGroup>() : branch.Group)?.Effect = isGrey ? grey : null;

    /// <summary>The same for one picture or text.</summary>
    public static void SetGrey(this Graphic graphic, bool isGrey) => graphic.Effect = isGrey ? grey : null;
}

/// <summary>Covers it with one colour: white and red on a hit.</summary>
public sealed class Flash : Effect
{
    static readonly Dictionary<SKColor, Steps<SKColorFilter>> filters = [];

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>From 0, as it is, to 1, nothing but the colour.</summary>
    public float Amount { get; set; }

    public override void Apply(SKPaint paint, SKRect bounds) => paint.ColorFilter = Filter(Colour, Amount);

    internal static SKColorFilter Filter(Colour colour, float amount)
    {
        SKColor key = colour.WithAlpha(1).ToSkia();
        if (!filters.TryGetValue(key, out var steps))
        {
            filters[key] = steps = new(24, share =>
            {
                float keep = 1 - share;
                return SKColorFilter.CreateColorMatrix([keep, 0, 0, 0, colour.R * share, 0, keep, 0, 0, colour.G * share, 0, 0, keep, 0, colour.B * share, 0, 0, 0, 1, 0]);
            });
        }
        return steps.At(amount);
    }
}
