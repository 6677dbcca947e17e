using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>From the game's coordinates, whose y points up, to those of a canvas, whose y points down.</summary>
static class ToCanvas
{
    public static SKMatrix Matrix(in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, -m.M12, m.M22, -m.M32, 0, 0, 1);

    /// <summary>An object's rectangle, seen from its pivot.</summary>
    public static SKRect Bounds(SceneObject of, Vector2 size) => SKRect.Create(-of.Pivot.X * size.X, (of.Pivot.Y - 1) * size.Y, size.X, size.Y);
}
