/*
 * Covers block from its gain to its loss. Guard is the announced request and GainBlock the gain
 * that follows from it, with user and target taken over from the guard. BlockAction carries the
 * damage of an attack to the blockers, and the last two actions act on a target without an amount.
 */
namespace Teka.ActionSystem;

/// <summary>Gives block, after everybody has heard that it is coming.</summary>
class Guard(IActionUser? actionUser, BaseTarget? target, int guard) : BaseCharacterAction(actionUser, target, guard, 1), ICombatAction
{
    public Guard(int guard) : this(Player.Hero, BaseTarget.Hero, guard) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// User and target come from the guard but the amount does not, so a guard of 5 can end in a gain
/// of 7. A null guard leaves user and target null.
/// </summary>
class GainBlock(Guard? guard, int intensity) : BaseCharacterAction(guard?.ActionUser, guard?.Target, intensity, 1), ICombatAction
{
    public void IgnoreRepeats() { }
    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>The part of an attack that meets block.</summary>
class BlockAction(IActionUser? damageDealer, BaseTarget blockers, Damage damage, IDamagingAction? damagingAction)
    : BaseCharacterAction(damageDealer, blockers, 0, 1), ICombatAction, IDamagingAction
{
    /// <summary>
    /// The spread puts the blockers into a new collection, so later changes to the caller's list do
    /// not reach the target.
    /// </summary>
    public BlockAction(IActionUser? damageDealer, List<ICharacter> blockers, Damage damage, IDamagingAction? damagingAction)
        : this(damageDealer, new Target([.. blockers]), damage, damagingAction) { }

    protected Damage Damage { get; } = damage;
    protected IDamagingAction? DamagingAction { get; } = damagingAction;

    /// <summary>
    /// Answered from Damage, which holds the figures of the hit; the base intensity is 0.
    /// </summary>
    public EDamageSource GetDamageSource() => Damage.Source;
    public EDamagePattern GetDamagePattern() => Damage.Property;
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class BreakGuard(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    public BreakGuard() : this(Player.Hero, BaseTarget.RandomEnemy) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ResetBlock(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    public ResetBlock() : this(Player.Hero, BaseTarget.Hero) { }
    /// <summary>
    /// Has no user, unlike the form without arguments, which names Player.Hero.
    /// </summary>
    public ResetBlock(BaseTarget? target) : this(null, target) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
