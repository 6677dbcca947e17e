/*
 * Changes life directly, by handing the action's intensity to each target's own LoseHP or TryHeal.
 */
namespace Teka.ActionSystem;

/// <summary>Takes life past block and resistances.</summary>
class LoseHP(IActionUser? attacker, BaseTarget? target, int hpLoss) : BaseCharacterAction(attacker, target, hpLoss, 1), ICrossCombatAction, IDamagingAction
{
    public LoseHP(int hpLoss) : this(Player.Hero, BaseTarget.Hero, hpLoss) { }

    /// <summary>
    /// Names Misc and not Attack, so whoever asks for the source can tell this loss from a blow.
    /// </summary>
    public EDamageSource GetDamageSource() => EDamageSource.Misc;
    public EDamagePattern GetDamagePattern() => EDamagePattern.Normal;

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(character => character.LoseHP(Intensity, ActionUser, true));
}

/// <summary>
/// DrainLife also makes one with the sum it has drained, which is 0 if nothing was lost.
/// </summary>
class Heal(IActionUser? healer, BaseTarget? target, int healAmount) : BaseCharacterAction(healer, target, healAmount, 1), ICrossCombatAction
{
    public Heal(int healAmount) : this(Player.Hero, BaseTarget.Hero, healAmount) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(character => character.TryHeal(Intensity, null));
}
