/*
 * Gives the things a player can obtain a common base over a model and a view, both of which may be
 * absent. Rarity, price and unlock condition are read through the model at each call, with a
 * neutral answer when there is no model. The zone methods pass through to the zone properties of
 * the container base. Subclasses must supply the type name, the goal, the obtain check, the end of
 * obtaining and two of the ways to be replaced, while the preview hooks are empty virtuals to
 * override as needed.
 */
namespace Teka.Pickups;

static class Pickup
{
    public static void PreloadRarityFrames() { }
    public static Sprite? GetFrameSprite(ERarity rarity) => null;
    /// <summary>Every model of the kind that is unlocked, matches and is no talisman that the player owns.</summary>
    public static List<T> GetObtainableList<T>(BaseMatch? match) where T : PickupModel => [];
    /// <summary>
    /// Draws from the list built for the same match, so both methods agree on what can be had. The
    /// result may be null, so callers must be ready for a match that nothing fits.
    /// </summary>
    public static T? GetObtainable<T>(BaseMatch? match) where T : PickupModel => GetObtainableList<T>(match).GetRandom();
}

abstract class Pickup<TModel, TView> : AbilityContainer<TModel, TView>, IPickable, IReplaceable, IReplicable where TModel : PickupModel where TView : AbilityContainerView
{
    protected Pickup(TModel? model) : base(model) { }
    protected Pickup(TModel? model, TView? view) : base(model, view) { }

    /// <summary>
    /// Null both without a model and with a model that sets no condition, so a caller cannot tell
    /// the two apart.
    /// </summary>
    public BaseMatch? UnlockCondition => Model?.UnlockCondition;
    /// <summary>The window in which it is offered for a choice.</summary>
    protected IPickupSelectWindow? SelectionWindow { get; private set; }

    public ERarity GetRarity() => Model?.Rarity ?? ERarity.None;
    public int GetPrice() => Model?.Price ?? 0;
    public string GetFlavour() => "";
    /// <summary>
    /// The setter is private, so subclasses read the window but change it through this method.
    /// Passing null clears it.
    /// </summary>
    public void SetSelectionWindow(IPickupSelectWindow? selectionWindow) => SelectionWindow = selectionWindow;
    /// <summary>The heroine, unless somebody else was named.</summary>
    public override IAbilityUser? GetUser() => null;

    public EZone GetPreviousZone() => PreviousZone;
    public EZone GetCurrentZone() => CurrentZone;
    public void SetCurrentZone(EZone zone) => CurrentZone = zone;
    public SceneObject? GetVfxCenterTransform() => null;
    public SceneObject? GetArtTransform() => null;
    public SceneObject? GetPopupCenter() => null;

    public abstract string GetPickupType();
    public abstract SceneObject? GetPickupGoal();
    public abstract bool CanObtain();
    /// <summary>Puts it into the player's hands.</summary>
    protected abstract bool EndObtain();
    protected abstract void Dispose();
    public abstract void Replace(string id);
    public abstract void Replace(ERarity rarity, IntRange upgradeRange);
    public void Replace(int level, bool relativeLevel) { }
    public abstract IEnumerator<Wait> Replicate(int replications);
    /// <summary>
    /// The base iterator ends at its first step without a wait, so an override loses nothing by not
    /// running it.
    /// </summary>
    public virtual IEnumerator<Wait> StartObtain() { yield break; }
    public virtual void ObtainImmediate() { }
    public IEnumerator<Wait> WaitForDispose() { yield break; }

    public virtual void PreviewSelfTarget() { }
    public virtual void PreviewSelected() { }
    public virtual void PreviewAoeTarget() { }
    public virtual void PreviewRandomTarget() { }
    public virtual void UnpreviewSelect() { }
    public virtual void UnpreviewRandomTarget() { }
    public virtual void PreviewSelectable() { }
    public virtual void PreviewUnselectable() { }
    public virtual void ClearPreview() { }
}

class PickupView : AbilityContainerView
{
    public void ShowTargetFrame() { }
    public void HideTargetFrame() { }
}
