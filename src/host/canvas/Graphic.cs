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

    /// <summary>What it covers when it is drawn, if that is more than its rectangle and a shadow round it.</summary>
    public virtual SKRect Reach(SKRect bounds) => bounds;
}

/// <summary>A change of how a whole graphic looks, or a whole branch below a <see cref="CanvasGroup"/>.</summary>
public abstract class Effect
{
    /// <summary>Adds itself to the paint through which the finished graphic is laid on the screen, in the graphic's coordinates.</summary>
    public abstract void Apply(SKPaint paint, SKRect bounds);

    /// <summary>Draws on the finished graphic before that, so that it can cover or cut away parts of it.</summary>
    public virtual void Finish(SKCanvas canvas, SKRect bounds) { }
}

/// <summary>
/// What a graphic draws with. The canvas is set so that its origin is the object's pivot and y points down, as pictures are written;
/// a graphic leaves it as it found it.
/// </summary>
public sealed class Painter
{
    /// <summary>So many tints are kept ready; a screen at rest has far fewer.</summary>
    const int MostFilters = 256;

    readonly SKPaint tinted = new() { IsAntialias = true };
    readonly Dictionary<SKColor, SKColorFilter> filters = [];

    internal Painter() { }

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>The GL context behind the canvas, null when drawing into a file.</summary>
    public GRContext? Context { get; internal set; }

    /// <summary>The object's rectangle in the canvas' coordinates.</summary>
    public SKRect Bounds { get; internal set; }

    /// <summary>What the groups above leave of the opacity.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Multiplies every colour here: what is pressed or switched off lies in shade.</summary>
    internal Colour Shade { get; set; } = Colour.White;

    /// <summary>How many pixels one unit of the graphic fills.</summary>
    public float PixelScale { get; internal set; } = 1;

    /// <summary>A colour as it is seen here, with the opacity that is left.</summary>
    public Colour Seen(Colour colour)
    {
        Colour seen = colour * Shade;
        return seen.WithAlpha(seen.A * Alpha);
    }

    /// <summary>A paint that gives pictures a tint and the opacity that is left here. One and the same, so set it up anew for each use.</summary>
    public SKPaint Tinted(Colour tint)
    {
        Colour seen = Seen(tint);
        tinted.Color = SKColors.White.WithAlpha(seen.ToSkia().Alpha);
        SKColor colour = seen.WithAlpha(1).ToSkia();
        if (colour == SKColors.White)
        {
            tinted.ColorFilter = null;
            return tinted;
        }
        if (!filters.TryGetValue(colour, out SKColorFilter? filter))
        {
            if (filters.Count == MostFilters)
                filters.Clear();
            filters[colour] = filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
        }
        tinted.ColorFilter = filter;
        return tinted;
    }
}
