/*
 * Pairs the data of something that carries abilities with the entity and view bases that
 * permanents and dungeon rules build on. The model passes id, name and description to EntityModel
 * and keeps the picture and the ability list itself. The generic container hands model and view on
 * to Entity, and its constraints tie a subclass to a matching model and view type. A subclass has
 * to supply OnTap and overrides the virtual members, such as SetUser, Replace or GetUser, where it
 * behaves differently.
 */
namespace Teka.Abilities;

class AbilityContainerModel(string? id, string? name, string? description, Sprite? artwork, List<AbilityModel>? abilities) : EntityModel(id, name, description)
{
    /// <summary>
    /// The private setter leaves UpdateAssetReference as the way to change the picture after
    /// construction; passing null there clears it.
    /// </summary>
    public Sprite? Artwork { get; private set; } = artwork;
    /// <summary>
    /// Null becomes a new empty list, so readers can loop without a check. A list that is passed in
    /// is kept by reference, so later changes to it by the caller show up here too.
    /// </summary>
    public List<AbilityModel> Abilities { get; } = abilities ?? [];
    /// <summary>
    /// Independent of Artwork: UpdateAssetReference swaps the sprite and leaves this path as it
    /// was.
    /// </summary>
    public string ArtworkAssetPath { get; set; } = "";

    public void UpdateAssetReference(Sprite? sprite) => Artwork = sprite;
}

/// <summary>The base of everything that has abilities.</summary>
abstract class AbilityContainer<TModel, TView> : Entity<TModel, TView>, IAbilityContainer, IClickableEntity where TModel : AbilityContainerModel where TView : AbilityContainerView
{
    protected AbilityContainer(TModel? model) : base(model) { }
    protected AbilityContainer(TModel? model, TView? view) : base(model, view) { }

    /// <summary>
    /// Goes through GetDescriptionDisplay at each read instead of taking the model's text, so a
    /// subclass that overrides that method changes this property as well.
    /// </summary>
    public string Description => GetDescriptionDisplay();
    /// <summary>
    /// Setting this does not carry the old value over to PreviousZone; the two are written
    /// separately.
    /// </summary>
    public EZone CurrentZone { get; set; }
    public EZone PreviousZone { get; set; }
    /// <summary>The keyword window that it has opened.</summary>
    protected KeywordWindow? KeywordWindow { get; set; }

    public virtual IAbilityUser? GetUser() => null;
    public List<BaseAbility> GetAbilities() => [];
    public List<Keyword> GetKeywords() => [];
    public bool IsTimer() => false;
    public bool IsHiddenView() => false;
    public void DisableAbilities() { }
    public void DisableAllExceptEnable() { }
    public void EnableAbilities() { }
    public void TriggerAbilities(ETriggerCategory category) { }
    public void TriggerLoadableAbilities(ETriggerCategory category) { }
    public bool GetIsEnabled() => false;
    public void SetEnable(bool enable) { }
    public void PreviewStats() { }
    public void UnPreviewStats(bool isSafe = false) { }
    public void ResetCountdown() { }
    /// <summary>
    /// Looked up through the model at each call, so a sprite swapped by UpdateAssetReference is
    /// seen the next time. Null when there is no model or the model has no picture.
    /// </summary>
    public Sprite? GetArtwork() => Model?.Artwork;

    public virtual bool CanShowKeywords() => true;
    public virtual void SetUser(IAbilityUser? user) { }
    public virtual void Replace(AbilityContainerModel? newModel) { }
    public int GetLowestCountdown() => 0;
    public bool HasKey(string keyID) => false;
    public bool IsShowingKeywords() => false;
    public void RefreshCountdown() { }
    public void Delete() { }
    public bool ContainsAttack() => false;
    public void AddAbility(BaseAbility ability) { }
    /// <summary>Tells every action that the card which carries it is being played.</summary>
    public void PrepareActions() { }
    public void SetTargets() { }
    public void RelinkStats() { }

    public override string GetDescriptionDisplay() => "";
    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnHideView() { }
    protected override void OnTrashView() { }

    /// <summary>
    /// Abstract, while the other gestures have empty virtual handlers: a subclass must decide what
    /// a tap does, but overrides the rest only if it reacts to them.
    /// </summary>
    public abstract void OnTap(TapEvent tap);
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }
}

class AbilityContainerView : EntityView
{
    public CanvasGroup? CanvasGroup => null;
    public SceneObject? CanvasGroupRect => null;
    public SceneObject? ArtTransform => null;
    public SceneObject? VfxCenter => null;

    /// <summary>
    /// Sends effects to VfxCenter instead of the place EntityView would give. The type allows null,
    /// so callers must check.
    /// </summary>
    public override SceneObject? GetVFXTransform() => VfxCenter;
    public void SetName(string text) { }
    public void SetDescription(string text) { }
    public virtual void SetArtwork(Sprite? sprite) { }
    public void SetCountdown(int countdown) { }
    public void RescaleCanvasGroup(float scale) { }
}
