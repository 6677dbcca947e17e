namespace Teka.Abilities;

/// <summary>An ability of a card, an item, a status or a skill that is in the game. This file says what it does, the other part how it reads.</summary>
abstract partial class BaseAbility
{
    readonly AbilityStatCollection abilityStats;
    bool isBroadcasting;

    protected BaseAbility(AbilityModel? model)
    {
        Model = model;
        abilityStats = new(this);
    }

    public AbilityModel? Model { get; }
    public string ID => Model?.ID ?? "";
    public string Name => Model?.Name ?? "";
    /// <summary>The card, item, status or skill that has it.</summary>
    public IAbilityContainer? Source { get; private set; }
    public BaseTarget? Target { get; private set; }
    public BaseTargetModel? TargetModel => Model?.Target;
    public DurationModel? DurationModel => Model?.DurationModel;
    public string? VfxName => Model?.VfxName;
    public string? SfxName => Model?.SfxName;
    /// <summary>Its own copy of the model's trigger, made when first asked for.</summary>
    public BaseTrigger? Trigger { get => field ??= Model?.Trigger?.Duplicate(); set; }
    /// <summary>A fresh copy of the action at each read. To see only what kind it is, look at the model's.</summary>
    public BaseAction? Action => BaseAction.Clone<BaseAction>(Model?.Action);
    public int RawLevel => GetStat(EStat.AbilityLevel)?.RawValue ?? 0;
    public int AbilityLevel => GetStat(EStat.AbilityLevel)?.Value ?? 0;
    /// <summary>The level for eyes only: of a range its top, so that nobody rolls dice by looking.</summary>
    public int ShownLevel => GetStat<LinkableStat>(EStat.AbilityLevel) is { } level ? level.IsRandomValue() ? level.GetMaxValue() : level.Value : 0;
    public int AbilityRepetition => GetStat(EStat.AbilityRepetition)?.Value ?? 1;

    public BaseStat? GetStat(EStat stat) => abilityStats.GetStat(stat);
    public T? GetStat<T>(EStat stat) where T : BaseStat => abilityStats.GetStat<T>(stat);
    public List<T> GetAllStats<T>() where T : BaseStat => abilityStats.GetAllStats<T>();

    /// <summary>Binds level and repetitions to the numbers of the owner. Links add up: call <see cref="UnSetLinks"/> before.</summary>
    public void LinkToStatCollection(IAbilityContainer source, StatCollection? statCollection)
    {
        Source = source;
        if (Model?.StatLinks is { } links)
        {
            foreach (StatLink link in links)
                AddLink(link.OriginStat, FindLinkingStat(link.LinkingStat, statCollection), link.LinkType, link.LinkWeight);
        }
        else
        {
            AddLink(EStat.AbilityLevel, Model?.LevelFormula?.ToStat(source, source.GetUser()), ELinkType.Substitution);
            AddLink(EStat.AbilityRepetition, Model?.RepetitionFormula?.ToStat(source, source.GetUser()), ELinkType.Substitution);
        }
        if (isBroadcasting)
            BoradcastChanges();
    }

    public void UnSetLinks()
    {
        foreach (BaseStat stat in abilityStats.Stats.Values)
        {
            // What is cut off must not go on listening for it.
            if (isBroadcasting)
                (stat as ILinkBroadcaster)?.IgnoreStatChanges();
            (stat as LinkableStat)?.ClearLinkers();
        }
    }

    /// <summary>From now on tells with <see cref="RefreshAbilityEvent"/> when its numbers have changed.</summary>
    public void BoradcastChanges()
    {
        isBroadcasting = true;
        GameEvents.AddEventListener<RefreshStatEvent>(OnStatChange);
        foreach (BaseStat stat in abilityStats.Stats.Values)
            (stat as ILinkBroadcaster)?.BoradcastLinkChanges();
    }

    public void IgnoreChanges()
    {
        isBroadcasting = false;
        GameEvents.RemoveEventListener<RefreshStatEvent>(OnStatChange);
        foreach (BaseStat stat in abilityStats.Stats.Values)
            (stat as ILinkBroadcaster)?.IgnoreStatChanges();
    }

    /// <summary>Fires the ability.</summary>
    /// <param name="gameEvent">What triggered it; none when it is fired by hand.</param>
    public void PostAbility(BaseEvent? gameEvent)
    {
        if (gameEvent != null && Target is ReactionTarget reaction)
            reaction.React(gameEvent);
        if (!PickupSelectTarget.TryAutoPreview(this))
            Action?.PostFor(this);
    }

    public void SetTarget(BaseTarget? target)
    {
        // What another ability has hit is learnt as it is, fit for it or not.
        if (target is not (null or SameTarget) && Model?.Action is UpgradeCard)
            target.AddCondition(new CardMatch(EUpgradeType.Upgradable));
        Target = target;
    }

    public IEnumerator<Wait> StartPreview()
    {
        if (Action is { } action)
            yield return Wait.For(action.Preview(this));
    }

    public void EndPreview() => Target?.ClearPreview();

    /// <summary>A new duration for what the action leaves behind.</summary>
    public BaseDuration? GetDuration() => DurationModel switch
    {
        null => BaseDuration.EndOfCombat,
        { DurationType: EDurationType.Instantaneous } => null,
        { DurationType: EDurationType.StatusEnd } => Source is Status status ? new StatusDuration(status) : null,
        var model => BaseDuration.NewDuration(model),
    };

    void AddLink(EStat ownStat, BaseStat? linkingStat, ELinkType type, float weight = 1)
    {
        if (linkingStat != null && GetStat<LinkableStat>(ownStat) is { } own)
            own.AddLinker(new(linkingStat, type, weight));
    }

    BaseStat? FindLinkingStat(EStat stat, StatCollection? statCollection)
        => stat == EStat.Stacks && Source is IPermanent permanent ? permanent.GetStacks() : statCollection?.GetStat(stat);

    void OnStatChange(RefreshStatEvent statEvent)
    {
        if (GetStat(statEvent.Stat.StatType) == statEvent.Stat)
            GameEvents.RaiseEvent(new RefreshAbilityEvent(this));
    }
}

class Ability(AbilityModel? model) : BaseAbility(model);
