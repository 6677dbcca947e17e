using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Host;

/// <summary>A painted bitmap without its empty margins.</summary>
/// <param name="Place">Where it lies in the picture, in pixels of the logical screen.</param>
sealed record Print(SKBitmap Bitmap, SKPoint Place)
{
    static readonly SKImageInfo plain = new(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul);

    public static SKBitmap Blank(int width, int height, bool isOpaque = false) => new(plain.WithSize(width, height).WithAlphaType(isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));

    /// <param name="px">Pixels of the logical screen that one unit of the drawing fills.</param>
    /// <param name="density">Pixels of the bitmap for one of the logical screen.</param>
    /// <param name="window">What is cut off beyond it, in the drawing's units; all is kept without it.</param>
    /// <returns>Null where nothing can be seen.</returns>
    public static Print? Of(IReadOnlyList<Piece> pieces, float px, float density, SKRect? window = null, float turn = 0)
    {
        SKRect extent = Extent.Of(pieces, px);
        if (window is { } kept)
            extent.Intersect(kept);
        if (extent.Width <= 0 || extent.Height <= 0)
            return null;
        // On whole pixels of the logical screen, so that the bitmap of half the size falls on the same places.
        SKRectI box = Whole(extent, px);
        using SKBitmap bitmap = Paint(pieces, px, density, box, turn, window);
        return Trim(bitmap, out SKRectI kernel) is { } trimmed ? new(trimmed, new(box.Left + kernel.Left / density, box.Top + kernel.Top / density)) : null;
    }

    /// <summary>The pixels of the logical screen that a rectangle of a drawing touches.</summary>
    public static SKRectI Whole(SKRect extent, float px) =>
        new((int)MathF.Floor(extent.Left * px), (int)MathF.Floor(extent.Top * px), (int)MathF.Ceiling(extent.Right * px), (int)MathF.Ceiling(extent.Bottom * px));

    /// <param name="box">The pixels of the logical screen that the bitmap covers.</param>
    public static SKBitmap Paint(IReadOnlyList<Piece> pieces, float px, float density, SKRectI box, float turn = 0, SKRect? window = null, Stretch? stretch = null)
    {
        SKBitmap bitmap = Blank((int)(box.Width * density), (int)(box.Height * density));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-box.Left * density, -box.Top * density);
        canvas.Scale(px * density);
        if (window is { } edge)
            canvas.ClipRect(edge);
        new PaperPainter(canvas, px, turn, stretch).Paint(pieces);
        return bitmap;
    }

    /// <summary>The same at half its size. Runs from the first picture on, so it is compiled to the full at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static SKBitmap Halved(SKBitmap bitmap)
    {
        SKBitmap half = Blank((bitmap.Width + 1) / 2, (bitmap.Height + 1) / 2, bitmap.AlphaType == SKAlphaType.Opaque);
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(half.GetPixelSpan());
        for (int y = 0; y < half.Height; y++)
        {
            ReadOnlySpan<uint> above = from.Slice(2 * y * bitmap.Width, bitmap.Width);
            ReadOnlySpan<uint> below = 2 * y + 1 < bitmap.Height ? from.Slice((2 * y + 1) * bitmap.Width, bitmap.Width) : above;
            Span<uint> row = to.Slice(y * half.Width, half.Width);
            for (int x = 0; x < row.Length; x++)
            {
                int left = 2 * x, right = Math.Min(left + 1, bitmap.Width - 1);
                row[x] = Mean(above[left], above[right], below[left], below[right]);
            }
        }
        return half;
    }

    /// <summary>The mean of four pixels, two channels at a time.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Two = 0x00ff00ff, Half = 0x00020002;
        uint even = ((a & Two) + (b & Two) + (c & Two) + (d & Two) + Half) >> 2 & Two;
        uint odd = ((a >> 8 & Two) + (b >> 8 & Two) + (c >> 8 & Two) + (d >> 8 & Two) + Half) >> 2 & Two;
        return even | odd << 8;
    }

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
