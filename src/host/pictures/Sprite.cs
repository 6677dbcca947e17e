using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>A picture: a frame on the logical screen, the bitmap that fills it and reaches beyond it with its shadows, and the places where the game writes.</summary>
public sealed class Sprite
{
    internal const string Extension = ".sprite";

    /// <summary>So many sizes of one piece are kept; a piece that changes its size all the time should be scaled instead.</summary>
    const int MostSizes = 32;

    static readonly SKSamplingOptions sampling = new(SKFilterMode.Linear);

    readonly Texture? texture;
    readonly SKRect bitmap;
    readonly SKRect[] cover;
    readonly byte[] drawing;
    readonly Dictionary<SKSizeI, Sprite> sizes = [];

    /// <param name="bitmap">Where the bitmap lies, seen from the upper left corner of the frame.</param>
    /// <param name="cover">Where on the bitmap something can be seen; empty if it is worth drawing whole.</param>
    /// <param name="drawing">What it is painted from, for pieces that come in any size; else empty.</param>
    internal Sprite(SKSize size, SKPoint origin, IReadOnlyList<Slot> slots, Texture? texture, SKRect bitmap, SKRect[] cover, byte[] drawing)
    {
        (Size, Origin, Slots) = (size, origin, slots);
        (this.texture, this.bitmap, this.cover, this.drawing) = (texture, bitmap, cover, drawing);
    }

    /// <summary>Its asset's name, without the bundle. Of a second name for a picture, the first.</summary>
    public string Name { get; internal init; } = "";

    /// <summary>The frame's size on the logical screen.</summary>
    public SKSize Size { get; }

    /// <summary>The picture's own 0 0, seen from the upper left corner of its frame, y down: the point on which it stands or hangs.</summary>
    public SKPoint Origin { get; }

    public IReadOnlyList<Slot> Slots { get; }

    public Slot? Slot(string name)
    {
        foreach (Slot slot in Slots)
        {
            if (slot.Name == name)
                return slot;
        }
        return null;
    }

    /// <summary>Whether it is painted anew for any size, instead of being stretched.</summary>
    public bool ComesInAnySize => drawing.Length > 0;

    /// <summary>Whether it can be drawn without waiting for another thread.</summary>
    internal bool IsReady => texture is not { IsMade: false };

    /// <summary>The same piece in another size, its corners and letters unchanged. Other pictures come as they are.</summary>
    public Sprite AtSize(float width, float height)
    {
        var size = new SKSizeI(Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height)));
        if (!ComesInAnySize || size == new SKSizeI((int)MathF.Round(Size.Width), (int)MathF.Round(Size.Height)))
            return this;
        if (sizes.TryGetValue(size, out Sprite? known))
            return known;
        if (sizes.Count == MostSizes)
            sizes.Clear();
        return sizes[size] = Resized(size);
    }

    /// <summary>It is about to be shown: another thread begins to unpack it.</summary>
    public void Prepare() => texture?.Prepare();

    /// <summary>The same for one that fills a rectangle. The piece as it is stands in for its other sizes while those are painted.</summary>
    internal void Prepare(Vector2 size)
    {
        Prepare();
        if (ComesInAnySize && size is { X: > 0, Y: > 0 })
            AtSize(size.X, size.Y).Prepare();
    }

    /// <summary>It will soon be shown in that size, and is handed to the graphics card beforehand.</summary>
    internal void Expect(Vector2 size)
    {
        Prepare(size);
        if ((ComesInAnySize && size is { X: > 0, Y: > 0 } ? AtSize(size.X, size.Y) : this).texture is { } texture)
            PictureShelf.Expect(texture);
    }

    /// <summary>Draws it so that its frame fills a rectangle. Once drawn, it costs no allocation.</summary>
    public void Draw(SKCanvas canvas, SKRect frame, SKPaint? paint = null)
    {
        if (texture == null)
            return;
        float x = frame.Width / Size.Width, y = frame.Height / Size.Height;
        SKMatrix m = canvas.TotalMatrix;
        float across = MathF.Sqrt(m.ScaleX * m.ScaleX + m.SkewY * m.SkewY) * x, down = MathF.Sqrt(m.SkewX * m.SkewX + m.ScaleY * m.ScaleY) * y;
        if (texture.Image(canvas, Math.Max(across, down)) is not { } image)
            return;
        float left = frame.Left + bitmap.Left * x, top = frame.Top + bitmap.Top * y;
        if (cover.Length < 2)
        {
            canvas.DrawImage(image, SKRect.Create(left, top, bitmap.Width * x, bitmap.Height * y), sampling, paint);
            return;
        }
        // Smoothed edges would show where two rectangles meet.
        bool isSmooth = paint?.IsAntialias == true;
        if (isSmooth)
            paint!.IsAntialias = false;
        foreach (SKRect part in cover)
            canvas.DrawImage(image, part, new SKRect(left + part.Left * x, top + part.Top * y, left + part.Right * x, top + part.Bottom * y), sampling, paint);
        if (isSmooth)
            paint!.IsAntialias = true;
    }

    /// <summary>Stands in for <see cref="AtSize"/> while that is being painted: the corners keep their size, and what lies between them is pulled.</summary>
    internal void DrawSpread(SKCanvas canvas, SKRect frame, SKPaint paint)
    {
        if (texture == null || frame.Size == Size || frame.Width <= Size.Width / 2 || frame.Height <= Size.Height / 2)
        {
            Draw(canvas, frame, paint);
            return;
        }
        if (texture.Image(canvas, MathF.Abs(canvas.TotalMatrix.ScaleX)) is not { } image)
            return;
        float across = image.Width / bitmap.Width, down = image.Height / bitmap.Height;
        ReadOnlySpan<float> xs = [bitmap.Left, Size.Width / 4, Size.Width * 3 / 4, bitmap.Right], ys = [bitmap.Top, Size.Height / 4, Size.Height * 3 / 4, bitmap.Bottom];
        bool isSmooth = paint.IsAntialias;
        paint.IsAntialias = false;
        for (int part = 0; part < 9; part++)
        {
            (int x, int y) = (part % 3, part / 3);
            var from = new SKRect((xs[x] - bitmap.Left) * across, (ys[y] - bitmap.Top) * down, (xs[x + 1] - bitmap.Left) * across, (ys[y + 1] - bitmap.Top) * down);
            canvas.DrawImage(image, from, new SKRect(X(xs[x], x), Y(ys[y], y), X(xs[x + 1], x + 1), Y(ys[y + 1], y + 1)), sampling, paint);
        }
        paint.IsAntialias = isSmooth;

        float X(float at, int edge) => at + (edge < 2 ? frame.Left : frame.Right - Size.Width);
        float Y(float at, int edge) => at + (edge < 2 ? frame.Top : frame.Bottom - Size.Height);
    }

    Sprite Resized(SKSizeI size)
    {
        var stretch = new Stretch(Size, size);
        SKPoint Moved(SKPoint place) => stretch.Move(new SKPoint(place.X - Size.Width / 2, place.Y - Size.Height / 2)) + new SKPoint(size.Width / 2f, size.Height / 2f);
        SKRect frame = SKRect.Create(-size.Width / 2f, -size.Height / 2f, size.Width, size.Height);
        float room = DrawingFile.ReadRoom(drawing);
        frame.Inflate(room, room);
        SKRectI box = Print.Whole(frame, 1);
        byte[] source = drawing;
        var texture = new Texture(Pictures.Finest, shrinks: false, density =>
        {
            Drawing drawing = DrawingFile.Read(source);
            return Print.Paint(drawing.Pieces, drawing.Px, density, box, stretch: new Stretch(drawing.Frame.Size, new(size.Width / drawing.Px, size.Height / drawing.Px)));
        });
        Slot[] slots = [.. Slots.Select(slot => slot with { Place = Moved(slot.Place) })];
        return new(size, Moved(Origin), slots, texture, SKRect.Create(box.Left + size.Width / 2f, box.Top + size.Height / 2f, box.Width, box.Height), [], []);
    }
}
