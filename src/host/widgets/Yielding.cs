namespace Host;

/// <summary>Gives way under a press, with all below it, and does nothing else: for things that take taps by themselves. It shows in the very frame.</summary>
public sealed class Yielding : Component, IMove, IPointerDown, IPointerUp
{
    const float Held = 0.96f;

    readonly Touch touch = new();
    Spring zoom = new() { Value = 1 };
    bool isHeld;

    public void Move(float seconds)
    {
        if (!isHeld)
            zoom.Pull(1, Clock.RealAdvance);
        touch.Zoom = zoom.Value;
    }

    public void OnPointerDown(PointerEvent pointer) => (isHeld, zoom) = (true, new() { Value = Held });

    public void OnPointerUp(PointerEvent pointer) => isHeld = false;

    protected override void OnEnable() => Object.Touch = touch;

    protected override void OnDisable() => (isHeld, zoom, touch.Zoom) = (false, new() { Value = 1 }, 1);
}
