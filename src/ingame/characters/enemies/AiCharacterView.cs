using System.Globalization;

namespace Teka.Characters;

/// <summary>An enemy on the stage: its figure, its name and life, and the tag that tells what it is up to.</summary>
class AiCharacterView : CharacterView
{
    [Authored] Label? characterName;
    [Authored] Slider? hpBar;
    /// <summary>The share of the present life that a hit would take.</summary>
    [Authored] Slider? damagePreview;
    [Authored] Label? hpText;
    [Authored] Label? maxHpText;
    [Authored] SceneObject? intentParent;
    [Authored] Image? intentIcon;
    [Authored] Label? intentText;
    /// <summary>Above its feet. A head or a tag that was higher would be lost behind the top of the stage.</summary>
    [Authored] float tallest = float.MaxValue, highestTag = float.MaxValue;
    [Authored] Colour defaultColor = Colour.White;
    [Authored] Colour damageColor = new(1, 0.92f, 0.016f);
    [Authored] Colour randomColor = new(0, 1, 1);
    [Authored] Colour deadColor = new(1, 0, 0);

    SceneObject? artObject;
    EnemyArtwork? enemyArt;
    /// <summary>Of the figure, when it has the stage to itself.</summary>
    float fullScale = 1;
    /// <summary>What its neighbours leave it of that.</summary>
    float share = 1;
    /// <summary>To the right of its feet. A tag that hung further out would be lost behind the curtain.</summary>
    float farthestTag = float.MaxValue;

    [Authored] public Canvas? IntentCanvas { get; private set; }
    public SceneObject? IntentRoot => intentIcon.Exists() ? intentIcon.Object : Rect;
    [Authored] public SceneObject? Permanents { get; private set; }
    [Authored] public Canvas? TimersCanvas { get; private set; }
    public SceneObject? TimersRoot => TimersCanvas.Exists() ? TimersCanvas.Object : null;

    /// <summary>How much of the stage it needs.</summary>
    public float Breadth => artObject.Exists() ? artObject.Size.X * fullScale : Object.Size.X;

    public void SetName(string name)
    {
        characterName.Write(name);
        if (this.Exists())
            Object.Name = GetUniqueObjectName(name);
    }

    public void ToggleName() => characterName.Turn(characterName?.Object.IsOn == false);

    public void ShowName() => characterName.Turn(true);

    public void HideName() => characterName.Turn(false);

    /// <summary>The name with the number of neighbours that are called exactly so.</summary>
    public string GetUniqueObjectName(string name)
    {
        int namesakes = Object.Parent?.Children.Count(other => other.Name == name) ?? 0;
        return name + namesakes.ToString("D3", CultureInfo.InvariantCulture);
    }

    public void SetHp(VitalStat? hp)
    {
        if (hp == null)
            return;
        SetHpText(hp.CurrentValue, hp.MaxValue);
        hpBar.Show(hp.CurrentValue, hp.MaxValue);
    }

    public void SetHpText(int currentHp, int maxHp)
    {
        hpText.Write($"{Math.Max(0, currentHp)}");
        maxHpText.Write($"/{Math.Max(0, maxHp)}");
    }

    /// <summary>Shows the HP that would be left after the damage.</summary>
    public void PreviewDamage(VitalStat? hp, int damage, bool isRandomDamage)
    {
        if (hp == null)
            return;
        int current = hp.CurrentValue;
        Colour colour = isRandomDamage ? randomColor : damage >= current ? deadColor : damage < 1 ? defaultColor : damageColor;
        SetHpText(current - damage, hp.MaxValue);
        maxHpText.Tint(damage < current ? defaultColor : colour);
        hpText.Tint(colour);
        damagePreview.ShowWithin(hpBar, damage, current);
        ShowDamagePreview();
    }

    public void UnpreviewDamage()
    {
        hpText.Tint(defaultColor);
        maxHpText.Tint(defaultColor);
        damagePreview.Show(0, 1);
        HideDamagePreview();
    }

    public void ShowDamagePreview() => damagePreview.Turn(true);

    public void HideDamagePreview() => damagePreview.Turn(false);

    public void ShowIntent()
    {
        if (intentIcon.Exists())
        {
            intentParent.Turn(true);
            intentIcon.Turn(true);
        }
        intentText.Turn(true);
    }

    public void HideIntent()
    {
        intentIcon.Turn(false);
        intentText.Turn(false);
    }

    public void SetIntentIcon(Sprite? sprite) => intentIcon.Picture(sprite);

    public void SetIntentionText(string text) => intentText.Write(text);

    public void SetArtObject(SceneObject? artObject)
    {
        if (this.artObject.Exists() && this.artObject != artObject)
        {
            this.artObject.Switch(false);
            enemyArt = artObject?.Get<EnemyArtwork>();
        }
        if (!artObject.Exists())
            return;
        this.artObject = artObject;
        artObject.SetParent(ArtTransform, keepPlace: false);
        artObject.LocalPosition = default;
        artObject.Scale = Vector2.One;
        artObject.MoveToBack();
        artObject.Switch(true);
    }

    public void SetArtScale(ECharacterSize characterSize)
    {
        EnemyArt?.SetScale(characterSize);
        if (!artObject.Exists())
            return;
        fullScale = Math.Min(artObject.Scale.X, tallest / artObject.Size.Y);
        artObject.Scale = new(fullScale * share);
    }

    /// <summary>Makes the figure smaller, so that it leaves room for its neighbours; name, life and tag keep their size.</summary>
    public void Squeeze(float share, float roomForTag)
    {
        (this.share, farthestTag) = (share, roomForTag);
        if (!artObject.Exists())
            return;
        artObject.Scale = new(fullScale * share);
        ApplyArtAnchors();
    }

    /// <summary>Moves the marks and the HUD to where the figure wants them.</summary>
    public void ApplyArtAnchors()
    {
        if (EnemyArt is not { } art)
            return;
        ApplyAnchor(TargetSelectTransform, art.TargetSelect);
        ApplyAnchor(TargetRandomTransform, art.TargetRandom);
        ApplyAnchor(TargetAoETransform, art.TargetAoE);
        ApplyAnchor(Centre, art.VFX);
        ApplyAnchor(HudTransform, art.HUD);
        ApplyAnchor(SpeechTransform?.Parent ?? SpeechTransform, art.Speech);
        ApplyAnchor(intentParent, art.Intent);
        if (intentParent.Exists())
            intentParent.LocalPosition = Vector2.Min(intentParent.LocalPosition, new(farthestTag, highestTag));
    }

    public static void ApplyAnchor(SceneObject? target, SceneObject? anchor)
    {
        if (target.Exists() && anchor.Exists())
            target.Position = anchor.Position;
    }

    public override Animator? GetAnimator() => EnemyArt?.GetAnimator();

    public void OverrideAnimator(ECharacterCategory category)
        => OverrideAnimator(EnemyArt?.AnimatorOverride ?? GameResources.EnemyAnimator.GetValueOrDefault(category));

    public void OverrideAnimator(Animation? animatorOverride)
    {
        if (GetAnimator() is { } animator)
            animator.Animation = animatorOverride;
    }

    public SceneObject? GetVfxCenterTransform() => EnemyArt?.VFX ?? ArtTransform;

    /// <summary>The skill that is shown there brings its own picture.</summary>
    protected override void OnCreate() => intentIcon?.Enabled = false;

    EnemyArtwork? EnemyArt => enemyArt.Exists() ? enemyArt : enemyArt = artObject?.Get<EnemyArtwork>();
}
