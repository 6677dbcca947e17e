/*
 * Keeps bans on playing cards as counters, in one dictionary for each side of a card: name,
 * rarity, type, category and upgrade state. Disable adds a modifier to the counter of each side
 * that it is given, Enable clears such counters, and IsDisabled looks for a counter above zero
 * that fits the card. The sides are joined by "or": a call that names a rarity and a type bans
 * cards of either, not only those that are both.
 */
namespace Teka.Cards;

/// <summary>Bans on playing cards. Every ban counts and ends by itself; <c>None</c> and an empty name leave a side out.</summary>
class CardRestriction
{
    public Dictionary<string, CharacterStat> DisabledNames { get; } = [];
    public Dictionary<ERarity, CharacterStat> DisabledRarities { get; } = [];
    public Dictionary<ECardType, CharacterStat> DisabledTypes { get; } = [];
    public Dictionary<EHero, CharacterStat> DisabledCategories { get; } = [];
    public Dictionary<EUpgradeType, CharacterStat> DisabledUpgrades { get; } = [];

    /// <summary>
    /// Looks under Any as well as under the card's own value, except for names, which have no such
    /// key. Types must match exactly, so a ban on Attack does not reach an Attack_Slash card.
    /// </summary>
    public bool IsDisabled(Card? card) => card != null
        && (IsBanned(DisabledNames, card.GetName())
        || IsBanned(DisabledRarities, ERarity.Any) || IsBanned(DisabledRarities, card.GetRarity())
        || IsBanned(DisabledTypes, ECardType.Any) || IsBanned(DisabledTypes, card.GetCardType())
        || IsBanned(DisabledCategories, EHero.Any) || IsBanned(DisabledCategories, card.GetCategory())
        || IsBanned(DisabledUpgrades, EUpgradeType.Any) || IsBanned(DisabledUpgrades, card.IsUpgraded() ? EUpgradeType.Upgraded : EUpgradeType.NotUpgraded));

    /// <param name="duration">Until the end of the combat where there is none.</param>
    public void Disable(string? cardName = null, ERarity rarity = ERarity.None, ECardType type = ECardType.None, EHero category = EHero.None, EUpgradeType upgradeType = EUpgradeType.None,
        BaseDuration? duration = null)
    {
        // One modifier serves all the sides named in the call, so they share its duration.
        var ban = Modifier.PlusOne(duration);
        if (!string.IsNullOrEmpty(cardName))
            Ban(DisabledNames, cardName, ban);
        if (rarity != ERarity.None)
            Ban(DisabledRarities, rarity, ban);
        if (type != ECardType.None)
            Ban(DisabledTypes, type, ban);
        if (category != EHero.None)
            Ban(DisabledCategories, category, ban);
        if (upgradeType != EUpgradeType.None)
            Ban(DisabledUpgrades, upgradeType, ban);
    }

    /// <summary>Ends every ban on what is named, however long it would have lasted.</summary>
    public void Enable(string? cardName = null, ERarity rarity = ERarity.None, ECardType type = ECardType.None, EHero category = EHero.None, EUpgradeType upgradeType = EUpgradeType.None)
    {
        // A dictionary throws on a null key, hence the empty name. Any lifts only a ban that was
        // made on Any, not those on single values.
        Lift(DisabledNames, cardName ?? "");
        Lift(DisabledRarities, rarity);
        Lift(DisabledTypes, type);
        Lift(DisabledCategories, category);
        Lift(DisabledUpgrades, upgradeType);
    }

    /// <summary>
    /// A key stays after its ban has ended, so the value decides and not the presence of the key.
    /// </summary>
    static bool IsBanned<T>(Dictionary<T, CharacterStat> bans, T key) where T : notnull => bans.TryGetValue(key, out CharacterStat? count) && count.Value > 0;

    static void Ban<T>(Dictionary<T, CharacterStat> bans, T key, Modifier ban) where T : notnull
    {
        if (!bans.TryGetValue(key, out CharacterStat? count))
            bans.Add(key, count = new CharacterStat());
        count.AddModifier(ban);
    }

    /// <summary>
    /// Does nothing for a key without a counter, as with None, under which Disable enters nothing.
    /// </summary>
    static void Lift<T>(Dictionary<T, CharacterStat> bans, T key) where T : notnull => bans.GetValueOrDefault(key)?.ClearModifiers(EEffectAffinity.All);
}
