/*
 * Shows the shop's products as cells on three kinds of shelf. A cell's buy button calls Choose,
 * and the shelf's Override hands the product to the purchase dialog and opens it. ProductCell
 * fills what all products share and leaves the conditions of sale to ShowTerms, which packs and
 * passes define in their own way. After a purchase, UpdateData redraws the cells with the items
 * they already hold.
 */
using Outgame.UI.Screens;

namespace Outgame.UI.Widget;

/// <summary>A shelf of the stone shop. Choosing a product leads to the question whether to buy it.</summary>
class WidgetItemBoxStoneShop : WidgetItemBoxReusable<Accounting.Item>
{
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenHomeStoneShopPurchase)] ScreenChange screenChange = null!;

    public override void Override(Accounting.Item? record)
    {
        // One assignment sets both the shelf's item and the dialog's. It must come before
        // ChangeScreen, because the purchase dialog reads CurrentItem as it is filled.
        currentItem = UIManager.Instance.Record<PScreenHomeStoneShopPurchase>().CurrentItem = record;
        screenChange.ChangeScreen();
    }
}

/// <summary>A shelf of things that run out.</summary>
abstract class PackList : WidgetItemBoxStoneShop
{
    /// <summary>A pack that is sold out stays on its shelf for as long as its period runs.</summary>
    public static bool IsListed(Accounting.Item row) => row.State is Accounting.Item.Status.Valid or Accounting.Item.Status.StockExpired;

    public virtual void UpdateData() => box.ForEach(cell => cell.Reset(cell.Item));
}

sealed class WidgetItemBoxVipItemShop : PackList;

sealed class WidgetItemBoxSetItemShop : PackList
{
    public override void UpdateData()
    {
        // Packs that are neither valid nor sold out leave the shelf before the rest are redrawn.
        // FindAll makes a new list, so Remove can change the box during the loop.
        box.FindAll(cell => !IsListed(cell.Item!)).ForEach(Remove);
        base.UpdateData();
    }
}

/// <summary>What every product shows: its picture, its name, and a ticket with its price.</summary>
abstract class ProductCell : PWidgetItemBoxItem<Accounting.Item>
{
    [Authored(Required = true)] protected Button buyButton = null!;
    [Authored(Required = true)] Image picture = null!;
    [Authored(Required = true)] Label itemName = null!, description = null!, price = null!;

    /// <summary>
    /// Sealed so that each cell keeps this order: the shared fields first, then ShowTerms. An empty
    /// cell stops after the base call, so ShowTerms never receives null.
    /// </summary>
    public sealed override void Reset(Accounting.Item? record)
    {
        base.Reset(record);
        if (record == null)
            return;
        (picture.Sprite, itemName.Text, description.Text, price.Text) = (record.Icon, record.Name, record.Description, $"{record.PriceDecimal}");
        ShowTerms(record);
    }

    protected virtual void ShowTerms(Accounting.Item product) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        buyButton.Clicked.Add(Choose);
    }
}

sealed class PWidgetItemBoxStoneShop : ProductCell;

sealed class PWidgetItemBoxSetItemShop : ProductCell
{
    [Authored(Required = true)] SceneObject periodRoot = null!, remainingCountRoot = null!;
    [Authored(Required = true)] Label period = null!, remainingCount = null!;
    [Authored(Required = true)] Button detailButton = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Item is read at the click, not when the cell is made, so a cell that has been given
        // another product opens the right page.
        detailButton.Clicked.Add(() => UIManager.Instance.Show(new PScreenHomeStoneShopDetail { Accounting = Item }));
    }

    protected override void ShowTerms(Accounting.Item product)
    {
        detailButton.Object.Switch(product.Detail != "");
        periodRoot.Switch(product.HasDeadline);
        remainingCountRoot.Switch(product.Limit != null);
        period.Text = TimeLeft.Of(product.RemainingTime, "");
        remainingCount.Text = $"{product.RemainingCount}回";
        // A sold-out pack stays visible, but grey and locked. The grey follows the button, so the
        // two cannot disagree.
        buyButton.Interactable = product.State != Accounting.Item.Status.StockExpired;
        Object.SetGrey(!buyButton.Interactable);
    }
}

/// <summary>The pass can be bought again only when the one that she holds has run out.</summary>
sealed class PWidgetItemBoxVipItemShop : ProductCell
{
    [Authored(Required = true)] SceneObject grayPanel = null!;
    [Authored(Required = true)] Label remainingDays = null!;

    protected override void ShowTerms(Accounting.Item product)
    {
        LoginBonus bonuses = NetworkDataStorage.Table<LoginBonus>();
        // Any missing link, be it the VIP bonus, the history or its entry for this pass, gives
        // null. That means she holds no pass, and the next line then allows the purchase.
        long? close = bonuses.GetItem(LoginBonus.BonusType.VIP) is { } pass ? bonuses.loginBonusHistory?.login_bonus_list?.GetValueOrDefault(pass.ID)?.close : null;
        buyButton.Interactable = close == null || GameTime.HasDatePassed(close);
        grayPanel.Switch(!buyButton.Interactable);
        // Days drops the part of a day that is left, and the 1 makes up for it: with 4 days and 6
        // hours to go, the label says 5.
        remainingDays.Text = $"{GameTime.SpanUntilDate(close).Days + 1}日後に購入可能です。";
    }
}
