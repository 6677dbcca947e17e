/*
 * Describes actions that add, remove or change powers on a target. Every class hands user, target,
 * id or match, stacks and repeats to BasePowerAction, and the short constructors fill in the hero
 * as user. A power is chosen either by id or by a match, never by both. Adding and modifying are
 * aimed at the hero by default, removing at a random enemy.
 */
namespace Teka.ActionSystem;

class AddPower : BasePowerAction
{
    public AddPower(string powerID, int stacks, int repeats) : this(Player.Hero, BaseTarget.Hero, powerID, stacks, repeats) { }
    public AddPower(BaseMatch? powerMatching, int stacks, int repeats) : this(Player.Hero, BaseTarget.Hero, powerMatching, stacks, repeats) { }
    public AddPower(IActionUser? actionUser, BaseTarget? target, string powerID, int stacks, int repeats) : base(actionUser, target, powerID, null, stacks, repeats) { }
    /// <summary>
    /// A match takes the place of an id, and the power argument that the id overload leaves null is
    /// filled instead.
    /// </summary>
    public AddPower(IActionUser? actionUser, BaseTarget? target, BaseMatch? powerMatching, int stacks, int repeats) : base(actionUser, target, "", powerMatching, stacks, repeats) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class AddTemporaryPower(IActionUser? actionUser, BaseTarget? target, string powerID, int stacks, int repeats)
    : BasePowerAction(actionUser, target, powerID, null, stacks, repeats), IOngoingAction
{
    public AddTemporaryPower(string powerID, int stacks, int repeats) : this(Player.Hero, BaseTarget.Hero, powerID, stacks, repeats) { }

    /// <summary>
    /// No constructor sets this, so it is null until the creator of the action assigns it.
    /// </summary>
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class RemovePower : BasePowerAction
{
    /// <summary>
    /// The default target is a random enemy, so taking a power off the hero needs the overload with
    /// an explicit target.
    /// </summary>
    public RemovePower(string powerID) : this(Player.Hero, BaseTarget.RandomEnemy, powerID) { }
    public RemovePower(BaseMatch? powerMatching) : base(Player.Hero, BaseTarget.RandomEnemy, "", powerMatching, 0, 1) { }
    public RemovePower(IActionUser? actionUser, BaseTarget? target, string powerID) : base(actionUser, target, powerID, null, 0, 1) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ModifyPower : BasePowerAction
{
    public ModifyPower(string powerID, EModifierType modification, int stacks, int repeats) : this(Player.Hero, BaseTarget.Hero, powerID, modification, stacks, repeats) { }
    /// <summary>
    /// Calls the base directly, since the overload with user and target accepts an id but no match.
    /// </summary>
    public ModifyPower(BaseMatch? powerMatch, EModifierType modification, int stacks, int repeats) : base(Player.Hero, BaseTarget.Hero, "", powerMatch, stacks, repeats) => Modification = modification;
    public ModifyPower(IActionUser? actionUser, BaseTarget? target, string powerID, EModifierType modification, int stacks, int repeats) : base(actionUser, target, powerID, null, stacks, repeats) => Modification = modification;

    /// <summary>
    /// Says how the stacks given to the base are to be combined with the power; the number alone
    /// does not tell.
    /// </summary>
    protected EModifierType Modification { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
