/*
 * Describes actions that apply, remove, change or intensify statuses. Most pass user, target, id
 * or match, a number and repeats to BaseStatusAction and keep one extra setting of their own.
 * Applying is aimed at a random enemy by default, removing and modifying at the hero. Expiring is
 * a removal bound to one given status, and intensifying works on characters with a status
 * condition instead of an id.
 */
namespace Teka.ActionSystem;

class ApplyStatus : BaseStatusAction
{
    /// <summary>
    /// The override has no default, so a caller that wants the status' own intensity must pass a
    /// negative number such as -1; 0 counts as an override.
    /// </summary>
    public ApplyStatus(string statusID, int stacks, int repeats, int intensityOverride) : base(Player.Hero, BaseTarget.RandomEnemy, statusID, null, stacks, repeats) => IntensityOverride = intensityOverride;
    public ApplyStatus(BaseMatch? statusMatch, int stacks, int repeats, int intensityOverride) : base(Player.Hero, BaseTarget.RandomEnemy, "", statusMatch, stacks, repeats) => IntensityOverride = intensityOverride;
    /// <summary>
    /// Has no repeats parameter: the base gets 1, and the last number is the intensity override,
    /// not a repeat count as in ModifyStatus.
    /// </summary>
    public ApplyStatus(IActionUser? actionUser, BaseTarget? target, string statusID, int stacks, int intensityOverride) : base(actionUser, target, statusID, null, stacks, 1) => IntensityOverride = intensityOverride;

    /// <summary>Takes the place of the status' own intensity; below 0 there is none.</summary>
    protected int IntensityOverride { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class RemoveStatus : BaseStatusAction, ICrossCombatAction
{
    public RemoveStatus(string statusID) : this(Player.Hero, BaseTarget.Hero, statusID) { }
    public RemoveStatus(BaseMatch? statusMatch) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) { }
    /// <summary>
    /// Selects by affinity instead of naming a status, by way of the overload with user and target.
    /// </summary>
    public RemoveStatus(EEffectAffinity statusAffinity) : this(Player.Hero, BaseTarget.Hero, statusAffinity) { }
    public RemoveStatus(IActionUser? actionUser, BaseTarget? target, string statusID) : base(actionUser, target, statusID, null, 0, 1) { }
    public RemoveStatus(IActionUser? actionUser, BaseTarget? target, EEffectAffinity statusAffinity) : base(actionUser, target, "", null, 0, 1) => StatusAffinity = statusAffinity;

    /// <summary>
    /// Set by the affinity constructors alone; removal by id or match leaves it at the enum
    /// default.
    /// </summary>
    protected EEffectAffinity StatusAffinity { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Wears one status down.</summary>
class ExpireStatus(Status status) : RemoveStatus(status.GetUser(), new Target(status.GetUser()!), status.GetID()), ILateAction
{
    /// <summary>
    /// The base receives just the id, with the status' user as both acting user and target. Keeping
    /// the instance lets this one be told apart from another status with the same id. The status
    /// must not be null, because its user and id are read during construction.
    /// </summary>
    protected Status Expiring { get; } = status;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ModifyStatus : BaseStatusAction
{
    public ModifyStatus(string statusID, EModifierType modification, int amount, int repeats) : this(Player.Hero, BaseTarget.Hero, statusID, modification, amount, repeats) { }
    public ModifyStatus(BaseMatch? statusMatch, EModifierType modification, int amount, int repeats) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, amount, repeats) => Modification = modification;
    /// <summary>
    /// The amount goes into the base slot that ApplyStatus uses for stacks, and Modification says
    /// how it is to be combined.
    /// </summary>
    public ModifyStatus(IActionUser? actionUser, BaseTarget? target, string statusID, EModifierType modification, int amount, int repeats) : base(actionUser, target, statusID, null, amount, repeats) => Modification = modification;

    protected EModifierType Modification { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Strengthens statuses without giving them more stacks.</summary>
class IntensifyStatus(StatusMatch? condition, IActionUser? actionUser, BaseTarget? target, EModifierType modificationType, int intensity, int repeats)
    : BaseCharacterAction(actionUser, target, intensity, repeats), ICombatAction, IOngoingAction
{
    /// <summary>
    /// Leaves user and target null rather than choosing the hero, with an intensity and repeat
    /// count of 1.
    /// </summary>
    public IntensifyStatus(StatusMatch? condition, EModifierType modificationType) : this(condition, null, null, modificationType, 1, 1) { }

    /// <summary>
    /// Null until set from outside, as neither constructor takes a duration.
    /// </summary>
    public BaseDuration? Duration { get; set; }
    /// <summary>
    /// May be null, since both constructors accept that; it filters statuses, while the target
    /// chooses characters.
    /// </summary>
    protected StatusMatch? Condition { get; } = condition;
    protected EModifierType ModificationType { get; } = modificationType;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
