namespace Outgame.UI.Utility;

static class UIExtensions
{
    /// <summary>A locked button lies in shade with all that is on it, and can't be pressed.</summary>
    public static void UnlockButton(this Control button, bool unlock) => button.Interactable = unlock;

    // How far an edge of something that stretches lies inside its parent's. The other three edges stay.

    public static void SetLeft(this SceneObject thing, float left) => thing.SetEdges(thing.OffsetMin() with { X = left }, thing.OffsetMax());

    public static void SetRight(this SceneObject thing, float right) => thing.SetEdges(thing.OffsetMin(), thing.OffsetMax() with { X = -right });

    public static void SetTop(this SceneObject thing, float top) => thing.SetEdges(thing.OffsetMin(), thing.OffsetMax() with { Y = -top });

    public static void SetBottom(this SceneObject thing, float bottom) => thing.SetEdges(thing.OffsetMin() with { Y = bottom }, thing.OffsetMax());

    /// <summary>The inset that leaves <paramref name="current"/> of <paramref name="max"/> to be seen of a bar as wide as this.</summary>
    public static float GetValueOnWidth(this SceneObject bar, float current, float max) => (1 - (max > 0 ? current / max : 0)) * bar.SizeOffset.X;

    /// <summary>Hangs and lies as another object does.</summary>
    public static void CopyFrom(this SceneObject thing, SceneObject from) =>
        (thing.AnchoredPosition, thing.Turn, thing.Scale, thing.SizeOffset, thing.AnchorMin, thing.AnchorMax, thing.Pivot) =
        (from.AnchoredPosition, from.Turn, from.Scale, from.SizeOffset, from.AnchorMin, from.AnchorMax, from.Pivot);

    /// <summary>Its place among those of its siblings that are switched on.</summary>
    public static int GetActiveSiblingIndex(this SceneObject thing) =>
        thing.Parent?.Children.Where(child => child.IsOn).TakeWhile(child => child != thing).Count() ?? 0;

    /// <summary>Makes the calls that a template wrote, each on the nearest object upwards that knows its method.</summary>
    public static void Raise(this List<Call> calls, SceneObject from)
    {
        foreach (Call call in calls)
            call.MakeAbove(from);
    }

    static Vector2 OffsetMin(this SceneObject thing) => thing.AnchoredPosition - thing.SizeOffset * thing.Pivot;

    static Vector2 OffsetMax(this SceneObject thing) => thing.OffsetMin() + thing.SizeOffset;

    static void SetEdges(this SceneObject thing, Vector2 min, Vector2 max) =>
        (thing.SizeOffset, thing.AnchoredPosition) = (max - min, min + (max - min) * thing.Pivot);
}
