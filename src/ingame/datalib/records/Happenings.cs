/*
 * Holds the rows for story events: the pages, the groups a floor draws them from and the options a
 * page offers. A page names its options and a group names its pages by text alone; nothing here
 * looks them up. An option carries up to four actions, spread over numbered columns and gathered
 * into ten parallel lists that are read with one index. These lists, like those of pages and
 * groups, are built on first read and kept, so a row has to be complete before then.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>A page of a story with up to three ways to go on.</summary>
[XlsxAble("Enemies")]
public class HappeningData
{
    [Key(0)] public string? Happeningid { get; set; }
    [Key(1)] public string? Name { get; set; }
    [Key(2)] public string? Icon { get; set; }
    [Key(3)] public string? Requirement { get; set; }
    [Key(4)] public string? Storyart { get; set; }
    [Key(5)] public string? Storytext { get; set; }
    /// <summary>
    /// An option is text and not just an id, since it brings its own numbers along with the name.
    /// </summary>
    [Key(6)] public string? Option1 { get; set; }
    [Key(7)] public string? Option2 { get; set; }
    [Key(8)] public string? Option3 { get; set; }

    /// <summary>
    /// Three positions in column order, null where a page has fewer ways to go on.
    /// </summary>
    public List<string?> GetOptionList => field ??= [Option1, Option2, Option3];
}

public class HappeningData_xlsx : JsonXlsxAbleList<HappeningData>;

/// <summary>What a floor's happenings are drawn from.</summary>
[XlsxAble("Enemies")]
public class HappeningGroupData
{
    [Key(0)] public string? Happeninggroupid { get; set; }
    [Key(1)] public string? Happening1 { get; set; }
    [Key(2)] public string? Happening2 { get; set; }
    [Key(3)] public string? Happening3 { get; set; }
    [Key(4)] public string? Happening4 { get; set; }
    [Key(5)] public string? Happening5 { get; set; }
    [Key(6)] public string? Happening6 { get; set; }
    [Key(7)] public string? Happening7 { get; set; }
    [Key(8)] public string? Happening8 { get; set; }
    [Key(9)] public string? Happening9 { get; set; }
    [Key(10)] public string? Happening10 { get; set; }

    /// <summary>
    /// Position i is the column numbered i + 1. Empty columns stay in as null, so a draw has to
    /// leave them out first.
    /// </summary>
    public List<string?> GetHappeningList => field ??= [Happening1, Happening2, Happening3, Happening4, Happening5, Happening6, Happening7, Happening8, Happening9, Happening10];
}

public class HappeningGroupData_xlsx : JsonXlsxAbleList<HappeningGroupData>;

/// <summary>An option that happenings name with their own numbers. Its abilities all begin when it is chosen, so it has no triggers.</summary>
[XlsxAble("Enemies")]
public class HappeningOptionData
{
    [Key(0)] public string? Id { get; set; }
    [Key(1)] public string? Category { get; set; } // Battle, Story, Reward, Penalty or Misc
    [Key(2)] public string? Description { get; set; }
    [Key(3)] public string? Requirement { get; set; }

    /// <summary>
    /// The first action takes nine keys, 4 to 12, because it has no trigger condition.
    /// </summary>
    [Key(4)] public string? Action1 { get; set; }
    [Key(5)] public string? Actiondescription1 { get; set; }
    [Key(6)] public string? Actionvfx1 { get; set; }
    [Key(7)] public string? Actionsfx1 { get; set; }
    [Key(8)] public string? Actionlevel1 { get; set; }
    [Key(9)] public string? Actiontimes1 { get; set; }
    [Key(10)] public string? Actiontarget1 { get; set; }
    [Key(11)] public string? Targetcondition1 { get; set; }
    [Key(12)] public string? Actionduration1 { get; set; }

    /// <summary>
    /// From here each action takes ten keys, with Triggercondition in seventh place: action n
    /// starts at 10n - 7, which gives 13, 23 and 33. The step from the first action to the second
    /// is only nine.
    /// </summary>
    [Key(13)] public string? Action2 { get; set; }
    [Key(14)] public string? Actiondescription2 { get; set; }
    [Key(15)] public string? Actionvfx2 { get; set; }
    [Key(16)] public string? Actionsfx2 { get; set; }
    [Key(17)] public string? Actionlevel2 { get; set; }
    [Key(18)] public string? Actiontimes2 { get; set; }
    [Key(19)] public string? Triggercondition2 { get; set; }
    [Key(20)] public string? Actiontarget2 { get; set; }
    [Key(21)] public string? Targetcondition2 { get; set; }
    [Key(22)] public string? Actionduration2 { get; set; }

    [Key(23)] public string? Action3 { get; set; }
    [Key(24)] public string? Actiondescription3 { get; set; }
    [Key(25)] public string? Actionvfx3 { get; set; }
    [Key(26)] public string? Actionsfx3 { get; set; }
    [Key(27)] public string? Actionlevel3 { get; set; }
    [Key(28)] public string? Actiontimes3 { get; set; }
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
    [Key(39)] public string? Triggercondition4 { get; set; }
    [Key(40)] public string? Actiontarget4 { get; set; }
    [Key(41)] public string? Targetcondition4 { get; set; }
    [Key(42)] public string? Actionduration4 { get; set; }

    /// <summary>
    /// The ten lists share one index: position 1 in each belongs to action 2. Unused actions remain
    /// as null, and whether a slot is in use shows here.
    /// </summary>
    public List<string?> GetActionList => field ??= [Action1, Action2, Action3, Action4];
    public List<string?> GetActionDescriptionList => field ??= [Actiondescription1, Actiondescription2, Actiondescription3, Actiondescription4];
    public List<string?> GetActionVFXList => field ??= [Actionvfx1, Actionvfx2, Actionvfx3, Actionvfx4];
    public List<string?> GetActionSFXList => field ??= [Actionsfx1, Actionsfx2, Actionsfx3, Actionsfx4];
    /// <summary>
    /// Levels, times and durations are text, so they are handed on as written and turning them into
    /// numbers is left to the reader.
    /// </summary>
    public List<string?> GetActionLevelList => field ??= [Actionlevel1, Actionlevel2, Actionlevel3, Actionlevel4];
    public List<string?> GetActionTimesList => field ??= [Actiontimes1, Actiontimes2, Actiontimes3, Actiontimes4];
    /// <summary>
    /// The first entry is a fixed literal, since there is no such column for action 1. It holds the
    /// place: without it Triggercondition2 would sit at position 0 and be read as the condition of
    /// action 1.
    /// </summary>
    public List<string?> GetTriggerConditionList => field ??= ["", Triggercondition2, Triggercondition3, Triggercondition4];
    public List<string?> GetActionTargetList => field ??= [Actiontarget1, Actiontarget2, Actiontarget3, Actiontarget4];
    public List<string?> GetTargetConditionList => field ??= [Targetcondition1, Targetcondition2, Targetcondition3, Targetcondition4];
    public List<string?> GetActionDurationList => field ??= [Actionduration1, Actionduration2, Actionduration3, Actionduration4];
}

public class HappeningOptionData_xlsx : JsonXlsxAbleList<HappeningOptionData>;
