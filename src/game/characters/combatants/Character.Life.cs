/*
 * Covers the course of a character through a battle: entering, leaving, attacking, dying and
 * coming back. The virtual steps let a kind of character put in its own handling, as AiCharacter
 * does for entering, escaping, dying and reviving.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    /// <summary>Its death has been posted and not yet undone.</summary>
    protected bool IsDying { get; set; }

    public virtual void EnterBattle(Battle? battle, bool isOnEnterTrigger) { }

    public void LeaveBattle() { }

    public virtual IEnumerator<Wait> Escape() { yield break; }

    public virtual IEnumerator<Wait> Attack(Damage damage, List<ICharacter> targets, bool isMelee) { yield break; }

    public virtual IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDmg) { yield break; }

    public virtual void DeathCleanup() { }

    public virtual IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent) { yield break; }

    public IEnumerator<Wait> EndRevive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent) { yield break; }

    public virtual void ReviveCleanup() { }

    /// <summary>
    /// The action is named by its type alone, so no instance is needed. Enable must be given the
    /// same T to refer to the same kind of action.
    /// </summary>
    public IEnumerator<Wait> Disable<T>(BaseDuration? duration) where T : BaseAction { yield break; }

    public IEnumerator<Wait> Enable<T>() where T : BaseAction { yield break; }
}
