/*
 * Declares guard and energy changes as coroutines of Wait steps, so that a caller can wait for one
 * before going on.
 */
namespace Teka.Encounters;

interface IBlocker
{
    IEnumerator<Wait> Block(ITargetable? attacker, Damage damage, IDamagingAction? damagingAction);
    IEnumerator<Wait> Guard(int guard, ITargetable? buffer);
    IEnumerator<Wait> GuardBreak(ITargetable? attacker, Damage damage);
    IEnumerator<Wait> ResetGuard();
}

interface IHasEnergy
{
    IEnumerator<Wait> GainEnergy(int amount, ITargetable? buffer);
    IEnumerator<Wait> ResetEnergy();
}
