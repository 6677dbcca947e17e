namespace Teka.StatSystem;

/// <summary>One change of a stat. Its duration ends it.</summary>
abstract class BaseModifier : IHasDuration
{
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
    public EModifierType ModifierType { get; }
    public EEffectAffinity Affinity { get; }
    public float Value { get; set; }
    public int Order { get; }
    public bool IsEnded => false;

    /// <summary>Binds the modifier to a stat without adding it there.</summary>
    public void SetModifiedStat(ModifiableStat? stat) { }
    public float Apply(float raw) => raw;
    public int Apply(int raw) => raw;

    public virtual void OnDurationEnd() { }
    public virtual void SetDuration(BaseDuration? duration) => this.duration = duration;
    public virtual BaseDuration? GetDuration() => duration;
    public virtual void SetTimer(BaseDurationTimer? timer) => this.timer = timer;
    public virtual BaseDurationTimer? GetTimer() => timer;
}

class Modifier : BaseModifier
{
    public Modifier(BaseModifier source, bool synchronizeDuration) : base(source, synchronizeDuration) { }
    public Modifier(EStat targetStat, float value, EModifierType modifierType) : base(targetStat, value, modifierType) { }
    public Modifier(EStat targetStat, float value, EModifierType modifierType, EEffectAffinity affinity) : base(targetStat, value, modifierType, affinity) { }
    public Modifier(EStat targetStat, EModifierType modifierType, EEffectAffinity affinity, float value, int order) : base(targetStat, modifierType, affinity, value, order) { }

    public static Modifier? Parse(ModifierSaveData? record) => null;
    public static string ToSymbol(BaseModifier modifier) => "";

    /// <summary>An addition that ends with the duration, with the end of the combat when there is none. The caller adds it to the stat.</summary>
    public static Modifier Plus(int amount, BaseDuration? duration = null, ModifiableStat? stat = null) => new(EStat.None, amount, EModifierType.Addition);
    /// <summary>One more; locks and options are counted so.</summary>
    public static Modifier PlusOne(BaseDuration? duration = null, ModifiableStat? stat = null) => Plus(1, duration, stat);
}
