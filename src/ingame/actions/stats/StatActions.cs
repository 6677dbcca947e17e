/*
 * Puts a modifier on one stat of the targets for a duration, or takes the modifiers of one
 * affinity off it again; each action hands its single step to the base class, which resolves it
 * synchronously.
 */
namespace Teka.ActionSystem;

class ModifyStat(IActionUser? actionUser, BaseTarget? target, EStat stat, EModifierType changeType, float changeValue, BaseDuration? duration, int repeats)
    : BaseStatAction(actionUser, target, stat, changeValue, repeats), ICrossCombatAction, IOngoingAction
{
    /// <summary>
    /// The hero acts on the hero, and the modifier lasts until the end of combat unless Duration is
    /// set afterwards.
    /// </summary>
    public ModifyStat(EStat stat, EModifierType changeType, float amount, int repeats)
        : this(Player.Hero, BaseTarget.Hero, stat, changeType, amount, BaseDuration.EndOfCombat, repeats) { }

    public BaseDuration? Duration { get; set; } = duration;

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(target => target.ModifyStat(new Modifier(Stat, Intensity, changeType), Duration));
}

class UnmodifyStat(EStat stat, EEffectAffinity targetAffinity) : BaseStatAction(Player.Hero, BaseTarget.Hero, stat, 0, 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(target => target.Unmodify(Stat, targetAffinity));
}
