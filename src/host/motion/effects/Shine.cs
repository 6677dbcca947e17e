using SkiaSharp;

namespace Host;

/// <summary>A band of light that passes over brass, a card or a title.</summary>
public sealed class Shine : Effect
{
    /// <summary>The band's width as a share of the whole, and how much its upper end leads.</summary>
    const float Width = 0.34f, Slant = 0.3f;

    static readonly SKPaint light = new()
    {
        BlendMode = SKBlendMode.SrcATop,
        Shader = SKShader.CreateLinearGradient(default, new(1, 0),
            [SKColors.Transparent, new(255, 246, 220, 60), new(255, 250, 235, 190), new(255, 246, 220, 60), SKColors.Transparent], [0, 0.3f, 0.5f, 0.62f, 1], SKShaderTileMode.Decal),
    };

    /// <summary>How far it has passed: at 0 it is still on the left of it, at 1 gone on the right.</summary>
    public float Progress { get; set; }

    public override void Apply(SKPaint paint, SKRect bounds) { }

    public override void Finish(SKCanvas canvas, SKRect bounds)
    {
        if (Progress is <= 0 or >= 1)
            return;
        int depth = canvas.Save();
        canvas.Translate(bounds.Left, bounds.Top);
        canvas.Scale(bounds.Width, bounds.Height);
        canvas.Translate(-Width - Slant + Progress * (1 + Width + Slant), 0);
        canvas.Concat(new SKMatrix(Width, -Slant, Slant, 0, 1, 0, 0, 0, 1));
        canvas.DrawRect(0, 0, 1, 1, light);
        canvas.RestoreToCount(depth);
    }
}
