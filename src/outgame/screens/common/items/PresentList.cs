using Protocol;

namespace Outgame.UI.Widget;

/// <summary>The presents that wait. <c>Chosen</c> tells which one the player wants to open.</summary>
class WidgetItemBoxStorage : WidgetItemBox<Storage.Item>
{
    public override void Override(Storage.Item? record) => currentItem = record;

    public override void Override(int id)
    {
        itemID = id;
        currentItem = box.Find(cell => cell.Item?.GetID() == id)?.Item ?? currentItem;
    }
}

/// <summary>One present: its ticket receives it, its picture tells what it is.</summary>
class PWidgetItemBoxStorage : PWidgetItemBoxItem<Storage.Item>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true, Name = "itemName")] Label Name = null!;
    [Authored(Required = true)] Label Description = null!, Ammount = null!, Days = null!, Delivery = null!;
    [Authored(Required = true)] Button Button = null!, iconButton = null!;

    IInventoryStorable? Inside => Item == null ? null : NetworkDataStorage.Instance.GetByID(Item.GetID());

    public override void Reset(Storage.Item? record)
    {
        base.Reset(record);
        if (record == null)
            return;
        if (Inside is { } item)
            itemFace.Show(item);
        else
            itemFace.Show(record.GetIcon(), (DataRarity)record.GetRarity());
        int days = GameTime.SpanUntilDate(record.Expiration).Days;
        Name.Text = record.GetName();
        Description.Text = record.GetDescription();
        Ammount.Text = $"{record.Ammount}";
        Days.Text = days < 0 ? "無期限" : $"あと {days} 日";
        Delivery.Text = record.Delivery > 0 ? $"{GameTime.FromUnixTime(record.Delivery):yy/MM/dd HH:mm}" : "";
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Inside, Item!.Ammount);

    protected override void OnCreate()
    {
        // Its press is the cell's own: short or held, it opens the details.
        PressArea = iconButton.Get<Image>();
        base.OnCreate();
        Button.Clicked.Add(Choose);
    }
}
