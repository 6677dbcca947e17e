namespace Teka.StatSystem;

/// <summary>A number with a name and a kind. Every change of it is announced with <see cref="RefreshStatEvent"/>.</summary>
abstract class BaseStat(string name = "NullStat", EStat type = EStat.None, int value = 0)
{
    public string StatName { get; } = name;
    public EStat StatType { get; } = type;

    /// <summary>The number itself, before anything changes it.</summary>
    public int RawValue
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RaiseRefresh();
        }
    } = value;

    /// <summary>What counts: the number with all that changes it.</summary>
    public abstract int Value { get; }

    public void OverrideRawValue(int newValue) => RawValue = newValue;

    protected void RaiseRefresh() => GameEvents.RaiseEvent(new RefreshStatEvent(this));
}

class Stat(string name = "NullStat", EStat type = EStat.None, int value = 0) : BaseStat(name, type, value)
{
    public override int Value => RawValue;
}
