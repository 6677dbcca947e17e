using Protocol.Rules;
using BoxState = TekaFirebaseApi.BoxGachaScreenComposition.Response.GachaInfo;

namespace Outgame.UI.Screens;

/// <summary>What a button shows is what its press confirms.</summary>
/// <param name="ButtonIndex">0 for the single draw, 1 for many.</param>
/// <param name="PurchaseIndex">The step of the second button.</param>
sealed record BoxGachaButtonInfo(int ButtonIndex, int PurchaseIndex, Currency.Item Points, int LotNum, int Price)
{
    public bool CanBeDrawn => Price >= 1 && Points.Number >= Price && (ButtonIndex == 0 || LotNum >= Boxes.LeastAtOnce);
}

/// <summary>A prize in a box: how many lots of it are left, of how many, and what one lot gives.</summary>
sealed record BoxPrize(IInventoryStorable ItemData, int Remaining, int Max, int UnitNum = 1);

/// <summary>One box of a gacha, as buttons and prizes.</summary>
sealed class BoxGachaPurchase(BoxGachaTable.Item gacha, BoxState box)
{
    public BoxGachaTable.Item Gacha => gacha;

    public bool IsEndless => box.box_num >= Boxes.FirstEndless;

    public int GachaItemRemainSum => (box.pickup_items ?? []).Concat(box.prize_items ?? []).Sum(prize => prize.Value.remain);

    /// <summary>Null where the row names no gacha points.</summary>
    public static Currency.Item? PointsOf(BoxGachaTable.Item gacha, int buttonIndex)
        => gacha.GetPurchaseCurrencyId(buttonIndex) is [var id] && NetworkDataStorage.Table<Currency>().GetItem(id) is { DataType: Currency.Type.GachaPoints } points ? points : null;

    public BoxGachaButtonInfo? CreateButtonInfo(int buttonIndex, int purchaseIndex) => PointsOf(gacha, buttonIndex) is { } points
        ? new(buttonIndex, purchaseIndex, points, gacha.GetPurchaseEmission(buttonIndex, purchaseIndex), gacha.GetPurchasePrice(buttonIndex, purchaseIndex))
        : null;

    /// <summary>The rest of the box, or as much as she can pay. Where that is too little, the button shows what she is saving for.</summary>
    public BoxGachaButtonInfo? CreateButtonInfoOver12Box()
    {
        if (PointsOf(gacha, 1) is not { } points)
            return null;
        int draws = Math.Max(Boxes.DrawsOfTheRest(GachaItemRemainSum, points.Number, gacha.Purchase1Price), Math.Min(GachaItemRemainSum, Boxes.LeastAtOnce));
        return new(1, 0, points, draws, draws * gacha.Purchase1Price);
    }

    /// <summary>The featured prizes or the others, in the server's order.</summary>
    public IEnumerable<BoxPrize> Prizes(bool isPickUp)
    {
        foreach (var (id, stock) in (isPickUp ? box.pickup_items : box.prize_items) ?? [])
        {
            if (!int.TryParse(id, out int itemID) || NetworkDataStorage.Instance.GetByID(itemID) is not { } item)
                continue;
            var row = NetworkDataStorage.Table<BoxGachaPrizeTable>().Rows.FirstOrDefault(row => row.PrizeListID == box.prize_list_id && row.ItemID == itemID);
            yield return new(item, stock.remain, stock.max, row?.EmissionNum ?? 1);
        }
    }
}
