/*
 * Gives cards cost modifiers marked as Buff or Debuff, and with UnmodifyCost passes such an
 * affinity to ClearCost on each target card.
 */
namespace Teka.ActionSystem;

/// <summary>Changes what cards cost. By which sign it was built says whether that helps.</summary>
class ModifyCost(IActionUser? actionUser, BaseTarget? target, EModifierType changeType, float changeValue, BaseDuration? duration, int repeats = 1)
    : BaseCardAction(actionUser, target, (int)changeValue, repeats), ICrossCombatAction, IOngoingAction
{
    /// <summary>
    /// Zero counts as Debuff. The mark comes from the value at construction, so a later change of
    /// Intensity, even across zero, leaves it as it is.
    /// </summary>
    readonly EEffectAffinity affinity = changeValue < 0 ? EEffectAffinity.Buff : EEffectAffinity.Debuff;

    public ModifyCost(EModifierType changeType, float changeValue, int repeats)
        : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), changeType, changeValue, null, repeats) { }

    public BaseDuration? Duration { get; set; } = duration;

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(ChangeCost);

    IEnumerator<Wait> ChangeCost(Card card)
    {
        // Each card gets a modifier of its own, and its duration is started before the card takes
        // it.
        var modifier = new Modifier(EStat.EnergyCost, Intensity, changeType, affinity);
        this.GetDuration().Start(modifier);
        return card.ModifyCost(modifier);
    }
}

class UnmodifyCost(EEffectAffinity targetAffinity) : BaseCardAction(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1, 1), ICombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(card => card.ClearCost(targetAffinity));
}
