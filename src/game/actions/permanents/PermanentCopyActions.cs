/*
 * Describes actions that copy or move statuses and powers from one character to another. The base
 * holds the source as its target, along with the id or match, the stacks and the repeats, while
 * each class adds a Recipient. Constructors that take a BaseTargetModel turn it into a target
 * through BaseTarget.New, and those that take a BaseTarget store it as it is. Copies start from
 * the hero by default, transfers from a random enemy. Transfers also record whether the whole
 * amount moves, which depends on the constructor chosen.
 */
namespace Teka.ActionSystem;

// The target is the source; the recipient gets what it carries, the action's user where there is none.

class CopyStatus : BaseStatusAction
{
    /// <summary>
    /// The recipient is built in the body, which runs after the base constructor, because
    /// ActionUser belongs to the base and cannot be read in the constructor's initializer.
    /// </summary>
    public CopyStatus(BaseMatch? statusMatch, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, "", statusMatch, 0, 1) => Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);
    public CopyStatus(string statusID, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, statusID, null, 0, 1) => Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);
    /// <summary>
    /// The recipient is stored without going through BaseTarget.New, so a null stays null in
    /// Recipient.
    /// </summary>
    public CopyStatus(IActionUser? actionUser, BaseTarget? target, string statusID, BaseTarget? recipient) : base(actionUser, target, statusID, null, 0, 1) => Recipient = recipient;

    protected BaseTarget? Recipient { get; }

    /// <summary>
    /// Overrides with an empty body and no call to base, so nothing the base class may do in
    /// PostFor happens for this action.
    /// </summary>
    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class CopyPower : BasePowerAction
{
    /// <summary>
    /// The cast picks the match overload; a bare null would fit the string overload just as well
    /// and not compile. Without id or match, no particular power is singled out.
    /// </summary>
    public CopyPower(BaseTargetModel? recipient) : this((BaseMatch?)null, recipient) { }
    public CopyPower(string powerID, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, powerID, null, 0, 1) => Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);
    public CopyPower(BaseMatch? powerMatching, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.Hero, "", powerMatching, 0, 1) => Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);

    protected BaseTarget? Recipient { get; }

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Without stacks given, everything goes over.</summary>
class TransferStatus : BaseStatusAction
{
    public TransferStatus(BaseMatch? statusMatching, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.RandomEnemy, "", statusMatching, 0, 1)
    {
        Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);
        // The stacks passed to the base are 0 here, so this flag is what says that the full amount
        // moves.
        CompleteTransfer = true;
    }

    /// <summary>
    /// CompleteTransfer stays false here, even for 0 stacks: ("x", recipient, 0, 1) is a partial
    /// transfer of 0, while the forms without a stacks parameter set the flag.
    /// </summary>
    public TransferStatus(string statusID, BaseTargetModel? recipient, int stacks, int repeats) : base(Player.Hero, BaseTarget.RandomEnemy, statusID, null, stacks, repeats)
        => Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);

    /// <summary>
    /// Chains with 0 stacks and then raises the flag. The order is fixed by the language: the
    /// chained constructor runs first and leaves the flag false.
    /// </summary>
    public TransferStatus(IActionUser? actionUser, BaseTarget? target, string statusID, BaseTarget? recipient) : this(actionUser, target, statusID, recipient, 0) => CompleteTransfer = true;
    public TransferStatus(IActionUser? actionUser, BaseTarget? target, string statusID, BaseTarget? recipient, int stacks) : base(actionUser, target, statusID, null, stacks, 1) => Recipient = recipient;

    protected BaseTarget? Recipient { get; }
    /// <summary>
    /// Read this before the stacks, since 0 stacks alone does not mean a complete transfer.
    /// </summary>
    protected bool CompleteTransfer { get; }

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <inheritdoc cref="TransferStatus"/>
class TransferPower : BasePowerAction
{
    /// <summary>
    /// The 0 and 1 are stacks and repeats; the chained constructor builds the recipient, so only
    /// the flag is left to set.
    /// </summary>
    public TransferPower(string powerID, BaseTargetModel? recipient) : this(powerID, recipient, 0, 1) => CompleteTransfer = true;

    public TransferPower(BaseMatch? powerMatching, BaseTargetModel? recipient) : base(Player.Hero, BaseTarget.RandomEnemy, "", powerMatching, 0, 1)
    {
        Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);
        CompleteTransfer = true;
    }

    public TransferPower(string powerID, BaseTargetModel? recipient, int stacks, int repeats) : base(Player.Hero, BaseTarget.RandomEnemy, powerID, null, stacks, repeats)
        => Recipient = BaseTarget.New(recipient, ActionUser, ActionUser, null);

    /// <summary>
    /// Chains with 0 stacks and 1 repeat, then marks the transfer complete; the overload with
    /// explicit stacks leaves the flag false.
    /// </summary>
    public TransferPower(IActionUser? actionUser, BaseTarget? target, string powerID, BaseTarget? recipient) : this(actionUser, target, powerID, recipient, 0, 1) => CompleteTransfer = true;
    public TransferPower(IActionUser? actionUser, BaseTarget? target, string powerID, BaseTarget? recipient, int stacks, int repeats) : base(actionUser, target, powerID, null, stacks, repeats) => Recipient = recipient;

    protected BaseTarget? Recipient { get; }
    protected bool CompleteTransfer { get; }

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
