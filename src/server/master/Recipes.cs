/*
 * Gives recipe tables a common price, turning six numbered column pairs into lots. Price adds the
 * Giff to them, even when it is 0, and Ranks looks up each material's SubRarity, refusing the call
 * if its row is missing.
 */
namespace Server;

sealed record MaterialRow(int ID, int SubRarity, int SellingPrice);

/// <summary>A price in Giff and up to six materials.</summary>
abstract record RecipeRow
{
    public int ID { get; init; }
    public int UseGiff { get; init; }

    /// <summary>
    /// A column that the table lacks stays 0, which leaves its pair empty.
    /// </summary>
    public int UseMaterialID1 { get; init; }
    public int UseMaterialNum1 { get; init; }
    public int UseMaterialID2 { get; init; }
    public int UseMaterialNum2 { get; init; }
    public int UseMaterialID3 { get; init; }
    public int UseMaterialNum3 { get; init; }
    public int UseMaterialID4 { get; init; }
    public int UseMaterialNum4 { get; init; }
    public int UseMaterialID5 { get; init; }
    public int UseMaterialNum5 { get; init; }
    public int UseMaterialID6 { get; init; }
    public int UseMaterialNum6 { get; init; }

    /// <summary>
    /// Both halves of a pair must be positive: (7, 3), (0, 0), (9, 0) yield only 3 of item 7. A
    /// material named in two pairs stays two lots.
    /// </summary>
    public IEnumerable<Lot> Materials() => new Lot[]
    {
        new(UseMaterialID1, UseMaterialNum1), new(UseMaterialID2, UseMaterialNum2), new(UseMaterialID3, UseMaterialNum3),
        new(UseMaterialID4, UseMaterialNum4), new(UseMaterialID5, UseMaterialNum5), new(UseMaterialID6, UseMaterialNum6),
    }.Where(lot => lot is { Item: > 0, Count: > 0 });

    /// <summary>Giff and materials, for the purse.</summary>
    public IEnumerable<Lot> Price() => Materials().Append(new Lot(PackedId.Giff, UseGiff));

    /// <summary>The materials as prices in stones count them.</summary>
    public IEnumerable<(int SubRarity, int Amount)> Ranks(Tables tables) => Materials().Select(lot => (tables.Get<MaterialRow>(lot.Item).SubRarity, lot.Count));
}
