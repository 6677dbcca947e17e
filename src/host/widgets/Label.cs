using System.Numerics;

namespace Host;

/// <summary>A text with colours, sizes and Japanese line breaking. Tags: <c>&lt;color=#RRGGBB&gt;</c>, <c>&lt;size=…&gt;</c>, <c>&lt;b&gt;</c>.</summary>
public class Label : Graphic
{
    [Authored] public string Text { get; set; } = "";

    /// <summary>The name of a text style of the style sheet.</summary>
    [Authored] public string Style { get; set; } = "";

    [Authored] public Colour Colour { get; set; } = Colour.White;

    [Authored] public float FontSize { get; set; } = 32;

    /// <summary>How large the text is by itself, without wrapping.</summary>
    public Vector2 PreferredSize => default;

    public override void Draw(Painter painter) { }
}
