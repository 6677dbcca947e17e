using SkiaSharp;

namespace Host;

/// <summary>One colour over its whole rectangle: dims what lies behind, or, when it is clear, only catches pointers.</summary>
public class Veil : Graphic
{
    static readonly SKPaint paint = new() { IsAntialias = true };

    /// <summary>How far the corners are rounded.</summary>
    [Authored] public float Radius { get; set; }

    public override void Draw(Painter painter)
    {
        paint.Color = painter.Seen(Tint).ToSkia();
        if (paint.Color.Alpha > 0)
            painter.Canvas.DrawRoundRect(painter.Bounds, Radius, Radius, paint);
    }
}
