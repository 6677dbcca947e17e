using SkiaSharp;

namespace Host;

/// <summary>
/// What a puppet darkens: the floor under its feet, and the backdrop behind it by its flat shape. The shape is drawn very small and laid out large,
/// which makes it soft and costs next to nothing.
/// </summary>
sealed class PuppetShadow : IDisposable
{
    const int Shrink = 8;

    /// <summary>The lantern hangs at the upper left.</summary>
    const float Right = 26, Down = 12;

    static readonly SKColor dark = new(11, 16, 38);
    static readonly SKPaint soft = new() { ImageFilter = SKImageFilter.CreateBlur(1.1f, 1.1f) };
    static readonly SKPaint flat = new() { ColorFilter = SKColorFilter.CreateBlendMode(dark, SKBlendMode.SrcIn) }, laid = new();
    static readonly SKPaint floor = new()
    {
        Shader = SKShader.CreateRadialGradient(default, 1, [dark.WithAlpha(150), dark.WithAlpha(75), dark.WithAlpha(0)], [0, 0.55f, 1], SKShaderTileMode.Clamp),
    };

    SKSurface? small;
    SKRectI place;
    GRContext? context;

    /// <param name="frame">Everything that the shape can cover.</param>
    /// <param name="draw">Draws the shape.</param>
    public void DrawShape(Painter painter, SKRect frame, float alpha, Action<SKCanvas, SKPaint> draw)
    {
        Prepare(painter, frame);
        SKCanvas canvas = small!.Canvas;
        canvas.Clear(SKColors.Transparent);
        canvas.ResetMatrix();
        canvas.SaveLayer(soft);
        canvas.Scale(1f / Shrink);
        canvas.Translate(-place.Left, -place.Top);
        draw(canvas, flat);
        canvas.Restore();

        laid.Color = SKColors.White.WithAlpha((byte)(115 * alpha));
        int depth = painter.Canvas.Save();
        painter.Canvas.Translate(place.Left + Right, place.Top + Down);
        painter.Canvas.Scale(Shrink);
        small.Draw(painter.Canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), laid);
        painter.Canvas.RestoreToCount(depth);
    }

    public static void DrawFloor(SKCanvas canvas, float middle, float width, float alpha)
    {
        floor.Color = SKColors.White.WithAlpha((byte)(255 * alpha));
        int depth = canvas.Save();
        canvas.Translate(middle, 2);
        canvas.Scale(width / 2, width * 0.055f);
        canvas.DrawRect(-1, -1, 2, 2, floor);
        canvas.RestoreToCount(depth);
    }

    public void Dispose()
    {
        small?.Dispose();
        small = null;
    }

    void Prepare(Painter painter, SKRect frame)
    {
        var wanted = new SKRectI((int)MathF.Floor(frame.Left), (int)MathF.Floor(frame.Top), (int)MathF.Ceiling(frame.Right), (int)MathF.Ceiling(frame.Bottom));
        if (small != null && wanted == place && context == painter.Context)
            return;
        small?.Dispose();
        (place, context) = (wanted, painter.Context);
        var size = new SKImageInfo(wanted.Width / Shrink + 1, wanted.Height / Shrink + 1);
        small = context == null ? SKSurface.Create(size) : SKSurface.Create(context, budgeted: true, size);
    }
}
