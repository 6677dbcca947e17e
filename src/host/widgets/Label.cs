using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>What becomes of a text that is larger than its rectangle.</summary>
public enum Overflow { Spill, Clip, Dots, Shrink }

/// <summary>
/// A text with colours, sizes and Japanese line breaking, in the middle of its rectangle unless told otherwise.
/// Tags: <c>&lt;color=#RRGGBB&gt;</c> or a colour's name, <c>&lt;size=80%&gt;</c> or units, <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;br&gt;</c>,
/// <c>&lt;style=name&gt;</c> for a text style, <c>&lt;sprite=name&gt;</c> for a picture between the words (see <see cref="TextSprites"/>); \n breaks a line. Unknown tags are shown as they stand.
/// </summary>
public class Label : Graphic
{
    /// <summary>The smallest share of its size to which a text shrinks.</summary>
    const float LeastShare = 0.3f;

    static readonly List<TextSpan> spans = [];

    LaidOutText? laidOut;
    Vector2 room;
    float share = 1;
    Vector2? preferred;
    TextStyle look = TextStyles.Plain;

    [Authored] public string Text { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>Takes over the text style of that name.</summary>
    [Authored]
    public string Style
    {
        get;
        set
        {
            field = value;
            Look = TextStyles.Find(value) ?? Look;
        }
    } = "";

    /// <summary>All that follows, at once.</summary>
    public TextStyle Look
    {
        get => look.Colour == Colour ? look : look = look with { Colour = Colour };
        set
        {
            Change(ref look, value);
            Colour = value.Colour;
        }
    }

    [Authored] public Colour Colour { get; set; } = TextStyles.Plain.Colour;
    [Authored] public Face Face { get => look.Face; set => Change(ref look, look with { Face = value }); }
    [Authored] public bool Bold { get => look.Bold; set => Change(ref look, look with { Bold = value }); }
    [Authored] public float FontSize { get => look.FontSize; set => Change(ref look, look with { FontSize = value }); }
    [Authored] public float LineHeight { get => look.LineHeight; set => Change(ref look, look with { LineHeight = value }); }
    [Authored] public float LetterSpacing { get => look.LetterSpacing; set => Change(ref look, look with { LetterSpacing = value }); }
    [Authored] public Colour FootColour { get => look.FootColour; set => Change(ref look, look with { FootColour = value }); }
    [Authored] public float OutlineWidth { get => look.OutlineWidth; set => Change(ref look, look with { OutlineWidth = value }); }
    [Authored] public Colour OutlineColour { get => look.OutlineColour; set => Change(ref look, look with { OutlineColour = value }); }
    [Authored] public Vector2 ShadowOffset { get => look.ShadowOffset; set => Change(ref look, look with { ShadowOffset = value }); }
    [Authored] public float ShadowBlur { get => look.ShadowBlur; set => Change(ref look, look with { ShadowBlur = value }); }
    [Authored] public Colour ShadowColour { get => look.ShadowColour; set => Change(ref look, look with { ShadowColour = value }); }

    /// <summary>Where the text lies in its rectangle.</summary>
    [Authored] public Align Align { get; set; }

    /// <summary>Whether lines end at the rectangle's edge, or only where the text breaks them.</summary>
    [Authored] public bool Wrap { get; set => Change(ref field, value); }

    [Authored] public Overflow Overflow { get; set => Change(ref field, value); }

    /// <summary>Off for texts that somebody typed: nothing in them is a tag.</summary>
    [Authored] public bool ReadsTags { get; set => Change(ref field, value); } = true;

    /// <summary>Only so many characters are drawn; the others keep their places.</summary>
    public int ShownCharacters { get; set; } = int.MaxValue;

    /// <summary>How many characters there are to show, tags left out.</summary>
    public int CharacterCount => LaidOut(Object.Size).Length;

    /// <summary>How large the text is by itself, without wrapping.</summary>
    public Vector2 PreferredSize => preferred ??= DependsOnSize ? SizeWithin(null) : LaidOut(default).Size;

    /// <summary>How large the text is when its lines end at a width.</summary>
    public Vector2 SizeWithin(float? width)
    {
        using LaidOutText tried = LayOut(new(width));
        return tried.Size;
    }

    /// <summary>By how much it is wider and higher than its rectangle, as it is drawn.</summary>
    internal Vector2 Excess => LaidOut(Object.Size).Size * share - Object.Size;

    /// <summary>Grows whenever the text may have another size than before.</summary>
    internal int Stamp { get; private set; }

    /// <summary>How far an untagged line reaches up to one of its characters, blanks included; for a caret.</summary>
    internal float WidthBefore(int character) => LaidOutText.WidthBefore(Text, new(0, Text.Length, Run), character);

    RunStyle Run => new(look.Face, look.Bold, false, look.FontSize, look.LetterSpacing, null);

    public override void Draw(Painter painter)
    {
        if (Text.Length == 0 || ShownCharacters <= 0)
            return;
        SKRect area = painter.Bounds;
        LaidOutText text = LaidOut(new(area.Width, area.Height));
        Vector2 align = Align.Shares();
        if (share == 1 && Overflow != Overflow.Clip)
        {
            text.Draw(painter, area, align, Colour, Tint, ShownCharacters);
            return;
        }
        painter.Canvas.Save();
        if (Overflow == Overflow.Clip)
            painter.Canvas.ClipRect(area, antialias: true);
        painter.Canvas.Scale(share);
        text.Draw(painter, new(area.Left / share, area.Top / share, area.Right / share, area.Bottom / share), align, Colour, Tint, ShownCharacters);
        painter.Canvas.Restore();
    }

    protected override void OnDestroy() => Forget();

    /// <summary>The text as it lies in a rectangle of that size; laid out anew only when something has changed.</summary>
    LaidOutText LaidOut(Vector2 size)
    {
        if (laidOut != null && (size == room || !DependsOnSize))
            return laidOut;
        laidOut?.Dispose();
        room = size;
        share = 1;
        int lines = Wrap ? Math.Max(1, (int)(size.Y / (FontSize * LineHeight) + 0.01f)) : 1;
        return laidOut = Overflow switch
        {
            Overflow.Shrink => WithWholeWords(Shrunk(size), size),
            Overflow.Dots => LayOut(new(size.X, lines)),
            _ => LayOut(new(Wrap ? size.X : null)),
        };
    }

    bool DependsOnSize => Wrap || Overflow is Overflow.Dots or Overflow.Shrink;

    /// <summary>A line more, or a little smaller, reads better than a word cut in two.</summary>
    LaidOutText WithWholeWords(LaidOutText text, Vector2 size)
    {
        if (!text.CutsWords)
            return text;
        foreach (var (step, spare) in (ReadOnlySpan<(float, int)>)[(1, 1), (0.93f, 0), (0.86f, 0)])
        {
            float smaller = Math.Max(LeastShare, share * step);
            LaidOutText tried = LayOut(new(size.X / smaller, SpareLines: spare));
            if (!tried.CutsWords && tried.Size.Y * smaller <= size.Y + 0.5f)
            {
                text.Dispose();
                share = smaller;
                return tried;
            }
            tried.Dispose();
        }
        return text;
    }

    /// <summary>Looks for the largest share of its size at which the text fits.</summary>
    LaidOutText Shrunk(Vector2 size)
    {
        LaidOutText text = LayOut(new(Wrap ? size.X : null));
        if (!Wrap || Fits(text, 1))
        {
            if (text.Size.X > size.X || text.Size.Y > size.Y)
                share = Math.Max(LeastShare, Math.Min(size.X / text.Size.X, size.Y / text.Size.Y));
            return text;
        }
        float fits = LeastShare, tooLarge = 1;
        while (tooLarge - fits > 0.02f)
        {
            share = (fits + tooLarge) / 2;
            text.Dispose();
            text = LayOut(new(size.X / share));
            if (Fits(text, share))
                fits = share;
            else
                tooLarge = share;
        }
        if (share != fits)
        {
            text.Dispose();
            text = LayOut(new(size.X / fits));
            share = fits;
        }
        return text;

        bool Fits(LaidOutText text, float share) => text.Size.Y * share <= size.Y + 0.5f;
    }

    LaidOutText LayOut(TextRoom room)
    {
        string text = ReadsTags ? Markup.Read(Text, Run, spans) : Markup.Keep(Text, Run, spans);
        return new(text, spans, look, room);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Forget();
    }

    void Forget()
    {
        laidOut?.Dispose();
        laidOut = null;
        preferred = null;
        Stamp++;
    }
}
