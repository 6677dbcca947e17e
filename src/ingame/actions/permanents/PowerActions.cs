/*
 * Adds, removes and modifies powers on the targets of an action. Each class passes ForEachPower a
 * callback, which gets a model and the collection that holds the target's powers and returns the
 * coroutine that changes it. Powers are chosen by ID or by a match, depending on the constructor.
 * Intensity serves as the stack count of a new power and, in ModifyPower, as the amount of the
 * change.
 */
namespace Teka.ActionSystem;

class AddPower : BasePowerAction
{
    public AddPower(string powerID, int stacks, int repeats) : this(Player.Hero, BaseTarget.Hero, powerID, stacks, repeats) { }
    public AddPower(BaseMatch? powerMatching, int stacks, int repeats) : base(Player.Hero, BaseTarget.Hero, "", powerMatching, stacks, repeats) { }
    /// <summary>
    /// The copy and transfer actions come in here, as they name user and recipient themselves. A
    /// user who isn't an ICharacter is passed on as null when the power is added.
    /// </summary>
    public AddPower(IActionUser? actionUser, BaseTarget? target, string powerID, int stacks, int repeats) : base(actionUser, target, powerID, null, stacks, repeats) { }

    protected override IEnumerator<Wait> DoResolve() => ForEachPower((model, held) => held.AddPermanent(ActionUser as ICharacter, new Power(model, Intensity), false));
}

class AddTemporaryPower(string powerID, int stacks, int repeats) : BasePowerAction(Player.Hero, BaseTarget.Hero, powerID, null, stacks, repeats), IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() => ForEachPower((model, held) =>
    {
        var power = new TemporaryPower(model, Intensity);
        // The duration is started on this one instance before it is added, so each callback has to
        // make its own TemporaryPower.
        this.GetDuration().Start(power);
        return held.AddPermanent(ActionUser as ICharacter, power, false);
    });
}

class RemovePower : BasePowerAction
{
    public RemovePower(string powerID) : base(Player.Hero, BaseTarget.RandomEnemy, powerID, null, 0, 1) { }
    public RemovePower(BaseMatch? powerMatching) : base(Player.Hero, BaseTarget.RandomEnemy, "", powerMatching, 0, 1) { }

    protected override IEnumerator<Wait> DoResolve() => ForEachPower((model, held) => held.RemovePermanent<Power>(model.ID));
}

class ModifyPower : BasePowerAction
{
    readonly EModifierType modification;

    public ModifyPower(string powerID, EModifierType modification, int stacks, int repeats) : base(Player.Hero, BaseTarget.Hero, powerID, null, stacks, repeats) => this.modification = modification;
    public ModifyPower(BaseMatch? powerMatch, EModifierType modification, int stacks, int repeats) : base(Player.Hero, BaseTarget.Hero, "", powerMatch, stacks, repeats) => this.modification = modification;

    protected override IEnumerator<Wait> DoResolve() => ForEachPower((model, held) => held.ModifyPermanent<Power>(model.ID, modification, Intensity));
}
