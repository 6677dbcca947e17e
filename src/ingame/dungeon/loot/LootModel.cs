namespace Teka.Loot;

/// <summary>A table of chances: how often to roll, and how likely each rarity is. Drops and shops share it.</summary>
struct LootModel
{
    public const float defaultUpgrade = 0.1f;

    public LootModel(Dictionary<ERarity, float>? rarities, float upgradeChance, Dictionary<int, float>? unlocks) : this(new IntRange(1, 1), rarities, upgradeChance, unlocks) { }

    public LootModel(IntRange range, Dictionary<ERarity, float>? rarities, float upgradeChance, Dictionary<int, float>? unlocks)
    {
        Range = range;
        Rarities = rarities ?? defaultRarities;
        UpgradeChance = upgradeChance;
        Unlocks = unlocks ?? new() { [0] = 1 };
    }

    // the order of the entries is the order in which a roll walks them
    public static Dictionary<ERarity, float> defaultRarities { get; } = new() { [ERarity.Common] = 0.6f, [ERarity.Rare] = 0.3f, [ERarity.SuperRare] = 0.1f };
    public static LootModel DefaultGachaCards { get; } = Table(0, 1, (ERarity.Common, 0.6f), (ERarity.Rare, 0.3f), (ERarity.SuperRare, 0.1f));
    /// <summary>Never drops.</summary>
    public static LootModel DefaultRelicBox { get; } = Table(0, 0, (ERarity.Common, 0), (ERarity.Rare, 0), (ERarity.SSR, 0));
    public static LootModel NormalCards { get; } = Cards((ERarity.Common, 0.6f), (ERarity.Rare, 0.3f), (ERarity.SSR, 0.1f));
    public static LootModel EliteCards { get; } = Cards((ERarity.Common, 0.25f), (ERarity.Rare, 0.5f), (ERarity.SSR, 0.25f));
    public static LootModel BossCards { get; } = Cards((ERarity.Common, 0), (ERarity.Rare, 0.65f), (ERarity.SSR, 0.35f));
    public static LootModel NormalRelics { get; } = Table(0, 1, (ERarity.Common, 0.6f), (ERarity.Rare, 0.3f), (ERarity.SuperRare, 0.1f));
    public static LootModel EliteRelics { get; } = Table(1, 1, (ERarity.Common, 0.25f), (ERarity.Rare, 0.5f), (ERarity.SuperRare, 0.25f));
    public static LootModel BossRelics { get; } = Table(1, 2, (ERarity.Common, 0), (ERarity.Rare, 0.65f), (ERarity.SuperRare, 0.35f));
    public static LootModel NormalPotions { get; } = Table(0, 1, (ERarity.Common, 0.6f), (ERarity.Rare, 0.3f), (ERarity.SuperRare, 0.1f));
    public static LootModel ElitePotions { get; } = Table(1, 1, (ERarity.Common, 0.25f), (ERarity.Rare, 0.5f), (ERarity.SuperRare, 0.25f));
    public static LootModel BossPotions { get; } = Table(1, 2, (ERarity.Common, 0), (ERarity.Rare, 0.65f), (ERarity.SuperRare, 0.35f));

    /// <summary>Its upper end is the number of rolls, its lower one the fewest results.</summary>
    public IntRange Range { get; }
    public readonly Dictionary<ERarity, float> Rarities => field ?? [];
    public readonly Dictionary<int, float> Unlocks => field ?? [];
    /// <summary>How likely a card comes improved.</summary>
    public float UpgradeChance { get; }

    public readonly ERarity SelectRarity() => Roll(Rarities, skipsNothings: true) ?? ERarity.Common;

    public readonly List<ERarity> SelectRarities() => SelectRarities(Range.Min, Range.Max);

    /// <summary>Rolls as often as the upper number says; what is missing to the lower one is common.</summary>
    public readonly List<ERarity> SelectRarities(int minAmount, int maxAmount)
    {
        var rolled = new List<ERarity>();
        if (Rarities.Count == 0)
            return rolled;
        for (int i = 0; i < maxAmount; i++)
            if (Roll(Rarities, skipsNothings: true) is { } rarity)
                rolled.Add(rarity);
        while (rolled.Count < minAmount)
            rolled.Add(ERarity.Common);
        return rolled;
    }

    public readonly int SelectCardUnlock() => Roll(Unlocks, skipsNothings: false) ?? 0;

    /// <summary>The first entry at which the weights add up to the roll; none when all of them together do not.</summary>
    /// <param name="skipsNothings">Entries without weight are never rolled, not even by a roll of 0.</param>
    static T? Roll<T>(Dictionary<T, float> weights, bool skipsNothings) where T : struct
    {
        float all = 0, passed = 0;
        foreach (float weight in weights.Values)
            all += weight;
        float roll = Chance.Rules.Range(0f, Math.Max(0, all));
        foreach (var (entry, weight) in weights)
        {
            if (skipsNothings && weight <= 0)
                continue;
            passed += weight;
            if (passed >= roll)
                return entry;
        }
        return null;
    }

    static LootModel Cards(params ReadOnlySpan<(ERarity rarity, float weight)> weights) => Table(LootCollection.MinCards.Value, LootCollection.MaxCards.Value, weights);

    static LootModel Table(int minimum, int maximum, params ReadOnlySpan<(ERarity rarity, float weight)> weights)
    {
        Dictionary<ERarity, float> rarities = [];
        foreach (var (rarity, weight) in weights)
            rarities.Add(rarity, weight);
        return new(new(minimum, maximum), rarities, defaultUpgrade, null);
    }
}
