/*
 * Holds the gachas with three buttons, and the shop in which their points are spent. Master data
 * fills the rows, and FirebaseGachaInfo then writes how many purchases the player has left, so the
 * rows must be there first. The getters that take an index pick one of three parallel columns
 * through GachaRow.Choose, where an index outside 0 to 2 gives the third. GachaRow builds its
 * currency lists, button sprites and asset paths on the overrides given here.
 */
using Newtonsoft.Json;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class GachaTable : Data<GachaTable.Item>
{
    /// <summary>So many purchases left means that there is no limit.</summary>
    public const int LimitlessPurchase = 11;

    /// <summary>
    /// Must equal the number of columns that the getters hand to Choose. With 4, the third button's
    /// path and currencies would be listed twice; with 2, they would be missing.
    /// </summary>
    const int Buttons = 3;

    protected override IEnumerable<string?> AssetPaths => GachaRow.PathsOf(Rows, Buttons);

    public void FirebaseGachaInfo(User.Gacha? gacha)
    {
        // Only rows that are paired with an entry are written; the others keep the counts they
        // had.
        foreach ((Item row, var left) in Listed(gacha?.gacha_list))
            (row.Purchase1Remain, row.Purchase2Remain, row.Purchase3Remain) = (left.purchase1_remain, left.purchase2_remain, left.purchase3_remain);
    }

    /// <summary>Some of its numbers are texts in the master data; one that is left out counts as 0.</summary>
    public sealed class Item : GachaRow
    {
        /// <summary>Its place in the list.</summary>
        public int Place { get; set; }

        public int PrizeTableID { get; set; }

        /// <summary>What is given for a prize that cannot be.</summary>
        public int ExceededItemID { get; set; }

        // The points that every draw adds, and the shop that takes them.
        public string ShopListID { get; set; } = "0";
        public string ShopPointID { get; set; } = "0";
        public int ShopPointEmissionNum { get; set; }

        public string? Purchase3CurrencyID { get; set; }
        public int Purchase3Limit { get; set; }
        [JsonProperty("Purchase3Button")] public string? Purchase3ButtonPath { get; set; }
        /// <summary>
        /// GachaRow has only the first button's number, because the second button of a box gacha
        /// has one for each of its three steps.
        /// </summary>
        public int Purchase2Emission { get; set; }
        public int Purchase3Emission { get; set; }
        public string Purchase1Price { get; set; } = "0";
        public string Purchase2Price { get; set; } = "0";
        public string Purchase3Price { get; set; } = "0";
        public int Purchase1LimitReset { get; set; }
        public int Purchase2LimitReset { get; set; }
        public int Purchase3LimitReset { get; set; }

        // How many prizes of which rarity a button guarantees.
        public string Purchase1EmissionDefNum { get; set; } = "0";
        public string Purchase2EmissionDefNum { get; set; } = "0";
        public string Purchase3EmissionDefNum { get; set; } = "0";
        public string Purchase1EmissionDefRar { get; set; } = "0";
        public string Purchase2EmissionDefRar { get; set; } = "0";
        public string Purchase3EmissionDefRar { get; set; } = "0";

        public uint Purchase3Remain { get; internal set; }

        public string ShopCurrencyType => PrizeTableID == 0 ? "ポイント" : "ガチャコイン";

        /// <summary>
        /// Named with its class, because Buttons alone would here mean the property inherited from
        /// GachaRow, which is about the banner.
        /// </summary>
        protected override int ButtonCount => GachaTable.Buttons;

        /// <summary>It gives equipment.</summary>
        public bool IsSengu() => Type == "sengu";

        /// <summary>It has only so many of each prize.</summary>
        public bool IsBox() => Type == "box";

        /// <summary>
        /// Throws on an empty text or one that is no number. A field that the data leaves out is
        /// fine, since the property starts as "0".
        /// </summary>
        public int GetShopListID() => int.Parse(ShopListID);
        public int GetShopPointID() => int.Parse(ShopPointID);

        /// <summary>
        /// GachaRow splits this text at its commas into ids, for one button or, counting up to
        /// ButtonCount, for all of them.
        /// </summary>
        public override string? PurchaseCurrencyID(int index) => Choose(index, Purchase1CurrencyID, Purchase2CurrencyID, Purchase3CurrencyID);
        public override string? GetButtonPath(int index) => Choose(index, Purchase1ButtonPath, Purchase2ButtonPath, Purchase3ButtonPath);
        public override int GetLimit(int index) => Choose(index, Purchase1Limit, Purchase2Limit, Purchase3Limit);
        /// <summary>
        /// Compare the result with LimitlessPurchase before using it as a count, since that value
        /// is a marker.
        /// </summary>
        public uint GetRemain(int index) => Choose(index, Purchase1Remain, Purchase2Remain, Purchase3Remain);
        public int GetPurchaseEmission(int index) => Choose(index, Purchase1Emission, Purchase2Emission, Purchase3Emission);
        public string PurchasePrice(int index) => Choose(index, Purchase1Price, Purchase2Price, Purchase3Price);
        public int PurchasePriceInt(int index) => int.Parse(PurchasePrice(index));
        public string GetPurchaseEmissionDefNum(int index) => Choose(index, Purchase1EmissionDefNum, Purchase2EmissionDefNum, Purchase3EmissionDefNum);
        public string GetPurchaseEmissionDefRar(int index) => Choose(index, Purchase1EmissionDefRar, Purchase2EmissionDefRar, Purchase3EmissionDefRar);
        /// <summary>
        /// The default "0" gives false. With Purchase2EmissionDefNum at "1", index 1 gives true.
        /// Ask this before GetDefinedRarity, whose 0 may be just the default.
        /// </summary>
        public bool ExistDefinedNumber(int index) => int.Parse(GetPurchaseEmissionDefNum(index)) > 0;
        public int GetDefinedRarity(int index) => int.Parse(GetPurchaseEmissionDefRar(index));
    }
}

/// <summary>What a gacha's points buy.</summary>
sealed class GachaPremiumShop : Data<GachaPremiumShop.Item>
{
    public sealed class Item : ISellableItem
    {
        public int ShopListID { get; set; }
        public int ShopItemID { get; set; }
        public int ItemID { get; set; }
        public int SellNum { get; set; }
        public int SellPrice { get; set; }

        /// <summary>
        /// Looked up anew at each read, so the item tables must be loaded by then, and callers must
        /// be ready for null.
        /// </summary>
        public IInventoryStorable? InventoryData => NetworkDataStorage.Instance.GetByID(ItemID);

        public int GetShopListID() => ShopListID;
        public int GetShopItemID() => ShopItemID;
        public int GetItemID() => ItemID;
        public int GetSellNum() => SellNum;
        public int GetSellPrice() => SellPrice;
    }
}
