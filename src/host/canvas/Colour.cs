/*
 * Holds a colour as four floats and converts it to and from text and Skia's bytes. Parsing asks
 * ColourNames first and then reads hex digits, while ToSkia and ToString both round through Byte.
 * The arithmetic clamps nothing, so values beyond 0 to 1 last until they become bytes.
 */
using System.Globalization;
using SkiaSharp;

namespace Host;

/// <summary>Red, green, blue and opacity from 0 to 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#rrggbb", "#rrggbbaa" or a name that <see cref="ColourNames"/> knows.</summary>
    public static bool TryParse(string text, out Colour colour)
    {
        if (ColourNames.TryFind(text, out colour))
            return true;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            return false;
        // Six digits get full opacity appended: "#ff8000" becomes ff8000ff.
        if (text.Length == 7)
            value = value << 8 | 255;
        // Skia wants opacity in front, so the last byte moves there: ff8000ff becomes ffff8000.
        colour = Of(new SKColor(value >> 8 | value << 24));
        return true;
    }

    public static Colour Parse(string text) => TryParse(text, out Colour colour) ? colour : throw new FormatException($"'{text}' is no colour");

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public static Colour Lerp(Colour a, Colour b, float t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Of(SKColor colour) => new(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f, colour.Alpha / 255f);

    public SKColor ToSkia() => new(Byte(R), Byte(G), Byte(B), Byte(A));

    public override string ToString() => $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}";

    /// <summary>
    /// Adding a half makes the cast round: 0.5 gives 128. The clamp keeps 1, which gives 255.5, at
    /// 255.
    /// </summary>
    static byte Byte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);
}
