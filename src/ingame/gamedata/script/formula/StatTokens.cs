namespace Teka.XlsxDataSystem;

/// <summary>A stat of the user or of the carrier.</summary>
sealed class StatToken(EStat stat) : BaseStatFunction
{
    public override BaseStat? ToStat(IAbilityContainer? container, IAbilityUser? user) => stat switch
    {
        EStat.Stacks when container is IPermanent permanent => permanent.GetStacks(),
        EStat.Gold => PlayerGold.Current,
        EStat.EnergyUsage when container is Card card => card.EnergyUsage,
        EStat.Intensity when container is Status status => status.Intensity,
        EStat.Combo => Combo.ComboCounter,
        EStat.AttackCombo or EStat.SkillCombo or EStat.AssistCombo => Combo.GetComboCounter(stat),
        _ => user?.GetStat(stat),
    };

    public override float GetBaseValue() => 0;
}

/// <summary>The stacks of one status or power of the user.</summary>
sealed class CountStacks(string id) : BaseStatFunction
{
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new OwnerStacks(user as ICharacter, container, id, -1);
    public override float GetBaseValue() => 0;
}

/// <summary>The stacks of all the user's statuses or powers of an affinity, or their number.</summary>
/// <param name="maxEach">What each of them counts for at most; below 0 there is no limit.</param>
sealed class CountStacks<T>(string affinity, int maxEach) : BaseStatFunction where T : class, IPermanent
{
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new OwnerStacks<T>(user as ICharacter, container, affinity, maxEach);
    public override float GetBaseValue() => 0;
}

/// <summary>How often something has happened.</summary>
sealed class EventCount(Type eventType, EArchiveTarget scope, BaseMatch? condition) : BaseStatFunction
{
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new EventCountStat(eventType, scope, condition);
    public override float GetBaseValue() => 0;

    /// <summary>Reads an event, a section and a condition, in any order.</summary>
    public static EventCount? TryParse(IEnumerable<string> arguments, Type? eventType = null, EArchiveTarget scope = EArchiveTarget.None)
    {
        BaseMatch? condition = null;
        foreach (string argument in arguments)
        {
            if (eventType == null && (LogBookMatch.GetEventType(argument + "Event") ?? LogBookMatch.GetEventType(argument)) is { } found)
                eventType = found;
            else if (scope == EArchiveTarget.None && UtilEnum.TryParse(argument, out EArchiveTarget section))
                scope = section;
            else
                condition ??= BaseMatch.New(argument);
        }
        return eventType == null ? null : new(eventType, scope, condition);
    }
}

/// <summary>How many are in a zone.</summary>
sealed class ZoneCount(EZone targetZone, BaseMatch? condition) : BaseStatFunction
{
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new ZoneCountStat(targetZone, condition);
    public override float GetBaseValue() => 0;

    public static ZoneCount? TryParse(IEnumerable<string> arguments)
    {
        EZone zone = EZone.None;
        BaseMatch? condition = null;
        foreach (string argument in arguments)
        {
            if (zone == EZone.None && UtilEnum.TryParse(argument, out EZone found))
                zone = found;
            else
                condition ??= BaseMatch.New(argument);
        }
        return zone == EZone.None ? null : new(zone, condition);
    }
}
