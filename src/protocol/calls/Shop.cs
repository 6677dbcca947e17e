/*
 * Shapes the requests for buying from the recycle shop and selling materials, and numbers the
 * purchase limits from 1, so an unset limit matches none.
 */
namespace TekaFirebaseApi;

public enum PurchaseLimitType { Permanently = 1, Daily, Weekly, Monthly }

/// <summary>Answered with <see cref="User.Info"/>.</summary>
public static class RecycleShopBuyItem
{
    public class Request
    {
        public int shop_id, shop_item_id, item_id;
    }
}

/// <summary>Answered with <see cref="User.Info"/>.</summary>
public static class SellItem
{
    public class Request
    {
        public int material_id, num;
    }
}
