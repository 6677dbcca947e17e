/*
 * Tells listeners which shop view was clicked, for buying or for a preview, and which item is
 * sold.
 */
namespace Teka.EventSystem;

class ItemBuyClickEvent(ShopItemView clickedItem) : BaseEvent
{
    public ShopItemView ClickedItem { get; } = clickedItem;
}

class ItemPreviewClickEvent(ShopItemView clickedItem) : BaseEvent
{
    public ShopItemView ClickedItem { get; } = clickedItem;
}

class SellItemEvent(IShopItem item) : BaseEvent
{
    public IShopItem Item { get; } = item;
}
