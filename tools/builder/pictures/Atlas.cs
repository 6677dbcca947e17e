using SkiaSharp;

namespace Builder.Art;

/// <summary>Lays many bitmaps onto one page, the high ones first, each as low as it fits.</summary>
static class Atlas
{
    /// <summary>Room between them, so that smaller copies of the page do not mix neighbours. Places are even, as are those in the copy of half the size.</summary>
    const int Gap = 6;

    /// <summary>The smallest of some pages that are about as wide as high.</summary>
    public static (SKSizeI Size, SKPointI[] Places) Lay(IReadOnlyList<SKSizeI> sizes)
    {
        double side = Math.Sqrt(sizes.Sum(size => (double)(size.Width + Gap) * (size.Height + Gap)));
        int least = sizes.Max(size => size.Width) + Gap;
        return Enumerable.Range(0, 12).Select(i => Lay(sizes, Math.Max(least, (int)(side * (0.96 + 0.025 * i))) + 3 & ~3))
            .MinBy(page => (long)page.Size.Width * page.Size.Height + (Math.Max(page.Size.Width, page.Size.Height) > 4096 ? 1L << 32 : 0));
    }

    static (SKSizeI Size, SKPointI[] Places) Lay(IReadOnlyList<SKSizeI> sizes, int width)
    {
        var places = new SKPointI[sizes.Count];
        // The skyline: how high the page is filled, by columns that begin at X.
        List<(int X, int Top)> line = [(0, 0)];
        int height = 0;
        foreach (int i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
        {
            int w = sizes[i].Width + Gap + 1 & ~1, h = sizes[i].Height + Gap + 1 & ~1;
            (int best, int top) = (-1, int.MaxValue);
            for (int at = 0; at < line.Count && line[at].X + w <= width + Gap; at++)
            {
                int highest = 0;
                for (int next = at; next < line.Count && line[next].X < line[at].X + w; next++)
                    highest = Math.Max(highest, line[next].Top);
                if (highest < top)
                    (best, top) = (at, highest);
            }
            places[i] = new(line[best].X, top);
            Raise(line, best, w, top + h);
            height = Math.Max(height, top + sizes[i].Height);
        }
        return (new(places.Select((place, i) => place.X + sizes[i].Width).Max() + 3 & ~3, height + 3 & ~3), places);
    }

    static void Raise(List<(int X, int Top)> line, int at, int width, int top)
    {
        int left = line[at].X, right = left + width, last = line[at].Top;
        int end = at;
        for (; end < line.Count && line[end].X < right; end++)
            last = line[end].Top;
        line.RemoveRange(at, end - at);
        line.Insert(at, (left, top));
        if (end - at > 0 && (at + 1 == line.Count || line[at + 1].X > right))
            line.Insert(at + 1, (right, last));
    }
}
