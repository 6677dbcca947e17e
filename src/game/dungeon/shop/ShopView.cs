/*
 * Is the view type that the shop encounter is bound to, with one list of item views for each kind
 * of ware and entry points for changing tabs, leaving, and switching the card removal and its
 * price.
 */
namespace Teka.Encounters;

class ShopView : EncounterView, ISingletonView
{
    // A tab offers as many items as its template has places.

    public IReadOnlyList<ShopItemView> Cards => [];
    public IReadOnlyList<ShopItemView> Talismans => [];
    public IReadOnlyList<ShopItemView> Potions => [];
    public ScrollView? CardScroller => null;
    public bool IsRemoveEnabled => false;

    public void ChangeTab(EShopTab tab) { }
    public void TryLeaveShop() { }
    public void EnableCardRemove() { }
    public void DisableCardRemove() { }
    public void SetRemoveCardPrice(int price) { }
    public IEnumerator<Wait> ResetScrollbar() { yield break; }
    public SceneObject? GetTab<T>() where T : IPickable => null;
}
