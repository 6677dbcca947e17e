namespace TekaTalkPart;

/// <summary>A puppet in a scene of the story. It is let down on its threads, and pulled up again when it leaves.</summary>
class Actor : Component
{
    public const string FirstPose = "idle";

    /// <summary>From one spot on the boards to the next.</summary>
    const float Step = 200;

    const float Flies = 1100;

    static readonly Colour listening = new(0.78f, 0.75f, 0.86f);

    [Authored(Required = true)] Puppet puppet = null!;
    [Authored(Required = true)] SceneObject lift = null!, mark = null!;
    [Authored(Required = true)] Label sign = null!;

    Tween? hopping, marking;

    public Role Role { get; private set; } = null!;

    /// <summary>Where it stands or is going.</summary>
    public float X { get; private set; }

    public bool Speaks { set => puppet.Speaks = value; }

    /// <param name="isSeen">Behind the curtain it simply stands there.</param>
    public void Enter(Role role, float spot, string? pose, bool isSeen)
    {
        (Role, X, Object.Name) = (role, spot * Step, role.Name);
        Object.AnchoredPosition = new(X, 0);
        puppet.Object.Scale = new(role.Scale);
        (puppet.FacesLeft, puppet.IsTurned) = (role.FacesLeft, role.FacesLeft != spot > 0);
        puppet.Figure = role.LoadFigure();
        puppet.Pose = role.Poses + (pose ?? FirstPose);
        if (isSeen)
            hopping = Tweens.Move(lift, default, 0.6f).From(new Vector2(0, Flies)).Eased(Ease.OutCubic);
    }

    public void Exit()
    {
        hopping?.Kill();
        Tweens.Move(lift, new(0, Flies), 0.55f).Eased(Ease.InBack).Then(Object.Destroy);
    }

    public void Take(string pose) => puppet.Take(Role.Poses + pose, 0.32f);

    public void Turn() => puppet.IsTurned = !puppet.IsTurned;

    public void Strike() => puppet.Lunge(150);

    public void Recoil() => puppet.Recoil(70);

    /// <summary>Puppets do not walk: they are carried along in little hops.</summary>
    public void MoveTo(float spot)
    {
        int hops = Math.Clamp((int)(Math.Abs(spot * Step - X) / 150), 1, 4);
        X = spot * Step;
        Tweens.Kill(Object);
        Tweens.Move(Object, new(X, 0), 0.26f * hops).Eased(Ease.InOutSine);
        Hop(22, hops);
    }

    public void Hop(float height, int times = 1)
    {
        if (hopping is not { IsPlaying: true })
            hopping = Tweens.Move(lift, new(0, height), 0.11f + height / 1000).Repeat(2 * times, toAndFro: true);
    }

    public void Light(bool isLit) => Tweens.Tint(puppet, isLit ? Colour.White : listening, 0.25f);

    /// <summary>A sign pops up beside its head, and goes by itself.</summary>
    public void Mark(string what)
    {
        sign.Text = what;
        mark.AnchoredPosition = new(puppet.FacesLeft == puppet.IsTurned ? 130 : -130, Role.Height + 80);
        marking?.Kill();
        marking = Tweens.InTurn(Tweens.Scale(mark, 1, 0.3f).From(Vector2.Zero).Eased(Ease.OutBack), Tweens.Scale(mark, 0, 0.2f).After(1.6f).Eased(Ease.InBack));
    }
}
