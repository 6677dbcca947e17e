namespace Teka.Abilities;

class AbilityContainerModel(string? id, string? name, string? description, Sprite? artwork, List<AbilityModel>? abilities) : EntityModel(id, name, description)
{
    public Sprite? Artwork { get; private set; } = artwork;
    public List<AbilityModel> Abilities { get; } = abilities ?? [];
    public string ArtworkAssetPath { get; set; } = "";

    public void UpdateAssetReference(Sprite? sprite) => Artwork = sprite;
}

/// <summary>The base of everything that has abilities. This file holds the abilities, the other part what is seen of them.</summary>
abstract partial class AbilityContainer<TModel, TView> : Entity<TModel, TView>, IAbilityContainer, IClickableEntity where TModel : AbilityContainerModel where TView : AbilityContainerView
{
    readonly List<BaseAbility> abilities = [];
    List<Keyword>? keywords;
    readonly bool isHiddenView;
    IAbilityUser? user = Player.Hero;
    bool isEnabled, disabledAbilities, isUnlinked;

    protected AbilityContainer(TModel? model) : this(model, null) { }

    protected AbilityContainer(TModel? model, TView? view) : base(model, view)
    {
        MakeAbilities(model);
        isHiddenView = RichText.ApplyCustomTags(model?.Description).Contains(RichText.HideTag);
    }

    /// <summary>The model's text and that of every ability, with the numbers of this moment.</summary>
    public string Description
    {
        get
        {
            if (GetUser() == null && Player.Hero is { } hero)
                SetUser(hero);
            string text = RichText.ApplyCustomTags(Model?.Description);
            foreach (BaseAbility ability in abilities)
            {
                if (ability.Source == null)
                    Link(ability, GetUser());
                text += RichText.RemoveInstruction(ability.GetDescription());
            }
            return text;
        }
    }

    /// <summary>Where it was before is kept with it.</summary>
    public EZone CurrentZone
    {
        get;
        set
        {
            // Cards keep their previous zone themselves.
            if (this is not Card && field != EZone.None)
                PreviousZone = field;
            field = value;
        }
    } = EZone.Hand;

    public EZone PreviousZone { get; set; }

    public virtual IAbilityUser? GetUser() => user;
    public List<BaseAbility> GetAbilities() => abilities;
    public List<Keyword> GetKeywords() => keywords ??= ReadKeywords();
    public bool HasKey(string keyID) => GetKeywords().Any(keyword => keyword.GetID() == keyID);
    public bool IsTimer() => abilities.Any(ability => ability.IsShowCountdown());
    public bool IsHiddenView() => isHiddenView;
    public bool ContainsAttack() => abilities.Any(ability => ability.Model?.Action is DealDamage);
    public bool GetIsEnabled() => isEnabled;
    public void SetEnable(bool enable) => isEnabled = enable;

    /// <summary>Brings the abilities to life: they count with this user's numbers, hear events and have targets.</summary>
    public virtual void SetUser(IAbilityUser? user)
    {
        isUnlinked = false;
        this.user = user;
        foreach (BaseAbility ability in abilities)
            Link(ability, user);
        DisableAbilities();
        EnableAbilities();
        SetTargets();
        if (AttachedView != null)
            RefreshView();
    }

    /// <summary>A target that is the same as that of the ability before follows it.</summary>
    public void SetTargets()
    {
        BaseTarget? previous = null;
        foreach (BaseAbility ability in abilities)
            ability.SetTarget(previous = BaseTarget.New(ability.TargetModel, this as ITargetable, GetUser(), previous));
    }

    public void DisableAbilities()
    {
        foreach (BaseAbility ability in abilities)
            ability.Trigger?.DisableTrigger();
        disabledAbilities = true;
    }

    public void DisableAllExceptEnable()
    {
        foreach (BaseAbility ability in abilities)
        {
            if (ability.Model?.Action is not EnableSelf)
                ability.Trigger?.DisableTrigger();
        }
        disabledAbilities = true;
    }

    /// <summary>Does nothing unless the abilities were switched off before.</summary>
    public void EnableAbilities()
    {
        if (!disabledAbilities)
            return;
        foreach (BaseAbility ability in abilities)
            ability.Trigger?.EnableAbilityTrigger(ability);
        disabledAbilities = false;
    }

    public void ResetCountdown()
    {
        foreach (BaseAbility ability in abilities)
            ability.Trigger?.ResetCoundown();
    }

    public void TriggerAbilities(ETriggerCategory category) => Trigger(category, isLoading: false);

    /// <summary>Fires only what no save keeps, when a run is continued.</summary>
    public void TriggerLoadableAbilities(ETriggerCategory category) => Trigger(category, isLoading: true);

    /// <summary>Tells every action that the card which carries it is being played.</summary>
    public void PrepareActions()
    {
        foreach (BaseAbility ability in abilities)
            ability.Action?.PrepareFor(ability);
    }

    public void AddAbility(BaseAbility ability)
    {
        if (GetUser() is { } owner)
            ability.LinkToStatCollection(this, owner.GetStatCollection());
        abilities.Add(ability);
        RefreshView();
    }

    /// <summary>Makes it something else in place, for the same user.</summary>
    public virtual void Replace(AbilityContainerModel? newModel)
    {
        if (newModel == null)
            return;
        foreach (BaseAbility ability in abilities)
        {
            ability.UnSetLinks();
            ability.IgnoreChanges();
        }
        DisableAbilities();
        abilities.Clear();
        SetModel(newModel);
        MakeAbilities(newModel);
        if (isShown)
            BroadcastChanges();
        if (GetUser() is { } owner)
            SetUser(owner);
        keywords = null;
    }

    public void PreviewStats()
    {
        foreach (BaseAbility ability in abilities)
            Link(ability, Player.Hero);
        isUnlinked = false;
    }

    public void UnPreviewStats(bool isSafe = false)
    {
        foreach (BaseAbility ability in abilities)
            ability.UnSetLinks();
        isUnlinked = true;
    }

    /// <summary>Takes up again what <see cref="UnPreviewStats"/> has cut.</summary>
    public void RelinkStats()
    {
        if (isUnlinked)
            Relink();
    }

    protected virtual void Relink() => SetUser(Player.Hero);

    public void Delete()
    {
        TrashView();
        DisableAbilities();
    }

    void MakeAbilities(AbilityContainerModel? model)
    {
        foreach (AbilityModel ability in model?.Abilities ?? [])
            abilities.Add(new Ability(ability));
    }

    protected virtual List<Keyword> ReadKeywords() => Keyword.ExtractKeywords(Description);

    void Link(BaseAbility ability, IAbilityUser? owner)
    {
        ability.UnSetLinks();
        ability.LinkToStatCollection(this, owner?.GetStatCollection());
    }

    void Trigger(ETriggerCategory category, bool isLoading)
    {
        // An ability may replace the carrier with all its abilities.
        foreach (BaseAbility ability in abilities.ToArray())
        {
            if (ability.Trigger is { } trigger && trigger.TriggerCategory == category && trigger.TriggerCondition.TryManualMatchOrEmpty(this)
                && (!isLoading || ability.Model?.Action is ILoadableAction))
                ability.PostAbility(null);
        }
    }
}
