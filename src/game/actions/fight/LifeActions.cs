/*
 * Changes life itself, after block or without regard to an attack. TakeDamageAction keeps its
 * figures in a Damage and gives the base intensity 0, while LoseHP and Heal hand their amount over
 * as intensity. The first two also report a source and a pattern as damaging actions.
 */
namespace Teka.ActionSystem;

/// <summary>The part of an attack that lands on life.</summary>
class TakeDamageAction(IActionUser? damageDealer, BaseTarget target, Damage damage, IDamagingAction? damagingAction)
    : BaseCharacterAction(damageDealer, target, 0, 1), ICrossCombatAction, IDamagingAction
{
    /// <summary>
    /// Puts the targets into a new collection, so the caller may change its list afterwards.
    /// </summary>
    public TakeDamageAction(IActionUser? damageDealer, List<ICharacter> targets, Damage damage, IDamagingAction? damagingAction)
        : this(damageDealer, new Target([.. targets]), damage, damagingAction) { }

    protected Damage Damage { get; } = damage;
    protected IDamagingAction? DamagingAction { get; } = damagingAction;

    public EDamageSource GetDamageSource() => Damage.Source;
    public EDamagePattern GetDamagePattern() => Damage.Property;
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class LoseHP(IActionUser? attacker, BaseTarget? target, int hpLoss) : BaseCharacterAction(attacker, target, hpLoss, 1), ICrossCombatAction, IDamagingAction
{
    public LoseHP(int hpLoss) : this(Player.Hero, BaseTarget.Hero, hpLoss) { }

    /// <summary>
    /// There is no Damage to ask here, so source and pattern are constants, the same for a loss of
    /// 1 or 20.
    /// </summary>
    public EDamageSource GetDamageSource() => EDamageSource.Misc;
    public EDamagePattern GetDamagePattern() => EDamagePattern.Normal;
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class Heal(IActionUser? healer, BaseTarget? target, int healAmount) : BaseCharacterAction(healer, target, healAmount, 1), ICrossCombatAction
{
    public Heal(int healAmount) : this(Player.Hero, BaseTarget.Hero, healAmount) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
