/*
 * Describes cost changes on cards as two actions, one that puts a modifier on and one aimed at
 * modifiers of a given affinity. Both work from what the constructor stores. Their short forms
 * pick a random card in the hand of Player.Hero.
 */
namespace Teka.ActionSystem;

/// <summary>
/// The base gets the value cut to an integer, so -0.5 arrives there as 0; ChangeValue keeps the
/// fraction.
/// </summary>
class ModifyCost(IActionUser? actionUser, BaseTarget? target, EModifierType changeType, float changeValue, BaseDuration? duration, int repeats = 1)
    : BaseCardAction(actionUser, target, (int)changeValue, repeats), ICrossCombatAction, IOngoingAction
{
    public ModifyCost(EModifierType changeType, float changeValue, int repeats)
        : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), changeType, changeValue, null, repeats) { }

    public BaseDuration? Duration { get; set; } = duration;
    public float ChangeValue { get; } = changeValue;
    protected EModifierType ChangeType { get; } = changeType;
    /// <summary>
    /// Only the sign decides, not ChangeType: -1 gives Buff, 0 and 2 give Debuff.
    /// </summary>
    protected EEffectAffinity Affinity { get; } = changeValue < 0 ? EEffectAffinity.Buff : EEffectAffinity.Debuff;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class UnmodifyCost(IActionUser? actionUser, BaseTarget? target, EEffectAffinity targetAffinity) : BaseCardAction(actionUser, target, 1, 1), ICombatAction
{
    public UnmodifyCost(EEffectAffinity targetAffinity) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), targetAffinity) { }

    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
