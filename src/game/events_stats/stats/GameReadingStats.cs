namespace Teka.StatSystem;

/// <summary>How often an event has happened in the current turn, round, battle, floor or dungeon.</summary>
class EventCountStat(Type? eventType, EArchiveTarget scope, BaseMatch? condition) : ModifiableStat($"{eventType?.Name}.Count({scope})", EStat.EventCount), ILinkBroadcaster
{
    public BaseMatch? Condition { get; } = condition;
    public LogBook? TargetLogbook => null;
    public override int Value => 0;

    public virtual void BoradcastLinkChanges() { }
    public virtual void IgnoreStatChanges() { }
}

/// <summary>How many entities of a zone match a condition.</summary>
class ZoneCountStat(EZone targetZone, BaseMatch? condition) : ModifiableStat($"{UtilEnum.NameOf(targetZone)}.Count()", EStat.ZoneCount), ILinkBroadcaster
{
    public BaseMatch? Condition { get; } = condition;
    public override int Value => 0;

    public virtual void BoradcastLinkChanges() { }
    public virtual void IgnoreStatChanges() { }
}

/// <summary>The player's gold as a stat that formulas can link.</summary>
class PlayerGold : ModifiableStat
{
    public static PlayerGold Current { get; } = new();

    public override int Value => 0;

    public static void Clear() { }
}

/// <summary>The stacks of one permanent of a character.</summary>
class OwnerStacks(ICharacter? owner, IAbilityContainer? source, string text, int maxEach)
    : VariableStat($"{text}-> Stacks", EStat.Stacks, 0, 1, false), ILinkBroadcaster
{
    protected ICharacter? Owner { get; } = owner;
    protected IAbilityContainer? Source { get; } = source;
    protected string Args { get; } = text;
    /// <summary>The most that one permanent counts for; below 0 there is no limit.</summary>
    protected int MaxEach { get; } = maxEach;
    public override int Value => 0;

    public virtual void BoradcastLinkChanges() { }
    public virtual void IgnoreStatChanges() { }
    protected virtual void OnStatChange(RefreshStatEvent statEvent) { }
}

/// <summary>The stacks or the number of a character's statuses or powers of an affinity.</summary>
class OwnerStacks<T>(ICharacter? owner, IAbilityContainer? source, string text, int maxEach) : OwnerStacks(owner, source, text, maxEach) where T : class, IPermanent
{
    public override int Value => 0;

    public int GetSum() => 0;
    protected override void OnStatChange(RefreshStatEvent statEvent) { }
}
