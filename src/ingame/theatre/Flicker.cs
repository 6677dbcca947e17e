namespace Teka.Theatre;

/// <summary>Lets a light flicker as a candle behind paper does: mostly calm, at times with a start.</summary>
class Flicker : Component, IMove
{
    /// <summary>The share of its light that comes and goes.</summary>
    [Authored] public float Depth { get; set; } = 0.3f;

    Graphic? light;
    float time = Chance.Looks.Range(0f, 100f), full;

    protected override void OnCreate()
    {
        light = Object.GetBelow<Graphic>();
        full = light?.Tint.A ?? 1;
    }

    public void Move(float seconds)
    {
        if (!light.Exists())
            return;
        time += seconds;
        float calm = MathF.Sin(time * 2.1f) * 0.4f + MathF.Sin(time * 5.3f + 1) * 0.25f;
        float start = MathF.Pow(Math.Max(0, MathF.Sin(time * 0.71f) * MathF.Sin(time * 1.13f)), 4) * MathF.Sin(time * 27);
        float strength = 1 - Depth * (0.5f + 0.5f * Math.Clamp(calm + start, -1, 1));
        light.Tint = light.Tint.WithAlpha(full * strength);
        Object.Scale = new(0.94f + 0.06f * strength);
    }
}
