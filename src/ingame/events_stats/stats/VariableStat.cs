namespace Teka.StatSystem;

/// <summary>A stat with a current value that goes up and down, such as block or stacks.</summary>
class VariableStat : CharacterStat
{
    /// <summary>Without overflow the current value never passes <see cref="BaseStat.Value"/>.</summary>
    readonly bool overflow;
    int currentValue;

    public VariableStat() => overflow = true;

    public VariableStat(int value) : this("", EStat.None, value) { }

    public VariableStat(string name, EStat type, int value = 0, float startRatio = 1, bool overflow = true) : base(name, type, value)
    {
        // Written while it cannot overflow: nobody starts with more than the whole.
        CurrentValue = (int)MathF.Round(Math.Min(value * startRatio, value));
        this.overflow = overflow;
    }

    public virtual int CurrentValue
    {
        get => currentValue = Limit(currentValue);
        set
        {
            currentValue = Limit(value);
            RaiseRefresh();
        }
    }

    public void ReduceBy(int amount) => CurrentValue -= Math.Abs(amount);
    public void ReduceBy(float ratio) => CurrentValue -= (int)MathF.Round(CurrentValue * Math.Abs(ratio));
    public void IncreaseBy(int amount) => CurrentValue += Math.Abs(amount);
    public void IncreaseBy(float ratio) => CurrentValue += (int)MathF.Round(Math.Abs(CurrentValue * ratio));

    /// <summary>Drops what has piled up above <see cref="BaseStat.Value"/>.</summary>
    public virtual void Reset()
    {
        if (CurrentValue >= Value)
            CurrentValue = Value;
    }

    /// <summary>Debuffs can push the value below 0, the current value never.</summary>
    int Limit(int current) => Math.Max(0, overflow ? current : Math.Min(current, Value));
}

/// <summary>A stat that is spent and refilled, such as life and energy. Its maximum is <see cref="BaseStat.Value"/>.</summary>
class VitalStat : VariableStat
{
    public VitalStat() { }

    public VitalStat(string name, EStat type, int maximum, float startRatio = 1, bool overflow = false) : base(name, type, maximum, startRatio, overflow) { }

    public int MaxValue
    {
        get => Value;
        set
        {
            RawValue = value;
            CurrentValue = Math.Min(CurrentValue, Value);
        }
    }

    /// <summary>How full it is; 0 where there is nothing to fill.</summary>
    public float Ratio => Value > 0 ? CurrentValue / (float)Value : 0;

    public EVitalState VitalState => Ratio switch
    {
        > 0.75f => EVitalState.Great,
        > 0.5f => EVitalState.Okay,
        > 0.25f => EVitalState.Low,
        _ => EVitalState.Critical,
    };

    public void SetToMax() => CurrentValue = Value;
    public void SetToRatio(float ratio) => CurrentValue = (int)MathF.Round(Value * ratio);

    /// <summary>Fills it up.</summary>
    public override void Reset() => SetToMax();

    public string CurrentValueToString() => ToString();

    /// <summary>The text with the healed value in colour, as long as healing would change it.</summary>
    public string HealForecastToString(int healAmount)
    {
        int healed = Math.Min(MaxValue, CurrentValue + Math.Max(0, healAmount));
        return healed == CurrentValue ? ToString() : $"<color=#82FAFF>{healed}</color>/{MaxValue}";
    }

    public override string ToString() => $"{CurrentValue}/{MaxValue}";
}
