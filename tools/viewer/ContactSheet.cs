/*
 * Places the pictures in rows from left to right, measures the sheet from those places, then draws
 * each picture with its name below.
 */
using SkiaSharp;

namespace Viewer;

/// <summary>Lays photographs out on the dark blue of an empty stage, with their names where there are several.</summary>
static class ContactSheet
{
    const int Width = 1920, Gap = 32, Caption = 34;

    static readonly SKColor ground = new(0x1f, 0x52, 0x70), ink = new(0xff, 0xf8, 0xe6);

    /// <summary>
    /// Needs at least one photograph, for the sheet's size comes from the pictures. A single one
    /// gets neither gap nor caption, so the sheet is exactly its size.
    /// </summary>
    public static SKImage Of(IReadOnlyList<Photograph> photographs)
    {
        int gap = photographs.Count > 1 ? Gap : 0, caption = photographs.Count > 1 ? Caption : 0;
        var places = new List<SKPointI>();
        int x = gap, y = gap, row = 0, width = 0;
        foreach (SKImage picture in photographs.Select(photograph => photograph.Picture))
        {
            // Three pictures 596 wide end at 1916 with their gaps and fit; a fourth begins a new
            // row. The first in a row is never moved, so one wider than the limit simply widens
            // the sheet.
            if (x > gap && x + picture.Width + gap > Width)
                (x, y, row) = (gap, y + row + caption + gap, 0);
            places.Add(new(x, y));
            x += picture.Width + gap;
            (row, width) = (Math.Max(row, picture.Height), Math.Max(width, x));
        }
        using var surface = SKSurface.Create(new SKImageInfo(width, y + row + caption + gap));
        surface.Canvas.Clear(ground);
        using var font = new SKFont(Fonts.Typeface(Face.Sans, bold: false), 20);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        for (int i = 0; i < places.Count; i++)
        {
            SKImage picture = photographs[i].Picture;
            surface.Canvas.DrawImage(picture, places[i], SKSamplingOptions.Default);
            if (caption == 0)
                continue;
            // A long name does not run into the next one.
            font.ScaleX = Math.Min(1, (picture.Width + gap - 8) / font.MeasureText(photographs[i].Name) * font.ScaleX);
            surface.Canvas.DrawText(photographs[i].Name, places[i].X, places[i].Y + picture.Height + 26, SKTextAlign.Left, font, paint);
            // The next name must be measured unsqueezed. With 620 free, a name 775 wide was drawn
            // at 0.8.
            font.ScaleX = 1;
        }
        return surface.Snapshot();
    }
}
