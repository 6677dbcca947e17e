/*
 * Copies or moves statuses and powers from a target to a recipient by posting an ApplyStatus or
 * AddPower for each one found. The base class calls back with each source; the callback reads the
 * stacks there and leaves the giving to the posted action. The copy actions leave the source as it
 * is, while the transfer actions first take the stacks away and wait for that to end. What the
 * recipient is to get must therefore be read before the removal.
 */
namespace Teka.ActionSystem;

// The target is the source; the recipient gets what it carries, the action's user where there is none.

class CopyStatus : BaseStatusAction
{
    readonly BaseTargetModel? recipient;

    public CopyStatus(BaseMatch? statusMatch, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) => this.recipient = recipient;

    protected override IEnumerator<Wait> DoResolve() => ForEachStatus(CopyPasteFrom);

    IEnumerator<Wait> CopyPasteFrom(StatusModel model, PermanentCollection source)
    {
        // A source that doesn't carry this status is skipped, and nothing is posted for it.
        if (source.GetPermanent<Status>(model.ID) is not { } status)
            yield break;
        // The stacks are read when the action is posted, so later changes on the source don't
        // reach the copy. The -1 is below 0, so ApplyStatus sets no override and the source's own
        // intensity isn't carried over.
        Post(new ApplyStatus(ActionUser, NewRecipient(recipient), model.ID, status.Stacks.CurrentValue, -1));
        yield return default;
    }
}

class CopyPower : BasePowerAction
{
    readonly BaseTargetModel? recipient;

    public CopyPower(string powerID, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, powerID, null, 0, 1) => this.recipient = recipient;
    public CopyPower(BaseMatch? powerMatching, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, "", powerMatching, 0, 1) => this.recipient = recipient;

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(CopyPasteFrom);

    IEnumerator<Wait> CopyPasteFrom(IHasPermanents source)
    {
        foreach (Power power in FindOn(source))
        {
            // The stacks travel as the strength of AddPower and the closing 1 is its repeat count,
            // so a power with 5 stacks arrives as one power of 5, not as five powers.
            Post(new AddPower(ActionUser, NewRecipient(recipient), power.GetID(), power.Stacks.CurrentValue, 1));
            yield return default;
        }
    }
}

class TransferStatus : BaseStatusAction
{
    readonly BaseTargetModel? recipient;
    /// <summary>Only as many stacks go over as the action is strong.</summary>
    readonly bool isPartial;

    /// <summary>
    /// isPartial stays false here, so the strength of 0 is no limit and all stacks go over.
    /// </summary>
    public TransferStatus(BaseMatch? statusMatching, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.RandomEnemy, "", statusMatching, 0, 1) => this.recipient = recipient;

    public TransferStatus(string statusID, BaseTargetModel? recipient, int stacks, int repeats) : base(Player.Hero, BaseTarget.RandomEnemy, statusID, null, stacks, repeats)
        => (this.recipient, isPartial) = (recipient, true);

    protected override IEnumerator<Wait> DoResolve() => ForEachStatus(TransferFrom);

    IEnumerator<Wait> TransferFrom(StatusModel model, PermanentCollection source)
    {
        if (source.GetPermanent<Status>(model.ID) is not { } status)
            yield break;
        // With Intensity 3 and 5 stacks, a partial transfer moves 3 and leaves 2; with Intensity 8
        // it moves the 5 there are, so the recipient gets no more than the source had.
        int all = status.Stacks.CurrentValue, moved = isPartial ? Math.Min(Intensity, all) : all, intensity = status.Intensity.Value;
        yield return Wait.For(isPartial ? source.ModifyPermanent<Status>(model.ID, EModifierType.Substruction, moved) : source.RemovePermanent<Status>(model.ID));
        // Unlike in CopyStatus, the intensity read above goes along as the override, so a
        // strengthened status keeps its strength when it moves.
        Post(new ApplyStatus(ActionUser, NewRecipient(recipient), model.ID, moved, intensity));
    }
}

class TransferPower : BasePowerAction
{
    readonly BaseTargetModel? recipient;
    /// <inheritdoc cref="TransferStatus.isPartial"/>
    readonly bool isPartial;

    public TransferPower(string powerID, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.RandomEnemy, powerID, null, 0, 1) => this.recipient = recipient;
    public TransferPower(BaseMatch? powerMatching, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.RandomEnemy, "", powerMatching, 0, 1) => this.recipient = recipient;

    /// <summary>
    /// Sets isPartial, which turns stacks into the limit for each power found; the two constructors
    /// above leave it false and take everything.
    /// </summary>
    public TransferPower(string powerID, BaseTargetModel? recipient, int stacks, int repeats) : base(Player.Hero, BaseTarget.RandomEnemy, powerID, null, stacks, repeats)
        => (this.recipient, isPartial) = (recipient, true);

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(TransferFrom);

    IEnumerator<Wait> TransferFrom(IHasPermanents source)
    {
        PermanentCollection held = source.GetPermanentCollection();
        foreach (Power power in FindOn(source))
        {
            // ID and stacks are kept in locals because the power may be gone from the collection
            // after the wait below.
            string id = power.GetID();
            int all = power.Stacks.CurrentValue, moved = isPartial ? Math.Min(Intensity, all) : all;
            yield return Wait.For(isPartial ? held.ModifyPermanent<Power>(id, EModifierType.Substruction, moved) : held.RemovePermanent<Power>(id));
            Post(new AddPower(ActionUser, NewRecipient(recipient), id, moved, 1));
        }
    }
}
