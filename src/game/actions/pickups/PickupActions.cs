/*
 * Describes actions that give, discard, replace, disable or enable items. The type parameter fixes
 * the kind of item at compile time, so one class serves several kinds. Obtaining picks by id or
 * match and has no target, while the others pass a user and a target to their base. Replacing
 * searches models of type T, yet its targets are typed as IReplaceable.
 */
namespace Teka.ActionSystem;

/// <summary>Gives the player new items. T is <see cref="Card"/>, <see cref="Potion"/> or <see cref="Relic"/>.</summary>
class Obtain<T> : BasePlayerAction, ICrossCombatAction where T : class, IPickable
{
    public Obtain(string pickupID, bool addToCombat, int intensity) : base(intensity)
    {
        PickupID = pickupID;
        AddToCombat = addToCombat;
    }

    /// <summary>
    /// PickupID keeps its initial value here, so Matching is what shows that the item is chosen by
    /// condition.
    /// </summary>
    public Obtain(BaseMatch? matching, bool addToCombat, int intensity) : base(intensity)
    {
        Matching = matching;
        AddToCombat = addToCombat;
    }

    /// <summary>
    /// Initialized so that it is non-null even when the match constructor is used.
    /// </summary>
    protected string PickupID { get; } = "";
    protected BaseMatch? Matching { get; }
    /// <summary>A card also joins the battle that is going on.</summary>
    protected bool AddToCombat { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Throws items away.</summary>
class Dispose<T>(IActionUser? actionUser, BaseTarget? target, bool isSelfDispose) : BasePickupAction<T>(actionUser, target) where T : class, IPickable
{
    /// <summary>
    /// The default target is a random pick from the potion zone whatever T is; any other target has
    /// to go through the primary constructor.
    /// </summary>
    public Dispose(bool isSelfDispose = false) : this(Player.Hero, new Target(EZone.PotionZone, ETargetSelection.Random), isSelfDispose) { }

    protected bool IsSelfDispose { get; } = isSelfDispose;

    /// <summary>
    /// Replaces the base version without calling it, so nothing the base does in EndResolve happens
    /// for a disposal.
    /// </summary>
    protected override IEnumerator<Wait> EndResolve() { yield break; }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Turns items or enemies into others that match. T is the model type that is searched.</summary>
class Replace<T>(IActionUser? actionUser, BaseTarget? target, BaseMatch? replacementCondition, int intensity, int repeats)
    : TargetiveAction<IReplaceable>(actionUser, target, intensity, repeats), ICrossCombatAction where T : EntityModel
{
    /// <summary>
    /// Passes through the next constructor, which leaves the target null as well, and ends with no
    /// user, no target, intensity 1 and 1 repeat.
    /// </summary>
    public Replace(BaseMatch? replacementCondition) : this(null, replacementCondition, 1, 1) { }
    public Replace(IActionUser? actionUser, BaseMatch? replacementCondition, int intensity, int repeats) : this(actionUser, null, replacementCondition, intensity, repeats) { }

    protected BaseMatch? ReplacementCondition { get; } = replacementCondition;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// Both arguments may be left out, giving a null user and target; EnableItem requires them to be
/// passed, though they may be null.
/// </summary>
class DisableItem<T>(IActionUser? actionUser = null, BaseTarget? target = null) : BasePickupAction<T>(actionUser, target) where T : class, IPickable
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class EnableItem<T>(IActionUser? actionUser, BaseTarget? target) : BasePickupAction<T>(actionUser, target) where T : class, IPickable
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
