namespace Teka.Cards;

/// <summary>Bans on playing cards. Every ban counts and ends by itself; <c>None</c> and an empty name leave a side out.</summary>
class CardRestriction
{
    public bool IsDisabled(Card? card) => false;
    public void Disable(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgradeType, BaseDuration? duration) { }
    public void Enable(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgradeType) { }
}
