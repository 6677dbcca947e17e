/*
 * Shows a stat of a character as a badge and keeps it in step with game events. A ViewableStat
 * creates its Parameter while it is being constructed, and the Parameter starts listening at once
 * if it has both a stat and a character. Entering battle, a refresh of the stat and a revival all
 * lead to ShowBelowCharacter, while RefreshView writes the numbers into the attached view or
 * trashes it when the stat is neutral. Death leaves only the wait for a revival or the end of the
 * combat, which stops the badge of whoever is not a PlayerCharacter.
 */
namespace Teka.StatSystem;

class ParameterModel(string name, string description, string downDescription, Sprite? upIcon, Sprite? downIcon) : EntityModel(name, name, description)
{
    public Sprite? UpIcon { get; } = upIcon;
    public Sprite? DownIcon { get; } = downIcon;
    public string DownDescription { get; } = downDescription;
}

/// <summary>A stat that a character shows as a badge.</summary>
class ViewableStat : CharacterStat
{
    /// <summary>
    /// The base constructor has set name, type and value before the badge receives this stat, but
    /// the constructor body of a subclass has not run yet.
    /// </summary>
    public ViewableStat(ParameterModel? model, ICharacter? character, EStat type, int value) : base(model?.Name ?? "", type, value) => Parameter = new(model, this, character);

    public Parameter Parameter { get; }
    public Sprite? UpIcon => Parameter.Model?.UpIcon;
    public Sprite? DownIcon => Parameter.Model?.DownIcon;
}

/// <summary>The badge of a stat below a character. It is only there while the stat differs from its neutral state and the character lives.</summary>
class Parameter : Entity<ParameterModel, ParameterView>, IClickableEntity
{
    /// <summary>
    /// True while death and stat refreshes are followed. It turns a second Enable, or a Disable
    /// after a Disable, into a no-op.
    /// </summary>
    bool enabled;

    public Parameter(ParameterModel? model, ViewableStat? stat, ICharacter? character) : base(model)
    {
        (ViewStat, Character) = (stat, character);
        if (stat != null && character != null)
            Enable();
    }

    protected ViewableStat? ViewStat { get; }
    protected ICharacter? Character { get; }
    /// <summary>Where the character's badges lie.</summary>
    public SceneObject? Root => Character?.GetParametersRoot();
    public Sprite? Icon => Model?.UpIcon;

    public void Enable()
    {
        if (enabled)
            return;
        enabled = true;
        Listen<DeathEvent>(OnCharacterDeath);
        Listen<RefreshStatEvent>(OnRefreshStat);
        Listen<EnterBattleEvent>(OnEnterBattle);
        Listen<CombatEndEvent>(OnEndBattle);
        StopListening<ReviveEvent>(OnCharacterRevive);
    }

    /// <summary>The character has died and may come back.</summary>
    public void Disable()
    {
        if (!enabled)
            return;
        StopShowing();
        // The battle events stay subscribed, so that the end of the combat still reaches the badge
        // of a dead character.
        Listen<ReviveEvent>(OnCharacterRevive);
    }

    /// <summary>The character is gone for good.</summary>
    public void FullDisable()
    {
        // Going through Disable would return early for a character already dead, and would
        // otherwise subscribe to the revival again.
        StopShowing();
        StopListening<EnterBattleEvent>(OnEnterBattle);
        StopListening<CombatEndEvent>(OnEndBattle);
        StopListening<ReviveEvent>(OnCharacterRevive);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        HideDetails();
        base.ShowView(parent);
    }

    public override void RefreshView()
    {
        if (ViewStat is not { } stat || AttachedView is not { } view)
            return;
        int raw = stat.RawValue, buff = stat.GetBuffValue(), debuff = stat.GetDebuffValue(), multiplier = stat.GetTotalMultiplier();
        // The parts are checked, not the total: a buff of 3 and a debuff of 3 add up to 0 and
        // still keep the badge.
        if (raw == 0 && buff == 0 && debuff == 0 && multiplier == 1)
        {
            TrashView();
            return;
        }
        view.SetName(GetName());
        view.SetDescription(GetDescriptionDisplay());
        // A negative total takes the down icon, or the up icon where the model has none.
        view.SetIcon(stat.Value < 0 ? Model?.DownIcon ?? Icon : Icon);
        // Both values are taken relative to the raw one: with raw 2, a buff value of 5 gives 3 and
        // a debuff value of -1 gives -3, which the view writes as 3.
        view.SetBuffValue(buff - raw);
        view.SetDebuffValue(debuff - raw);
        view.SetMultiplier(multiplier);
        view.ChangeTotalValue(stat.Value);
        view.ShowValue();
    }

    public virtual void OnTap(TapEvent tap) { }
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }

    /// <summary>
    /// The press is null when GameInput triggers this after its threshold, so nothing here may rely
    /// on it.
    /// </summary>
    public virtual void OnLongPress(PointerDownEvent? press)
    {
        // Details open towards the middle of the stage.
        if (AttachedView is not { } view || !view.ToggleDetails(left: Character is AiCharacter))
        {
            StopListening<ShowDetailsEvent>(OnShowDetails);
            return;
        }
        // Raised before this badge listens, so that other open details close and this one does not
        // hear its own announcement.
        Raise(new ShowDetailsEvent(this));
        Listen<ShowDetailsEvent>(OnShowDetails);
    }

    protected override void OnHideView() => HideDetails();

    void StopShowing()
    {
        enabled = false;
        StopListening<DeathEvent>(OnCharacterDeath);
        StopListening<RefreshStatEvent>(OnRefreshStat);
        StopListening<ShowDetailsEvent>(OnShowDetails);
    }

    void HideDetails()
    {
        AttachedView?.HideDetails();
        StopListening<ShowDetailsEvent>(OnShowDetails);
    }

    void ShowBelowCharacter()
    {
        if (Root is not { } place)
            return;
        ShowView(place);
        // showing puts a badge that is there already into the middle of them
        Layouts.ArrangeNow(place);
    }

    void OnCharacterDeath(DeathEvent death)
    {
        // The event alone is not enough: a character that is no longer dead when it arrives keeps
        // its badge.
        if (death.Subject != Character || Character?.IsDead() != true)
            return;
        // Listening stops before the view goes, so that a later refresh of the stat cannot bring
        // the badge back while the character is dead.
        Disable();
        TrashView();
    }

    void OnCharacterRevive(ReviveEvent revive)
    {
        if (revive.Subject != Character)
            return;
        Enable();
        ShowBelowCharacter();
    }

    void OnEnterBattle(EnterBattleEvent enter)
    {
        if (enter.Subject == Character && Character?.IsDead() == false)
            ShowBelowCharacter();
    }

    void OnRefreshStat(RefreshStatEvent refresh)
    {
        if (refresh.Stat == ViewStat)
            ShowBelowCharacter();
    }

    void OnEndBattle(CombatEndEvent end)
    {
        // A player character keeps its subscriptions, which lets the next EnterBattleEvent show
        // the badge again.
        if (Character is not PlayerCharacter)
            FullDisable();
    }

    void OnShowDetails(ShowDetailsEvent details)
    {
        // GameInput raises this event without an entity at each new press, which closes the
        // details too.
        if (details.Entity != this)
            HideDetails();
    }
}
