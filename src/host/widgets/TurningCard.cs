namespace Host;

/// <summary>Two faces, back to back, that turn about their upright axis. Only the faces are scaled, so the card itself may be moved in any way.</summary>
public class TurningCard : Component
{
    /// <summary>How much higher it looks edge on, where one side is nearer to the eye.</summary>
    const float Swell = 0.1f;

    Tween? turning;

    [Authored(Required = true)] public SceneObject? Front { get; set; }

    [Authored(Required = true)] public SceneObject? Back { get; set; }

    /// <summary>Degrees: 0 shows the front, 180 the back; more are further turns.</summary>
    [Authored]
    public float Angle
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool ShowsFront => MathF.Cos(float.DegreesToRadians(Angle)) >= 0;

    public Tween TurnTo(float angle, float seconds)
    {
        turning?.Kill();
        return turning = Tweens.Value(Angle, angle, seconds, now => Angle = now, Object).Eased(Ease.InOutCubic);
    }

    protected override void OnCreate() => Show();

    void Show()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angle));
        Front?.Switch(ShowsFront);
        Back?.Switch(!ShowsFront);
        (ShowsFront ? Front : Back)?.Scale = new(Math.Abs(cos), 1 + Swell * Math.Abs(sin));
    }
}
