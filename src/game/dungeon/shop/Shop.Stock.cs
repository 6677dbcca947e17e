/*
 * Keeps the wares in one static list for each kind, so all instances of the shop share the same
 * stock.
 */
namespace Teka.Encounters;

partial class Shop
{
    public static List<ShopItem<Card>> CardList { get; } = [];
    public static List<ShopItem<Relic>> RelicList { get; } = [];
    public static List<ShopItem<Potion>> PotionList { get; } = [];
    public static List<CardModel> BuyableCards => [];

    public static void ClearStock() { }

    public void FillStock() { }
    public void LoadStock(ShopSave? shopSave) { }
}
