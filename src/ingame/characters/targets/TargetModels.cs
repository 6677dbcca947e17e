namespace Teka.Targets;

/// <summary>What a target selects, as the game's data says it. All targets of a model share it.</summary>
abstract class BaseTargetModel(EZone zone, ETargetSelection selection, BaseMatch? targetCondition, int offset, int amount, bool isMust)
{
    public EZone Zone { get; } = zone;
    public ETargetSelection Selection { get; } = selection;
    public BaseMatch? TargetCondition { get; set; } = targetCondition;
    /// <summary>How many are left out before the first one.</summary>
    public int Offset { get; } = offset;
    public int Amount { get; set; } = amount;
    /// <summary>The player has to choose.</summary>
    public bool IsMust { get; } = isMust;
    /// <summary>A random choice stays for all repeats of the action.</summary>
    public bool IsLockOn { get; set; }
    public EArchiveTarget TargetArchive { get; protected init; }
    public ECardHistory TargetHistory { get; protected init; }
    /// <summary>0 is the current section.</summary>
    public int ArchiveIndex { get; protected init; }
}

class TargetModel(EZone zone, ETargetSelection selection, BaseMatch? targetMatch = null, int offset = 0, int amount = 1, bool isMust = false)
    : BaseTargetModel(zone, selection, targetMatch, offset, amount, isMust)
{
    public TargetModel(TargetModel source) : this(source.Zone, source.Selection, source.TargetCondition, source.Offset, source.Amount, source.IsMust) { }
}

/// <summary>Cards out of the history of a past turn, round, battle, floor or dungeon.</summary>
class ArchiveTargetModel : BaseTargetModel
{
    public ArchiveTargetModel(EArchiveTarget targetArchive, int archiveIndex, ETargetSelection selection, ECardHistory targetHistory, int offset, int amount, CardMatch? targetCondition, bool isMust)
        : base(EZone.None, selection, targetCondition, offset, amount, isMust)
    {
        TargetArchive = targetArchive;
        ArchiveIndex = archiveIndex;
        TargetHistory = targetHistory;
    }
}
