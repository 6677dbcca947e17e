using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>Where a picture goes on appearing as its fill grows. Turning ways begin at the top.</summary>
public enum FillWay { Right, Left, Up, Down, Clockwise, CounterClockwise }

/// <summary>How a picture lies in a rectangle of another shape: drawn out to fill it, whole within it, or cut off at its edges.</summary>
public enum Fit { Stretch, Within, Cover }

/// <summary>Shows a picture in its object's rectangle. Pieces that come in any size keep their corners, whatever the rectangle.</summary>
public class Image : Graphic
{
    /// <summary>Frames in which a piece that has just changed its size is stretched instead of being painted anew.</summary>
    const int Rest = 6;

    Sprite? sized, sizedFrom;
    SKSize lastSize;
    long sizedAt = long.MinValue;
    SKPath? wedge;
    (float Turn, float Radius) wedgeShape;

    [Authored]
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            Prepare();
        }
    }

    /// <summary>Shown in place of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? Instead
    {
        get;
        set
        {
            field = value;
            Prepare();
        }
    }

    /// <summary>How much of it is shown, from 0 to 1, for bars and clocks.</summary>
    [Authored] public float Fill { get; set; } = 1;

    [Authored] public FillWay FillWay { get; set; }

    [Authored] public Fit Fit { get; set; }

    /// <summary>Makes the rectangle as large as the picture.</summary>
    public void SetNativeSize()
    {
        if (Sprite is { } sprite)
            Object.Size = new(sprite.Size.Width, sprite.Size.Height);
    }

    public override void Draw(Painter painter)
    {
        if ((Instead ?? Sprite) is not { } sprite || Fill <= 0 || painter.Bounds.Width <= 0 || painter.Bounds.Height <= 0)
            return;
        SKRect frame = Frame(sprite, painter.Bounds);
        SKPaint paint = painter.Tinted(Tint);
        if (Fill >= 1 && Fit != Fit.Cover)
        {
            Show(Sized(sprite, frame.Size), painter.Canvas, frame, paint);
            return;
        }
        painter.Canvas.Save();
        if (Fit == Fit.Cover)
            painter.Canvas.ClipRect(painter.Bounds, antialias: true);
        if (Fill < 1)
            Cut(painter.Canvas, frame);
        Show(Sized(sprite, frame.Size), painter.Canvas, frame, paint);
        painter.Canvas.Restore();
    }

    protected override void OnEnable() => Prepare();

    protected override void OnDestroy() => wedge?.Dispose();

    void Prepare()
    {
        if (IsActive && Pictures.Scale > 0)
            (Instead ?? Sprite)?.Prepare(Fit == Fit.Stretch ? Object.Size : default);
    }

    void Show(Sprite sprite, SKCanvas canvas, SKRect frame, SKPaint paint)
    {
        if (Pictures.KeepPace && sprite.ComesInAnySize && Fit == Fit.Stretch)
            sprite.DrawSpread(canvas, frame, paint);
        else
            sprite.Draw(canvas, frame, paint);
    }

    SKRect Frame(Sprite sprite, SKRect bounds)
    {
        if (Fit == Fit.Stretch)
            return bounds;
        float x = bounds.Width / sprite.Size.Width, y = bounds.Height / sprite.Size.Height, scale = Fit == Fit.Within ? Math.Min(x, y) : Math.Max(x, y);
        float width = sprite.Size.Width * scale, height = sprite.Size.Height * scale;
        return SKRect.Create(bounds.MidX - width / 2, bounds.MidY - height / 2, width, height);
    }

    /// <summary>The piece in this size. One that grows from frame to frame is stretched until it rests, since painting it takes its time.</summary>
    Sprite Sized(Sprite sprite, SKSize size)
    {
        if (!sprite.ComesInAnySize || Fit != Fit.Stretch)
            return sprite;
        bool rests = size == lastSize || Clock.FrameCount - sizedAt > Rest;
        lastSize = size;
        if (sized != null && sizedFrom == sprite && !rests)
        {
            sizedAt = Clock.FrameCount;
            return sized;
        }
        Sprite wanted = sprite.AtSize(size.Width, size.Height);
        if (wanted != sized)
            sizedAt = Clock.FrameCount;
        wanted.Prepare();
        if (Pictures.KeepPace && !wanted.IsReady)
        {
            PictureShelf.IsAnyMissing = true;
            wanted = sized != null && sizedFrom == sprite ? sized : sprite;
        }
        sizedFrom = sprite;
        return sized = wanted;
    }

    void Cut(SKCanvas canvas, SKRect frame)
    {
        if (FillWay is FillWay.Clockwise or FillWay.CounterClockwise)
        {
            canvas.Translate(frame.MidX, frame.MidY);
            canvas.ClipPath(Wedge(frame.Width + frame.Height), antialias: true);
            canvas.Translate(-frame.MidX, -frame.MidY);
            return;
        }
        // Shadows reach over the frame: only the side that moves is cut.
        SKRect part = frame;
        part.Inflate(frame.Width, frame.Height);
        switch (FillWay)
        {
            case FillWay.Right: part.Right = frame.Left + frame.Width * Fill; break;
            case FillWay.Left: part.Left = frame.Right - frame.Width * Fill; break;
            case FillWay.Up: part.Top = frame.Bottom - frame.Height * Fill; break;
            case FillWay.Down: part.Bottom = frame.Top + frame.Height * Fill; break;
        }
        canvas.ClipRect(part, antialias: true);
    }

    SKPath Wedge(float radius)
    {
        float turn = FillWay == FillWay.Clockwise ? Fill * 360 : Fill * -360;
        if (wedge != null && wedgeShape == (turn, radius))
            return wedge;
        wedge?.Dispose();
        wedgeShape = (turn, radius);
        using var way = new SKPathBuilder();
        way.MoveTo(0, 0);
        way.ArcTo(new SKRect(-radius, -radius, radius, radius), -90, turn, false);
        way.Close();
        return wedge = way.Detach();
    }
}
