/*
 * Is the view type that ShopItem is bound to, with entry points for the item's name, icon,
 * description and rarity, for its price and sale state, and for the clicks that buy or preview it.
 */
namespace Teka.Encounters;

class ShopItemView : EntityView
{
    public void SetItem(IPickable? item) { }
    public void SetItemName(string name) { }
    public void SetItemIcon(IPickable item) { }
    public void SetItemDescription(IPickable item) { }
    public void SetItemRarity(IPickable item) { }
    public void ShowCard(Card card) { }
    public void ShowPickup(IPickable item) { }
    public void HideItem() { }
    public void ShowSaleCanvas(bool show) { }
    public void PutOnSale(int price) { }
    public void SetPrice(int price) { }
    public void SetBuyable(bool buyable, bool isOnSale) { }
    public void ShowNewTag(bool show) { }
    public void OnClickBuy() { }
    public void OnClickPreview() { }
}
