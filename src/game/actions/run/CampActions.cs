/*
 * Describes lasting changes to camps: options added or removed, and healing modified. The duration
 * goes to LastingEncounterAction with an intensity of 0, so the option or modifier carries the
 * actual change.
 */
namespace Teka.ActionSystem;

class AddCampOption(ECampOption option, BaseDuration? duration) : LastingEncounterAction(0, duration)
{
    protected ECampOption Option { get; } = option;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class RemoveCampOption(ECampOption option, BaseDuration? duration) : LastingEncounterAction(0, duration)
{
    protected ECampOption Option { get; } = option;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ModifyCampHeal(BaseModifier modifier, bool isFlat, BaseDuration? duration) : LastingEncounterAction(0, duration)
{
    /// <summary>
    /// The sign alone decides the affinity, whatever the modification type: -0.5 becomes a debuff,
    /// while 0 and 0.5 become buffs.
    /// </summary>
    public ModifyCampHeal(float amount, EModifierType modification, bool isFlat, BaseDuration? duration)
        : this(new Modifier(EStat.None, amount, modification, amount < 0 ? EEffectAffinity.Debuff : EEffectAffinity.Buff), isFlat, duration) { }

    protected BaseModifier Modifier { get; } = modifier;
    protected bool IsFlat { get; } = isFlat;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
