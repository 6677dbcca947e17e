/*
 * Describes actions that copy, transfer or clear stat changes, for one stat or for a character's
 * full state. The target is the character worked on, an affinity tells which changes are meant,
 * and copies and transfers may name a recipient. The single-stat short forms use the hero as user
 * and a random enemy as target. The full-state short forms leave both null, with intensity and
 * repeats of 1.
 */
namespace Teka.ActionSystem;

class CopyStat(IActionUser? actionUser, EStat stat, EEffectAffinity targetAffinity, BaseTarget? target, bool linkDuration, BaseDuration? maxDuration, int repeats)
    : BaseStatAction(actionUser, target, stat, 0, repeats), ICombatAction, IOngoingAction
{
    /// <summary>
    /// This is the one constructor that sets Recipient, and it leaves the duration null; the
    /// primary constructor takes a maximum duration but no recipient.
    /// </summary>
    public CopyStat(EStat stat, BaseTargetModel? recipient, EEffectAffinity targetAffinity, bool linkDuration, int repeats)
        : this(Player.Hero, stat, targetAffinity, BaseTarget.RandomEnemy, linkDuration, null, repeats) => Recipient = recipient;

    /// <summary>
    /// Kept as the model, not yet turned into a target as TransferStat does, so whoever uses it has
    /// to convert it.
    /// </summary>
    public BaseTargetModel? Recipient { get; }
    /// <summary>
    /// Starts as the maximum duration given, and stays separate from LinkDuration, so both can be
    /// set at once.
    /// </summary>
    public BaseDuration? Duration { get; set; } = maxDuration;
    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;
    /// <summary>The copies end with what they were copied from.</summary>
    protected bool LinkDuration { get; } = linkDuration;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class TransferStat(IActionUser? actionUser, EStat stat, EEffectAffinity targetAffinity, BaseTarget? target, BaseTargetModel? recipient, int repeats)
    : BaseStatAction(actionUser, target, stat, 0, repeats), ICombatAction
{
    /// <summary>
    /// Hands the model on unchanged; the property initializer turns it into a target using the user
    /// passed here, the hero.
    /// </summary>
    public TransferStat(EStat stat, BaseTargetModel? recipient, EEffectAffinity targetAffinity, int repeats)
        : this(Player.Hero, stat, targetAffinity, BaseTarget.RandomEnemy, recipient, repeats) { }

    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;
    /// <summary>Who receives; none means the action's user.</summary>
    protected BaseTarget? Recipient { get; } = BaseTarget.New(recipient, actionUser, actionUser, null);

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class CopyFullState(IActionUser? actionUser, BaseTarget? target, EEffectAffinity targetAffinity, int intensity, int repeats)
    : BaseCharacterAction(actionUser, target, intensity, repeats), ICombatAction
{
    /// <summary>
    /// User and target stay null here, unlike in CopyStat, where the short form fills them in.
    /// </summary>
    public CopyFullState(EEffectAffinity targetAffinity) : this(null, null, targetAffinity, 1, 1) { }

    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class TransferFullState(IActionUser? actionUser, BaseTarget? target, EEffectAffinity targetAffinity, int intensity, int repeats)
    : BaseCharacterAction(actionUser, target, intensity, repeats), ICombatAction
{
    /// <summary>
    /// The user is null in this form, so BaseTarget.New gets null where TransferStat passes its
    /// action user.
    /// </summary>
    public TransferFullState(BaseTargetModel? recipient, EEffectAffinity targetAffinity) : this(null, null, targetAffinity, 1, 1)
        => Recipient = BaseTarget.New(recipient, null, null, null);

    /// <summary>
    /// Null when the primary constructor is used directly, since that one takes no recipient.
    /// </summary>
    protected BaseTarget? Recipient { get; }
    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ClearFullState(IActionUser? actionUser, BaseTarget? target, EEffectAffinity targetAffinity, int intensity, int repeats)
    : BaseCharacterAction(actionUser, target, intensity, repeats), ICombatAction
{
    public ClearFullState(EEffectAffinity targetAffinity) : this(null, null, targetAffinity, 1, 1) { }

    /// <summary>
    /// Limits the clearing to changes of this affinity; there is no recipient, as nothing is passed
    /// on.
    /// </summary>
    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
