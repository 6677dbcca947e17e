/*
 * Turns a duration cell into a DurationModel by searching the same text once for each part: its
 * name gives the type, and its bracketed groups give the ticks, the persistency and whose events
 * count. The type has to be read first, because the usual persistency depends on it.
 */
namespace Teka.XlsxDataSystem;

/// <summary>Reads how long an effect lasts: TurnEnd【2】【Owner】. The count comes first.</summary>
static class XlsxDurationReader
{
    const string PersistentSymbol = "∞", NonPersistentSymbol = "∝";

    /// <summary>Outlive a battle unless the cell says otherwise.</summary>
    static readonly HashSet<EDurationType> defaultPersistentDurations =
    [
        EDurationType.DungeonEnd, EDurationType.StageStart, EDurationType.StageEnd, EDurationType.CombatEnd, EDurationType.CombatStart, EDurationType.RestEnter,
        EDurationType.RestLeave, EDurationType.ShopEnter, EDurationType.ShopLeave, EDurationType.TreassureEnter, EDurationType.TreassureLeave, EDurationType.DungeonClear,
    ];

    public static DurationModel ReadDuration(string? durationData)
    {
        EDurationType type = ReadDurationType(BracketsGlossary.ExtractName(durationData));
        return new(type, ReadDurationTicks(durationData), ReadPersistency(type, durationData), XlsxTriggerReader.ReadDispatcherCull(durationData));
    }

    public static EDurationType ReadDurationType(string durationName) => UtilEnum.QuickParse<EDurationType>(durationName);

    /// <summary>
    /// A missing or unreadable count gives 1, so a plain TurnEnd lasts one tick.
    /// </summary>
    public static int ReadDurationTicks(string? durationData) => XlsxTargetReader.ReadNumber(BracketsGlossary.DurationTickBrackets, durationData, 1);

    public static bool ReadPersistency(EDurationType durationType, string? durationData)
    {
        bool usual = defaultPersistentDurations.Contains(durationType);
        if (!BracketsGlossary.PersistencyBrackets.IsInString(durationData))
            return usual;
        // A group in the cell overrules the usual value of the type. CombatEnd persists by
        // default, but with ∝ in the group it does not; ∞ or an empty group makes a type outside
        // the set persist, and other contents leave the usual value.
        return BracketsGlossary.PersistencyBrackets.ExtractContents(durationData) switch
        {
            PersistentSymbol or "" => true,
            NonPersistentSymbol => false,
            _ => usual,
        };
    }
}
