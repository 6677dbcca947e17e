using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class Material : ItemTable<Material.Item>
{
    /// <summary>Larger amounts are shown as this one with a plus.</summary>
    public const int MaximumNumber = 9999;

    public enum Type { Ink = 1, Herb, Ingot }

    public Item? GetItem(string? inGameID) => Rows.FirstOrDefault(row => row.InGameID == inGameID);

    /// <summary>What these amounts, by material, cost in stones. An unknown material adds nothing.</summary>
    public int GetItemDropstonePrice(IEnumerable<KeyValuePair<int, int>> materials)
        => MaterialPrice.InStones(materials.Select(material => (GetItem(material.Key)?.SubRarity ?? 0, material.Value)));

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.material_list, row => row.MarkListed());

    public sealed class Item : ItemRow<Type>, ISellableItem
    {
        /// <summary>Its id in the run's tables.</summary>
        public string InGameID { get; set; } = "";

        public string InGameDescription { get; set; } = "";
        public string InventoryDescription { get; set; } = "";
        public int SellingPrice { get; set; }

        /// <summary>A finer rarity, 1 to 6.</summary>
        public int SubRarity { get; set; }

        public float DropstonePrice => MaterialPrice.OfOne(SubRarity);

        public override string TypeAsString => "素材";

        public float ConvertToDropstone(int amount) => amount * DropstonePrice;

        public override string GetDescription() => InventoryDescription;
        public override int GetSubrarity() => SubRarity;

        public int GetItemID() => ID;
        public int GetSellNum() => Number;
        public int GetSellPrice() => SellingPrice;
    }
}
