/*
 * Declares what a target needs to be hurt, healed and killed. Changes to life and resistances are
 * coroutines that a caller can wait for, while the queries and the damage preview are plain calls.
 * A preview that was started stays until EndDamagePreview.
 */
namespace Teka;

interface IDamageable : ITargetable
{
    DamageResistance GetResistances();
    void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage);
    void EndDamagePreview();
    IEnumerator<Wait> TakeDamage(ITargetable? damageDealer, Damage damage, IDamagingAction? damagingAction);
    IEnumerator<Wait> LoseHP(int amount, ITargetable? damageDealer, bool isLoseHpVFX);
    IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDamage);
    bool IsDead();
    IEnumerator<Wait> TryHeal(int amount, SceneObject? popupRoot);
    IEnumerator<Wait> AddResistance(BaseDamageModifier resistance, BaseDuration? duration);
    IEnumerator<Wait> RemoveResistance(EDamageSource source);
}
