/*
 * Describes actions that change the damage characters deal or take, and actions that undo such
 * changes. Adding takes a modifier as template, and a whole-number intensity goes to the base
 * beside it. Removing names no modifier but a damage source and an axis. The short constructors
 * choose the hero as both user and target and leave the duration null.
 */
namespace Teka.ActionSystem;

/// <summary>Changes the damage that characters deal.</summary>
class ModifyDamage(IActionUser? actionUser, BaseTarget? target, BaseDamageModifier damageModifier, BaseDuration? duration, int intensity = 0, int repeats = 1)
    : BaseCharacterAction(actionUser, target, intensity, repeats), ICrossCombatAction, IOngoingAction, ILoadableAction
{
    /// <summary>
    /// The percentage is used twice, as the modifier's value and as the intensity, so that the two
    /// agree.
    /// </summary>
    public ModifyDamage(int percent, int repeats)
        : this(Player.Hero, BaseTarget.Hero, new DamageModifier(EDamageSource.Attack, percent, EDamageModifierType.Percent), null, percent, repeats) { }
    /// <summary>
    /// Floor rounds down, not toward zero: a value of 12.7 gives intensity 12, and -12.5 gives -13.
    /// The modifier must not be null, as its value is read here.
    /// </summary>
    public ModifyDamage(BaseDamageModifier damageModifier, int repetitions)
        : this(Player.Hero, BaseTarget.Hero, damageModifier, null, (int)MathF.Floor(damageModifier.Value), repetitions) { }

    public BaseDuration? Duration { get; set; } = duration;
    /// <summary>
    /// The primary constructor does not derive the intensity from this: left out, it is 0 whatever
    /// the modifier's value, so callers there must pass a matching one.
    /// </summary>
    protected BaseDamageModifier DamageModifier { get; } = damageModifier;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class UnmodifyDamage(IActionUser? actionUser, BaseTarget? target, EDamageSource damageSource, EDamageModifierAxis targetAxis)
    : TargetiveAction<ICharacter>(actionUser, target, 0, 1), ICrossCombatAction
{
    public UnmodifyDamage(EDamageSource damageSource, EDamageModifierAxis targetAxis) : this(Player.Hero, BaseTarget.Hero, damageSource, targetAxis) { }

    /// <summary>
    /// Together with TargetAxis this describes which modifiers are meant; no reference to a
    /// particular modifier is kept.
    /// </summary>
    protected EDamageSource DamageSource { get; } = damageSource;
    protected EDamageModifierAxis TargetAxis { get; } = targetAxis;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Changes the damage that characters take: by the intensity, in the direction of the template's value.</summary>
class AddResistance(IActionUser? actionUser, BaseTarget? target, BaseDamageModifier resistance, BaseDuration? duration, int repeats)
    : BaseCharacterAction(actionUser, target, (int)MathF.Floor(resistance.Value), repeats), ICrossCombatAction, IOngoingAction, ILoadableAction
{
    /// <summary>
    /// Wraps the percentage in an attack modifier and chains twice; the primary constructor then
    /// takes the intensity from the modifier.
    /// </summary>
    public AddResistance(int percent, int repeats) : this(new DamageModifier(EDamageSource.Attack, percent, EDamageModifierType.Percent), repeats) { }
    public AddResistance(BaseDamageModifier resistance, int repeats) : this(Player.Hero, BaseTarget.Hero, resistance, null, repeats) { }

    /// <summary>
    /// Null from both short constructors; it can be set after construction.
    /// </summary>
    public BaseDuration? Duration { get; set; } = duration;
    /// <summary>
    /// Kept whole because the intensity passed to the base is floored and so loses any fraction: a
    /// value of 7.5 leaves 7 there.
    /// </summary>
    protected BaseDamageModifier Resistance { get; } = resistance;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class RemoveResistance(IActionUser? actionUser, BaseTarget? target, EDamageSource damageSource, EDamageModifierAxis targetAxis)
    : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    /// <summary>
    /// Aimed at the hero like UnmodifyDamage, but the class is marked for combat only, while
    /// UnmodifyDamage works across combats.
    /// </summary>
    public RemoveResistance(EDamageSource damageSource, EDamageModifierAxis targetAxis) : this(Player.Hero, BaseTarget.Hero, damageSource, targetAxis) { }

    protected EDamageSource DamageSource { get; } = damageSource;
    protected EDamageModifierAxis TargetAxis { get; } = targetAxis;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
