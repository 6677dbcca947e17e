/*
 * Gathers actions on plans, resources and stats. Changing an intention, Energize and ResetEnergy
 * are combat actions, while Ambush, Steal and LevelUp are marked as reaching across combats. Most
 * values go straight to the base, so the properties here hold only what it has no place for.
 */
namespace Teka.ActionSystem;

/// <summary>Makes an enemy plan another skill.</summary>
class ChangeIntention(string intentionID) : TargetiveAction<AiCharacter>(Player.Hero, BaseTarget.RandomEnemy, 0, 1), ICombatAction
{
    protected string IntentionID { get; } = intentionID;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>The enemies begin the next battles.</summary>
class Ambush(IActionUser? actionUser, int intensity, int repeats) : GameAction(actionUser, intensity, repeats), ICrossCombatAction, IOngoingAction
{
    /// <summary>
    /// The constructor does not take a duration, so this is null until someone assigns it.
    /// </summary>
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class Steal(IActionUser? actionUser, BaseTarget? target, int amount) : BaseCharacterAction(actionUser, target, amount, 1), ICrossCombatAction
{
    public Steal(int amount) : this(Player.Hero, BaseTarget.RandomEnemy, amount) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// The target is the hero whoever the user is. Amount and repeats stay apart: 2 and 3 mean
/// intensity 2 with three repeats, not an intensity of 6.
/// </summary>
class Energize(IActionUser? actionUser, int amount, int repeats) : BaseHeroAction(actionUser, BaseTarget.Hero, amount, repeats), ICombatAction
{
    public Energize(int amount, int repeats) : this(Player.Hero, amount, repeats) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ResetEnergy(IActionUser? actionUser, BaseTarget? target) : BaseHeroAction(actionUser, target, 0, 1), ICombatAction
{
    /// <summary>
    /// Unlike Energize, the full constructor leaves the target open, so the hero is only the
    /// default.
    /// </summary>
    public ResetEnergy() : this(Player.Hero, BaseTarget.Hero) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Changes a stat itself, for good.</summary>
class LevelUp(IActionUser? actionUser, BaseTarget? target, EStat stat, float intensity, int repeats, EModifierType changeType = EModifierType.Addition)
    : BaseStatAction(actionUser, target, stat, intensity, repeats), ICrossCombatAction, ILoadableAction
{
    /// <summary>
    /// Mind the order: the modifier type stands before the amount here but last in the full
    /// constructor, and only there does it default to Addition.
    /// </summary>
    public LevelUp(EStat stat, EModifierType changeType, float amount, int repeats) : this(Player.Hero, BaseTarget.Hero, stat, amount, repeats, changeType) { }

    protected EModifierType ChangeType { get; } = changeType;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
