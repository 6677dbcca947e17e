/*
 * Fills the three shelves, either with a fresh roll (FillStock) or from a save (LoadStock). Both
 * first clear the old stock and link the samples, then let a Restock overload build one ShopItem
 * for each place it can fill. The lists are static and are replaced as a whole, so a list fetched
 * earlier goes stale. Without a view there are no places, and the lists stay empty.
 */
namespace Teka.Encounters;

partial class Shop
{
    public static List<ShopItem<Card>> CardList { get; private set; } = [];
    public static List<ShopItem<Relic>> RelicList { get; private set; } = [];
    public static List<ShopItem<Potion>> PotionList { get; private set; } = [];

    /// <summary>
    /// FindAll makes a new list on each read, so Restock can remove its picks from it freely.
    /// </summary>
    public static List<CardModel> BuyableCards
        => DatabaseManager.GetLegalCards().FindAll(card => card.Rarity >= ERarity.Common && card.Price >= 1 && CardUtils.IsLootableType(card.Type));

    public static void ClearStock()
    {
        CardList.ForEach(item => item.TrashView());
        RelicList.ForEach(item => item.TrashView());
        PotionList.ForEach(item => item.TrashView());
        ForgetStock();
    }

    public void FillStock()
    {
        ClearStock();
        ShopView? view = GetAndConvertView();
        // Has to come before Restock: places pass what they show on to their twins, which are
        // linked here.
        view?.ClearSamples();
        CardList = Restock<Card, CardModel>(BuyableCards, view?.Cards);
        // Restock has already applied the discount, so the sale is taken from the reduced price.
        // An empty shelf has no card to pick.
        CardList.GetRandom()?.PutOnSale();
        RelicList = Restock<Relic, RelicModel>(Pickup.GetObtainableList<RelicModel>(null), view?.Talismans);
        PotionList = Restock<Potion, PotionModel>(Pickup.GetObtainableList<PotionModel>(null), view?.Potions);
    }

    public void LoadStock(ShopSave? shopSave)
    {
        ClearStock();
        if (shopSave == null)
            return;
        ShopView? view = GetAndConvertView();
        view?.ClearSamples();
        CardList = Restock<Card>(shopSave.CardList, view?.Cards);
        RelicList = Restock<Relic>(shopSave.RelicList, view?.Talismans);
        PotionList = Restock<Potion>(shopSave.PotionList, view?.Potions);
    }

    /// <summary>
    /// Drops the items without touching their views, unlike ClearStock.
    /// </summary>
    static void ForgetStock() => (CardList, RelicList, PotionList) = ([], [], []);

    /// <summary>
    /// The upgrade roll only narrows the choice of cards; any other model passes.
    /// </summary>
    static bool IsUpgradeMatch(PickupModel model, bool isUpgrade) => model is not CardModel card || card.IsUpgraded == isUpgrade;

    /// <summary>One thing for each place on the shelf, none twice. A roll that finds nothing leaves its place empty.</summary>
    List<ShopItem<T>> Restock<T, TModel>(List<TModel> offer, IReadOnlyList<ShopItemView>? showcase) where T : BaseEntity, IPickable where TModel : PickupModel
    {
        var stock = new List<ShopItem<T>>();
        List<LootModel> tables = Floor.GetShopCollection() ?? [];
        // Row 1 takes the first table, and so does a missing cell; the index is clamped to the
        // tables there are.
        LootModel table = tables.Count > 0 ? tables[tables.ClampIndex((Cell?.GetRow() ?? 1) - 1)] : new(null, LootModel.defaultUpgrade, null);
        foreach (ShopItemView place in showcase ?? [])
        {
            if (offer.Count == 0)
            {
                place.Hide();
                continue;
            }
            ERarity rarity = table.SelectRarity();
            bool isUpgrade = Chance.Rules.Value < table.UpgradeChance;
            if (offer.FindAll(model => model.Rarity == rarity && IsUpgradeMatch(model, isUpgrade)).GetRandom() is not { } picked || BaseEntity.Instantiate<T>(picked) is not { } sample)
            {
                place.Hide();
                continue;
            }
            // Shrinks the caller's list, which is how later places are kept from offering the same
            // thing.
            offer.Remove(picked);
            // nor what it would become
            if (picked is CardModel card)
                offer.RemoveAll(model => model.ID == card.Upgrade);
            ShopItem<T> item = PutOnShelf(sample, place);
            ApplyDiscount(item);
            item.ShowView(AttachedView?.GetTab<T>());
            item.Restock();
            stock.Add(item);
        }
        return stock;
    }

    /// <summary>As it was saved. What was sold stays away.</summary>
    List<ShopItem<T>> Restock<T>(List<ShopItemData> stockData, IReadOnlyList<ShopItemView>? showcase) where T : BaseEntity, IPickable
    {
        var stock = new List<ShopItem<T>>();
        // With no view, or while the heroine can't obtain this kind, nothing is put out and the
        // places are left untouched.
        if (showcase == null || Player.Hero?.IsActionDisabled<Obtain<T>>() == true)
            return stock;
        foreach (ShopItemView place in showcase)
            place.Hide();
        // Entry and place share an index, so a skipped entry leaves a gap and the others keep
        // their places. With 5 saved entries and 3 places, the last 2 are dropped.
        for (int i = 0; i < Math.Min(stockData.Count, showcase.Count); i++)
        {
            if (stockData[i] is not { } saved || DatabaseManager.Instantiate<T>(saved.ItemID) is not { } sample)
                continue;
            ShopItem<T> item = PutOnShelf(sample, showcase[i]);
            stock.Add(item);
            if (saved.IsSoldOut)
            {
                // Skips ShowView, which is where an item starts listening for clicks.
                item.SellOut();
                continue;
            }
            // No price is read from the save: it is worked out anew from the own price, the
            // present discount and the sale flag.
            ApplyDiscount(item);
            if (saved.IsDiscount)
                item.PutOnSale();
            item.ShowView(AttachedView?.GetTab<T>());
            item.Restock();
        }
        return stock;
    }

    static ShopItem<T> PutOnShelf<T>(T sample, ShopItemView place) where T : BaseEntity, IPickable
    {
        sample.PreviewStats();
        return new(sample, place);
    }
}
