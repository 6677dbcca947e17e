/*
 * Keeps the list of canvases that count as sheets of their own and walks the tree below each of
 * them. Canvases enter and leave through Add and Remove; Draw and Find each call Sort first, so
 * both work on the same order. Draw goes down through DrawBranch, DrawUntouched and DrawContent,
 * parents before children, while FindIn goes the opposite way and stops at the first hit. A canvas
 * that overrides is skipped in its parent's walk, because it has a walk of its own. The painter
 * and the view are shared by the whole walk, so one Draw must end before another begins.
 */
using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>All canvases that are sorted by themselves: draws them from back to front, and finds what lies under a pointer from front to back.</summary>
static class Sheets
{
    /// <summary>Nobody sees what is fainter.</summary>
    const float Invisible = 0.002f;

    /// <summary>How far the children of an object that culls may reach over their rectangles.</summary>
    const float Overhang = 80;

    /// <summary>
    /// What is enabled, in no order that matters, and the sheets among it from back to front. The
    /// second list is kept between calls, so that Sort finds it nearly in order.
    /// </summary>
    static readonly List<Canvas> active = [], sorted = [];
    static readonly Painter painter = new();
    static SKMatrix view;

    public static void Add(Canvas canvas) => active.Add(canvas);

    /// <summary>
    /// The sorted list may hold the canvas until the next Sort, which drops it because IsSheet no
    /// longer holds.
    /// </summary>
    public static void Remove(Canvas canvas) => active.Remove(canvas);

    /// <summary>Draws everything there is.</summary>
    /// <param name="toPixels">From the logical screen (y down, origin upper left) to the target's pixels.</param>
    public static void Draw(SKCanvas target, GRContext? context, SKMatrix toPixels)
    {
        Sort();
        (painter.Canvas, painter.Context) = (target, context);
        PictureShelf.BeginFrame();
        // The shift applies before the scaling and moves the origin from the upper left to the
        // middle: on a screen of 1920 by 1080, (0, 0) lands on (960, 540) and then goes through
        // toPixels.
        view = toPixels.PreConcat(SKMatrix.CreateTranslation(Screen.Size.X / 2, Screen.Size.Y / 2));
        int depth = target.Save();
        foreach (Canvas sheet in sorted)
        {
            SceneObject at = sheet.Object;
            // The walk starts below the parent, so its matrix, size and opacity have to be handed
            // in. Masks and effects further up have no hold on a sheet.
            DrawBranch(at, at.Parent?.ToWorld ?? Matrix3x2.Identity, at.Parent?.Size ?? default, AlphaAbove(at), isTop: true);
        }
        target.RestoreToCount(depth);
        PictureShelf.EndFrame(target);
        painter.Canvas = null!;
    }

    /// <summary>The front-most object that takes a pointer at a point of the screen.</summary>
    public static SceneObject? Find(Vector2 world)
    {
        Sort();
        for (int i = sorted.Count - 1; i >= 0; i--)
        {
            SceneObject at = sorted[i].Object;
            // FindIn looks at groups only from the sheet downwards, so those above it are asked
            // here.
            if (TakesPointerAbove(at) && FindIn(at, at.Parent?.ToWorld ?? Matrix3x2.Identity, at.Parent?.Size ?? default, world, takes: true, isTop: true) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Whether an active object lies on a canvas and is not faded out.</summary>
    public static bool IsSeen(SceneObject at)
    {
        bool hasCanvas = false;
        for (SceneObject? above = at; above != null; above = above.Parent)
        {
            if (above.Canvas is { Enabled: false })
                return false;
            hasCanvas |= above.Canvas != null;
        }
        // AlphaAbove begins at the parent, so the object's own group is multiplied in here. A
        // missing or inactive group counts as 1, and so does a missing graphic.
        return hasCanvas && AlphaAbove(at) * (at.Group is { IsActive: true } group ? group.Alpha : 1) * (at.Graphic?.Tint.A ?? 1) > Invisible;
    }

    /// <summary>Whether it is a sheet of its own now: a canvas that is switched off hides all that lie below it.</summary>
    static bool IsSheet(Canvas canvas)
    {
        // Of several canvases on one object only the one that the object itself names can be a
        // sheet.
        if (!canvas.IsActive || canvas.Object.Canvas != canvas)
            return false;
        bool isSheet = true;
        for (SceneObject? above = canvas.Object.Parent; above != null; above = above.Parent)
        {
            if (above.Canvas is not { } other)
                continue;
            if (!other.Enabled)
                return false;
            // With a canvas above, only overriding makes a sheet. The search goes on to the root
            // nevertheless, since one further up may be switched off.
            isSheet = canvas.Overrides;
        }
        return isSheet;
    }

    /// <summary>The order hardly ever changes from frame to frame, so sorting by insertion costs next to nothing.</summary>
    static void Sort()
    {
        int kept = 0;
        // Closes the gaps in place: kept never passes i, so no entry is overwritten before it is
        // read. The flag is renewed for dropped ones too, so that they can be added again later.
        for (int i = 0; i < sorted.Count; i++)
        {
            sorted[i].IsSheet = IsSheet(sorted[i]);
            if (sorted[i].IsSheet)
                sorted[kept++] = sorted[i];
        }
        sorted.RemoveRange(kept, sorted.Count - kept);
        foreach (Canvas canvas in active)
        {
            // The flag tells what is in the sorted list already, without searching it.
            if (canvas.IsSheet || !IsSheet(canvas))
                continue;
            canvas.IsSheet = true;
            sorted.Add(canvas);
        }
        for (int i = 1; i < sorted.Count; i++)
        {
            Canvas moving = sorted[i];
            int at = i;
            // Moves on only past what is strictly in front, so a list in order costs one
            // comparison for each canvas.
            for (; at > 0 && IsBehind(moving, sorted[at - 1]); at--)
                sorted[at] = sorted[at - 1];
            sorted[at] = moving;
        }
    }

    /// <summary>
    /// Layer counts before order, and order before the tree: order 50 on layer 0 still lies behind
    /// order 0 on layer 1.
    /// </summary>
    static bool IsBehind(Canvas a, Canvas b) =>
        a.LayerIndex != b.LayerIndex ? a.LayerIndex < b.LayerIndex : a.Order != b.Order ? a.Order < b.Order : ComesBefore(a.Object, b.Object);

    /// <summary>Whether one object comes before another in the order of the tree.</summary>
    static bool ComesBefore(SceneObject a, SceneObject b)
    {
        int depthA = a.Depth, depthB = b.Depth;
        SceneObject upA = a, upB = b;
        // The deeper one climbs until both are level: with depths 2 and 5 the second goes up three
        // steps. If they meet there, one lies above the other, and the upper one comes first.
        for (int d = depthA; d > depthB; d--)
            upA = upA.Parent!;
        for (int d = depthB; d > depthA; d--)
            upB = upB.Parent!;
        if (upA == upB)
            return depthA < depthB;
        // Both climb until they are siblings, or roots, whose parents are both null. Roots of
        // different scenes have no common sibling order, so their Id decides.
        while (upA.Parent != upB.Parent)
            (upA, upB) = (upA.Parent!, upB.Parent!);
        return upA.Parent == null && upA.Scene != upB.Scene ? upA.Id < upB.Id : upA.SiblingIndex < upB.SiblingIndex;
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
        if (at.Touch is not { IsNothing: false } touch)
        {
            DrawUntouched(at, parent, parentSize, alpha, isTop);
            return;
        }
        Colour before = painter.Shade;
        painter.Shade *= touch.Shade;
        // The object's middle in its parent's space, so that the zoom leaves it in place wherever
        // the pivot is. A pivot of (0, 0) and a size of 200 by 100 give (100, 50) before the local
        // matrix.
        Vector2 middle = Vector2.Transform((new Vector2(0.5f) - at.Pivot) * at.SizeIn(parentSize), at.Local(parentSize));
        DrawUntouched(at, Matrix3x2.CreateScale(touch.Zoom, middle) * parent, parentSize, alpha, isTop);
        // Put back so that the shade covers this branch and not its siblings.
        painter.Shade = before;
    }

    static void DrawUntouched(SceneObject at, in Matrix3x2 parent, Vector2 parentSize, float alpha, bool isTop)
    {
        if (!at.IsActive || at.Canvas is { Enabled: false } || (!isTop && at.Canvas is { Overrides: true }))
            return;
        if (at.Group is { IsActive: true } group)
            alpha *= group.Alpha;
        // Opacity only multiplies on the way down, so the whole branch can be left out: groups of
        // 0.05 and 0.02 leave 0.001.
        if (alpha <= Invisible)
            return;
        Matrix3x2 matrix = at.Local(parentSize) * parent;
        Vector2 size = at.SizeIn(parentSize);
        SKRect bounds = ToCanvas.Bounds(at, size);
        if (at.Group is { IsActive: true, Effect: { } effect })
        {
            painter.Canvas.SetMatrix(Pixels(matrix));
            int layer = EffectLayer.Begin(painter.Canvas, effect, bounds, EffectLayer.Reach(at));
            DrawContent(at, matrix, size, bounds, alpha);
            // Drawing the content has moved the matrix, and the effect needs this object's again.
            painter.Canvas.SetMatrix(Pixels(matrix));
            EffectLayer.End(painter.Canvas, effect, bounds, layer);
        }
        else
        {
            DrawContent(at, matrix, size, bounds, alpha);
        }
    }

    static void DrawContent(SceneObject at, in Matrix3x2 matrix, Vector2 size, SKRect bounds, float alpha)
    {
        if (at.Graphic is { IsActive: true } graphic)
            DrawGraphic(graphic, matrix, bounds, alpha);
        if (at.Children.Count == 0)
            return;
        // Save answers at least 1, so 0 means that there is no mask to undo. The mask is set after
        // the object's own graphic, which it therefore does not cut.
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
        SKRect seen = default;
        if (at.Culls)
        {
            // The clip is answered in the coordinates of the current matrix, and Reaches compares
            // in this object's.
            painter.Canvas.SetMatrix(Pixels(matrix));
            seen = painter.Canvas.LocalClipBounds;
        }
        // Drawing changes nothing, so the list stays as it is.
        for (int i = 0; i < at.Children.Count; i++)
        {
            if (!at.Culls || Reaches(at.Children[i], size, seen))
                DrawBranch(at.Children[i], matrix, size, alpha, isTop: false);
        }
        if (depth > 0)
            painter.Canvas.RestoreToCount(depth);
    }

    /// <summary>Whether a child may cover some of a rectangle, seen from its parent's pivot with y down.</summary>
    static bool Reaches(SceneObject child, Vector2 parentSize, SKRect area)
    {
        SKRect own = ToCanvas.Matrix(child.Local(parentSize)).MapRect(ToCanvas.Bounds(child, child.SizeIn(parentSize)));
        // With 80 to spare, a child that ends at 100 still counts for an area that begins at 180.
        // The comparison includes edges, so that FindIn can pass a single point as an area without
        // size.
        return SKRect.Inflate(own, Overhang, Overhang).IntersectsWithInclusive(area);
    }

    static void DrawGraphic(Graphic graphic, in Matrix3x2 matrix, SKRect bounds, float alpha)
    {
        painter.Canvas.SetMatrix(Pixels(matrix));
        painter.Bounds = bounds;
        painter.Alpha = alpha;
        // The determinant is the change in area, so its root is the mean scale: a doubled object
        // under a view of 1.5 gives 3. A mirrored one has a negative determinant.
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
            // Switched off, or it would fail again in each frame. The rest of the screen is still
            // drawn.
            graphic.Enabled = false;
        }
    }

    static void DrawThrough(Effect effect, Graphic graphic)
    {
        SKRect bounds = painter.Bounds;
        int depth = EffectLayer.Begin(painter.Canvas, effect, bounds, graphic.Reach(bounds));
        graphic.Draw(painter);
        EffectLayer.End(painter.Canvas, effect, bounds, depth);
    }

    static SKMatrix Pixels(in Matrix3x2 place) => view.PreConcat(ToCanvas.Matrix(place));

    /// <param name="takes">Whether the nearest canvas lets pointers reach what lies on it.</param>
    static SceneObject? FindIn(SceneObject at, in Matrix3x2 parent, Vector2 parentSize, Vector2 world, bool takes, bool isTop)
    {
        if (!at.IsActive || at.Group is { IsActive: true, TakesPointer: false })
            return null;
        if (at.Canvas is { } canvas)
        {
            if (!canvas.Enabled || (!isTop && canvas.Overrides))
                return null;
            // Only noted, not a reason to leave: a canvas further down may take pointers again. A
            // group that takes none ends the branch above.
            takes = canvas.TakesPointer;
        }
        Matrix3x2 matrix = at.Local(parentSize) * parent;
        Vector2 size = at.SizeIn(parentSize);
        if (at.Mask is { IsActive: true } && !Contains(at, matrix, size, world, out _))
            return null;
        Vector2 local = at.Culls && Matrix3x2.Invert(matrix, out Matrix3x2 inverse) ? Vector2.Transform(world, inverse) : default;
        // Children are drawn over their parent and later ones over earlier ones, so the last child
        // is asked first and the object's own graphic at the end.
        for (int i = at.Children.Count - 1; i >= 0; i--)
        {
            // Reaches has y pointing down, hence the minus.
            if (at.Culls && !Reaches(at.Children[i], size, SKRect.Create(local.X, -local.Y, 0, 0)))
                continue;
            if (FindIn(at.Children[i], matrix, size, world, takes, isTop: false) is { } found)
                return found;
        }
        return takes && at.Graphic is { IsActive: true, TakesPointer: true } graphic && Contains(at, matrix, size, world, out Vector2 point) && graphic.Meets(point) ? at : null;
    }

    /// <summary>Whether a point of the screen lies in the object's rectangle; what has no width or height contains nothing.</summary>
    static bool Contains(SceneObject at, in Matrix3x2 matrix, Vector2 size, Vector2 world, out Vector2 point)
    {
        // Flat is a matrix without an inverse, as a scale of 0 makes it.
        bool isFlat = !Matrix3x2.Invert(matrix, out Matrix3x2 inverse);
        point = Vector2.Transform(world, inverse);
        // From the pivot to the lower left corner, edges included: with a size of 200 by 100 and
        // the pivot in the middle, (-100, 50) becomes (0, 100) and is still inside.
        Vector2 corner = point + at.Pivot * size;
        return !isFlat && corner.X >= 0 && corner.Y >= 0 && corner.X <= size.X && corner.Y <= size.Y;
    }
}
