using SkiaSharp;

namespace Host;

/// <summary>The grain of the paper, laid over the finished screen.</summary>
public sealed class Grain : IDisposable
{
    const int Tile = 512;
    const float Strength = 0.55f, Brightening = 0.35f, Darkening = 0.3f;

    /// <summary>Made beside whatever else has to be done before the first frame.</summary>
    readonly Task<SKImage> tile = Task.Run(MakeTile);
    readonly SKPaint paint = new();
    SKShader? shader;
    float scale;

    /// <param name="toPixels">The grain belongs to the paper: it grows with the picture.</param>
    public void Draw(SKCanvas canvas, SKMatrix toPixels)
    {
        // Asking the paint for its shader would cost an object each time.
        if (shader == null || scale != toPixels.ScaleX)
        {
            shader?.Dispose();
            scale = toPixels.ScaleX;
            // Pixel on pixel there is nothing to smooth, which a computer without a graphics card thanks with a tenth of the frame.
            var sampling = new SKSamplingOptions(scale == 1 ? SKFilterMode.Nearest : SKFilterMode.Linear);
            paint.Shader = shader = tile.Result.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, sampling);
        }
        canvas.SetMatrix(toPixels);
        canvas.DrawRect(0, 0, Screen.Size.X, Screen.Size.Y, paint);
    }

    public void Dispose()
    {
        shader?.Dispose();
        paint.Dispose();
        tile.Result.Dispose();
    }

    /// <summary>
    /// Fibres of noise, lit from the upper left. Where soft light would brighten the picture lies thin white, where it would darken it thin black:
    /// it looks the same, and the card need not read back the whole screen for it.
    /// </summary>
    static SKImage MakeTile()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Tile, Tile));
        using SKShader noise = SKShader.CreatePerlinNoiseFractalNoise(0.035f, 0.05f, 5, 3, new SKSizeI(Tile, Tile));
        using SKImageFilter fibres = SKImageFilter.CreateShader(noise, dither: false);
        using SKImageFilter lit = SKImageFilter.CreateDistantLitDiffuse(new SKPoint3(-0.395f, -0.395f, 0.829f), SKColors.White, 2, 0.6f, fibres);
        using var paint = new SKPaint { ImageFilter = lit };
        surface.Canvas.DrawPaint(paint);
        using SKImage relief = surface.Snapshot();
        using SKBitmap bitmap = SKBitmap.FromImage(relief);
        SKColor[] pixels = bitmap.Pixels;
        for (int i = 0; i < pixels.Length; i++)
        {
            float light = (pixels[i].Red / 127.5f - 1) * Strength;
            pixels[i] = light > 0 ? SKColors.White.WithAlpha((byte)(255 * Brightening * light)) : SKColors.Black.WithAlpha((byte)(-255 * Darkening * light));
        }
        bitmap.Pixels = pixels;
        return SKImage.FromBitmap(bitmap);
    }
}
