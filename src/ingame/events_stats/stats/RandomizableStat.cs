namespace Teka.StatSystem;

/// <summary>A stat between two bounds, each a number or another stat. It rolls anew at every read, or shows one of its ends.</summary>
class RandomizableStat : Stat, ILinkBroadcaster
{
    readonly float minValue, maxValue;
    BaseStat? minStat, maxStat;
    ERangeStatType rangeType;

    public RandomizableStat(string name, EStat type, int value = 0) : base(name, type, value) => maxValue = value;

    public RandomizableStat(string name, EStat type, float min, float max) : base(name, type) => (minValue, maxValue) = (min, max);

    float Low => minStat?.Value ?? minValue;
    float High => maxStat?.Value ?? maxValue;

    public override int Value => rangeType switch
    {
        ERangeStatType.Max => (int)Math.Max(Low, High),
        ERangeStatType.Min => (int)Math.Min(Low, High),
        _ => (int)MathF.Round(Chance.Rules.Range(Low, High)),
    };

    public void LinkMinToStat(BaseStat? stat) => minStat = stat;
    public void LinkMaxToStat(BaseStat? stat) => maxStat = stat;
    public void SetRangeType(ERangeStatType type) => rangeType = type;
    public int GetMax() => (int)MathF.Round(Math.Max(Low, High));
    public int GetMin() => (int)MathF.Round(Math.Min(Low, High));

    /// <summary>A stat that rolls has nothing to announce: it is new at every read.</summary>
    public virtual void BoradcastLinkChanges()
    {
        if (rangeType != ERangeStatType.Random)
            GameEvents.AddEventListener<RefreshStatEvent>(OnRefreshStat);
    }

    public virtual void IgnoreStatChanges() => GameEvents.RemoveEventListener<RefreshStatEvent>(OnRefreshStat);

    void OnRefreshStat(RefreshStatEvent change)
    {
        if (rangeType == ERangeStatType.Random)
            IgnoreStatChanges();
        else if (change.Stat != this && (change.Stat == minStat || change.Stat == maxStat))
            RaiseRefresh();
    }
}
