/*
 * Runs the beats of a fight that deal no damage: an escape, a pause that changes nothing, and a
 * cut-in that waits for its turn to play.
 */
namespace Teka.ActionSystem;

class Escape(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    public Escape() : this(Player.Hero, BaseTarget.Hero) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(character => character.Escape());
}

class DoNothing() : TargetiveAction<ICharacter>(Player.Hero, null, 0, 1), ICombatAction
{
    protected override IEnumerator<Wait> DoResolve() { yield return default; }
}

class StartCutin(string cutinID, IActionUser? actionUser, int intensity, int repeats) : BaseCharacterAction(actionUser, null, intensity, repeats), ICombatAction
{
    protected override IEnumerator<Wait> DoResolve()
    {
        // Checks again after each yield until the voice line has ended, so the cut-in does not
        // start over it.
        while (VoiceActor.AudioSource is { IsPlaying: true })
            yield return default;
        // Raised before playback, so listeners hear of the cut-in first. A user that is no
        // character goes in as null.
        GameEvents.RaiseEvent(new CutInEvent(ActionUser as ICharacter, null, false));
        yield return Wait.For(CutIn.Play(cutinID, SourceAbility?.Source));
    }
}
