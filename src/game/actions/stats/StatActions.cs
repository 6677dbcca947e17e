/*
 * Describes actions that change a character's stat or take such changes back. The base holds the
 * stat, value and repeats, and these classes add how the value applies or which affinity is meant.
 */
namespace Teka.ActionSystem;

class ModifyStat(IActionUser? actionUser, BaseTarget? target, EStat stat, EModifierType changeType, float changeValue, BaseDuration? duration, int repeats)
    : BaseStatAction(actionUser, target, stat, changeValue, repeats), ICrossCombatAction, IOngoingAction
{
    /// <summary>
    /// Sets the end of combat as duration explicitly, whereas the primary constructor keeps
    /// whatever it is given, null included.
    /// </summary>
    public ModifyStat(EStat stat, EModifierType changeType, float amount, int repeats)
        : this(Player.Hero, BaseTarget.Hero, stat, changeType, amount, BaseDuration.EndOfCombat, repeats) { }

    public BaseDuration? Duration { get; set; } = duration;
    protected EModifierType ChangeType { get; } = changeType;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// Passes a change value of 0 and 1 repeat, because the stat and affinity say what to undo and no
/// amount is needed.
/// </summary>
class UnmodifyStat(IActionUser? actionUser, BaseTarget? target, EStat stat, EEffectAffinity targetAffinity) : BaseStatAction(actionUser, target, stat, 0, 1), ICrossCombatAction
{
    public UnmodifyStat(EStat stat, EEffectAffinity targetAffinity) : this(Player.Hero, BaseTarget.Hero, stat, targetAffinity) { }

    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
