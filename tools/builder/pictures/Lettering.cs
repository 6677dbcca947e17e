using SkiaSharp;

namespace Builder.Art;

/// <summary>Letters as outlines, so that a picture needs no font when it is painted again in the game.</summary>
static class Lettering
{
    static readonly SKTypeface serif = Face("Noto Serif CJK JP", "Noto Serif JP", "Hiragino Mincho ProN", "Yu Mincho", "MS PMincho");
    static readonly SKTypeface sans = Face("Noto Sans CJK JP", "Noto Sans JP", "Hiragino Sans", "Yu Gothic", "Meiryo");

    public static SKFont Font(string kind, float size) => new(kind == "serif" ? serif : sans, size);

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

    static SKTypeface Face(params string[] families)
    {
        foreach (string family in families)
        {
            SKTypeface? face = SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold);
            if (face != null && face.FamilyName == family)
                return face;
        }
        return SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["ja"], '紙') ?? SKTypeface.Default;
    }
}
