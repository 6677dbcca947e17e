using System.Numerics;

namespace Host;

/// <summary>The two faces of everything that is written: sans for rules and talk, serif for names and numbers.</summary>
public enum Face { Sans, Serif }

/// <summary>How a text looks. Style sheets give it a name, see <see cref="TextStyles"/>; a <see cref="Label"/> has all of this too, one by one.</summary>
public sealed record TextStyle
{
    [Authored] public Face Face { get; init; }

    [Authored] public bool Bold { get; init; }

    /// <summary>Height of a character's square, in units of the logical screen.</summary>
    [Authored] public float FontSize { get; init; } = 32;

    [Authored] public Colour Colour { get; init; } = Colour.White;

    /// <summary>The colour at the feet of the letters, into which <see cref="Colour"/> runs from their heads. Transparent: no run.</summary>
    [Authored] public Colour FootColour { get; init; } = Colour.Clear;

    /// <summary>From one line to the next, in multiples of <see cref="FontSize"/>.</summary>
    [Authored] public float LineHeight { get; init; } = 1.4f;

    /// <summary>Units between characters, beyond their own width.</summary>
    [Authored] public float LetterSpacing { get; init; }

    /// <summary>Width of the pen that is drawn round the letters, beneath them: half of it shows.</summary>
    [Authored] public float OutlineWidth { get; init; }

    [Authored] public Colour OutlineColour { get; init; } = new(0.043f, 0.063f, 0.149f);

    /// <summary>Where the shadow falls, y up. There is one when its colour is not transparent.</summary>
    [Authored] public Vector2 ShadowOffset { get; init; } = new(2, -4);

    [Authored] public float ShadowBlur { get; init; } = 3;

    [Authored] public Colour ShadowColour { get; init; } = Colour.Clear;
}

/// <summary>The text styles of the style sheets, by name.</summary>
public static class TextStyles
{
    static readonly Dictionary<string, TextStyle> styles = [];

    /// <summary>What a text looks like that names no style.</summary>
    public static TextStyle Plain { get; } = new();

    public static IReadOnlyCollection<string> Names => styles.Keys;

    public static void Define(string name, TextStyle style) => styles[name] = style;

    /// <summary>The style of that name, or null.</summary>
    public static TextStyle? Find(string name) => styles.GetValueOrDefault(name);
}
