namespace Teka.ActionSystem;

// What is not to count has its enumeration's None, a name is empty.

/// <summary>Bans cards from being played.</summary>
class DisableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade) : BasePlayerAction, ICrossCombatAction, IOngoingAction, ILoadableAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() => PlayerRestrictions.DisableCards(cardName, rarity, type, category, upgrade, this.GetDuration());
}

/// <summary>Lifts every ban of those kinds.</summary>
class EnableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade) : BasePlayerAction, ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => PlayerRestrictions.EnableCards(cardName, rarity, type, category, upgrade);
}
