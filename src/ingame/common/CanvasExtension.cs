/*
 * Sets anchors, size and position of a canvas's scene object, so that it fills its parent, sits in
 * the middle or hangs on one of nine points. A canvas that does not exist is passed over.
 */
namespace Teka.Common;

/// <summary>Where something hangs in its parent's rectangle.</summary>
enum EScreenAnchor
{
    /// <summary>As it hangs already.</summary>
    None = 0,
    Center = 1,
    CenterLeft = 2,
    CenterRight = 3,
    CenterUp = 4,
    CenterDown = 5,
    UpLeft = 6,
    UpRight = 7,
    DownLeft = 8,
    DownRight = 9,
}

/// <summary>Places a canvas in its parent; nothing happens without one.</summary>
static class CanvasExtension
{
    public static void FullStretch(this Canvas? canvas)
    {
        if (canvas.Exists())
            canvas.Object.Stretch();
    }

    public static void Center(this Canvas? canvas)
    {
        if (canvas.Exists())
            canvas.Object.Centre();
    }

    public static void StretchTo(this Canvas? canvas, Vector2 size)
    {
        if (!canvas.Exists())
            return;
        // Both anchors meet in the middle, so the size does not grow with the parent.
        canvas.Object.AnchorMin = canvas.Object.AnchorMax = new(0.5f);
        canvas.Object.SizeOffset = size;
        canvas.Object.AnchoredPosition = default;
    }

    public static void Reposition(this Canvas? canvas, EScreenAnchor anchor, Vector2 offset)
    {
        if (!canvas.Exists())
            return;
        // The pivot moves with the anchors: UpRight lays the canvas's own upper right corner on
        // that of the parent, and an offset of (-10, -10) then moves it left and down. None gives
        // null, so the anchors stay and the offset alone applies.
        if (AnchorPoint(anchor) is { } point)
            canvas.Object.AnchorMin = canvas.Object.AnchorMax = canvas.Object.Pivot = point;
        canvas.Object.AnchoredPosition = offset;
    }

    static Vector2? AnchorPoint(EScreenAnchor anchor) => anchor switch
    {
        EScreenAnchor.Center => new(0.5f),
        EScreenAnchor.CenterLeft => new(0, 0.5f),
        EScreenAnchor.CenterRight => new(1, 0.5f),
        EScreenAnchor.CenterUp => new(0.5f, 1),
        EScreenAnchor.CenterDown => new(0.5f, 0),
        EScreenAnchor.UpLeft => new(0, 1),
        EScreenAnchor.UpRight => new(1, 1),
        EScreenAnchor.DownLeft => new(0, 0),
        EScreenAnchor.DownRight => new(1, 0),
        _ => null,
    };
}
