/*
 * Describes a ban on cards and its lifting by the same five criteria: name, rarity, type, hero
 * category and upgrade. Both reach GameAction through BasePlayerAction, so they have no user,
 * intensity 0 and one repeat.
 */
namespace Teka.ActionSystem;

/// <summary>Bans cards from being played. What is not to count has its enumeration's <c>None</c>, a name is empty.</summary>
class DisableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade, BaseDuration? duration = null)
    : BasePlayerAction, ICrossCombatAction, IOngoingAction, ILoadableAction
{
    /// <summary>
    /// Stays null when the caller names no duration.
    /// </summary>
    public BaseDuration? Duration { get; set; } = duration;
    protected string CardName { get; } = cardName;
    protected ERarity Rarity { get; } = rarity;
    protected ECardType Type { get; } = type;
    protected EHero Category { get; } = category;
    protected EUpgradeType Upgrade { get; } = upgrade;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>
/// Takes no duration, unlike the ban, since it is no IOngoingAction.
/// </summary>
class EnableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade) : BasePlayerAction, ICrossCombatAction
{
    protected string CardName { get; } = cardName;
    protected ERarity Rarity { get; } = rarity;
    protected ECardType Type { get; } = type;
    protected EHero Category { get; } = category;
    protected EUpgradeType Upgrade { get; } = upgrade;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
