namespace Teka;

/// <summary>The part of an entity that is on screen: its own canvas, its animator and its pointer input.</summary>
abstract class EntityView : Component
{
    public Canvas? ViewCanvas => null;
    public SceneObject? Rect => null;

    public void Show() { }

    public void Show(SceneObject? parent, Vector2 offset) { }

    public void Hide() { }

    public void EnableSorting(ESortingLayer layer, int order) { }

    public void DisableSorting(ESortingLayer layer, int order) { }

    public int GetSortingOrder() => 0;

    public ESortingLayer GetSortingLayer() => ESortingLayer.Default;

    public void FullStrech() { }

    public void SetDimensions(Vector2 size) { }

    public void ResizeRect(Vector2 size) { }

    /// <summary>The first half of the keys under which the view's tweens are registered.</summary>
    public string GetUniqueID() => "";

    /// <summary>Where effects on this view are anchored.</summary>
    public virtual SceneObject? GetVFXTransform() => null;

    public virtual Animator? GetAnimator() => null;

    protected virtual void OnLateEnable() { }

    protected virtual void OnShow() { }

    // Animation clips call the following by name.

    public void PlayVFX(Template template) { }

    public void PlaySFX(Sound clip) { }

    public void PlayeGameSFX(ESFX sound) { }

    public void AnimateHero(ECharacterPose pose) { }

    public void ChangeHeroPose(ECharacterPose pose) { }

    public void PlayComboVFX() { }
}
