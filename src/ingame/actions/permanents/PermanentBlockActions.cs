/*
 * Puts blocks on the permanent collections of the targets and lifts them again. A block can lie on
 * the whole type, on an affinity or on a single ID, and each kind has its own call to set and to
 * lift it. An action that blocks therefore picks the kinds it needs, while one that lifts
 * everything has to go through them all. How long a block lasts is settled when the action
 * resolves.
 */
namespace Teka.ActionSystem;

// Keep statuses or powers away: all of them, or by id and by affinity. Several blocks can be on one thing, and one action lifts them all.

class BlockStatus : BaseStatusAction, ICrossCombatAction, IOngoingAction
{
    readonly EEffectAffinity affinity;
    readonly bool blocksAll;

    /// <summary>
    /// Has no match to go by, so DoResolve must take the blocksAll branch and block the type as a
    /// whole.
    /// </summary>
    public BlockStatus() : this(null, EEffectAffinity.None) => blocksAll = true;
    public BlockStatus(BaseMatch? statusMatch, EEffectAffinity affinity) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) => this.affinity = affinity;

    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve()
    {
        // Fetched once, so that the blocks by ID and by affinity below share one duration.
        BaseDuration duration = this.GetDuration();
        yield return Wait.For(blocksAll
            ? RessolveSynchronously(target => target.GetPermanentCollection().Block<Status>(duration))
            : ForEachStatus((model, held) => held.BlockPermanent(model.ID, duration)));
        // Comes on top of the step above: with a match and an affinity, both kinds of block are
        // set.
        if (affinity != EEffectAffinity.None)
            yield return Wait.For(RessolveSynchronously(target => target.GetPermanentCollection().Block(affinity, duration)));
    }
}

class UnblockStatus : BaseStatusAction
{
    readonly EEffectAffinity[] affinities;
    readonly bool unblocksAll;

    /// <summary>
    /// The AND has no conditions, so that the last step of DoResolve is not narrowed to certain
    /// statuses.
    /// </summary>
    public UnblockStatus() : base(Player.Hero, BaseTarget.Hero, "", new AND(), 0, 1)
    {
        affinities = [EEffectAffinity.All, EEffectAffinity.Buff, EEffectAffinity.Debuff];
        unblocksAll = true;
    }

    /// <summary>
    /// None becomes an empty list, so the loop over affinities does nothing and only blocks by ID
    /// are lifted.
    /// </summary>
    public UnblockStatus(BaseMatch? statusMatch, EEffectAffinity affinity) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1)
        => affinities = affinity == EEffectAffinity.None ? [] : [affinity];

    protected override IEnumerator<Wait> DoResolve()
    {
        // Lifting the block on the type leaves those by affinity and by ID to the steps below, so
        // there is no early exit.
        if (unblocksAll)
            yield return Wait.For(RessolveSynchronously(target => target.GetPermanentCollection().Unblock<Status>()));
        foreach (EEffectAffinity affinity in affinities)
            yield return Wait.For(RessolveSynchronously(target => target.GetPermanentCollection().Unblock(affinity)));
        yield return Wait.For(ForEachStatus((model, held) => held.UnblockPermament(model.ID)));
    }
}

/// <param name="powerID">All powers without one.</param>
class BlockPower(string powerID = "") : BasePowerAction(Player.Hero, BaseTarget.Hero, powerID, null, 0, 1), ICrossCombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve()
    {
        BaseDuration duration = this.GetDuration();
        // One kind of block is enough here: the whole type without an ID, otherwise the matching
        // powers by their own IDs.
        return PowerID == ""
            ? RessolveSynchronously(target => target.GetPermanentCollection().Block<Power>(duration))
            : ForEachPower((model, held) => held.BlockPermanent(model.ID, duration));
    }
}

/// <param name="powerID">All powers without one.</param>
class UnblockPower(string powerID = "") : BasePowerAction(Player.Hero, BaseTarget.Hero, powerID, powerID == "" ? new AND() : null, 0, 1)
{
    protected override IEnumerator<Wait> DoResolve()
    {
        // Without an ID both steps run, since single powers may be blocked besides the type. With
        // one, only the second does.
        if (PowerID == "")
            yield return Wait.For(RessolveSynchronously(target => target.GetPermanentCollection().Unblock<Power>()));
        yield return Wait.For(ForEachPower((model, held) => held.UnblockPermament(model.ID)));
    }
}
