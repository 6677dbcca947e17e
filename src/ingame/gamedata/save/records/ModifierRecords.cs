/*
 * Stores a modifier as nested records: the modifier refers to a duration, and the duration to a
 * trigger. Either link may be null, so a reader has to check both before it reaches the trigger.
 */
using LumiKDX.Serializer;

namespace LumiKDX.TekaSaveData;

// Enumerations are saved by name.

class ModifierSaveData : SaveData
{
    /// <summary>
    /// The setter converts nothing, so a reader of this name, as of the other nullable ones here,
    /// must handle null.
    /// </summary>
    [Key(10)] public string? Stat { get; set; }
    [Key(20)] public int Value { get; set; }
    [Key(30)] public string? Affinity { get; set; }
    [Key(40)] public string? ModifierType { get; set; }
    [Key(50)] public DurationSaveData? Duration { get; set; }
}

class DurationSaveData : SaveData
{
    [Key(10)] public TriggerSaveData? DurationTrigger { get; set; }
    [Key(20)] public int RemainingTicks { get; set; }
    [Key(30)] public bool RemaininAfterCombat { get; set; }
    /// <summary>The status with which it ends.</summary>
    [Key(40)] public string? StatusID { get; set; }
}

class TriggerSaveData : SaveData
{
    /// <summary>The kind of duration.</summary>
    [Key(10)] public string? TriggerType { get; set; }
    /// <summary>Whose events count.</summary>
    [Key(20)] public string? TriggerCull { get; set; }
    [Key(30)] public bool IsAutoTrigger { get; set; }
}
