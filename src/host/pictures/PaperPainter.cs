/*
 * Paints the pieces of a drawing in order, so that later ones lie on top, and measures how far
 * they reach. A frame clips and calls Paint again for what it holds; a sheet with depth is
 * gathered in a layer whose filter casts its shadow. Shapes end in PaintOne, which places them and
 * builds their gradient. Extent gives the painter the bounds for layers and shared gradients, and
 * its form with px adds the room for shadows. Depths are divided by px to become units of the
 * drawing.
 */
using SkiaSharp;

namespace Host;

/// <summary>Paints drawings: every sheet with its shadow, its light edge and its gradients. The canvas is set to the drawing's coordinates.</summary>
/// <param name="turn">How far, clockwise in degrees, the result will be turned later: the light comes from where the upper left will then be.</param>
/// <param name="stretch">Moves the points of a drawing that comes in any size.</param>
sealed class PaperPainter(SKCanvas canvas, float px, float turn = 0, Stretch? stretch = null)
{
    static readonly SKColor shadow = new(0x0b, 0x10, 0x26);

    /// <summary>
    /// Turns the other way, so that the later turn cancels it. With a turn of 90, a shadow falling
    /// down (0, 1) is painted to the right (1, 0), and falls down again once the result is turned.
    /// </summary>
    readonly SKMatrix light = SKMatrix.CreateRotationDegrees(-turn);

    public void Paint(IReadOnlyList<Piece> pieces)
    {
        foreach (Piece piece in pieces)
        {
            if (piece is Framed framed)
            {
                canvas.Save();
                canvas.ClipPath(stretch?.Move(framed.Window) ?? framed.Window, antialias: true);
                Paint(framed.Pieces);
                canvas.Restore();
            }
            else if (piece is Paper paper)
            {
                Paint(paper);
            }
        }
    }

    void Paint(Paper paper)
    {
        // Extent.Of reads the first shape, so an empty sheet has to leave before it.
        if (paper.Shapes.Count == 0)
            return;
        IReadOnlyList<Shape> shapes = stretch == null ? paper.Shapes : [.. paper.Shapes.Select(stretch.Move)];
        // Two copies: bounds grows for the layer, while all stays as it is for the gradient of a
        // whole sheet.
        SKRect bounds = Extent.Of(shapes), all = bounds;
        if (paper.Depth is not { } depth)
        {
            PaintBodies(shapes, null);
            return;
        }
        // With Edge 1, px 2 and no turn, the lift is (-0.5, -0.575). Its length is about 1.52
        // times the edge at any turn, so growing the bounds by twice the edge holds it.
        SKPoint fall = light.MapVector(depth.Right / px, depth.Down / px), lift = light.MapVector(-depth.Edge / px, -1.15f * depth.Edge / px);
        // Without its bounds a layer is as large as the canvas, which takes six times as long.
        bounds.Inflate(2 * depth.Edge / px, 2 * depth.Edge / px);
        using var filter = SKImageFilter.CreateDropShadow(fall.X, fall.Y, depth.Blur / px, depth.Blur / px, shadow.WithAlpha((byte)(depth.Opacity * 255)));
        using var layer = new SKPaint { ImageFilter = filter };
        // The shadow is cast when this layer is restored, from edges and bodies together: the
        // shapes of one sheet throw none on each other.
        canvas.SaveLayer(bounds, layer);
        canvas.Save();
        canvas.Translate(lift.X, lift.Y);
        // All edges come before all bodies, so no edge lies on a neighbouring shape of the same
        // sheet.
        foreach (Shape shape in shapes)
        {
            if (shape.Edge is { } edge)
                PaintOne(shape, new(Blend.Flat, [edge]), null);
        }
        canvas.Restore();
        PaintBodies(shapes, paper.Whole ? all : null);
        canvas.Restore();
    }

    void PaintBodies(IReadOnlyList<Shape> shapes, SKRect? whole)
    {
        foreach (Shape shape in shapes)
            PaintOne(shape, shape.Ink, whole);
    }

    void PaintOne(Shape shape, Ink ink, SKRect? whole)
    {
        // Turned back about the shape's own 0 0 before it is placed, so it stands upright after
        // the later turn.
        SKMatrix place = shape.Upright ? shape.Place.PreConcat(light) : shape.Place;
        SKRect box = shape.Outline.TightBounds;
        // The shader works in the shape's own coordinates, but the bounds of a whole sheet are in
        // the drawing's, so the place is undone first. For a shape moved by 10 on a sheet from 0
        // to 40, the middle 20 becomes 10, and the canvas moves it back to 20.
        SKMatrix unit = whole is { } all ? place.Invert().PreConcat(Unit(all)) : Unit(box);
        using SKShader? shader = Shader(ink, unit);
        // Under a shader only the alpha of this colour counts, so black does not tint the
        // gradient.
        using var paint = new SKPaint { IsAntialias = true, Color = (shader == null ? ink.Colours[0] : SKColors.Black).WithAlpha((byte)MathF.Round(shape.Opacity * 255)), Shader = shader };
        using SKPathEffect? dashes = shape.Dashes.Length > 0 ? SKPathEffect.CreateDash(shape.Dashes, 0) : null;
        // Without a stroke the outline is filled, and its dashes are not used.
        if (shape.Stroke > 0)
        {
            (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin) = (SKPaintStyle.Stroke, shape.Stroke, SKStrokeCap.Round, SKStrokeJoin.Round);
            paint.PathEffect = dashes;
        }
        canvas.Save();
        canvas.Concat(in place);
        canvas.DrawPath(shape.Outline, paint);
        canvas.Restore();
    }

    /// <summary>From the square between 0 0 and 1 1 to a rectangle.</summary>
    static SKMatrix Unit(SKRect box) => SKMatrix.CreateTranslation(box.Left, box.Top).PreConcat(SKMatrix.CreateScale(box.Width, box.Height));

    /// <summary>
    /// Null for a flat ink, which the caller paints in its first colour. Points and radii are parts
    /// of the box, so circles become ellipses: a radius of 0.75 on a box of 100 by 50 reaches 75
    /// across and 37.5 down.
    /// </summary>
    static SKShader? Shader(Ink ink, SKMatrix unit)
    {
        SKColor[] colours = ink.Colours;
        // Replaces the first colour's own alpha. Glow is gone at the middle of each side; Gloom
        // begins halfway and is full at the corners, about 0.707 from the centre.
        SKColor Faded(float opacity) => colours[0].WithAlpha((byte)MathF.Round(opacity * 255));
        return ink.Blend switch
        {
            Blend.Across => SKShader.CreateLinearGradient(new(0, 0), new(1, 1), colours, null, SKShaderTileMode.Clamp, unit),
            Blend.Down => SKShader.CreateLinearGradient(new(0, 0), new(0, 1), colours, null, SKShaderTileMode.Clamp, unit),
            Blend.Round => SKShader.CreateRadialGradient(new(0.35f, 0.3f), 0.8f, colours, null, SKShaderTileMode.Clamp, unit),
            Blend.Middle => SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.75f, colours, null, SKShaderTileMode.Clamp, unit),
            Blend.Glow => SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.5f, [Faded(0.9f), Faded(0.42f), Faded(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp, unit),
            Blend.Gloom => SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.71f, [Faded(0), Faded(0.72f)], [0.5f, 1], SKShaderTileMode.Clamp, unit),
            _ => null,
        };
    }
}

/// <summary>How far things reach, in the coordinates of their drawing.</summary>
static class Extent
{
    /// <summary>Of the shapes themselves, without shadow and edge.</summary>
    public static SKRect Of(IReadOnlyList<Shape> shapes)
    {
        // Begins with a real shape, since a union with the empty rectangle would pull in the point
        // 0 0.
        SKRect all = Of(shapes[0]);
        for (int i = 1; i < shapes.Count; i++)
            all.Union(Of(shapes[i]));
        return all;
    }

    /// <summary>Of everything that can be seen of some pieces, lit from any side.</summary>
    public static SKRect Of(IReadOnlyList<Piece> pieces, float px)
    {
        SKRect all = SKRect.Empty;
        foreach (Piece piece in pieces)
        {
            SKRect one = SKRect.Empty;
            if (piece is Framed framed)
            {
                one = Of(framed.Pieces, px);
                // What a frame holds is clipped when painted, shadows included, so it counts only
                // as far as the window's box.
                if (!one.IsEmpty)
                    one.Intersect(framed.Window.TightBounds);
            }
            else if (piece is Paper { Shapes.Count: > 0 } paper)
            {
                one = Of(paper.Shapes);
                // Added on all four sides, because the turn decides where the shadow falls. A
                // reach of 6 at px 2 is 3 units.
                float reach = (paper.Depth?.Reach ?? 0) / px;
                one.Inflate(reach, reach);
            }
            all = all.IsEmpty ? one : one.IsEmpty ? all : SKRect.Union(all, one);
        }
        return all;
    }

    static SKRect Of(Shape shape)
    {
        SKRect box = shape.Outline.TightBounds;
        // Half of a stroke lies outside its outline. The small addition gives even a level line a
        // box with some height.
        box.Inflate(shape.Stroke / 2 + 0.01f, shape.Stroke / 2 + 0.01f);
        return shape.Place.MapRect(box);
    }
}
