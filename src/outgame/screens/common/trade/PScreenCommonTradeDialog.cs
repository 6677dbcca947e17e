namespace Outgame.UI.Common;

sealed class PScreenCommonTradeDialog : DialogProperties
{
    public ISellableItem? SellData;
    public Currency.Item? ShopCurrency;

    /// <summary>Is refreshed after a purchase.</summary>
    public ScreenEnumerations CallerScreenId;
}
