using SkiaSharp;

namespace Host;

/// <summary>The grain of the paper, laid over the finished screen.</summary>
public sealed class Grain : IDisposable
{
    const int Tile = 512;
    const float Strength = 0.55f;

    readonly SKImage tile = MakeTile();
    readonly SKPaint paint = new() { BlendMode = SKBlendMode.SoftLight, Color = SKColors.White.WithAlpha((byte)(255 * Strength)) };

    /// <param name="toPixels">The grain belongs to the paper: it grows with the picture.</param>
    public void Draw(SKCanvas canvas, SKMatrix toPixels)
    {
        if (paint.Shader == null)
            paint.Shader = tile.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.SetMatrix(toPixels);
        canvas.DrawRect(0, 0, Screen.Size.X, Screen.Size.Y, paint);
    }

    public void Dispose()
    {
        paint.Shader?.Dispose();
        paint.Dispose();
        tile.Dispose();
    }

    /// <summary>Fibres of noise, lit from the upper left.</summary>
    static SKImage MakeTile()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Tile, Tile));
        using SKShader noise = SKShader.CreatePerlinNoiseFractalNoise(0.035f, 0.05f, 5, 3, new SKSizeI(Tile, Tile));
        using SKImageFilter fibres = SKImageFilter.CreateShader(noise, dither: false);
        using SKImageFilter lit = SKImageFilter.CreateDistantLitDiffuse(new SKPoint3(-0.395f, -0.395f, 0.829f), SKColors.White, 2, 0.6f, fibres);
        using var paint = new SKPaint { ImageFilter = lit };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }
}
