/*
 * Defines the rows for lasting effects on a character, one type for statuses that fade and one for
 * powers that stay. Both extend AbilityRow and hold up to two actions, spread over flat properties
 * whose names end in 1 or 2. The serializer fills those properties by Key number, and the
 * overridden lists then regroup them by kind, so that code holding an AbilityRow can walk the
 * actions by index without knowing which type it has. Each list is built on first read and kept
 * with the row, so a row has to be fully filled before any list is read.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>A buff or debuff, which fades.</summary>
[XlsxAble("Tools")]
public class StatusData : AbilityRow
{
    /// <summary>
    /// The Key numbers tie these properties to the stored data, so adding or moving one means that
    /// the data must be written again with the same numbering.
    /// </summary>
    [Key(0)] public string? Statusid { get; set; }
    [Key(1)] public string? Statusname { get; set; }
    [Key(2)] public string? Statustype { get; set; } // Buff or Debuff
    [Key(3)] public string? Description { get; set; }
    [Key(4)] public string? Artwork { get; set; } // a picture of the bundle "icon_battle"
    [Key(5)] public string? Statuscountdown { get; set; } // the event that takes one stack; none: the start of the turn

    [Key(6)] public string? Action1 { get; set; }
    [Key(7)] public string? Actiondescription1 { get; set; }
    [Key(8)] public string? Actionvfx1 { get; set; }
    [Key(9)] public string? Actionsfx1 { get; set; }
    /// <summary>
    /// Stands once for the whole row, has no counterpart in the second action and goes into none of
    /// the lists. It also shifts the numbering: Action1 to Action2 is 6 to 18, a step of 12, but
    /// Actionlevel1 to Actionlevel2 is 11 to 22, a step of 11.
    /// </summary>
    [Key(10)] public int Intensity { get; set; }
    [Key(11)] public string? Actionlevel1 { get; set; }
    [Key(12)] public string? Actiontimes1 { get; set; }
    [Key(13)] public string? Actiontrigger1 { get; set; }
    [Key(14)] public string? Triggercondition1 { get; set; }
    [Key(15)] public string? Actiontarget1 { get; set; }
    [Key(16)] public string? Targetcondition1 { get; set; }
    [Key(17)] public string? Actionduration1 { get; set; }

    /// <summary>
    /// A row with a single action leaves this group null; the lists below still carry an entry for
    /// it.
    /// </summary>
    [Key(18)] public string? Action2 { get; set; }
    [Key(19)] public string? Actiondescription2 { get; set; }
    [Key(20)] public string? Actionvfx2 { get; set; }
    [Key(21)] public string? Actionsfx2 { get; set; }
    [Key(22)] public string? Actionlevel2 { get; set; }
    [Key(23)] public string? Actiontimes2 { get; set; }
    [Key(24)] public string? Actiontrigger2 { get; set; }
    [Key(25)] public string? Triggercondition2 { get; set; }
    [Key(26)] public string? Actiontarget2 { get; set; }
    [Key(27)] public string? Targetcondition2 { get; set; }
    [Key(28)] public string? Actionduration2 { get; set; }

    /// <summary>
    /// Always two entries, with null for an unused action, so index 0 or 1 means the same action in
    /// each of these lists. Skip nulls when reading, and don't remove them, or the lists no longer
    /// line up. The same list object is returned every time, so a change made by one caller is seen
    /// by all, and setting Action1 after the first read does not reach it.
    /// </summary>
    public override List<string?> GetActionList => field ??= [Action1, Action2];
    public override List<string?> GetActionDescriptionList => field ??= [Actiondescription1, Actiondescription2];
    public override List<string?> GetActionVFXList => field ??= [Actionvfx1, Actionvfx2];
    public override List<string?> GetActionSFXList => field ??= [Actionsfx1, Actionsfx2];
    public override List<string?> GetActionLevelList => field ??= [Actionlevel1, Actionlevel2];
    public override List<string?> GetActionTimesList => field ??= [Actiontimes1, Actiontimes2];
    public override List<string?> GetActionTriggerList => field ??= [Actiontrigger1, Actiontrigger2];
    public override List<string?> GetTriggerConditionList => field ??= [Triggercondition1, Triggercondition2];
    public override List<string?> GetActionTargetList => field ??= [Actiontarget1, Actiontarget2];
    public override List<string?> GetTargetConditionList => field ??= [Targetcondition1, Targetcondition2];
    public override List<string?> GetActionDurationList => field ??= [Actionduration1, Actionduration2];
}

/// <summary>
/// Gives the closed generic table a plain type name of its own; the rows are in the inherited
/// Records, which may be null.
/// </summary>
public class StatusData_xlsx : JsonXlsxAbleList<StatusData>;

/// <summary>What stays on a character until the battle ends.</summary>
[XlsxAble("Tools")]
public class PowerData : AbilityRow
{
    /// <summary>
    /// From here on the numbers differ from those of StatusData, which has three more properties,
    /// so a Key can't be carried over from one type to the other.
    /// </summary>
    [Key(0)] public string? Powerid { get; set; }
    [Key(1)] public string? Powername { get; set; }
    [Key(2)] public string? Description { get; set; }
    [Key(3)] public string? Artwork { get; set; } // a picture of the bundle "icon_battle"

    [Key(4)] public string? Action1 { get; set; }
    [Key(5)] public string? Actiondescription1 { get; set; }
    [Key(6)] public string? Actionvfx1 { get; set; }
    [Key(7)] public string? Actionsfx1 { get; set; }
    [Key(8)] public string? Actionlevel1 { get; set; }
    [Key(9)] public string? Actiontimes1 { get; set; }
    [Key(10)] public string? Actiontrigger1 { get; set; }
    [Key(11)] public string? Triggercondition1 { get; set; }
    [Key(12)] public string? Actiontarget1 { get; set; }
    [Key(13)] public string? Targetcondition1 { get; set; }
    [Key(14)] public string? Actionduration1 { get; set; }

    /// <summary>
    /// This group is not in the order of the first: picture effect, sound and description come
    /// before the action itself. Action1 to Action2 is 4 to 18, but Actionvfx1 to Actionvfx2 is 6
    /// to 15, so no fixed step leads from one group to the other.
    /// </summary>
    [Key(15)] public string? Actionvfx2 { get; set; }
    [Key(16)] public string? Actionsfx2 { get; set; }
    [Key(17)] public string? Actiondescription2 { get; set; }
    [Key(18)] public string? Action2 { get; set; }
    [Key(19)] public string? Actionlevel2 { get; set; }
    [Key(20)] public string? Actiontimes2 { get; set; }
    [Key(21)] public string? Actiontrigger2 { get; set; }
    [Key(22)] public string? Triggercondition2 { get; set; }
    [Key(23)] public string? Actiontarget2 { get; set; }
    [Key(24)] public string? Targetcondition2 { get; set; }
    [Key(25)] public string? Actionduration2 { get; set; }

    /// <summary>
    /// Pairs the values by name, which evens out the differing Key order of the two groups. As in
    /// StatusData, the list keeps its nulls and is cached on first read.
    /// </summary>
    public override List<string?> GetActionList => field ??= [Action1, Action2];
    public override List<string?> GetActionDescriptionList => field ??= [Actiondescription1, Actiondescription2];
    public override List<string?> GetActionVFXList => field ??= [Actionvfx1, Actionvfx2];
    public override List<string?> GetActionSFXList => field ??= [Actionsfx1, Actionsfx2];
    public override List<string?> GetActionLevelList => field ??= [Actionlevel1, Actionlevel2];
    public override List<string?> GetActionTimesList => field ??= [Actiontimes1, Actiontimes2];
    public override List<string?> GetActionTriggerList => field ??= [Actiontrigger1, Actiontrigger2];
    public override List<string?> GetTriggerConditionList => field ??= [Triggercondition1, Triggercondition2];
    public override List<string?> GetActionTargetList => field ??= [Actiontarget1, Actiontarget2];
    public override List<string?> GetTargetConditionList => field ??= [Targetcondition1, Targetcondition2];
    public override List<string?> GetActionDurationList => field ??= [Actionduration1, Actionduration2];
}

public class PowerData_xlsx : JsonXlsxAbleList<PowerData>;
