/*
 * Puts an entity's canvas on screen and turns pointer callbacks into events on the GameEvents bus.
 * Show switches the object on, applies the sorting, starts the OnShow tween if there is one and
 * then calls OnShow; Hide drops the sorting override and switches the object off. Three fields
 * hold the wanted sorting, and ApplySorting hands them on for the canvas after each change and on
 * waking up. Pointer events carry the view as their dispatcher, by which BaseEntity tells whether
 * an event is its own.
 */
using System.Globalization;

namespace Teka;

/// <summary>The part of an entity that is on screen: its own canvas, its animator and its pointer input, of which it tells by events.</summary>
abstract class EntityView : Component, IPointerClick, IPointerEnter, IPointerExit, IPointerDown, IDragBegin, IDragMove, IDragEnd
{
    // Set again whenever the view wakes up: whoever used it before may have sorted it otherwise.
    bool overrideSorting;
    int sortingOrder;
    /// <summary>
    /// Only EnableSorting changes the layer; DisableSorting and Hide leave it, so the last one
    /// named outlives a Hide.
    /// </summary>
    ESortingLayer sortingLayer = ESortingLayer.Hidden;

    string? uniqueID;
    Canvas? viewCanvas;
    Animator? animator;

    public Canvas? ViewCanvas => viewCanvas ??= Get<Canvas>();

    public SceneObject? Rect => IsDestroyed ? null : Object;

    public void Show()
    {
        if (IsDestroyed)
            return;
        Object.Switch(true);
        ApplySorting();
        // RunCoroutine runs the tween's first step at once, and OnShow below follows without
        // waiting for the rest.
        if (GameAnimation.Contains(this, ETweenTrigger.OnShow))
            GameTick.RunCoroutine(GameAnimation.WaitFor(this, ETweenTrigger.OnShow));
        OnShow();
    }

    public void Show(SceneObject? parent, Vector2 offset)
    {
        if (IsDestroyed)
            return;
        if (parent.Exists())
            Object.SetParent(parent);
        // Comes after the parent, because a local position is measured from it.
        Object.LocalPosition = offset;
        Show();
    }

    public void Hide()
    {
        if (IsDestroyed)
            return;
        DisableSorting(sortingLayer, 0);
        Object.Switch(false);
    }

    public void EnableSorting(ESortingLayer layer, int order)
    {
        (overrideSorting, sortingLayer, sortingOrder) = (true, layer, order);
        ApplySorting();
    }

    /// <param name="layer">The view stays on its own.</param>
    public void DisableSorting(ESortingLayer layer, int order)
    {
        (overrideSorting, sortingOrder) = (false, order);
        ApplySorting();
    }

    public int GetSortingOrder() => ViewCanvas?.Order ?? 0;

    /// <summary>
    /// A layer name that fails to parse, even by its case alone, reads as Default.
    /// </summary>
    public ESortingLayer GetSortingLayer() => UtilEnum.TryParse(ViewCanvas?.Layer, out ESortingLayer layer, ignoreCase: false) ? layer : ESortingLayer.Default;

    public void FullStrech() => ViewCanvas.FullStretch();

    public void SetDimensions(Vector2 size) => Object.SizeOffset = size;

    public void ResizeRect(Vector2 size) => SetDimensions(size);

    /// <summary>The first half of the keys under which the view's tweens are registered.</summary>
    public string GetUniqueID() => uniqueID ??= Object.Id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Where effects on this view are anchored.</summary>
    public virtual SceneObject? GetVFXTransform() => Rect;

    public virtual Animator? GetAnimator() => animator ??= Get<Animator>();

    /// <summary>
    /// Sealed so that no subclass can skip the sorting; subclasses hook into OnLateEnable, which
    /// runs after it.
    /// </summary>
    protected sealed override void OnEnable()
    {
        ApplySorting();
        OnLateEnable();
    }

    protected virtual void OnLateEnable() { }

    protected virtual void OnShow() { }

    void ApplySorting() => SortingLayerManager.SetSortingLayer(ViewCanvas, sortingLayer, overrideSorting, sortingOrder);

    // Pointers

    public void OnPointerClick(PointerEvent pointer)
    {
        // The order decides, and one click raises at most one event: a long press wins over a
        // double tap, which wins over a plain tap. A click with a count of 0 that is neither of
        // the first two raises nothing.
        if (GameInput.IsLongPress())
            GameEvents.RaiseEvent(new LongTapEvent(this, pointer));
        else if (GameInput.IsDoubleTap(pointer, this))
            GameEvents.RaiseEvent(new DoubleTapEvent(this, pointer));
        else if (pointer.ClickCount > 0)
            GameEvents.RaiseEvent(new TapEvent(this, pointer));
        // Must follow the test above, which still asks about the press; it runs whatever the click
        // turned out to be.
        GameInput.EndLongPress();
    }

    public void OnPointerEnter(PointerEvent pointer) => GameEvents.RaiseEvent(new PointerEnterEvent(this, pointer));
    public void OnPointerExit(PointerEvent pointer) => GameEvents.RaiseEvent(new PointerExitEvent(this, pointer));
    public void OnPointerDown(PointerEvent pointer) => GameEvents.RaiseEvent(new PointerDownEvent(this, pointer));
    public void OnDragBegin(PointerEvent pointer) => GameEvents.RaiseEvent(new DragBeginEvent(this, pointer));
    public void OnDragMove(PointerEvent pointer) => GameEvents.RaiseEvent(new DragStayEvent(this, pointer));
    public void OnDragEnd(PointerEvent pointer) => GameEvents.RaiseEvent(new DragEndEvent(this, pointer));

    // Animation clips call the following by name.

    public void PlayVFX(Template template) => GameTick.RunCoroutine(VFX.PlayAt(template, GetVFXTransform(), default));

    public void PlaySFX(Sound clip) => SFX.Play(clip);

    public void PlayeGameSFX(ESFX sound) => SFX.Play(sound);

    public void AnimateHero(ECharacterPose pose) => MoveHero(pose, returnIdle: true);

    public void ChangeHeroPose(ECharacterPose pose) => MoveHero(pose, returnIdle: false);

    public void PlayComboVFX()
    {
        // A combo type outside these three gives null, and then nothing plays.
        string? effect = Combo.ComboType switch
        {
            ECardType.Attack => "VFX_Combo_offence",
            ECardType.Skill => "VFX_Combo_tecnique",
            ECardType.Power => "VFX_Combo_assist",
            _ => null,
        };
        if (effect != null)
            GameTick.RunCoroutine(VFX.PlayAt(effect, GetVFXTransform(), default));
    }

    /// <summary>
    /// AnimateHero and ChangeHeroPose differ only in returnIdle; without a hero neither starts a
    /// routine.
    /// </summary>
    static void MoveHero(ECharacterPose pose, bool returnIdle)
    {
        if (Player.Hero is { } hero)
            GameTick.RunCoroutine(hero.Animate(pose, returnIdle, 0.25f));
    }
}
