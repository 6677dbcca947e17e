/*
 * Handles guard, damage, healing and the modifiers that change damage dealt or taken. The steps
 * that return Wait are iterators, so they take effect as the caller steps them and not at the
 * call. The signatures narrow from a Damage with its action down to a bare amount of HP.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    /// <summary>While set, no HP is lost.</summary>
    public void SetInvulnerable(bool isImmortal) { }

    public bool IsDead() => true;

    public bool IsLosingHp() => false;

    public int GetHpLossTarget() => 0;

    public IEnumerator<Wait> Block(ITargetable? attacker, Damage incomingDamage, IDamagingAction? damagingAction) { yield break; }

    public IEnumerator<Wait> GuardBreak(ITargetable? attacker, Damage damage) { yield break; }

    public IEnumerator<Wait> Guard(int guard, ITargetable? buffer) { yield break; }

    public IEnumerator<Wait> ResetGuard() { yield break; }

    /// <summary>
    /// The dealer and the action may both be null, so code here cannot count on an attacker to
    /// answer to.
    /// </summary>
    public IEnumerator<Wait> TakeDamage(ITargetable? damageDealer, Damage damage, IDamagingAction? damagingAction) { yield break; }

    public IEnumerator<Wait> ApplyDamage(ITargetable? damageDealer, Damage damage, IDamagingAction? damagingAction) { yield break; }

    public IEnumerator<Wait> LoseHP(int amount, ITargetable? damageDealer, bool isLoseHpVFX) { yield break; }

    public IEnumerator<Wait> TryHeal(int amount, SceneObject? popupRoot) { yield break; }

    public void RecoverHp(int amount, SceneObject? popupRoot) { }

    /// <summary>
    /// Differs from RecoverHp by the case of one letter and by taking no popup root. C# treats the
    /// two as separate methods, not overloads.
    /// </summary>
    public void RecoverHP(int amount) { }

    public IEnumerator<Wait> ModifyDamageOutput(BaseDamageModifier damageModifier, BaseDuration? duration) { yield break; }

    /// <summary>
    /// Removal goes by damage source, so the caller need not keep the modifier that was added.
    /// </summary>
    public IEnumerator<Wait> RemoveDamageModifier(EDamageSource source) { yield break; }

    public IEnumerator<Wait> AddResistance(BaseDamageModifier resistance, BaseDuration? duration) { yield break; }

    public IEnumerator<Wait> RemoveResistance(EDamageSource source) { yield break; }
}
