using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>All canvases that are sorted by themselves: draws them from back to front, and finds what lies under a pointer from front to back.</summary>
static class Sheets
{
    static readonly List<Canvas> active = [], sorted = [];
    static readonly Painter painter = new();
    static SKMatrix view;

    public static void Add(Canvas canvas) => active.Add(canvas);

    public static void Remove(Canvas canvas) => active.Remove(canvas);

    /// <summary>Draws everything there is.</summary>
    /// <param name="toPixels">From the logical screen (y down, origin upper left) to the target's pixels.</param>
    public static void Draw(SKCanvas target, GRContext? context, SKMatrix toPixels)
    {
        Sort();
        (painter.Canvas, painter.Context) = (target, context);
        view = toPixels.PreConcat(SKMatrix.CreateTranslation(Screen.Size.X / 2, Screen.Size.Y / 2));
        int depth = target.Save();
        foreach (Canvas sheet in sorted)
        {
            SceneObject at = sheet.Object;
            DrawBranch(at, at.Parent?.ToWorld ?? Matrix3x2.Identity, at.Parent?.Size ?? default, AlphaAbove(at), isTop: true);
        }
        target.RestoreToCount(depth);
        painter.Canvas = null!;
    }

    /// <summary>The front-most object that takes a pointer at a point of the screen.</summary>
    public static SceneObject? Find(Vector2 world)
    {
        Sort();
        for (int i = sorted.Count - 1; i >= 0; i--)
        {
            SceneObject at = sorted[i].Object;
            if (sorted[i].TakesPointer && TakesPointerAbove(at) && FindIn(at, at.Parent?.ToWorld ?? Matrix3x2.Identity, at.Parent?.Size ?? default, world, isTop: true) is { } found)
                return found;
        }
        return null;
    }

    static bool IsSorted(Canvas canvas) => canvas.Overrides || canvas.Object.Parent?.GetAbove<Canvas>() == null;

    /// <summary>The order hardly ever changes from frame to frame, so sorting by insertion costs next to nothing.</summary>
    static void Sort()
    {
        int kept = 0;
        for (int i = 0; i < sorted.Count; i++)
        {
            if (sorted[i].IsActive && sorted[i].Object.Canvas == sorted[i] && IsSorted(sorted[i]))
                sorted[kept++] = sorted[i];
        }
        sorted.RemoveRange(kept, sorted.Count - kept);
        foreach (Canvas canvas in active)
        {
            if (canvas.Object.Canvas == canvas && IsSorted(canvas) && !sorted.Contains(canvas))
                sorted.Add(canvas);
        }
        for (int i = 1; i < sorted.Count; i++)
        {
            Canvas moving = sorted[i];
            int at = i;
            for (; at > 0 && IsBehind(moving, sorted[at - 1]); at--)
                sorted[at] = sorted[at - 1];
            sorted[at] = moving;
        }
    }

    static bool IsBehind(Canvas a, Canvas b) =>
        a.LayerIndex != b.LayerIndex ? a.LayerIndex < b.LayerIndex : a.Order != b.Order ? a.Order < b.Order : ComesBefore(a.Object, b.Object);

    /// <summary>Whether one object comes before another in the order of the tree.</summary>
    static bool ComesBefore(SceneObject a, SceneObject b)
    {
        int depthA = Depth(a), depthB = Depth(b);
        SceneObject upA = a, upB = b;
        for (int d = depthA; d > depthB; d--)
            upA = upA.Parent!;
        for (int d = depthB; d > depthA; d--)
            upB = upB.Parent!;
        if (upA == upB)
            return depthA < depthB;
        while (upA.Parent != upB.Parent)
            (upA, upB) = (upA.Parent!, upB.Parent!);
        return upA.Parent == null && upA.Scene != upB.Scene ? upA.Id < upB.Id : upA.SiblingIndex < upB.SiblingIndex;
    }

    static int Depth(SceneObject at)
    {
        int depth = 0;
        for (SceneObject? above = at.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }

    static float AlphaAbove(SceneObject at)
    {
        float alpha = 1;
        for (SceneObject? above = at.Parent; above != null; above = above.Parent)
            alpha *= above.Group is { IsActive: true } group ? group.Alpha : 1;
        return alpha;
    }

    static bool TakesPointerAbove(SceneObject at)
    {
        for (SceneObject? above = at.Parent; above != null; above = above.Parent)
        {
            if (above.Group is { IsActive: true, TakesPointer: false })
                return false;
        }
        return true;
    }

    static void DrawBranch(SceneObject at, in Matrix3x2 parent, Vector2 parentSize, float alpha, bool isTop)
    {
        if (!at.IsActive || (!isTop && at.Canvas is { IsActive: true, Overrides: true }))
            return;
        if (at.Canvas is { Enabled: false })
            return;
        if (at.Group is { IsActive: true } group)
            alpha *= group.Alpha;
        if (alpha <= 0.002f)
            return;
        Matrix3x2 matrix = at.Local(parentSize) * parent;
        Vector2 size = at.SizeIn(parentSize);
        var bounds = SKRect.Create(-at.Pivot.X * size.X, (at.Pivot.Y - 1) * size.Y, size.X, size.Y);
        if (at.Graphic is { IsActive: true } graphic)
            DrawGraphic(graphic, matrix, bounds, alpha);
        if (at.Children.Count == 0)
            return;
        int depth = 0;
        if (at.Mask is { IsActive: true } mask)
        {
            depth = painter.Canvas.Save();
            painter.Canvas.SetMatrix(Pixels(matrix));
            if (mask.Radius > 0)
            {
                using var round = new SKRoundRect(bounds, mask.Radius);
                painter.Canvas.ClipRoundRect(round, antialias: true);
            }
            else
            {
                painter.Canvas.ClipRect(bounds);
            }
        }
        // Drawing changes nothing, so the list stays as it is.
        for (int i = 0; i < at.Children.Count; i++)
            DrawBranch(at.Children[i], matrix, size, alpha, isTop: false);
        if (depth > 0)
            painter.Canvas.RestoreToCount(depth);
    }

    static void DrawGraphic(Graphic graphic, in Matrix3x2 matrix, SKRect bounds, float alpha)
    {
        painter.Canvas.SetMatrix(Pixels(matrix));
        painter.Bounds = bounds;
        painter.Alpha = alpha;
        painter.PixelScale = MathF.Sqrt(MathF.Abs(matrix.GetDeterminant())) * view.ScaleX;
        try
        {
            if (graphic.Effect is { } effect)
                DrawThrough(effect, graphic);
            else
                graphic.Draw(painter);
        }
        catch (Exception error)
        {
            Log.Error(error, $"drawing {graphic.Object.Name}");
            graphic.Enabled = false;
        }
    }

    static void DrawThrough(Effect effect, Graphic graphic)
    {
        using var paint = new SKPaint();
        effect.Apply(paint, painter.Bounds);
        int depth = painter.Canvas.SaveLayer(paint);
        graphic.Draw(painter);
        painter.Canvas.RestoreToCount(depth);
    }

    /// <summary>Turns a place with y up into a matrix for drawing with y down.</summary>
    static SKMatrix Pixels(in Matrix3x2 m) => view.PreConcat(new SKMatrix(m.M11, -m.M21, m.M31, -m.M12, m.M22, -m.M32, 0, 0, 1));

    static SceneObject? FindIn(SceneObject at, in Matrix3x2 parent, Vector2 parentSize, Vector2 world, bool isTop)
    {
        if (!at.IsActive || (!isTop && at.Canvas is { IsActive: true, Overrides: true }) || at.Canvas is { TakesPointer: false } or { Enabled: false } || at.Group is { IsActive: true, TakesPointer: false })
            return null;
        Matrix3x2 matrix = at.Local(parentSize) * parent;
        Vector2 size = at.SizeIn(parentSize);
        if (!Matrix3x2.Invert(matrix, out Matrix3x2 inverse))
            return null;
        Vector2 point = Vector2.Transform(world, inverse), corner = point + at.Pivot * size;
        bool inside = corner.X >= 0 && corner.Y >= 0 && corner.X <= size.X && corner.Y <= size.Y;
        if (!inside && at.Mask is { IsActive: true })
            return null;
        for (int i = at.Children.Count - 1; i >= 0; i--)
        {
            if (FindIn(at.Children[i], matrix, size, world, isTop: false) is { } found)
                return found;
        }
        return inside && at.Graphic is { IsActive: true, TakesPointer: true } graphic && graphic.Meets(point) ? at : null;
    }
}

/// <summary>The logical screen, whatever the window's size. Its middle is (0, 0), y points up.</summary>
public static class Screen
{
    public static Vector2 Size { get; } = new(1920, 1080);
}
