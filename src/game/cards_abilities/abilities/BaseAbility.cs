namespace Teka.Abilities;

/// <summary>An ability of a card, an item, a status or a skill that is in the game.</summary>
abstract class BaseAbility(AbilityModel? model)
{
    public AbilityModel? Model { get; } = model;
    public string ID => Model?.ID ?? "";
    public string Name => Model?.Name ?? "";
    /// <summary>The card, item, status or skill that has it.</summary>
    public IAbilityContainer? Source => null;
    public BaseTarget? Target => null;
    public BaseTargetModel? TargetModel => Model?.Target;
    public DurationModel? DurationModel => Model?.DurationModel;
    public string? VfxName => Model?.VfxName;
    public string? SfxName => Model?.SfxName;
    public BaseTrigger? Trigger { get; set; }
    /// <summary>A fresh copy of the action at each read.</summary>
    public BaseAction? Action => BaseAction.Clone<BaseAction>(Model?.Action);
    public int RawLevel => 0;
    public int AbilityLevel => 0;
    public int AbilityRepetition => 1;

    public BaseStat? GetStat(EStat stat) => null;
    public T? GetStat<T>(EStat stat) where T : BaseStat => null;
    public List<T> GetAllStats<T>() where T : BaseStat => [];
    public void LinkToStatCollection(IAbilityContainer source, StatCollection? statCollection) { }
    public void UnSetLinks() { }
    public void BoradcastChanges() { }
    public void IgnoreChanges() { }
    /// <summary>Fires the ability.</summary>
    /// <param name="gameEvent">What triggered it; none when it is fired by hand.</param>
    public void PostAbility(BaseEvent? gameEvent) { }
    public void SetTarget(BaseTarget? target) { }
    public IEnumerator<Wait> StartPreview() { yield break; }
    public void EndPreview() { }
    /// <summary>A new duration for what the action leaves behind.</summary>
    public BaseDuration? GetDuration() => null;
    public bool IsShowCountdown() => false;
    public string GetDescription() => "";
    public string GetDetailedDescription() => "";
    public bool IsAffectEnemies() => false;
    public bool IsAffectPlayer() => false;
}

class Ability(AbilityModel? model) : BaseAbility(model);
