namespace Outgame.UI.Widget;

/// <summary>
/// A drum with an upright axis: its target's children hang evenly round it, and those in front are seen. It is turned by hand, and by one step
/// every few seconds while nobody holds it.
/// </summary>
class RotateTarget : Component, IUpdate, IDragBegin, IDragMove, IDragEnd
{
    /// <summary>It spins on when let go; a swipe is one step; or it follows the hand and comes to rest on a step.</summary>
    public enum RotationType { FreeControl = 0, Swipe = 1, Snap = 2 }

    public enum AutorotationType { Left = 0, Right = 1 }

    [Authored] SceneObject? target;
    [Authored] RotationType swipeType;
    [Authored] AutorotationType autorotateType;
    [Authored] Ease curve = Ease.InOutCubic;
    [Authored] bool autorotate = true;

    /// <summary>Degrees for each unit that the hand moves; seconds and degrees of a step; seconds between two steps of its own.</summary>
    [Authored] float speed = 0.2f, duration = 0.5f, angle = 90, autorotateDelay = 3;

    [Authored] float radius = 200;

    Tween? rotation;
    double restingSince;
    float force, angleAtGrip;
    bool isHeld;

    /// <summary>Degrees that it has turned to the left.</summary>
    public float Angle { get; private set; }

    /// <summary>To the nearest ten degrees, so that many steps add up to no error.</summary>
    public static float FixAngle(float degrees) => MathF.Round(degrees / 10) * 10;

    public void OnDragBegin(PointerEvent pointer)
    {
        if (swipeType != RotationType.Swipe)
            rotation?.Complete();
        (isHeld, angleAtGrip, force) = (true, Angle, 0);
    }

    public void OnDragMove(PointerEvent pointer)
    {
        if (swipeType == RotationType.Swipe)
            return;
        Turn(angleAtGrip - (pointer.Position.X - pointer.PressPosition.X) * speed);
        if (swipeType == RotationType.FreeControl && Clock.FrameTime > 0)
            force = -pointer.Delta.X * speed / Clock.FrameTime;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        (isHeld, restingSince) = (false, Clock.Now);
        if (swipeType == RotationType.Snap)
            Step(angleAtGrip + MathF.Round((Angle - angleAtGrip) / angle) * angle);
        else if (swipeType == RotationType.Swipe && rotation?.IsPlaying != true)
            Step(Angle - Math.Sign(pointer.Position.X - pointer.PressPosition.X) * angle);
    }

    public void Update()
    {
        if (isHeld || rotation?.IsPlaying == true)
            return;
        float rested = (float)(Clock.Now - restingSince);
        if (force != 0)
        {
            force *= 1 - curve.At(rested);
            Turn(Angle + force * Clock.FrameTime);
        }
        if (autorotate && rested >= autorotateDelay)
            Step(Angle + (autorotateType == AutorotationType.Left ? angle : -angle));
    }

    protected override void OnEnable()
    {
        restingSince = Clock.Now;
        Turn(FixAngle(Angle));
    }

    void Step(float to)
    {
        restingSince = Clock.Now;
        rotation = Tweens.Value(Angle, FixAngle(to), duration, Turn, Object).Eased(curve);
    }

    void Turn(float to)
    {
        Angle = to;
        IReadOnlyList<SceneObject> faces = (target ?? Object).Children;
        for (int i = 0; i < faces.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(360f * i / faces.Count - Angle));
            faces[i].Switch(cos > 0.01f);
            faces[i].Scale = new(Math.Max(0, cos), 1);
            faces[i].AnchoredPosition = faces[i].AnchoredPosition with { X = radius * sin };
        }
    }
}
