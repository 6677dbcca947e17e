using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>The sheet on which a graphic or a whole branch is drawn before its effect changes it.</summary>
static class EffectLayer
{
    /// <summary>Pictures reach over their rectangles by their shadows.</summary>
    const float Margin = 40;

    static readonly SKPaint through = new();

    /// <summary>Everything until <see cref="End"/> is drawn on it. The canvas has the matrix of the bounds.</summary>
    public static int Begin(SKCanvas canvas, Effect effect, SKRect bounds, SKRect reach)
    {
        through.Reset();
        effect.Apply(through, bounds);
        return canvas.SaveLayer(SKRect.Inflate(reach, Margin, Margin), through);
    }

    public static void End(SKCanvas canvas, Effect effect, SKRect bounds, int depth)
    {
        effect.Finish(canvas, bounds);
        canvas.RestoreToCount(depth);
    }

    /// <summary>The rectangle round everything that is drawn on an object and below it, seen from its pivot with y down.</summary>
    public static SKRect Reach(SceneObject of)
    {
        var found = SKRect.Empty;
        Add(of, Matrix3x2.Identity, ref found);
        return found;
    }

    static void Add(SceneObject at, in Matrix3x2 matrix, ref SKRect found)
    {
        Vector2 size = at.Size;
        if (at.Graphic is { IsActive: true } graphic)
        {
            SKRect drawn = ToCanvas.Matrix(matrix).MapRect(graphic.Reach(ToCanvas.Bounds(at, size)));
            found = found.IsEmpty ? drawn : SKRect.Union(found, drawn);
        }
        for (int i = 0; i < at.Children.Count; i++)
        {
            SceneObject child = at.Children[i];
            if (child.IsActive && child.Canvas is not { Overrides: true })
                Add(child, child.Local(size) * matrix, ref found);
        }
    }
}
