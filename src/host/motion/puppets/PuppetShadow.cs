using SkiaSharp;

namespace Host;

/// <summary>
/// What a puppet darkens: the floor under its feet, and the backdrop behind it by its flat shape. The shape is drawn very small and laid out large,
/// which makes it soft and costs next to nothing.
/// </summary>
sealed class PuppetShadow : IDisposable
{
    const int Shrink = 8;

    /// <summary>The shape is so soft that it may come late: it is drawn anew after so many frames, sooner where it has moved by more than some units.</summary>
    const int Rest = 12, Never = -1000;

    const float Still = 5;

    /// <summary>How far the blur reaches, in pixels of the small picture.</summary>
    const float Soft = 3;

    /// <summary>The lantern hangs at the upper left.</summary>
    const float Right = 26, Down = 12;

    static readonly SKColor dark = new(11, 16, 38);
    static readonly SKPaint soft = new() { ImageFilter = SKImageFilter.CreateBlur(1.1f, 1.1f) };
    static readonly SKPaint flat = new() { ColorFilter = SKColorFilter.CreateBlendMode(dark, SKBlendMode.SrcIn) }, laid = new();
    static readonly SKPaint floor = new()
    {
        Shader = SKShader.CreateRadialGradient(default, 1, [dark.WithAlpha(150), dark.WithAlpha(75), dark.WithAlpha(0)], [0, 0.55f, 1], SKShaderTileMode.Clamp),
    };

    static int turn;

    SKSurface? small;
    SKRectI place;
    SKRect covered, drawn;
    GRContext? context;
    long drawnIn = Never;

    /// <param name="frame">Everything that the shape can cover.</param>
    /// <param name="extent">What it covers now.</param>
    /// <param name="draw">Draws the shape.</param>
    public void DrawShape(Painter painter, SKRect frame, SKRect extent, float alpha, Action<SKCanvas, SKPaint> draw)
    {
        Prepare(painter, frame);
        if (Clock.FrameCount - drawnIn >= Rest || Clock.FrameCount < drawnIn || HasMoved(extent))
        {
            drawn = extent;
            Renew(draw);
            extent.Offset(-place.Left, -place.Top);
            covered = new(extent.Left / Shrink - Soft, extent.Top / Shrink - Soft, extent.Right / Shrink + Soft, extent.Bottom / Shrink + Soft);
            covered.Intersect(SKRect.Create(small!.Canvas.DeviceClipBounds.Width, small.Canvas.DeviceClipBounds.Height));
        }

        laid.Color = SKColors.White.WithAlpha((byte)(115 * alpha));
        int depth = painter.Canvas.Save();
        painter.Canvas.Translate(place.Left + Right, place.Top + Down);
        painter.Canvas.Scale(Shrink);
        painter.Canvas.ClipRect(covered);
        small!.Draw(painter.Canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), laid);
        painter.Canvas.RestoreToCount(depth);
    }

    bool HasMoved(SKRect extent) => Math.Max(Math.Max(Math.Abs(extent.Left - drawn.Left), Math.Abs(extent.Right - drawn.Right)), Math.Max(Math.Abs(extent.Top - drawn.Top), Math.Abs(extent.Bottom - drawn.Bottom))) > Still;

    void Renew(Action<SKCanvas, SKPaint> draw)
    {
        // Those that come first take turns, so that no frame has to draw them all.
        drawnIn = drawnIn == Never ? Clock.FrameCount - turn++ % Rest : Clock.FrameCount;
        SKCanvas canvas = small!.Canvas;
        canvas.Clear(SKColors.Transparent);
        canvas.ResetMatrix();
        canvas.SaveLayer(soft);
        canvas.Scale(1f / Shrink);
        canvas.Translate(-place.Left, -place.Top);
        draw(canvas, flat);
        canvas.Restore();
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
        (place, context, drawnIn) = (wanted, painter.Context, Never);
        var size = new SKImageInfo(wanted.Width / Shrink + 1, wanted.Height / Shrink + 1);
        small = context == null ? SKSurface.Create(size) : SKSurface.Create(context, budgeted: true, size);
    }
}
