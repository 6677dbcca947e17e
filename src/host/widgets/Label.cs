using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>What becomes of a text that is larger than its rectangle.</summary>
public enum Overflow { Spill, Clip, Dots, Shrink }

/// <summary>
/// A text with colours, sizes and Japanese line breaking, in the middle of its rectangle unless told otherwise.
/// Tags: <c>&lt;color=#RRGGBB&gt;</c> or a colour's name, <c>&lt;size=80%&gt;</c> or units, <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;br&gt;</c>;
/// \n breaks a line. Unknown tags are shown as they stand.
/// </summary>
public class Label : Graphic
{
    /// <summary>The smallest share of its size to which a text shrinks.</summary>
    const float LeastShare = 0.3f;

    static readonly List<TextSpan> spans = [];

    LaidOutText? laidOut;
    TextRoom room;
    float share = 1;
    Vector2? preferred;
    TextStyle? look;
    Colour? colour;
    float? fontSize;
    int stamp = -1;

    [Authored] public string Text { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>The name of a text style of the style sheet.</summary>
    [Authored] public string Style { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>The style itself, for who has one at hand; it stands above <see cref="Style"/>.</summary>
    public TextStyle Look
    {
        get => look ?? TextStyles.Find(Style) ?? TextStyles.Plain;
        set => Change(ref look, value);
    }

    /// <summary>The style's own colour unless it is set.</summary>
    [Authored] public Colour Colour { get => colour ?? Look.Colour; set => colour = value; }

    /// <summary>The style's own size unless it is set.</summary>
    [Authored] public float FontSize { get => fontSize ?? Look.Size; set => Change(ref fontSize, value); }

    [Authored] public Align Align { get; set; }

    /// <summary>Whether lines end at the rectangle's edge, or only where the text says so.</summary>
    [Authored] public bool Wrap { get; set => Change(ref field, value); }

    [Authored] public Overflow Overflow { get; set => Change(ref field, value); }

    /// <summary>Off for texts that somebody typed: nothing in them is a tag.</summary>
    [Authored] public bool ReadsTags { get; set => Change(ref field, value); } = true;

    /// <summary>Only so many characters are drawn; the others keep their places.</summary>
    public int ShownCharacters { get; set; } = int.MaxValue;

    /// <summary>How many characters there are to show, tags left out.</summary>
    public int CharacterCount => LaidOut(Object.Size).Length;

    /// <summary>How large the text is by itself, without wrapping.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            NoticeStyles();
            return preferred ??= !Wrap && Overflow is Overflow.Spill or Overflow.Clip ? LaidOut(Object.Size).Size : SizeWithin(null);
        }
    }

    /// <summary>How large the text is when its lines end at a width.</summary>
    public Vector2 SizeWithin(float? width)
    {
        using LaidOutText tried = LayOut(new(width, null, false));
        return tried.Size;
    }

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
        NoticeStyles();
        bool shrinks = Overflow == Overflow.Shrink, dots = Overflow == Overflow.Dots;
        var wanted = new TextRoom(Wrap || dots || shrinks ? size.X : null, dots || shrinks ? size.Y : null, dots);
        if (laidOut != null && wanted == room)
            return laidOut;
        laidOut?.Dispose();
        room = wanted;
        share = 1;
        return laidOut = shrinks ? Shrunk(size) : LayOut(wanted);
    }

    /// <summary>Looks for the largest share of its size at which the text fits.</summary>
    LaidOutText Shrunk(Vector2 size)
    {
        LaidOutText text = LayOut(new(Wrap ? size.X : null, null, false));
        if (!Wrap || Fits(text, 1))
        {
            share = Math.Clamp(Math.Min(size.X / text.Size.X, size.Y / text.Size.Y), LeastShare, 1);
            return text;
        }
        float fits = LeastShare, tooLarge = 1;
        while (tooLarge - fits > 0.02f)
        {
            share = (fits + tooLarge) / 2;
            text.Dispose();
            text = LayOut(new(size.X / share, null, false));
            if (Fits(text, share))
                fits = share;
            else
                tooLarge = share;
        }
        if (share != fits)
        {
            text.Dispose();
            text = LayOut(new(size.X / fits, null, false));
            share = fits;
        }
        return text;

        bool Fits(LaidOutText text, float share) => text.Size.Y * share <= size.Y + 0.5f;
    }

    LaidOutText LayOut(TextRoom room)
    {
        TextStyle style = Look;
        if (fontSize is { } size)
            style = style with { Size = size };
        var plain = new RunStyle(style.Face, style.Bold, false, style.Size, style.LetterSpacing, null);
        string text = ReadsTags ? Markup.Read(Text, plain, spans) : Markup.Keep(Text, plain, spans);
        return new(text, spans, style, room);
    }

    /// <summary>Notices when a style sheet was read anew.</summary>
    void NoticeStyles()
    {
        if (stamp == TextStyles.Stamp)
            return;
        stamp = TextStyles.Stamp;
        Forget();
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
    }
}
