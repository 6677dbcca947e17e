/*
 * Extends the fighter's figure with a name, HP, intent, timers and replaceable artwork. Filling a
 * part and showing it are separate calls: the icon and text of the intent have their own setters,
 * and ShowIntent and HideIntent deal with visibility.
 */
namespace Teka.Characters;

class AiCharacterView : CharacterView
{
    public Canvas? IntentCanvas => null;
    public SceneObject? IntentRoot => null;
    public SceneObject? Permanents => null;
    public Canvas? TimersCanvas => null;
    public SceneObject? TimersRoot => null;

    public void SetName(string name) { }

    public void ToggleName() { }

    public void ShowName() { }

    public void HideName() { }

    public string GetUniqueObjectName(string name) => name;

    /// <summary>
    /// Takes the whole stat, which may be null, whereas SetHpText needs both numbers from the
    /// caller.
    /// </summary>
    public void SetHp(VitalStat? hp) { }

    public void SetHpText(int currentHp, int maxHp) { }

    public void PreviewDamage(VitalStat? hp, int damage, bool isRandomDamage) { }

    public void UnpreviewDamage() { }

    public void ShowDamagePreview() { }

    public void HideDamagePreview() { }

    public void ShowIntent() { }

    public void HideIntent() { }

    public void SetIntentIcon(Sprite? sprite) { }

    public void SetIntentionText(string text) { }

    public void SetArtObject(SceneObject? artObject) { }

    public void SetArtScale(ECharacterSize characterSize) { }

    public void ApplyArtAnchors() { }

    public override Animator? GetAnimator() => null;

    public void OverrideAnimator(ECharacterCategory category) { }

    /// <summary>
    /// A null argument picks this overload, since the category is an enum and cannot be null.
    /// </summary>
    public void OverrideAnimator(Animation? animatorOverride) { }

    public SceneObject? GetVfxCenterTransform() => null;
}
