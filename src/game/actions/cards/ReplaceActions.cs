/*
 * Swaps or multiplies things that can be replaced or replicated, not just cards. Replace has two
 * forms, one led by an id and one by a range of levels, and each leaves the other's properties at
 * their defaults. Replicate needs only a count.
 */
namespace Teka.ActionSystem;

/// <summary>Turns something into another of the same kind, by id or by rarity.</summary>
class Replace : TargetiveAction<IReplaceable>, ICrossCombatAction
{
    public Replace(string replacementID) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), replacementID) { }
    public Replace(IActionUser? actionUser, BaseTarget? target, string id) : base(actionUser, target, 0, 1) => ReplacementID = id;
    public Replace(IActionUser? actionUser, BaseTarget? target, int minLevel, bool relativeLevel) : this(actionUser, target, minLevel, minLevel, relativeLevel) { }

    /// <summary>
    /// The upper level has no property of its own and goes to the base as intensity: 1 and 3 give
    /// MinLevel 1 and intensity 3.
    /// </summary>
    public Replace(IActionUser? actionUser, BaseTarget? target, int minLevel, int maxLevel, bool relativeLevel) : base(actionUser, target, maxLevel, 1)
    {
        MinLevel = minLevel;
        RelativeLevel = relativeLevel;
    }

    protected string ReplacementID { get; } = "";
    protected int MinLevel { get; }
    protected bool RelativeLevel { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// A negative count is raised to 0, so -2 becomes 0 and 3 stays 3.
/// </summary>
class Replicate(IActionUser? actionUser, BaseTarget? target, int replications)
    : TargetiveAction<IReplicable>(actionUser, target, Math.Max(0, replications), 1), ICrossCombatAction
{
    public Replicate() : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
