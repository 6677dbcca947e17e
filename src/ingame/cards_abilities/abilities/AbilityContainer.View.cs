/*
 * Shows an ability container and keeps its text, artwork and countdown up to date. ShowView
 * relinks the stats, attaches the view, starts listening for events and makes the abilities
 * broadcast their changes; OnHideView undoes the listening and the broadcasting. While shown, a
 * changed ability of its own or a changed damage output of its user leads to RefreshView, which
 * writes everything anew. AbilityContainerView holds the authored parts and only writes what it is
 * given.
 */
namespace Teka.Abilities;

partial class AbilityContainer<TModel, TView>
{
    /// <summary>Nobody waits for an event that is further away than this.</summary>
    const int MaxCountdown = 1000;

    /// <summary>
    /// The lowest countdown at the last refresh, before any cap, so int.MaxValue where nothing
    /// counts down. It is zero until the first refresh.
    /// </summary>
    int currentCountdown;
    /// <summary>
    /// Replace reads this to decide whether the new abilities must broadcast as well.
    /// </summary>
    bool isShown;

    /// <summary>The keyword window that it has opened.</summary>
    protected KeywordWindow? KeywordWindow { get; set; }

    public Sprite? GetArtwork() => Model?.Artwork;
    public override string GetDescriptionDisplay() => RichText.ColorizeKeywords(Description);
    public virtual bool CanShowKeywords() => !IsShowingKeywords();
    public bool IsShowingKeywords() => KeywordWindow?.IsOpen() == true;

    /// <summary>Events until the next ability fires that counts down in sight; the highest number where there is none.</summary>
    public int GetLowestCountdown()
    {
        // Countdowns of 5 and 3 give 3. An ability without a trigger is passed over even if its
        // text asks for a countdown.
        int lowest = int.MaxValue;
        foreach (BaseAbility ability in abilities)
        {
            if (ability.IsShowCountdown() && ability.Trigger is { } trigger)
                lowest = Math.Min(lowest, trigger.GetCountdown());
        }
        return lowest;
    }

    public override void ShowView(SceneObject? parent = null)
    {
        // Set in the constructor when the model's description carries the hide tag. Such a
        // container attaches no view here and listens to nothing.
        if (isHiddenView)
            return;
        // Binds the numbers again if UnPreviewStats has cut them, before the base class shows
        // anything.
        RelinkStats();
        base.ShowView(parent);
        if (AttachedView == null)
            return;
        isShown = true;
        Listen<RefreshAbilityEvent>(OnAbilityChange);
        // Abilities raise RefreshAbilityEvent only while they broadcast, so without this call the
        // listener above would miss changes of their stats.
        BroadcastChanges();
        Listen<DamageModifierEvent>(OnDamageModifier);
    }

    public override void RefreshView()
    {
        if (AttachedView is { } view)
        {
            view.SetName(GetName());
            view.SetDescription(GetDescriptionDisplay());
            view.SetArtwork(GetArtwork());
        }
        // Stands outside the check for a view, because OnCountdown must reach subclasses even when
        // nothing is attached.
        RefreshCountdown();
    }

    public void RefreshCountdown()
    {
        int lowest = GetLowestCountdown();
        // The view writes zero as an empty label: 1000 is still shown, while 1001 or int.MaxValue
        // leaves it blank.
        AttachedView?.SetCountdown(lowest > MaxCountdown ? 0 : lowest);
        // From 3 to 2 calls OnCountdown, and so does a rise from 3 to 5; 2 to 2 does not. After a
        // zero it is called whatever the new number is.
        if (currentCountdown == 0 || currentCountdown != lowest)
            OnCountdown();
        currentCountdown = lowest;
    }

    /// <summary>The event that it waits for has come closer.</summary>
    protected virtual void OnCountdown() { }

    protected override void OnHideView()
    {
        isShown = false;
        StopListening<RefreshAbilityEvent>(OnAbilityChange);
        StopListening<DamageModifierEvent>(OnDamageModifier);
        // Also drops the abilities' own listeners for stat changes, which would otherwise go on
        // working for a hidden view.
        foreach (BaseAbility ability in abilities)
            ability.IgnoreChanges();
    }

    /// <summary>Out of sight it hears no events.</summary>
    protected override void OnTrashView() => DisableAbilities();

    public abstract void OnTap(TapEvent tap);
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }

    public virtual void OnLongPress(PointerDownEvent? press)
    {
        if (!GameInput.IsLongPress() || !CanShowKeywords() || !TutorialDatabase.CanShowKeywords())
            return;
        // Kept so that IsShowingKeywords turns true; by the default CanShowKeywords, another long
        // press then opens no second window.
        KeywordWindow = Window.Show(new KeywordWindow(this, new KeywordWindowModel()));
        KeywordWindow?.GetViewCanvas().FullStretch();
        GameInput.EndLongPress();
    }

    void BroadcastChanges()
    {
        foreach (BaseAbility ability in abilities)
            ability.BoradcastChanges();
    }

    void OnAbilityChange(RefreshAbilityEvent change)
    {
        // The event reaches every listening container, so those of other containers' abilities are
        // ignored.
        if (abilities.Contains(change.Ability))
            RefreshView();
    }

    /// <summary>Cards show their damage as the user deals it.</summary>
    void OnDamageModifier(DamageModifierEvent change)
    {
        // The description runs attack damage through this collection, so its text is out of date
        // once the collection changes.
        if (GetUser() is ICharacter character && change.ModifierCollection == character.GetDamageOutput())
            RefreshView();
    }
}

class AbilityContainerView : EntityView
{
    [Authored] public CanvasGroup? CanvasGroup { get; set; }
    [Authored] protected Image? Artwork { get; set; }
    [Authored] protected Label? Countdown { get; set; }
    [Authored] protected Label? NameText { get; set; }
    [Authored] protected Label? Description { get; set; }
    [Authored(Name = "vfxCenter")] protected SceneObject? AuthoredCenter { get; set; }

    public SceneObject? CanvasGroupRect => CanvasGroup?.Object;
    public SceneObject? ArtTransform => Artwork.Exists() ? Artwork.Object : Object;
    /// <summary>
    /// Effects appear at the authored centre, failing that at the artwork, and failing that at the
    /// view's own object.
    /// </summary>
    public SceneObject? VfxCenter => AuthoredCenter.Exists() ? AuthoredCenter : ArtTransform;

    public override SceneObject? GetVFXTransform() => VfxCenter;

    public void SetName(string text) => NameText.Write(text);

    public virtual void SetDescription(string text) => Description.Write(text);

    public virtual void SetArtwork(Sprite? sprite) => Artwork.Picture(sprite);

    public void SetCountdown(int countdown) => Countdown.Write(countdown > 0 ? $"{countdown}" : "");

    public void RescaleCanvasGroup(float scale) => CanvasGroupRect?.Scale = new(scale);
}
