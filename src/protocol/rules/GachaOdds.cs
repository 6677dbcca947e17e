namespace Protocol.Rules;

/// <summary>What a gacha can give one player, and how likely. The page of odds shows these groups, and the server draws from them.</summary>
public static class GachaOdds
{
    public readonly record struct Prize(int Item, int Weight, int Count = 1);

    /// <param name="Rate">In percent.</param>
    public sealed record Group(DataRarity Rarity, float Rate, IReadOnlyList<Prize> Prizes)
    {
        public float RateOf(Prize prize) => Rate / Prizes.Sum(each => each.Weight) * prize.Weight;
    }

    /// <summary>
    /// The groups that have prizes, from the lowest rarity up. Equipment that is researched to its end is left out,
    /// the rate of an empty group goes to the next one, and where no SSR is left <paramref name="exceededItem"/> stands in.
    /// </summary>
    /// <param name="atLeast">For a guaranteed place: the groups below it count as empty.</param>
    public static List<Group> Of(IEnumerable<Prize> prizes, Func<DataRarity, float> rateOf, int exceededItem, Func<int, float> progressOf,
        DataRarity atLeast = DataRarity.None)
    {
        var left = prizes.Where(prize => PackedId.ClassOf(prize.Item) != DataClass.Equipment || progressOf(prize.Item) < Workshop.Researched)
            .ToLookup(prize => PackedId.RarityOf(prize.Item));
        List<Group> groups = [];
        float carried = 0;
        for (var rarity = DataRarity.None; rarity <= DataRarity.SSR; rarity++)
        {
            carried += rateOf(rarity);
            List<Prize> own = rarity < atLeast ? [] : [.. left[rarity]];
            if (own.Count == 0 && rarity == DataRarity.SSR)
                own.Add(new Prize(exceededItem, 1));
            if (own.Count == 0)
                continue;
            groups.Add(new Group(rarity, carried, own));
            carried = 0;
        }
        return groups;
    }

    public static (DataRarity Rarity, Prize Prize) Draw(IReadOnlyList<Group> groups, Random random)
    {
        Group group = Pick(groups, each => each.Rate, random);
        return (group.Rarity, Pick(group.Prizes, each => each.Weight, random));
    }

    static T Pick<T>(IReadOnlyList<T> choices, Func<T, double> weightOf, Random random)
    {
        double mark = random.NextDouble() * choices.Sum(weightOf);
        foreach (T choice in choices)
        {
            if ((mark -= weightOf(choice)) < 0)
                return choice;
        }
        return choices[^1];
    }
}
