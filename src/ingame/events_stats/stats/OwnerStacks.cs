namespace Teka.StatSystem;

/// <summary>The stacks of one permanent of a character.</summary>
/// <param name="text">The id of the permanent.</param>
/// <param name="maxEach">The most that one permanent counts for; below 0 there is no limit.</param>
class OwnerStacks(ICharacter? owner, IAbilityContainer? source, string text, int maxEach)
    : VariableStat($"{text}-> Stacks", EStat.Stacks, 0, 1, false), ILinkBroadcaster
{
    protected PermanentCollection? Permanents { get; } = owner?.GetPermanentCollection();
    protected IAbilityContainer? Source { get; } = source;
    protected int MaxEach { get; } = maxEach;

    public override int Value => ApplyModifiers(Limit(GetStacks()?.CurrentValue ?? 0), EEffectAffinity.All);
    public override int CurrentValue { get => Value; set => base.CurrentValue = value; }

    public virtual void BoradcastLinkChanges() => GameEvents.AddEventListener<RefreshStatEvent>(OnStatChange);
    public virtual void IgnoreStatChanges() => GameEvents.RemoveEventListener<RefreshStatEvent>(OnStatChange);

    protected virtual void OnStatChange(RefreshStatEvent change)
    {
        if (GetStacks() == change.Stat)
            RaiseRefresh();
    }

    VariableStat? GetStacks() => string.IsNullOrWhiteSpace(text) ? null : Permanents?.GetPermanent(text.Trim())?.GetStacks();

    int Limit(int stacks) => MaxEach < 0 ? stacks : Math.Min(stacks, MaxEach);
}

/// <summary>The stacks of all of a character's statuses or powers of an affinity, or, with a value for each, that times their number.</summary>
/// <param name="text">The affinity; anything else means all.</param>
class OwnerStacks<T>(ICharacter? owner, IAbilityContainer? source, string text, int maxEach) : OwnerStacks(owner, source, text, maxEach) where T : class, IPermanent
{
    readonly EEffectAffinity sumAffinity = UtilEnum.TryParse(text, out EEffectAffinity affinity) ? affinity : EEffectAffinity.All;

    public override int Value => sumAffinity == EEffectAffinity.None ? base.Value : ApplyModifiers(GetSum(), EEffectAffinity.All);

    public int GetSum() => Permanents?.GetAll<T>(sumAffinity).Sum(permanent => MaxEach >= 0 ? MaxEach : permanent.GetStacks()?.CurrentValue ?? 0) ?? 0;

    protected override void OnStatChange(RefreshStatEvent change)
    {
        if (change.Stat != this && change.Stat is not OwnerStacks && change.Stat.StatType == EStat.Stacks && Source?.GetRawView() is { IsActive: true })
            RaiseRefresh();
    }
}
