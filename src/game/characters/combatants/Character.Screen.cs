/*
 * Connects a character with its view: showing and hiding, anchor points, animation, target marks
 * and pointer input. Sorting, the damage preview and the details window are abstract, so each kind
 * of character supplies them.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    public Animator? Animator => null;

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    protected override void OnTrashView() { }

    public abstract void RefreshSorting();

    /// <summary>
    /// Certain and uncertain hits arrive as two lists and must not be merged, or the difference is
    /// lost. EndDamagePreview is the matching call that ends the preview.
    /// </summary>
    public abstract void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage);

    public abstract void EndDamagePreview();

    public abstract IEnumerator<Wait> ShowDetailsWindow();

    /// <summary>
    /// Popup and effect centres fall back to this, so overriding it moves both unless they are
    /// overridden too. AiCharacter overrides the effect centre, which cuts that link for effects.
    /// </summary>
    public virtual SceneObject? GetArtTransform() => null;

    public virtual SceneObject? GetPopupCenter() => GetArtTransform();

    public virtual SceneObject? GetVfxCenterTransform() => GetArtTransform();

    public Vector2 GetTargetCenter() => default;

    public SceneObject? GetParametersRoot() => null;

    /// <summary>
    /// Runs when stepped, whereas the overload with a trigger name runs at the call and hands back
    /// a Wait for the caller to yield.
    /// </summary>
    public virtual IEnumerator<Wait> Animate(ECharacterPose pose, bool returnIdle = true, float waitRatio = 0.25f) { yield break; }

    /// <summary>Fires the trigger and gives the time to wait for it.</summary>
    public Wait Animate(string trigger, float waitRatio) => default;

    public IEnumerator<Wait> Tween(ETweenTrigger trigger) { yield break; }

    public void PreviewSelectable() { }

    public void PreviewSelfTarget() { }

    public void PreviewAoeTarget() { }

    public void PreviewRandomTarget() { }

    public void PreviewSelected() { }

    public void PreviewUnselectable() { }

    public void UnpreviewSelect() { }

    public void UnpreviewRandomTarget() { }

    public void ClearPreview() { }

    public void OnTap(TapEvent tap) { }

    public void OnDoubleTap(DoubleTapEvent doubleTap) { }

    public void OnLongTapRelease(LongTapEvent longTap) { }

    public void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public void OnPointerExit(PointerExitEvent pointerExit) { }

    public void OnLongPress(PointerDownEvent? press) { }
}
