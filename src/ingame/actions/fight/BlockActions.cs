/*
 * Gives, breaks and clears block. Guard tells its targets first and leaves the giving to a
 * GainBlock, so that what the news sets off can still change the amount. GainBlock therefore asks
 * the ability again when it resolves. Breaking and clearing need no such step and go straight to
 * the targets.
 */
namespace Teka.ActionSystem;

/// <summary>Gives block, after everybody has heard that it is coming.</summary>
class Guard(IActionUser? actionUser, BaseTarget? target, int guard) : BaseCharacterAction(actionUser, target, guard, 1), ICombatAction
{
    public Guard(int guard) : this(Player.Hero, BaseTarget.Hero, guard) { }

    protected override IEnumerator<Wait> DoResolve()
    {
        // Read once, so that those who are told are also those who get the block.
        List<ICharacter> targets = Targets;
        foreach (ICharacter target in targets)
            GameEvents.RaiseEvent(new WillGuard(target, ActionUser, Intensity));
        yield return default;
        var gain = new GainBlock(ActionUser, targets, SourceAbility, Intensity);
        // An immediate Guard resolves the gain inside its own run; otherwise the gain goes on the
        // chain as an action of its own.
        if (IsImmediate)
            yield return Wait.For(gain.ResolveWithin());
        else
            Post(gain);
    }
}

/// <summary>The block of a <see cref="Guard"/>, as much as its ability gives by now.</summary>
class GainBlock : BaseCharacterAction, ICombatAction
{
    public GainBlock(IActionUser? actionUser, List<ICharacter> targets, BaseAbility? sourceAbility, int amount) : base(actionUser, new Target([.. targets]), amount, 1)
        => SourceAbility = sourceAbility;

    protected override IEnumerator<Wait> DoResolve()
    {
        // A Guard announced with 5 whose ability has risen to 7 by now gives 7. Without an ability
        // the announced amount stays.
        int amount = SourceAbility?.AbilityLevel ?? Intensity;
        return RessolveSynchronously(character => character.Guard(amount, null));
    }
}

class BreakGuard(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    public BreakGuard() : this(Player.Hero, BaseTarget.RandomEnemy) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(character => character.GuardBreak(ActionUser, default));
}

class ResetBlock(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICombatAction
{
    public ResetBlock() : this(Player.Hero, BaseTarget.Hero) { }
    public ResetBlock(BaseTarget? target) : this(null, target) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(character => character.ResetGuard());
}
