/*
 * Holds the rows of the ordinary gachas and turns their columns into values that the draw can use.
 * A GachaTableRow has three sets of purchase columns, and Buttons makes a GachaButton of each set
 * in use. Number reads the columns that come as text, with 0 for a missing one. The button's Key
 * is the name of its currency column, by which a client's request finds it again.
 */
namespace Server;

/// <summary>When the presses of a limited button are counted anew.</summary>
enum LimitReset { Never, Daily, EachRound }

/// <param name="Limit">0 for none.</param>
/// <param name="Guaranteed">So many of its prizes, the last ones, are <paramref name="AtLeast"/> or better.</param>
sealed record GachaButton(string Key, int[] Means, int Price, int Prizes, int Limit, LimitReset Reset, int Guaranteed, DataRarity AtLeast);

sealed record GachaPrizeTableRow(int PrizeListID, int ItemID, int EmissionRate, int EmissionNum);

/// <summary>Some of its numbers are texts in the master data.</summary>
sealed record GachaTableRow(
    int ID, string? Type, long DayStart, long DayEnd, int PrizeTableID, int ExceededItemID, float EmissionRateR, float EmissionRateSR, float EmissionRateSSR,
    string? ShopListID, string? ShopPointID, int ShopPointEmissionNum,
    string? Purchase1CurrencyID, string? Purchase1Price, int Purchase1Emission, int Purchase1Limit, LimitReset Purchase1LimitReset,
        string? Purchase1EmissionDefNum, string? Purchase1EmissionDefRar,
    string? Purchase2CurrencyID, string? Purchase2Price, int Purchase2Emission, int Purchase2Limit, LimitReset Purchase2LimitReset,
        string? Purchase2EmissionDefNum, string? Purchase2EmissionDefRar,
    string? Purchase3CurrencyID, string? Purchase3Price, int Purchase3Emission, int Purchase3Limit, LimitReset Purchase3LimitReset,
        string? Purchase3EmissionDefNum, string? Purchase3EmissionDefRar)
{
    /// <summary>
    /// 0 when the table names no shop.
    /// </summary>
    public int Shop => Number(ShopListID);

    /// <summary>
    /// 0 when the gacha gives no shop points; the draw then grants none.
    /// </summary>
    public int Points => Number(ShopPointID);

    public bool IsOpen(long now) => new TimeWindow(DayStart, DayEnd).IsValid(now);

    /// <summary>
    /// A rarity without a column of its own has a rate of 0.
    /// </summary>
    public float RateOf(DataRarity rarity) =>
        rarity switch { DataRarity.R => EmissionRateR, DataRarity.SR => EmissionRateSR, DataRarity.SSR => EmissionRateSSR, _ => 0 };

    /// <summary>
    /// Stops at the first set without prizes, so the sets must be filled from the front: if the
    /// second is empty, the third is not offered either.
    /// </summary>
    public IEnumerable<GachaButton> Buttons() => new[]
    {
        Button(1, Purchase1CurrencyID, Purchase1Price, Purchase1Emission, Purchase1Limit, Purchase1LimitReset, Purchase1EmissionDefNum, Purchase1EmissionDefRar),
        Button(2, Purchase2CurrencyID, Purchase2Price, Purchase2Emission, Purchase2Limit, Purchase2LimitReset, Purchase2EmissionDefNum, Purchase2EmissionDefRar),
        Button(3, Purchase3CurrencyID, Purchase3Price, Purchase3Emission, Purchase3Limit, Purchase3LimitReset, Purchase3EmissionDefNum, Purchase3EmissionDefRar),
    }.TakeWhile(button => button.Prizes > 0);

    /// <summary>
    /// The currencies come as a list with commas, so "12,34" gives the means 12 and 34. A missing
    /// text still gives one entry, 0, because splitting an empty text yields one empty part.
    /// </summary>
    static GachaButton Button(int number, string? means, string? price, int prizes, int limit, LimitReset reset, string? guaranteed, string? atLeast) => new(
        $"Purchase{number}CurrencyID", [.. (means ?? "").Split(',').Select(Number)], Number(price), prizes, limit, reset, Number(guaranteed),
            (DataRarity)Number(atLeast));

    /// <summary>
    /// Null and empty texts count as 0; any other text that is not a whole number throws.
    /// </summary>
    static int Number(string? text) => string.IsNullOrEmpty(text) ? 0 : int.Parse(text);
}
