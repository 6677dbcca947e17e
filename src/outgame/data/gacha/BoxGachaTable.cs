using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The events' gachas, which draw from one box after another until each is empty.</summary>
sealed class BoxGachaTable : Data<BoxGachaTable.Item>
{
    const int Buttons = 2;

    protected override IEnumerable<string?> AssetPaths => GachaRow.PathsOf(Rows, Buttons);

    public void FirebaseGachaInfo(User.Gacha? gacha)
    {
        foreach ((Item row, var left) in Listed(gacha?.gacha_list))
            (row.Purchase1Remain, row.Purchase2Remain) = (left.purchase1_remain, left.purchase2_remain);
    }

    /// <summary>Its second button has three steps of price and prizes.</summary>
    public sealed class Item : GachaRow
    {
        public int BoxTableID { get; set; }
        public int ResetEndStart { get; set; }
        public int Purchase1Price { get; set; }
        public int Purchase2Price_1 { get; set; }
        public int Purchase2Price_2 { get; set; }
        public int Purchase2Price_3 { get; set; }
        public int Purchase2Emission_1 { get; set; }
        public int Purchase2Emission_2 { get; set; }
        public int Purchase2Emission_3 { get; set; }

        protected override int ButtonCount => BoxGachaTable.Buttons;

        public override string? PurchaseCurrencyID(int index) => Choose(index, Purchase1CurrencyID, Purchase2CurrencyID);
        public override string? GetButtonPath(int index) => Choose(index, Purchase1ButtonPath, Purchase2ButtonPath);
        public override int GetLimit(int index) => Choose(index, Purchase1Limit, Purchase2Limit);
        public int GetPurchasePrice(int index, int step) => Choose(index, Purchase1Price, GetPurchase2Price(step));
        public int GetPurchaseEmission(int index, int step) => Choose(index, Purchase1Emission, GetPurchase2Emission(step));
        public int GetPurchase2Price(int step) => Choose(step, Purchase2Price_1, Purchase2Price_2, Purchase2Price_3);
        public int GetPurchase2Emission(int step) => Choose(step, Purchase2Emission_1, Purchase2Emission_2, Purchase2Emission_3);
    }
}

/// <summary>Which boxes hold which prizes: by BoxID, then PrizeListID.</summary>
sealed class BoxGachaBoxTable : Data<BoxGachaBoxTable.Item>
{
    public sealed class Item : IMasterData
    {
        public int BoxID { get; set; }
        public int PrizeListID { get; set; }
        public int BoxCountStart { get; set; }

        /// <summary>0 for the last range, which never ends.</summary>
        public int BoxCountEnd { get; set; }

        public int GetID() => BoxID;
    }
}

/// <summary>An event's box gacha, under the id of the event's block.</summary>
sealed class EventGacha : Data<EventGacha.Item>
{
    public sealed class Item
    {
        public int ID { get; set; }
        public int? GachaID { get; set; }
    }
}
