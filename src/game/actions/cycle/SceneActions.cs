/*
 * Holds three actions that neither hurt nor protect: an escape, an idle action and a cut-in chosen
 * by id. Each hands its user, intensity and repeats to its base.
 */
namespace Teka.ActionSystem;

class Escape(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    public Escape() : this(Player.Hero, BaseTarget.Hero) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class DoNothing(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<ICharacter>(actionUser, target, intensity, repeats), ICombatAction
{
    public DoNothing() : this(Player.Hero, null, 0, 1) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// Takes no target from the caller and gives the base null; the id says what to show.
/// </summary>
class StartCutin(string cutinID, IActionUser? actionUser, int intensity, int repeats) : BaseCharacterAction(actionUser, null, intensity, repeats), ICombatAction
{
    protected string CutinID { get; } = cutinID;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
