namespace Protocol.Rules;

/// <summary>What it costs to bring things into a run: each its recipe's Giff and materials, or, if the player prefers, the materials' worth in stones.</summary>
public sealed class BringCost
{
    public const int PotionSlots = 3;

    readonly OrderedDictionary<int, int> materials = [];

    public int Giff { get; private set; }

    public int Stones { get; private set; }

    /// <summary>How many of each, by its id.</summary>
    public IReadOnlyDictionary<int, int> Materials => materials;

    public BringCost Add(int giff, IEnumerable<(int ID, int SubRarity, int Amount)> recipe, bool inStones)
    {
        recipe = recipe.Where(material => material is { ID: > 0, Amount: > 0 });
        if (inStones)
        {
            Stones += MaterialPrice.InStones(recipe.Select(material => (material.SubRarity, material.Amount)));
            return this;
        }
        Giff += giff;
        foreach (var (id, _, amount) in recipe)
            materials[id] = materials.GetValueOrDefault(id) + amount;
        return this;
    }
}
