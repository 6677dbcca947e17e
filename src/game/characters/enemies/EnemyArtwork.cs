namespace Teka.Characters;

/// <summary>The picture of an enemy and the places around it where marks, effects and the HUD go.</summary>
class EnemyArtwork : Component
{
    public Sprite? Artwork => null;
    public Sprite? Shadow => null;
    public SceneObject? TargetAoE => null;
    public SceneObject? TargetSelect => null;
    public SceneObject? TargetRandom => null;
    public SceneObject? VFX => null;
    public SceneObject? HUD => null;
    public SceneObject? Speech => null;
    public Animation? AnimatorOverride => null;

    public void SetScale(ECharacterSize characterSize) { }

    public Animator? GetAnimator() => null;

    // Animation clips call the following by name.

    public void PlayVFX(Template? template) { }

    public void PlaySFX(Sound? clip) { }

    public void PlayASFX(ESFX sfx) { }
}

/// <summary>How large an enemy's picture is drawn by its size.</summary>
class EnemySizeScale
{
    public float Minute { get; set; } = 0.35f;
    public float Tiny { get; set; } = 0.5f;
    public float Small { get; set; } = 0.65f;
    public float Medium { get; set; } = 1;
    public float Large { get; set; } = 1.2f;
    public float Huge { get; set; } = 1.5f;
    public float Colossal { get; set; } = 1.8f;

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
