/*
 * Keeps the restrictions on one player's cards and potions, and offers the same questions and
 * commands statically for the current player. PlayerRestrictions finds the current player's object
 * through Restrictions, while its other members answer by themselves.
 */
namespace Teka;

/// <summary>What the player may not use now.</summary>
class GameplayRestrictions(Player player)
{
    public Player Player { get; } = player;
    /// <summary>
    /// This and PotionRestriction are created with the object and cannot be replaced, so what
    /// refers to them stays valid as long as the object lives.
    /// </summary>
    public CardRestriction CardRestriction { get; } = new();
    public CharacterStat PotionRestriction { get; } = new();

    public bool IsDisabled(Card? card) => false;

    public bool IsPotionsDisabled() => false;

    /// <summary>
    /// An iterator: calling it runs none of its body until someone steps through the result, and it
    /// then ends without a Wait.
    /// </summary>
    public IEnumerator<Wait> DisableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade, BaseDuration? duration) { yield break; }

    public IEnumerator<Wait> EnableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade) { yield break; }

    public IEnumerator<Wait> DisablePotions(BaseDuration? duration) { yield break; }

    public IEnumerator<Wait> EnablePotions() { yield break; }
}

/// <summary>The restrictions of the current player.</summary>
static class PlayerRestrictions
{
    /// <summary>
    /// Null while there is no current player, and looked up anew at each read.
    /// </summary>
    public static GameplayRestrictions? Restrictions => Player.Instance?.Restrictions;

    /// <summary>
    /// A plain bool, so callers need no check for a missing player as they do with Restrictions.
    /// </summary>
    public static bool IsCardDisabled(Card? card) => false;

    public static bool IsPotionsDisabled() => false;

    public static IEnumerator<Wait> DisableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade, BaseDuration? duration) { yield break; }

    public static IEnumerator<Wait> EnableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade) { yield break; }

    public static IEnumerator<Wait> DisablePotions(BaseDuration? duration) { yield break; }

    public static IEnumerator<Wait> EnablePotions() { yield break; }
}
