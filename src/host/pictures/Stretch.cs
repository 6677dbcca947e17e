/*
 * Maps each axis by itself through one rule, which paths apply point by point. A shape with an
 * anchor is shifted whole instead, by as far as its anchor moves.
 */
using SkiaSharp;

namespace Host;

/// <summary>
/// Makes a drawing larger without changing its corners: its frame lies round 0 0, the middle half stays as it is,
/// and every point outside it moves outwards.
/// </summary>
sealed class Stretch(SKSize old, SKSize now)
{
    public SKPoint Move(SKPoint point) => new(Along(point.X, old.Width, now.Width), Along(point.Y, old.Height, now.Height));

    public Shape Move(Shape shape)
    {
        if (shape.Anchor is not { } anchor)
            return shape with { Outline = Move(shape.Outline) };
        SKPoint way = Move(anchor) - anchor;
        // Added after the shape's own placement, so that this neither turns nor scales the shift.
        return shape with { Place = shape.Place.PostConcat(SKMatrix.CreateTranslation(way.X, way.Y)) };
    }

    public SKPath Move(SKPath path)
    {
        using var moved = new SKPathBuilder { FillType = path.FillType };
        using var verbs = path.CreateRawIterator();
        Span<SKPoint> p = stackalloc SKPoint[4];
        while (true)
        {
            SKPathVerb verb = verbs.Next(p);
            switch (verb)
            {
                case SKPathVerb.Move: moved.MoveTo(Move(p[0])); break;
                // From here on p[0] is the point already reached, so only those behind it are
                // added.
                case SKPathVerb.Line: moved.LineTo(Move(p[1])); break;
                case SKPathVerb.Quad: moved.QuadTo(Move(p[1]), Move(p[2])); break;
                case SKPathVerb.Conic: moved.ConicTo(Move(p[1]), Move(p[2]), verbs.ConicWeight()); break;
                case SKPathVerb.Cubic: moved.CubicTo(Move(p[1]), Move(p[2]), Move(p[3])); break;
                case SKPathVerb.Close: moved.Close(); break;
                // The iterator's Done lands here and ends the loop.
                default: return moved.Detach();
            }
        }
    }

    /// <summary>
    /// From 100 to 160 wide, 25 stays, 26 becomes 56 and the edge at 50 becomes 80.
    /// </summary>
    static float Along(float at, float old, float now) => Math.Abs(at) <= old / 4 ? at : at + MathF.Sign(at) * (now - old) / 2;
}
