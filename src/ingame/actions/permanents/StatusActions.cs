/*
 * Applies, removes, wears down and changes statuses on characters. ApplyStatus, ModifyStatus and
 * the removal by ID or match go through ForEachStatus, whose callback gets a model and a target's
 * collection and returns the coroutine to wait for. Removing a whole side needs no model and goes
 * straight to the collections. ExpireStatus builds on RemoveStatus and falls back on it when the
 * last stack is gone.
 */
namespace Teka.ActionSystem;

class ApplyStatus : BaseStatusAction
{
    /// <summary>Takes the place of the status' own intensity; below 0 there is none.</summary>
    readonly int intensityOverride;

    public ApplyStatus(string statusID, int stacks, int repeats, int intensityOverride) : base(Player.Hero, BaseTarget.RandomEnemy, statusID, null, stacks, repeats) => this.intensityOverride = intensityOverride;
    public ApplyStatus(BaseMatch? statusMatch, int stacks, int repeats, int intensityOverride) : base(Player.Hero, BaseTarget.RandomEnemy, "", statusMatch, stacks, repeats) => this.intensityOverride = intensityOverride;
    /// <summary>
    /// The last number is the intensity override, not the repeats as in AddPower; repeats are fixed
    /// at 1 here.
    /// </summary>
    public ApplyStatus(IActionUser? actionUser, BaseTarget? target, string statusID, int stacks, int intensityOverride) : base(actionUser, target, statusID, null, stacks, 1) => this.intensityOverride = intensityOverride;

    protected override IEnumerator<Wait> DoResolve() => ForEachStatus(Apply);

    IEnumerator<Wait> Apply(StatusModel model, PermanentCollection held)
    {
        var status = new Status(model, Intensity);
        // 0 is a real override and gives the status an intensity of 0, while -1 keeps what the
        // constructor of Status set. It comes before AddPermanent so that the status is added with
        // its final value.
        if (intensityOverride >= 0)
            status.Intensity.OverrideRawValue(intensityOverride);
        return held.AddPermanent(ActionUser as ICharacter, status, false);
    }
}

class RemoveStatus : BaseStatusAction, ICrossCombatAction
{
    /// <summary>Removes a whole side instead of named statuses.</summary>
    readonly EEffectAffinity? side;

    public RemoveStatus(BaseMatch? statusMatch) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) { }
    public RemoveStatus(EEffectAffinity statusAffinity) : base(Player.Hero, BaseTarget.Hero, "", null, 0, 1) => side = statusAffinity;
    public RemoveStatus(IActionUser? actionUser, BaseTarget? target, string statusID) : base(actionUser, target, statusID, null, 0, 1) { }

    protected override IEnumerator<Wait> DoResolve() => side is { } affinity
        ? RessolveAsynchronously(target => target.GetPermanentCollection().RemovePermanents<Status>(affinity))
        : ForEachStatus((model, held) => held.RemovePermanent<Status>(model.ID));
}

/// <summary>Wears one status down by a stack.</summary>
class ExpireStatus(Status status) : RemoveStatus(status.GetUser(), status.GetUser() is { } carrier ? new Target(carrier) : null, status.GetID()), ILateAction
{
    // The stack is taken from the status object itself. From 3 stacks it goes to 2 and the action
    // ends; from 1 it goes to 0 and the inherited removal runs, by the status' ID on its carrier.
    protected override IEnumerator<Wait> DoResolve()
    {
        status.DecreaseStacks(1);
        if (status.Stacks.CurrentValue < 1)
            yield return Wait.For(base.DoResolve());
    }
}

class ModifyStatus : BaseStatusAction
{
    readonly EModifierType modification;

    public ModifyStatus(string statusID, EModifierType modification, int amount, int repeats) : base(Player.Hero, BaseTarget.Hero, statusID, null, amount, repeats) => this.modification = modification;
    public ModifyStatus(BaseMatch? statusMatch, EModifierType modification, int amount, int repeats) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, amount, repeats) => this.modification = modification;

    /// <summary>
    /// Intensity is the amount the modification works with, not the intensity of the status.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve() => ForEachStatus((model, held) => held.ModifyPermanent<Status>(model.ID, modification, Intensity));
}

/// <summary>Strengthens statuses without giving them more stacks.</summary>
class IntensifyStatus(StatusMatch? condition, EModifierType modificationType) : BaseCharacterAction(null, null, 1, 1), ICombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(Intensify);

    IEnumerator<Wait> Intensify(ICharacter target)
    {
        // Each matching status gets its own modifier and its own coroutine. These are started and
        // not waited for, so the action can end before they do.
        foreach (Status status in target.GetPermanentCollection().GetAll<Status>(EEffectAffinity.All))
            if (condition.IsMatchOrEmpty(status))
                GameTick.RunCoroutine(status.Intensify(new Modifier(EStat.Intensity, Intensity, modificationType), this.GetDuration()));
        yield return default;
    }
}
