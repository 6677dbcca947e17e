using Builder.Tables;
using Protocol;

namespace Builder.HomeTables;

/// <summary>Whatever is in the game can be had: a row somewhere gives it, a heroine brings it, or it is found on stage.</summary>
sealed class ObtainableCheck : HomeCheck
{
    /// <summary>Columns that say what somebody gets.</summary>
    static readonly string[] gifts = ["ItemID", "ExceededItemID", "ShopPointID", "Purchase1CurrencyID"];

    static readonly string[] foundOnStage = [nameof(DataClass.Card), nameof(DataClass.Potion), nameof(DataClass.Talisman)];

    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        HashSet<long> given =
        [
            PackedId.PaidStones,
            .. book.All.SelectMany(row => gifts.Select(row.Number)),
            .. book["Character"].Select(heroine => heroine.Number("IconID")),
            .. book["Costume"].DistinctBy(costume => PackedId.FetchType(costume.Number("ID"))).Select(costume => costume.Number("ID")),
        ];
        foreach (HomeRow item in ItemTables.Classes.Keys.Except(foundOnStage).SelectMany(table => book[table]).Where(item => !given.Contains(item.Number("ID"))))
            yield return item.Fault($"nobody can get '{ItemTables.NameOf(item)}': no drop, prize, reward or shop has it");

        // The last row leads to one more.
        long highest = 1 + book["CharacterLevel"].Select(level => level.Number("Level")).DefaultIfEmpty().Max();
        foreach (HomeRow card in book["Card"].Where(card => card.Number("UnlockLevel") > highest))
            yield return card.Fault($"'{ItemTables.NameOf(card)}' waits for a level that no heroine reaches", "UnlockLevel");
    }
}
