namespace Teka.Characters;

/// <summary>
/// The heroine's figure and her life. She is one puppet that takes its poses. The rules change poses and places at once; the figure follows
/// so that an eye can, too.
/// </summary>
class PlayerCharacterView : CharacterView, IMove
{
    /// <summary>Seconds for which a pose is seen at least, even if the rules have gone on.</summary>
    const float LeastPose = 0.42f;

    const float LeapTime = 0.15f, ReturnTime = 0.28f, LeapHeight = 46;

    /// <summary>She stays until the blow has landed, which the rules settle a moment later.</summary>
    const float FollowThrough = 0.16f;

    static readonly Colour calm = Colour.White, damageColor = new(1, 235 / 255f, 4 / 255f), randomColor = new(0, 1, 1), deadColor = new(1, 0, 0), guardColor = new(0.56f, 0.77f, 0.96f);

    /// <summary>Which pose of the puppet shows a pose of the game.</summary>
    static readonly Dictionary<ECharacterPose, string> figurePoses = new()
    {
        [ECharacterPose.Idle] = "idle",
        [ECharacterPose.Attack_Begin] = "idle",
        [ECharacterPose.Attack_End] = "attack",
        [ECharacterPose.Attack_Blunt] = "attack",
        [ECharacterPose.Attack_Slash] = "attack",
        [ECharacterPose.Attack_Pierce] = "attack",
        [ECharacterPose.Attack_Magic] = "cast",
        [ECharacterPose.Skill] = "cast",
        [ECharacterPose.Power] = "cast",
        [ECharacterPose.Block] = "guard",
        [ECharacterPose.Damage_Guard] = "guard",
        [ECharacterPose.Damage] = "hurt",
        [ECharacterPose.Victory] = "win",
        [ECharacterPose.Defeat] = "down",
        [ECharacterPose.TurnStart] = "idle",
    };

    [Authored] Puppet? figure;
    [Authored] Label? maxHp;
    [Authored] Label? hp;
    [Authored] Label? hpPreview;
    /// <summary>Hangs beside her life while a blow is announced, with what it would take and leave.</summary>
    [Authored] SceneObject? forecast;
    [Authored] Label? forecastLoss;
    [Authored] Slider? hpBar;
    [Authored] Slider? damagePreview;
    [Authored] SceneObject? permanents;
    [Authored] CanvasGroup? canvasGroup;

    float poseLeft;
    Vector2 home;
    /// <summary>How high she stood when she last leapt from her place.</summary>
    float floor;
    Tween? leap;

    /// <summary>How long she stays at each target of an attack.</summary>
    [Authored] public float AttackDelay { get; set; } = 0.3f;

    public SceneObject? Permanents => permanents.Exists() ? permanents : null;
    public ECharacterPose ActivePose { get; private set; } = ECharacterPose.Idle;

    /// <summary>How far before a target she lands.</summary>
    [Authored] public float Reach { get; set; } = 400;

    public void SetPose(ECharacterPose pose)
    {
        if (pose == ECharacterPose.None)
            return;
        ActivePose = pose;
        if (pose != ECharacterPose.Idle || poseLeft <= 0)
            ShowPose(pose);
    }

    /// <summary>Stands at a target's place; her figure leaps there and lands before it.</summary>
    public void LeapTo(Vector2 target)
    {
        if (!figure.Exists() || figure.Object.LocalPosition == home)
            floor = (figure.Exists() ? figure.Object.Position : Object.Position).Y;
        Follow(() => Object.Position = target, () => Object.FromWorld(new(target.X - Reach, floor)), LeapTime, 0);
    }

    public void LeapBack() => Follow(() => Object.LocalPosition = default, () => home, ReturnTime, FollowThrough);

    public void Move(float seconds)
    {
        if (poseLeft <= 0)
            return;
        poseLeft -= seconds;
        if (poseLeft <= 0 && ActivePose == ECharacterPose.Idle)
            ShowPose(ECharacterPose.Idle);
    }

    /// <summary>Shows the HP that would be left after the damage.</summary>
    public void SetHp(VitalStat? vital, int damage, bool isRandomDamage)
    {
        if (vital == null)
            return;
        int current = vital.CurrentValue, maximum = vital.MaxValue;
        bool survives = damage < current;
        Colour preview = isRandomDamage ? randomColor : !survives ? deadColor : damage < 1 ? calm : damageColor;
        Write(maxHp, $"/{Math.Max(0, maximum)}", survives ? calm : preview);
        Write(hp, Math.Max(0, current).ToString(), survives ? calm : preview);
        Write(hpPreview, Math.Max(0, current - damage).ToString(), damage < 1 ? calm : preview);
        forecast.Turn(damage >= 1);
        Write(forecastLoss, $"-{damage}", preview);
        hpBar.Show(current, maximum);
        damagePreview.Turn(true);
        damagePreview.ShowWithin(hpBar, damage, current);
        PlayerHUD.RefreshAvatar();
    }

    public void SetCurrentHp(VitalStat? vital)
    {
        if (vital == null)
            return;
        Write(hp, vital.CurrentValue.ToString(), vital.CurrentValue >= 1 ? new Colour(0, 1, 0) : deadColor);
        hpBar.Show(vital.CurrentValue, vital.MaxValue);
    }

    public void ResetCanvas()
    {
        if (!canvasGroup.Exists())
            return;
        canvasGroup.Object.LocalPosition = default;
        canvasGroup.Alpha = 1;
    }

    static void Write(Label? label, string text, Colour colour)
    {
        if (!label.Exists())
            return;
        label.Text = text;
        label.Tint = colour;
    }

    protected override void OnCreate() => home = figure?.Object.LocalPosition ?? default;

    void ShowPose(ECharacterPose pose)
    {
        poseLeft = pose == ECharacterPose.Idle ? 0 : LeastPose;
        if (!figure.Exists())
            return;
        string name = figurePoses[pose];
        figure.Take(figure.HasPose(name) ? name : "idle", pose == ECharacterPose.Idle ? 0.3f : 0.14f);
        switch (pose)
        {
            case ECharacterPose.Attack_Blunt or ECharacterPose.Attack_Slash or ECharacterPose.Attack_Pierce:
                figure.Lunge(40);
                break;
            case ECharacterPose.Damage:
                figure.Recoil();
                break;
            case ECharacterPose.Damage_Guard:
                figure.Recoil(16);
                figure.LightUp(guardColor);
                break;
        }
    }

    /// <summary>Moves the view at once, and the figure from where it is seen to its new place in it. Her plate stays behind.</summary>
    void Follow(Action move, Func<Vector2> goal, float seconds, float delay)
    {
        if (!figure.Exists())
        {
            move();
            return;
        }
        SceneObject body = figure.Object;
        Vector2 seen = body.Position, plate = HudTransform?.Position ?? default;
        move();
        body.Position = seen;
        HudTransform?.Position = plate;
        Vector2 from = body.LocalPosition, to = goal();
        float height = LeapHeight * Math.Min(1, Vector2.Distance(from, to) / Reach);
        leap?.Kill();
        leap = Tweens.Value(0, 1, seconds, way => body.LocalPosition = Vector2.Lerp(from, to, way) + new Vector2(0, height * MathF.Sin(way * MathF.PI)), body).Eased(Ease.InOutSine).After(delay);
    }
}
