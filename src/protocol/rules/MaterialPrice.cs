namespace Protocol.Rules;

/// <summary>What materials cost when they are paid for in stones.</summary>
public static class MaterialPrice
{
    public const int LeastStones = 5;

    static readonly float[] bySubRarity = [0.1f, 0.2f, 0.45f, 0.6f, 1, 3];

    /// <summary>Stones for one piece; nothing for a sub-rarity outside 1 to 6.</summary>
    public static float OfOne(int subRarity) => bySubRarity.ElementAtOrDefault(subRarity - 1);

    public static int InStones(IEnumerable<(int SubRarity, int Amount)> materials) => Math.Max(LeastStones, Worth(materials));

    /// <summary>Summed in single precision, in which fifty of the cheapest come to exactly five stones; in double precision they would cost six.</summary>
    public static int Worth(IEnumerable<(int SubRarity, int Amount)> materials)
    {
        float sum = 0;
        foreach ((int subRarity, int amount) in materials)
            sum += amount * OfOne(subRarity);
        return (int)MathF.Ceiling(sum);
    }
}
