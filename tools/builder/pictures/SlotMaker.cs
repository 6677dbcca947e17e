/*
 * Turns the sample lines of a slot into a Slot measured in pixels. The first line gives place,
 * scale, slant and main look; the other lines matter only for the line count, the line height and
 * the accent.
 */
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Tells the game how to write in a slot, by the sample that stands in it.</summary>
static class SlotMaker
{
    public static Slot Of(PictureSource source, SKRect frame, string name, IReadOnlyList<Letters> lines)
    {
        if (lines.Count == 0 || lines[0].Runs.Count == 0)
            throw source.Fault(source.Root, $"the slot '{name}' shows no text as a sample");
        // Sample coordinates become pixels from the frame's corner: x 30 in a frame whose left is
        // 10, at 2 pixels a unit, gives 40.
        SKPoint Place(Letters letters) => letters.Matrix.MapPoint(letters.Place) is var at ? new((at.X - frame.Left) * source.Px, (at.Y - frame.Top) * source.Px) : default;
        SKMatrix m = lines[0].Matrix;
        float scale = Numbers.ScaleOf(m);
        Look look = lines[0].Runs[0].Look;
        // What differs from the first letters is what stands out, such as a number.
        Look accent = lines.SelectMany(line => line.Runs).Select(run => run.Look).FirstOrDefault(other => other.Material != look.Material || other.FontSize != look.FontSize) ?? look;
        // Place holds the position and Size the scale, so Slant keeps only what is left of the
        // matrix. Line height is the mean gap: three lines whose first and last lie 60 pixels
        // apart give 30.
        return new(name)
        {
            Place = Place(lines[0]),
            Anchor = look.TextAnchor switch { "middle" => SlotAnchor.Middle, "end" => SlotAnchor.End, _ => SlotAnchor.Start },
            Size = look.FontSize * scale * source.Px,
            Colour = Shade(source, look),
            IsSerif = look.Kind == "serif",
            LetterSpacing = look.LetterSpacing * scale * source.Px,
            Lines = lines.Count,
            LineHeight = lines.Count > 1 ? (Place(lines[^1]).Y - Place(lines[0]).Y) / (lines.Count - 1) : look.FontSize * 1.4f * scale * source.Px,
            AccentColour = Shade(source, accent),
            AccentSize = accent.FontSize * scale * source.Px,
            Slant = new(m.ScaleX / scale, m.SkewX / scale, 0, m.SkewY / scale, m.ScaleY / scale, 0, 0, 0, 1),
        };
    }

    static Colour Shade(PictureSource source, Look look) => Colour.Of(Palette.Flat(look.Ink(source.Palette))).WithAlpha(look.Opacity);
}
