using System.Runtime.InteropServices;
using SkiaSharp;

namespace Host;

/// <summary>A painted bitmap without its empty margins.</summary>
/// <param name="Place">Where it lies in the picture, in pixels of the logical screen.</param>
sealed record Print(SKBitmap Bitmap, SKPoint Place)
{
    static readonly SKImageInfo plain = new(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul);

    public static SKBitmap Blank(int width, int height) => new(plain.WithSize(width, height));

    /// <param name="density">Pixels of the bitmap for one of the logical screen.</param>
    /// <param name="window">What is cut off beyond it, in the drawing's units; all is kept without it.</param>
    /// <returns>Null where nothing can be seen.</returns>
    public static Print? Of(Drawing drawing, float density, SKRect? window = null, float turn = 0, Stretch? stretch = null)
    {
        SKRect extent = stretch != null && window is { } all ? all : Extent.Of(drawing.Pieces, drawing.Px);
        if (window is { } kept)
            extent.Intersect(kept);
        if (extent.Width <= 0 || extent.Height <= 0)
            return null;
        // On even pixels, so that the bitmap of half the size falls on the same places.
        float scale = drawing.Px * density;
        var box = new SKRectI(Even(extent.Left * scale), Even(extent.Top * scale), (int)MathF.Ceiling(extent.Right * scale), (int)MathF.Ceiling(extent.Bottom * scale));
        using SKBitmap bitmap = Blank(box.Width, box.Height);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(-box.Left, -box.Top);
            canvas.Scale(scale);
            if (window is { } edge)
                canvas.ClipRect(edge);
            new PaperPainter(canvas, drawing.Px, turn, stretch).Paint(drawing.Pieces);
        }
        return Trim(bitmap, out SKRectI kernel) is { } trimmed ? new(trimmed, new((box.Left + kernel.Left) / density, (box.Top + kernel.Top) / density)) : null;
    }

    static int Even(float value) => 2 * (int)MathF.Floor(value / 2);

    static SKBitmap? Trim(SKBitmap bitmap, out SKRectI kernel)
    {
        ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int width = bitmap.Width, top = -1, bottom = 0, left = width, right = 0;
        for (int y = 0; y < bitmap.Height; y++)
        {
            ReadOnlySpan<uint> row = pixels.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            top = top < 0 ? y : top;
            bottom = y + 1;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        kernel = new(left & ~1, top & ~1, right, bottom);
        if (top < 0)
            return null;
        SKBitmap trimmed = Blank(kernel.Width, kernel.Height);
        using SKPixmap all = bitmap.PeekPixels(), part = all.ExtractSubset(kernel)!, to = trimmed.PeekPixels();
        part.ReadPixels(to);
        return trimmed;
    }
}
