namespace Teka.StatSystem;

/// <summary>One change of a stat. Its duration ends it.</summary>
abstract class BaseModifier : IHasDuration, IOrdered
{
    ModifiableStat? modifiedStat;
    BaseDuration? duration;
    BaseDurationTimer? timer;

    /// <param name="synchronizeDuration">The copy ends when its source ends.</param>
    protected BaseModifier(BaseModifier source, bool synchronizeDuration) : this(source.TargetStat, source.ModifierType, source.Affinity, source.Value, source.Order)
    {
        if (synchronizeDuration)
            source.OnEnd += OnDurationEnd;
    }

    /// <summary>Whether it helps or hurts follows from the sign.</summary>
    protected BaseModifier(EStat targetStat, float value, EModifierType modifierType)
        : this(targetStat, value, modifierType, (modifierType == EModifierType.Substruction ? value < 0 : value > 0) ? EEffectAffinity.Buff : EEffectAffinity.Debuff) { }

    protected BaseModifier(EStat targetStat, float value, EModifierType modifierType, EEffectAffinity affinity) : this(targetStat, modifierType, affinity, value, (int)modifierType) { }

    protected BaseModifier(EStat targetStat, EModifierType modifierType, EEffectAffinity affinity, float value, int order)
    {
        TargetStat = targetStat;
        ModifierType = modifierType;
        Affinity = affinity;
        Value = value;
        Order = order;
    }

    public Action? OnEnd { get; set; }
    public EStat TargetStat { get; }
    /// <summary>None once it has ended: whoever still holds it then applies nothing.</summary>
    public EModifierType ModifierType { get; private set; }
    public EEffectAffinity Affinity { get; }
    public float Value { get; set; }
    public int Order { get; }
    public bool IsEnded { get; private set; }

    /// <summary>Binds the modifier to a stat without adding it there.</summary>
    public void SetModifiedStat(ModifiableStat? stat) => modifiedStat = stat;

    public float Apply(float raw) => ModifierType switch
    {
        EModifierType.Substruction => raw - Value,
        EModifierType.Addition => raw + Value,
        EModifierType.Percentage => raw + Value * 0.01f * raw,
        EModifierType.Multiplication => raw * Value,
        EModifierType.Substitution => Value,
        _ => raw,
    };

    /// <summary>Halves go to the even neighbour.</summary>
    public int Apply(int raw) => (int)MathF.Round(Apply((float)raw));

    public virtual void OnDurationEnd()
    {
        if (IsEnded)
            return;
        IsEnded = true;
        ModifiableStat? stat = modifiedStat;
        modifiedStat = null;
        stat?.RemoveModifier(this);
        Value = 0;
        ModifierType = EModifierType.None;
        duration = null;
        timer = null;
        OnEnd?.Invoke();
    }

    public virtual void SetDuration(BaseDuration? duration) => this.duration = duration;
    public virtual BaseDuration? GetDuration() => duration;
    public virtual void SetTimer(BaseDurationTimer? timer) => this.timer = timer;
    public virtual BaseDurationTimer? GetTimer() => timer;

    /// <summary>Such as "Hp+50%".</summary>
    public override string ToString() => $"{UtilEnum.NameOf(TargetStat)}{Modifier.ToSymbol(this)}{Value}{(ModifierType == EModifierType.Percentage ? "%" : "")}";
}

class Modifier : BaseModifier
{
    public Modifier(BaseModifier source, bool synchronizeDuration) : base(source, synchronizeDuration) { }
    public Modifier(EStat targetStat, float value, EModifierType modifierType) : base(targetStat, value, modifierType) { }
    public Modifier(EStat targetStat, float value, EModifierType modifierType, EEffectAffinity affinity) : base(targetStat, value, modifierType, affinity) { }
    public Modifier(EStat targetStat, EModifierType modifierType, EEffectAffinity affinity, float value, int order) : base(targetStat, modifierType, affinity, value, order) { }

    /// <summary>A saved modifier with its duration running. The caller adds it to its stat.</summary>
    public static Modifier? Parse(ModifierSaveData? record)
    {
        if (!UtilEnum.TryParse(record?.Stat, out EStat stat) || !UtilEnum.TryParse(record?.ModifierType, out EModifierType type))
            return null;
        var modifier = new Modifier(stat, record!.Value, type, UtilEnum.QuickParse<EEffectAffinity>(record.Affinity));
        BaseDuration.NewDuration(record.Duration)?.Start(modifier);
        return modifier;
    }

    public static string ToSymbol(BaseModifier modifier) => modifier.ModifierType switch
    {
        EModifierType.Addition or EModifierType.Percentage when modifier.Value > 0 => "+",
        EModifierType.Multiplication => "*",
        EModifierType.Substitution => "=",
        _ => "",
    };

    /// <summary>An addition that ends with the duration, with the end of the combat when there is none. The caller adds it to the stat.</summary>
    public static Modifier Plus(int amount, BaseDuration? duration = null, ModifiableStat? stat = null)
    {
        var modifier = new Modifier(EStat.None, amount, EModifierType.Addition);
        modifier.SetModifiedStat(stat);
        (duration ?? BaseDuration.EndOfCombat).Start(modifier);
        return modifier;
    }

    /// <summary>One more; locks and options are counted so.</summary>
    public static Modifier PlusOne(BaseDuration? duration = null, ModifiableStat? stat = null) => Plus(1, duration, stat);
}
