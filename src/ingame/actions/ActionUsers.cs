/*
 * Lets Disable and Enable reach whoever they target, and lets BaseAction.Post ask IsActionDisabled
 * before it puts an action on the chain.
 */
namespace Teka.ActionSystem;

/// <summary>Who can act: a character.</summary>
interface IActionUser : ITargetable
{
    ActionRestriction GetRestrictions();
    bool IsActionDisabled(BaseAction? action);
    IEnumerator<Wait> Disable<T>(BaseDuration? duration) where T : BaseAction;
    IEnumerator<Wait> Enable<T>() where T : BaseAction;
}

interface IAttacker : IActionUser
{
    IEnumerator<Wait> Attack(Damage damage, List<ICharacter> targets, bool isMelee);
}
