/*
 * Describes actions that keep statuses or powers off a target and actions that lift such blocks.
 * An instance is filled once by its constructor: user, target, an id or a match, and for most
 * forms an affinity. The short constructors put the hero in as user and pass on to a longer
 * constructor or straight to the base. The forms that name nothing to block or unblock set a flag
 * instead, which marks the action as covering everything. The blocks also carry a Duration; the
 * unblocks have none.
 */
namespace Teka.ActionSystem;

// Keep statuses or powers away by id, by condition or by affinity.

class BlockStatus : BaseStatusAction, ICrossCombatAction, IOngoingAction
{
    /// <summary>
    /// The null binds to the duration parameter of the user and target overload, so this blocks
    /// everything on the hero with no duration set.
    /// </summary>
    public BlockStatus() : this(Player.Hero, BaseTarget.Hero, null) { }
    public BlockStatus(BaseMatch? statusMatch, EEffectAffinity affinity) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) => Affinity = affinity;
    public BlockStatus(string statusID, EEffectAffinity affinity) : this(Player.Hero, BaseTarget.Hero, statusID, affinity, null) { }
    /// <summary>
    /// Passing a duration changes the target too: ("x", affinity) is aimed at the hero, while ("x",
    /// affinity, null) is aimed at a random enemy. Adding or dropping the last argument therefore
    /// moves the block to another side.
    /// </summary>
    public BlockStatus(string statusID, EEffectAffinity affinity, BaseDuration? duration) : this(Player.Hero, BaseTarget.RandomEnemy, statusID, affinity, duration) { }

    public BlockStatus(IActionUser? actionUser, BaseTarget? target, BaseDuration? duration) : base(actionUser, target, "", null, 0, 1)
    {
        // No id, match or affinity comes from the caller here, and Affinity keeps its enum
        // default, so this flag is what tells a full block from a filtered one.
        BlockAll = true;
        Duration = duration;
    }

    public BlockStatus(IActionUser? actionUser, BaseTarget? target, string statusID, EEffectAffinity affinity, BaseDuration? duration) : base(actionUser, target, statusID, null, 0, 1)
    {
        Affinity = affinity;
        Duration = duration;
    }

    /// <summary>
    /// Null unless a constructor was given one. It can still be set after construction, whereas
    /// Affinity and BlockAll are fixed.
    /// </summary>
    public BaseDuration? Duration { get; set; }
    protected EEffectAffinity Affinity { get; }
    protected bool BlockAll { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class BlockPower : BasePowerAction, ICrossCombatAction, IOngoingAction
{
    public BlockPower() : this(Player.Hero, BaseTarget.Hero, null) { }
    public BlockPower(string powerID, EEffectAffinity affinity) : base(Player.Hero, BaseTarget.Hero, powerID, null, 0, 1) => Affinity = affinity;

    /// <summary>
    /// As with statuses, the form with a duration is aimed at a random enemy and the one without at
    /// the hero. It goes straight to the base because no longer constructor here takes both an id
    /// and an affinity.
    /// </summary>
    public BlockPower(string powerID, EEffectAffinity affinity, BaseDuration? duration) : base(Player.Hero, BaseTarget.RandomEnemy, powerID, null, 0, 1)
    {
        Affinity = affinity;
        Duration = duration;
    }

    public BlockPower(IActionUser? actionUser, BaseTarget? target, BaseDuration? duration) : base(actionUser, target, "", null, 0, 1)
    {
        // Must be set here, since the parameterless constructor relies on this one to become a
        // full block.
        BlockAll = true;
        Duration = duration;
    }

    public BaseDuration? Duration { get; set; }
    protected EEffectAffinity Affinity { get; }
    protected bool BlockAll { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class UnblockStatus : BaseStatusAction
{
    public UnblockStatus() : this(Player.Hero, BaseTarget.Hero) { }
    public UnblockStatus(BaseMatch? statusMatch, EEffectAffinity affinity) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) => Affinity = affinity;
    public UnblockStatus(string statusID, EEffectAffinity affinity) : this(Player.Hero, BaseTarget.Hero, statusID, affinity) { }
    /// <summary>
    /// Also reached from the parameterless constructor; the flag stands in for the id, match and
    /// affinity that the other forms pass.
    /// </summary>
    public UnblockStatus(IActionUser? actionUser, BaseTarget? target) : base(actionUser, target, "", null, 0, 1) => UnblockAll = true;
    public UnblockStatus(IActionUser? actionUser, BaseTarget? target, string statusID, EEffectAffinity affinity) : base(actionUser, target, statusID, null, 0, 1) => Affinity = affinity;

    protected EEffectAffinity Affinity { get; }
    protected bool UnblockAll { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class UnblockPower : BasePowerAction
{
    public UnblockPower() : this(Player.Hero, BaseTarget.Hero) { }
    /// <summary>
    /// Powers are unblocked by id alone: unlike the status version there is no affinity to narrow
    /// it, even though a power block can be made with one.
    /// </summary>
    public UnblockPower(string powerID) : this(Player.Hero, BaseTarget.Hero, powerID) { }
    public UnblockPower(IActionUser? actionUser, BaseTarget? target) : base(actionUser, target, "", null, 0, 1) => UnblockAll = true;
    public UnblockPower(IActionUser? actionUser, BaseTarget? target, string powerID) : base(actionUser, target, powerID, null, 0, 1) { }

    protected bool UnblockAll { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
