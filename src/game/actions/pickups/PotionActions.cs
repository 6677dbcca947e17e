/*
 * Describes actions that disable, enable, refill or consume potions. Disabling can carry a
 * duration, and enabling is a separate action with no settings. Consuming is limited to combat by
 * its interface, while the others are marked as usable across combats.
 */
namespace Teka.ActionSystem;

class DisablePotions(BaseDuration? duration = null) : BasePlayerAction, ICrossCombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; } = duration;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class EnablePotions : BasePlayerAction, ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Fills the belt with random potions.</summary>
class FillPotions(ERarity minRarity, ERarity maxRarity) : GameAction(null, 0, 1), ICrossCombatAction
{
    /// <summary>
    /// One rarity serves as both bounds, so the range holds that rarity alone.
    /// </summary>
    public FillPotions(ERarity rarity) : this(rarity, rarity) { }

    /// <summary>
    /// The bounds are stored as given, without being sorted, so the lower one must be passed first.
    /// </summary>
    protected ERarity MinRarity { get; } = minRarity;
    protected ERarity MaxRarity { get; } = maxRarity;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class Consume(IActionUser? actionUser, BaseTarget? target) : TargetiveAction<Potion>(actionUser, target, 0, 1), ICombatAction
{
    public Consume() : this(Player.Hero, new Target(EZone.PotionZone, ETargetSelection.Random)) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
