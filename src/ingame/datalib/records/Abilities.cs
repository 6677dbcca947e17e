/*
 * Gives rows with four or five numbered abilities a common shape. The keyed properties are the
 * stored side: the object format fills them one by one when a table is read. The lists are the
 * working side: each gathers one column across the abilities, so that code can go through them by
 * index without knowing how many a sheet has. Data flows only from properties to lists, and only
 * at the first access, so the properties have to be filled before a list is asked for.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>
/// A row of a sheet whose things do something. Each list holds one column of its numbered abilities, blank cells included.
/// It is made when it is first asked for and then kept: the reader of the abilities writes into it.
/// </summary>
public abstract class AbilityRow
{
    /// <summary>
    /// The lists run in parallel: index i belongs to ability i + 1 in each of them. If Action2 is
    /// blank, its place at index 1 remains and ability 3 stays at index 2. Removing an entry from
    /// one list alone would pair the later abilities with the wrong columns.
    /// </summary>
    public abstract List<string?> GetActionList { get; }
    public abstract List<string?> GetActionDescriptionList { get; }
    public abstract List<string?> GetActionVFXList { get; }
    public abstract List<string?> GetActionSFXList { get; }
    public abstract List<string?> GetActionLevelList { get; }
    public abstract List<string?> GetActionTimesList { get; }
    public abstract List<string?> GetActionTriggerList { get; }
    public abstract List<string?> GetTriggerConditionList { get; }
    public abstract List<string?> GetActionTargetList { get; }
    public abstract List<string?> GetTargetConditionList { get; }
    public abstract List<string?> GetActionDurationList { get; }
}

/// <summary>The columns of four abilities in the usual order. Each sheet says where they begin.</summary>
public abstract class FourAbilities : AbilityRow
{
    /// <summary>
    /// Each ability has eleven keys, so column c of ability n, with c counted from 0, has the key
    /// 11 * (n - 1) + c: Actionlevel3 is 11 * 2 + 4 = 26. A sheet moves them all with
    /// InheritedKeysFrom: given 10, Action1 is stored under 10 and Actionduration4 under 53. A key
    /// that the bytes lack leaves its property null.
    /// </summary>
    [Key(0)] public string? Action1 { get; set; }
    [Key(1)] public string? Actiondescription1 { get; set; }
    [Key(2)] public string? Actionvfx1 { get; set; }
    [Key(3)] public string? Actionsfx1 { get; set; }
    [Key(4)] public string? Actionlevel1 { get; set; }
    [Key(5)] public string? Actiontimes1 { get; set; }
    [Key(6)] public string? Actiontrigger1 { get; set; }
    [Key(7)] public string? Triggercondition1 { get; set; }
    [Key(8)] public string? Actiontarget1 { get; set; }
    [Key(9)] public string? Targetcondition1 { get; set; }
    [Key(10)] public string? Actionduration1 { get; set; }

    /// <summary>
    /// The same eleven columns in the same order, from 11 on. Existing tables are read by these
    /// numbers, so a changed one would put a cell into another property.
    /// </summary>
    [Key(11)] public string? Action2 { get; set; }
    [Key(12)] public string? Actiondescription2 { get; set; }
    [Key(13)] public string? Actionvfx2 { get; set; }
    [Key(14)] public string? Actionsfx2 { get; set; }
    [Key(15)] public string? Actionlevel2 { get; set; }
    [Key(16)] public string? Actiontimes2 { get; set; }
    [Key(17)] public string? Actiontrigger2 { get; set; }
    [Key(18)] public string? Triggercondition2 { get; set; }
    [Key(19)] public string? Actiontarget2 { get; set; }
    [Key(20)] public string? Targetcondition2 { get; set; }
    [Key(21)] public string? Actionduration2 { get; set; }

    [Key(22)] public string? Action3 { get; set; }
    [Key(23)] public string? Actiondescription3 { get; set; }
    [Key(24)] public string? Actionvfx3 { get; set; }
    [Key(25)] public string? Actionsfx3 { get; set; }
    [Key(26)] public string? Actionlevel3 { get; set; }
    [Key(27)] public string? Actiontimes3 { get; set; }
    [Key(28)] public string? Actiontrigger3 { get; set; }
    [Key(29)] public string? Triggercondition3 { get; set; }
    [Key(30)] public string? Actiontarget3 { get; set; }
    [Key(31)] public string? Targetcondition3 { get; set; }
    [Key(32)] public string? Actionduration3 { get; set; }

    [Key(33)] public string? Action4 { get; set; }
    [Key(34)] public string? Actiondescription4 { get; set; }
    [Key(35)] public string? Actionvfx4 { get; set; }
    [Key(36)] public string? Actionsfx4 { get; set; }
    [Key(37)] public string? Actionlevel4 { get; set; }
    [Key(38)] public string? Actiontimes4 { get; set; }
    [Key(39)] public string? Actiontrigger4 { get; set; }
    [Key(40)] public string? Triggercondition4 { get; set; }
    [Key(41)] public string? Actiontarget4 { get; set; }
    [Key(42)] public string? Targetcondition4 { get; set; }
    [Key(43)] public string? Actionduration4 { get; set; }

    /// <summary>
    /// Copies the four cells when first called. After that the list and the properties are
    /// separate: setting Action1 no longer changes the list, and writing into the list doesn't
    /// change Action1.
    /// </summary>
    public override List<string?> GetActionList => field ??= [Action1, Action2, Action3, Action4];
    public override List<string?> GetActionDescriptionList => field ??= [Actiondescription1, Actiondescription2, Actiondescription3, Actiondescription4];
    public override List<string?> GetActionVFXList => field ??= [Actionvfx1, Actionvfx2, Actionvfx3, Actionvfx4];
    public override List<string?> GetActionSFXList => field ??= [Actionsfx1, Actionsfx2, Actionsfx3, Actionsfx4];
    public override List<string?> GetActionLevelList => field ??= [Actionlevel1, Actionlevel2, Actionlevel3, Actionlevel4];
    public override List<string?> GetActionTimesList => field ??= [Actiontimes1, Actiontimes2, Actiontimes3, Actiontimes4];
    public override List<string?> GetActionTriggerList => field ??= [Actiontrigger1, Actiontrigger2, Actiontrigger3, Actiontrigger4];
    public override List<string?> GetTriggerConditionList => field ??= [Triggercondition1, Triggercondition2, Triggercondition3, Triggercondition4];
    public override List<string?> GetActionTargetList => field ??= [Actiontarget1, Actiontarget2, Actiontarget3, Actiontarget4];
    public override List<string?> GetTargetConditionList => field ??= [Targetcondition1, Targetcondition2, Targetcondition3, Targetcondition4];
    /// <summary>
    /// Like the other lists this one has no key, so it is not stored. Serializing a row writes the
    /// properties, without what was changed in its lists.
    /// </summary>
    public override List<string?> GetActionDurationList => field ??= [Actionduration1, Actionduration2, Actionduration3, Actionduration4];
}

/// <summary>
/// Carries no InheritedKeysFrom of its own, so its keys and those of the four abilities move
/// together. For a sheet that gives 10, the five abilities take the keys 10 to 64; a column of the
/// sheet itself within that range makes KeyedProperty throw, as the key is taken.
/// </summary>
public abstract class FiveAbilities : FourAbilities
{
    /// <summary>
    /// Goes on where the fourth ability ends: 11 * 4 = 44.
    /// </summary>
    [Key(44)] public string? Action5 { get; set; }
    [Key(45)] public string? Actiondescription5 { get; set; }
    [Key(46)] public string? Actionvfx5 { get; set; }
    [Key(47)] public string? Actionsfx5 { get; set; }
    [Key(48)] public string? Actionlevel5 { get; set; }
    [Key(49)] public string? Actiontimes5 { get; set; }
    [Key(50)] public string? Actiontrigger5 { get; set; }
    [Key(51)] public string? Triggercondition5 { get; set; }
    [Key(52)] public string? Actiontarget5 { get; set; }
    [Key(53)] public string? Targetcondition5 { get; set; }
    [Key(54)] public string? Actionduration5 { get; set; }

    /// <summary>
    /// Replaces the list of four and doesn't extend it. The override has a backing field of its own
    /// and doesn't call the inherited getter, so the row keeps one list of five for this column,
    /// built from the properties at the first call.
    /// </summary>
    public override List<string?> GetActionList => field ??= [Action1, Action2, Action3, Action4, Action5];
    public override List<string?> GetActionDescriptionList => field ??= [Actiondescription1, Actiondescription2, Actiondescription3, Actiondescription4, Actiondescription5];
    public override List<string?> GetActionVFXList => field ??= [Actionvfx1, Actionvfx2, Actionvfx3, Actionvfx4, Actionvfx5];
    public override List<string?> GetActionSFXList => field ??= [Actionsfx1, Actionsfx2, Actionsfx3, Actionsfx4, Actionsfx5];
    public override List<string?> GetActionLevelList => field ??= [Actionlevel1, Actionlevel2, Actionlevel3, Actionlevel4, Actionlevel5];
    public override List<string?> GetActionTimesList => field ??= [Actiontimes1, Actiontimes2, Actiontimes3, Actiontimes4, Actiontimes5];
    public override List<string?> GetActionTriggerList => field ??= [Actiontrigger1, Actiontrigger2, Actiontrigger3, Actiontrigger4, Actiontrigger5];
    public override List<string?> GetTriggerConditionList => field ??= [Triggercondition1, Triggercondition2, Triggercondition3, Triggercondition4, Triggercondition5];
    public override List<string?> GetActionTargetList => field ??= [Actiontarget1, Actiontarget2, Actiontarget3, Actiontarget4, Actiontarget5];
    public override List<string?> GetTargetConditionList => field ??= [Targetcondition1, Targetcondition2, Targetcondition3, Targetcondition4, Targetcondition5];
    public override List<string?> GetActionDurationList => field ??= [Actionduration1, Actionduration2, Actionduration3, Actionduration4, Actionduration5];
}
