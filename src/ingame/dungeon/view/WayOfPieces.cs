using SkiaSharp;

namespace Teka.DungeonMap;

/// <summary>Lays one picture again and again along its width, in a slight arch, each piece turned with the way.</summary>
class WayOfPieces : Image
{
    /// <summary>From one piece to the next.</summary>
    [Authored] public float Spacing { get; set; } = 18;

    /// <summary>How high the arch is, as a share of its length.</summary>
    [Authored] public float Arch { get; set; } = 0.06f;

    public override void Draw(Painter painter)
    {
        SKRect area = painter.Bounds;
        int count = (int)(area.Width / Spacing);
        if ((Instead ?? Sprite) is not { } piece || count < 1)
            return;
        SKPaint paint = painter.Tinted(Tint);
        SKCanvas canvas = painter.Canvas;
        SKRect frame = SKRect.Create(-piece.Size.Width / 2, -piece.Size.Height / 2, piece.Size.Width, piece.Size.Height);
        float height = area.Width * Arch * 4;
        for (int i = 0; i <= count; i++)
        {
            float share = i / (float)count, slope = -height * (1 - 2 * share) / area.Width;
            canvas.Save();
            canvas.Translate(area.Left + area.Width * share, area.MidY - height * share * (1 - share));
            canvas.RotateRadians(MathF.Atan(slope));
            piece.Draw(canvas, frame, paint);
            canvas.Restore();
        }
    }

    public override SKRect Reach(SKRect bounds)
    {
        bounds.Top -= bounds.Width * Arch;
        return bounds;
    }
}

/// <summary>A text that lies on the page: its lines run along the edge, its letters lean with the folds.</summary>
class PrintedText : Label
{
    /// <summary>Where one unit to the right and one downwards lead, y down.</summary>
    [Authored] public Vector2 Along { get; set; } = new(0.834f, -0.352f);
    [Authored] public Vector2 Down { get; set; } = new(0.552f, 0.404f);

    public override void Draw(Painter painter)
    {
        painter.Canvas.Save();
        painter.Canvas.Concat(new SKMatrix(Along.X, Down.X, 0, Along.Y, Down.Y, 0, 0, 0, 1));
        base.Draw(painter);
        painter.Canvas.Restore();
    }
}
