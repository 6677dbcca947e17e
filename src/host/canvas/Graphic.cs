using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>Something that is drawn in its object's rectangle. An object has one at most.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplies every colour; its opacity fades.</summary>
    [Authored] public Colour Tint { get; set; } = Colour.White;

    /// <summary>Whether a pointer stops here.</summary>
    [Authored] public bool TakesPointer { get; set; } = true;

    /// <summary>Changes how the finished graphic looks: grey, dissolving, shining.</summary>
    public Effect? Effect { get; set; }

    public abstract void Draw(Painter painter);

    /// <summary>Whether a point, seen from the pivot with y up, meets it. Its rectangle, unless it knows better.</summary>
    public virtual bool Meets(Vector2 localPoint) => true;
}

/// <summary>A change of colours over a whole graphic, such as a shader.</summary>
public abstract class Effect
{
    /// <summary>Adds itself to the paint through which the graphic is drawn, in the graphic's coordinates.</summary>
    public abstract void Apply(SKPaint paint, SKRect bounds);
}

/// <summary>
/// What a graphic draws with. The canvas is set so that its origin is the object's pivot and y points down, as pictures are written;
/// a graphic leaves it as it found it.
/// </summary>
public sealed class Painter
{
    readonly SKPaint tinted = new() { IsAntialias = true };
    SKColorFilter? filter;
    SKColor filterColour;

    internal Painter() { }

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>The GL context behind the canvas, null when drawing into a file.</summary>
    public GRContext? Context { get; internal set; }

    /// <summary>The object's rectangle in the canvas' coordinates.</summary>
    public SKRect Bounds { get; internal set; }

    /// <summary>What the groups above leave of the opacity.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>How many pixels one unit of the graphic fills.</summary>
    public float PixelScale { get; internal set; } = 1;

    /// <summary>A paint that gives pictures a tint and the opacity that is left here. One and the same, so set it up anew for each use.</summary>
    public SKPaint Tinted(Colour tint)
    {
        tinted.Color = SKColors.White.WithAlpha((byte)Math.Clamp(tint.A * Alpha * 255 + 0.5f, 0, 255));
        SKColor colour = tint.WithAlpha(1).ToSkia();
        if (colour == SKColors.White)
        {
            tinted.ColorFilter = null;
            return tinted;
        }
        if (filter == null || colour != filterColour)
        {
            filter?.Dispose();
            filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
            filterColour = colour;
        }
        tinted.ColorFilter = filter;
        return tinted;
    }
}
