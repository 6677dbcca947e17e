using SkiaSharp;

namespace Host;

/// <summary>
/// What a picture is made of, lowest first. Colours are settled, light is not: where shadows and edges fall is decided when it is painted,
/// because a part that turns is lit for the angle at which it will be seen, and a piece of the interface may come in any size.
/// </summary>
/// <param name="Px">Pixels of the logical screen that one unit fills.</param>
/// <param name="Room">Units that are painted all round the frame, for shadows and for what moves.</param>
sealed record Drawing(float Px, SKRect Frame, float Room, IReadOnlyList<Piece> Pieces);

abstract record Piece;

/// <summary>Shapes cut from one sheet of paper, with one shadow; without a depth they are printed on what lies beneath.</summary>
/// <param name="Whole">All its shapes share one gradient.</param>
sealed record Paper(Depth? Depth, bool Whole, IReadOnlyList<Shape> Shapes) : Piece;

/// <summary>Pieces of which only what lies behind a window is seen.</summary>
sealed record Framed(SKPath Window, IReadOnlyList<Piece> Pieces) : Piece;

/// <summary>How high a sheet lies, by its shadow and its light edge, in pixels of the logical screen.</summary>
readonly record struct Depth(float Right, float Down, float Blur, float Opacity, float Edge)
{
    /// <summary>How far beyond the sheet anything of it can be seen.</summary>
    public float Reach => 3 * Blur + Math.Max(Right, Down) + 2 * Edge;
}

/// <param name="Place">From the outline's own coordinates to those of the drawing.</param>
sealed record Shape(SKPath Outline, SKMatrix Place, Ink Ink)
{
    /// <summary>The lighter paper that shows at the upper left; null where a shape has no edge.</summary>
    public SKColor? Edge { get; init; }

    /// <summary>Lines are drawn with round ends; 0 fills the outline.</summary>
    public float Stroke { get; init; }

    public float[] Dashes { get; init; } = [];
    public float Opacity { get; init; } = 1;

    /// <summary>The point that moves when the drawing is made larger, the rest with it. Without it every point of the outline moves by itself.</summary>
    public SKPoint? Anchor { get; init; }

    /// <summary>Stays upright in the light when its part turns, as pins do.</summary>
    public bool Upright { get; init; }
}

enum Blend { Flat, Across, Down, Round, Middle, Glow, Gloom }

/// <summary>Colours and the way in which they follow each other over the bounds of a shape.</summary>
sealed record Ink(Blend Blend, SKColor[] Colours);
