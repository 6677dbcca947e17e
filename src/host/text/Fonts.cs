using SkiaSharp;
using Topten.RichTextKit;

namespace Host;

/// <summary>The typefaces behind the two faces: the game's own where the machine has them, else what its system writes Japanese with.</summary>
public static class Fonts
{
    static readonly string[][] families =
    [
        ["Noto Sans CJK JP", "Noto Sans JP", "Source Han Sans JP", "Hiragino Sans", "Hiragino Kaku Gothic ProN", "Yu Gothic UI", "Yu Gothic", "BIZ UDPGothic", "Meiryo", "MS PGothic", "IPAexGothic", "TakaoPGothic"],
        ["Noto Serif CJK JP", "Noto Serif JP", "Source Han Serif JP", "Hiragino Mincho ProN", "Yu Mincho", "BIZ UDPMincho", "MS PMincho", "IPAexMincho", "TakaoPMincho"],
    ];

    static readonly SKTypeface?[] typefaces = new SKTypeface?[4];

    /// <summary>False on a machine that cannot write Japanese at all. The player has to be told, in other words.</summary>
    public static bool HasJapanese => Writes(Typeface(Face.Sans, false), 'あ') && Writes(Typeface(Face.Sans, false), '宮');

    internal static SKTypeface Typeface(Face face, bool bold) => typefaces[(int)face * 2 + (bold ? 1 : 0)] ??= Look(face, bold);

    internal static bool Writes(SKTypeface typeface, int character)
    {
        using var font = new SKFont(typeface);
        return font.GetGlyph(character) != 0;
    }

    static SKTypeface Look(Face face, bool bold)
    {
        SKFontStyle style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        foreach (string family in families[(int)face])
        {
            // Some systems answer with another family when they lack one.
            if (SKFontManager.Default.MatchFamily(family, style) is { } found && Writes(found, 'あ'))
                return found;
        }
        return SKFontManager.Default.MatchCharacter(null, style, ["ja"], 'あ') ?? SKTypeface.Default;
    }

    /// <summary>Tells the layout which typeface a run is written in.</summary>
    internal sealed class Mapper : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => style is RunStyle run ? Typeface(run.Face, run.Bold) : Typeface(Face.Sans, false);
    }

    /// <summary>Finds a typeface for a character that the run's own lacks. Asking the system takes long, so it is asked once.</summary>
    internal sealed class Matcher : ICharacterMatcher
    {
        readonly Dictionary<(int Character, bool Bold), SKTypeface?> known = [];

        public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
        {
            bool bold = weight >= (int)SKFontStyleWeight.SemiBold;
            if (!known.TryGetValue((character, bold), out SKTypeface? found))
                known[(character, bold)] = found = Find(character, bold);
            return found;
        }

        static SKTypeface? Find(int character, bool bold) =>
            Writes(Typeface(Face.Sans, bold), character)
                ? Typeface(Face.Sans, bold)
                : SKFontManager.Default.MatchCharacter(null, bold ? SKFontStyle.Bold : SKFontStyle.Normal, ["ja"], character);
    }
}
