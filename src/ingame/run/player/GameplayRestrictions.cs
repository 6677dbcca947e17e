/*
 * Keeps the bans on cards and potions for one player, and offers those of the current player
 * through a static class. Card bans are handed to a CardRestriction, while potion bans are
 * modifiers on a stat. Bans are set and lifted by coroutines, and the queries read the state at
 * once. Without a player the static queries answer that nothing is disabled.
 */
namespace Teka;

/// <summary>What the player may not use now. Every ban counts for as long as its duration runs.</summary>
class GameplayRestrictions(Player player)
{
    public Player Player { get; } = player;
    public CardRestriction CardRestriction { get; } = new();
    public CharacterStat PotionRestriction { get; } = new();

    public bool IsDisabled(Card? card) => CardRestriction.IsDisabled(card);

    /// <summary>
    /// Each ban adds one to the stat: two that overlap give 2, and when one runs out the remaining
    /// 1 still bans.
    /// </summary>
    public bool IsPotionsDisabled() => PotionRestriction.Value > 0;

    public IEnumerator<Wait> DisableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade, BaseDuration? duration)
    {
        // The coroutine yields once before it acts, so the ban does not hold yet when its first
        // step returns.
        yield return default;
        CardRestriction.Disable(cardName, rarity, type, category, upgrade, duration);
    }

    public IEnumerator<Wait> EnableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade)
    {
        yield return default;
        CardRestriction.Enable(cardName, rarity, type, category, upgrade);
    }

    public IEnumerator<Wait> DisablePotions(BaseDuration? duration)
    {
        yield return default;
        // A ban given without a duration lasts until the end of the combat.
        PotionRestriction.AddModifier(Modifier.PlusOne(duration ?? BaseDuration.EndOfCombat));
    }

    public IEnumerator<Wait> EnablePotions()
    {
        yield return default;
        // Clears the modifiers altogether instead of taking one back, so overlapping bans end
        // together.
        PotionRestriction.ClearModifiers(EEffectAffinity.All);
    }
}

/// <summary>The restrictions of the current player.</summary>
static class PlayerRestrictions
{
    /// <summary>
    /// The player makes its restrictions on first reading, so a new player starts without bans.
    /// </summary>
    public static GameplayRestrictions? Restrictions => Player.Instance?.Restrictions;

    public static bool IsCardDisabled(Card? card) => Restrictions?.IsDisabled(card) ?? false;

    public static bool IsPotionsDisabled() => Restrictions?.IsPotionsDisabled() ?? false;

    public static IEnumerator<Wait> DisableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade, BaseDuration? duration)
    {
        yield return Wait.For(Restrictions?.DisableCards(cardName, rarity, type, category, upgrade, duration));
    }

    public static IEnumerator<Wait> EnableCards(string cardName, ERarity rarity, ECardType type, EHero category, EUpgradeType upgrade)
    {
        yield return Wait.For(Restrictions?.EnableCards(cardName, rarity, type, category, upgrade));
    }

    public static IEnumerator<Wait> DisablePotions(BaseDuration? duration)
    {
        yield return Wait.For(Restrictions?.DisablePotions(duration));
    }

    public static IEnumerator<Wait> EnablePotions()
    {
        yield return Wait.For(Restrictions?.EnablePotions());
    }
}
