namespace Teka.StatSystem;

/// <summary>A stat with a current value that goes up and down, such as block or stacks.</summary>
class VariableStat : CharacterStat
{
    /// <summary>Without overflow the current value never passes <see cref="BaseStat.Value"/>.</summary>
    readonly bool overflow;

    public VariableStat() : this(0) { }

    public VariableStat(int value) : this("", EStat.None, value) { }

    public VariableStat(string name, EStat type, int value = 0, float startRatio = 1, bool overflow = true) : base(name, type, value)
    {
        this.overflow = overflow;
        CurrentValue = (int)MathF.Round(value * startRatio);
    }

    public virtual int CurrentValue { get; set => field = overflow ? Math.Max(0, value) : Math.Clamp(value, 0, Math.Max(0, Value)); }

    public void ReduceBy(int amount) => CurrentValue -= Math.Abs(amount);
    public void ReduceBy(float ratio) => CurrentValue -= (int)MathF.Round(CurrentValue * Math.Abs(ratio));
    public void IncreaseBy(int amount) => CurrentValue += Math.Abs(amount);
    public void IncreaseBy(float ratio) => CurrentValue += (int)MathF.Round(Math.Abs(CurrentValue * ratio));

    /// <summary>Drops what has piled up above <see cref="BaseStat.Value"/>.</summary>
    public virtual void Reset() { }
}

/// <summary>A stat that is spent and refilled, such as life and energy. Its maximum is <see cref="BaseStat.Value"/>.</summary>
class VitalStat : VariableStat
{
    public VitalStat() { }

    public VitalStat(string name, EStat type, int maximum, float startRatio = 1, bool overflow = false) : base(name, type, maximum, startRatio, overflow) { }

    public int MaxValue { get => Value; set => RawValue = value; }
    public float Ratio => 0;
    public EVitalState VitalState => EVitalState.None;

    public void SetToMax() { }
    public void SetToRatio(float ratio) { }
    public override void Reset() { }
    public string CurrentValueToString() => ToString();
    public string HealForecastToString(int healAmount) => ToString();
    public override string ToString() => $"{CurrentValue}/{MaxValue}";
}
