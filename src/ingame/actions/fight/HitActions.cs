/*
 * Carries a blow from the attack to its targets. DealDamage posts a TakeDamageAction for
 * unblockable damage and a BlockAction for the rest; they differ only in what Hit calls on the
 * target. The shared DoResolve starts the hits as a routine of their own, which may outlast the
 * action. Whoever needs the real end, as HarvestMana does, watches IsLanding.
 */
namespace Teka.ActionSystem;

/// <summary>The part of an attack that lands. Play goes on at the battle's pace while the blow is still shown.</summary>
abstract class HitAction(IActionUser? damageDealer, List<ICharacter> targets, Damage damage, IDamagingAction? damagingAction)
    : BaseCharacterAction(damageDealer, new Target([.. targets]), 0, 1), IDamagingAction
{
    /// <summary>
    /// Null until the action resolves, so IsLanding is false before the blow as well as after it.
    /// </summary>
    Routine? landing;

    /// <summary>Somebody still loses life or blocks.</summary>
    public bool IsLanding => landing is { HasEnded: false };

    protected Damage Damage { get; } = damage;
    protected IDamagingAction? DamagingAction { get; } = damagingAction;

    public EDamageSource GetDamageSource() => Damage.Source;
    public EDamagePattern GetDamagePattern() => Damage.Property;

    protected abstract IEnumerator<Wait> Hit(ICharacter target);

    protected override IEnumerator<Wait> DoResolve()
    {
        landing = GameTick.RunCoroutine(RessolveSynchronously(Hit));
        BattleTempo tempo = Battle.Tempo;
        // A tempo above 0 frees the chain after that pause, even if the hits still run. At 0 the
        // action waits for the hits themselves.
        yield return tempo.DamageTempo > 0 ? Wait.For(tempo.WaitForDamageTempo()) : Wait.For(landing);
    }
}

class TakeDamageAction(IActionUser? damageDealer, List<ICharacter> targets, Damage damage, IDamagingAction? damagingAction)
    : HitAction(damageDealer, targets, damage, damagingAction), ICrossCombatAction
{
    protected override IEnumerator<Wait> Hit(ICharacter target) => target.TakeDamage(ActionUser, Damage, DamagingAction);
}

/// <summary>A hit that meets block first.</summary>
class BlockAction(IActionUser? damageDealer, List<ICharacter> blockers, Damage damage, IDamagingAction? damagingAction)
    : HitAction(damageDealer, blockers, damage, damagingAction), ICombatAction
{
    protected override IEnumerator<Wait> Hit(ICharacter target) => target.Block(ActionUser, Damage, DamagingAction);
}
