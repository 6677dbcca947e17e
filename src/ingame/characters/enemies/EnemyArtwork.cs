namespace Teka.Characters;

/// <summary>
/// The figure of an enemy and the places around it where marks, effects and the HUD go. A puppet takes its poses; a plain picture does as well.
/// The clips of the animator beside it call what lies under "Animation clips".
/// </summary>
class EnemyArtwork : Component
{
    [Authored] Puppet? figure;
    [Authored] Image? artwork;
    [Authored] Image? shadow;
    [Authored] EnemySizeScale? sizeScale;

    Animator? animator;

    public Sprite? Artwork => artwork?.Sprite;
    public Sprite? Shadow => shadow?.Sprite;
    [Authored] public SceneObject? TargetAoE { get; private set; }
    [Authored] public SceneObject? TargetSelect { get; private set; }
    [Authored] public SceneObject? TargetRandom { get; private set; }
    [Authored(Name = "vfx")] public SceneObject? VFX { get; private set; }
    [Authored(Name = "hud")] public SceneObject? HUD { get; private set; }
    [Authored] public SceneObject? Speech { get; private set; }
    /// <summary>Where the tag hangs that tells what comes next.</summary>
    [Authored] public SceneObject? Intent { get; private set; }
    /// <summary>Its own way to move; others move as their category does.</summary>
    [Authored] public Animation? AnimatorOverride { get; set; }

    public void SetScale(ECharacterSize characterSize) => Object.Scale = new(sizeScale?.GetScale(characterSize) ?? 1);

    public Animator? GetAnimator()
    {
        if (!animator.Exists() && this.Exists())
            animator = Object.Force<Animator>();
        return animator;
    }

    protected override void OnCreate()
    {
        artwork?.TakesPointer = true;
        shadow?.TakesPointer = false;
    }

    /// <summary>Its own canvas lies in that of the enemy's view, which is sorted by size.</summary>
    protected override void OnEnable()
    {
        if (Get<Canvas>() is { } canvas)
            canvas.Overrides = false;
        TakePose("idle");
    }

    // Animation clips call the following by name.

    /// <summary>Poses that a figure does not know are left out.</summary>
    public void TakePose(string pose)
    {
        if (figure.Exists() && (pose is "down" or "idle" || figure.HasPose(pose)))
            figure.Take(pose);
    }

    public void Strike(float strength)
    {
        if (figure.Exists())
            figure.Lunge(strength);
    }

    public void Flinch(float strength)
    {
        if (figure.Exists())
            figure.Recoil(strength);
    }

    public void LightUp(Colour colour)
    {
        if (figure.Exists())
            figure.LightUp(colour);
    }

    public void PlayVFX(Template? template) => GameTick.RunCoroutine(Teka.VFX.PlayAt(template, VFX, default, true, ESortingLayer.ActionVFX));

    public void PlaySFX(Sound? clip) => SFX.Play(clip);

    public void PlayASFX(ESFX sfx) => SFX.Play(sfx);
}

/// <summary>How large an enemy's figure is drawn by its size, where it is not as it was drawn.</summary>
class EnemySizeScale
{
    [Authored] public float Minute { get; set; } = 0.35f;
    [Authored] public float Tiny { get; set; } = 0.5f;
    [Authored] public float Small { get; set; } = 0.65f;
    [Authored] public float Medium { get; set; } = 1;
    [Authored] public float Large { get; set; } = 1.2f;
    [Authored] public float Huge { get; set; } = 1.5f;
    [Authored] public float Colossal { get; set; } = 1.8f;

    public float GetScale(ECharacterSize size) => size switch
    {
        ECharacterSize.Minute => Minute,
        ECharacterSize.Tiny => Tiny,
        ECharacterSize.Small => Small,
        ECharacterSize.Medium => Medium,
        ECharacterSize.Large => Large,
        ECharacterSize.Huge => Huge,
        ECharacterSize.Colossal => Colossal,
        _ => 1,
    };
}
