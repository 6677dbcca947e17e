/*
 * Gives a stat that is built from one value or from a minimum and a maximum, whose ends can be
 * linked to other stats; Value is overridden, so code holding a Stat reads it too.
 */
namespace Teka.StatSystem;

/// <summary>A stat that rolls anew at every read.</summary>
class RandomizableStat : Stat, ILinkBroadcaster
{
    public RandomizableStat(string name, EStat type, int value = 0) : base(name, type, value) { }
    public RandomizableStat(string name, EStat type, float min, float max) : base(name, type) { }

    public override int Value => 0;

    public void LinkMinToStat(BaseStat? stat) { }
    public void LinkMaxToStat(BaseStat? stat) { }
    public void SetRangeType(ERangeStatType type) { }
    public int GetMax() => 0;
    public int GetMin() => 0;
    public virtual void BoradcastLinkChanges() { }
    public virtual void IgnoreStatChanges() { }
}
