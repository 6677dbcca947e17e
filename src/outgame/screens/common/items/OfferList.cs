namespace Outgame.UI.Widget;

/// <summary>The offers of a shop for gacha points, of which one is marked. <c>Chosen</c> tells which.</summary>
class WidgetItemBoxPremiumItem : WidgetItemBox<GachaPremiumShop.Item>
{
    /// <summary>Brings the cells into the order in which they were added.</summary>
    public void SortBox() => box.ForEach(cell => cell.Object.MoveToFront());

    public override void Override(GachaPremiumShop.Item? record)
    {
        currentItem = record;
        box.ForEach(cell => ((PWidgetItemBoxPremiumItem)cell).SetAsSelected(cell.Item == record));
    }

    public override void Override(int id)
    {
        itemID = id;
        currentItem = box.Find(cell => cell.Item?.GetItemID() == id)?.Item ?? currentItem;
    }
}

class PWidgetItemBoxPremiumItem : PWidgetItemBoxItem<GachaPremiumShop.Item>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Image coinIcon = null!;
    [Authored(Required = true)] Label priceText = null!;

    public override void Reset(GachaPremiumShop.Item? record)
    {
        base.Reset(record);
        itemFace.Show(record?.InventoryData);
        itemFace.Count = record == null ? "" : $"×{record.GetSellNum()}";
        // Another copy would bring her nothing.
        itemFace.IsGot = record?.InventoryData is { } item && item.IsResearchable() && item.GetProgress() >= Protocol.Rules.Workshop.Researched;
        priceText.Text = $"{record?.GetSellPrice()}";
    }

    public void SetCoinIcon(Sprite? sprite) => coinIcon.Sprite = sprite;

    public void SetAsSelected(bool selected) => itemFace.IsChosen = selected;

    public void Click() => Choose();

    public override void ShortPress() => Click();

    public override void LongPress() => Click();
}
