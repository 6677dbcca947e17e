using System.Runtime.InteropServices;
using SkiaSharp;

namespace Host;

/// <summary>
/// The rectangles of a large bitmap in which something can be seen. Curtains and lights leave most of the screen free,
/// and a computer without a graphics card would spend half of a frame on drawing nothing.
/// </summary>
static class Cover
{
    const int Cell = 40;

    public static SKRectI[] Of(SKBitmap bitmap)
    {
        List<SKRectI> done = [], open = [];
        for (int y = 0; y < bitmap.Height; y += Cell)
        {
            int bottom = Math.Min(y + Cell, bitmap.Height);
            List<SKRectI> runs = Runs(bitmap, y, bottom);
            // What goes on below in the same width is one rectangle.
            for (int i = 0; i < runs.Count; i++)
            {
                int above = open.FindIndex(one => one.Left == runs[i].Left && one.Right == runs[i].Right);
                if (above < 0)
                    continue;
                runs[i] = new(runs[i].Left, open[above].Top, runs[i].Right, bottom);
                open.RemoveAt(above);
            }
            done.AddRange(open);
            open = runs;
        }
        return [.. done, .. open];
    }

    static List<SKRectI> Runs(SKBitmap bitmap, int top, int bottom)
    {
        ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        List<SKRectI> runs = [];
        for (int x = 0; x < bitmap.Width; x += Cell)
        {
            int right = Math.Min(x + Cell, bitmap.Width);
            bool isEmpty = true;
            for (int y = top; y < bottom && isEmpty; y++)
                isEmpty = !pixels[(y * bitmap.Width + x)..(y * bitmap.Width + right)].ContainsAnyExcept(0u);
            if (isEmpty)
                continue;
            if (runs.Count > 0 && runs[^1].Right == x)
                runs[^1] = new(runs[^1].Left, top, right, bottom);
            else
                runs.Add(new(x, top, right, bottom));
        }
        return runs;
    }
}
