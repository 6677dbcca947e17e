using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Letters as outlines, so that a picture needs no font when it is painted again in the game.</summary>
static class Lettering
{
    public static SKFont Font(string kind, float size) => new(Fonts.Typeface(kind == "serif" ? Face.Serif : Face.Sans, bold: true), size);

    /// <summary>The outline of some letters from a place on their line, and where the next ones go on.</summary>
    public static (SKPath Outline, float End) Write(string text, SKFont font, float x, float y, float spacing)
    {
        ushort[] glyphs = font.GetGlyphs(text);
        float[] widths = font.GetGlyphWidths(text);
        using var all = new SKPathBuilder();
        for (int i = 0; i < glyphs.Length; i++, x += spacing)
        {
            using SKPath? glyph = font.GetGlyphPath(glyphs[i]);
            if (glyph != null)
                all.AddPath(glyph, x, y, SKPathAddMode.Append);
            x += widths[i];
        }
        return (all.Detach(), x);
    }
}
