namespace Teka;

/// <summary>
/// An invisible area that moves its content while it is dragged: by a fixed speed, not by the way of the pointer,
/// and only as long as something of the content lies beyond the area's middle in that direction.
/// </summary>
class ViewScroller : Graphic, IDragMove
{
    Vector2 scrollStartPos;

    /// <summary>Units a second; an axis with 0 never scrolls.</summary>
    [Authored] public Vector2 ScrollSpeed { get; set; } = new(0, 50);
    [Authored] public SceneObject? ScrollableTransform { get; set; }
    /// <summary>Goes on beyond the ends of the content.</summary>
    [Authored] public bool Endless { get; set; }
    /// <summary>How far beyond the middle something must lie.</summary>
    [Authored] public Vector2 Rigidity { get; set; } = new(200, 200);

    public override void Draw(Painter painter) { }

    public void ResetScroll()
    {
        if (ScrollableTransform.Exists())
            ScrollableTransform.LocalPosition = scrollStartPos;
    }

    public void OnDragMove(PointerEvent pointer)
    {
        if (ScrollableTransform.Exists())
            ScrollableTransform.LocalPosition += new Vector2(Way(pointer.Delta.X, ScrollSpeed.X, Rigidity.X, static at => at.X), Way(pointer.Delta.Y, ScrollSpeed.Y, Rigidity.Y, static at => at.Y)) * Clock.FrameTime;
    }

    protected override void OnCreate() => scrollStartPos = ScrollableTransform?.LocalPosition ?? default;

    float Way(float moved, float speed, float rigidity, Func<Vector2, float> axis)
    {
        int direction = moved > 0 ? 1 : -1;
        return speed != 0 && (Endless || HasMore(direction, rigidity, axis)) ? direction * speed : 0;
    }

    bool HasMore(int direction, float rigidity, Func<Vector2, float> axis)
    {
        float middle = axis(Object.Position);
        foreach (SceneObject item in ScrollableTransform!.Children)
        {
            if ((middle - axis(item.Position)) * direction > rigidity)
                return true;
        }
        return false;
    }
}

/// <summary>Moves its content up or down while it is dragged, without any limit.</summary>
class ScrollableView : Component, IDragMove
{
    [Authored] public float ScrollSpeed { get; set; } = 4;
    [Authored] public SceneObject? ScrollableTransform { get; set; }

    public void OnDragMove(PointerEvent pointer)
    {
        if (ScrollableTransform.Exists())
            ScrollableTransform.Position += new Vector2(0, (pointer.Delta.Y > 0 ? ScrollSpeed : -ScrollSpeed) * Clock.FrameTime);
    }
}
