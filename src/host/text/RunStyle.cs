/*
 * Answers the layout library's style questions from a run's face, weight, slant, size and spacing,
 * and gives fixed values for the rest.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Host;

/// <summary>What a stretch of text looks like, as the layout wants to be told.</summary>
sealed record RunStyle(Face Face, bool Bold, bool Italic, float Size, float Spacing, Colour? Colour) : IStyle
{
    string IStyle.FontFamily => Face == Face.Serif ? "serif" : "sans";
    float IStyle.FontSize => Size;
    int IStyle.FontWeight => Bold ? 700 : 400;
    SKFontStyleWidth IStyle.FontWidth => SKFontStyleWidth.Normal;
    bool IStyle.FontItalic => Italic;
    UnderlineStyle IStyle.Underline => UnderlineStyle.None;
    StrikeThroughStyle IStyle.StrikeThrough => StrikeThroughStyle.None;
    /// <summary>
    /// A factor on the font's own line height; a TextStyle's LineHeight, such as 1.4, does not
    /// reach the library through here.
    /// </summary>
    float IStyle.LineHeight => 1;
    /// <summary>
    /// The same for every run: the run's Colour has to be read from the record itself.
    /// </summary>
    SKColor IStyle.TextColor => SKColors.Black;
    SKColor IStyle.BackgroundColor => SKColors.Empty;
    SKColor IStyle.HaloColor => SKColors.Empty;
    float IStyle.HaloWidth => 0;
    float IStyle.HaloBlur => 0;
    float IStyle.LetterSpacing => Spacing;
    FontVariant IStyle.FontVariant => FontVariant.Normal;
    TextDirection IStyle.TextDirection => TextDirection.Auto;
    /// <summary>
    /// The null character turns replacement off, so the text's own characters are laid out.
    /// </summary>
    char IStyle.ReplacementCharacter => '\0';
}
