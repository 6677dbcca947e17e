using Protocol;

namespace Outgame.UI.Common;

/// <summary>One thing that was received, from a present or for a mission.</summary>
sealed class ReceiveItem
{
    /// <summary>The item's packed id, or the mission's.</summary>
    public int ID { get; set; }

    public string? Name { get; set; }
    public int Number { get; set; }
    public Sprite? Icon { get; set; }
    public int Rarity { get; set; }

    public static ReceiveItem Of(IInventoryStorable item, int number)
        => new() { ID = item.GetID(), Name = item.GetName(), Number = number, Icon = item.GetIcon(), Rarity = item.GetRarity() };
}

sealed class PScreenReceiveItem : DialogProperties
{
    public List<ReceiveItem> ReceiveItemList = [];
    public ScreenReceiveItem.Status State;

    /// <summary>The player said yes to the question.</summary>
    public Action? OnConfirm;
}

/// <summary>Lists what was received, the last thing first, or asks whether to receive it.</summary>
sealed class ScreenReceiveItem : DialogController<PScreenReceiveItem>
{
    public enum Status { Confirm = 0, Complete = 1 }

    /// <summary>By <see cref="Status"/>.</summary>
    [Authored] List<SceneObject> buttonRoots = [];

    [Authored(Required = true)] Label message = null!;
    [Authored(Required = true)] WidgetReceiveItem widgetReceiveItem = null!;
    [Authored(Required = true)] Button receive = null!;

    /// <summary>Says that these things are the player's now.</summary>
    public static void Tell(IEnumerable<ReceiveItem> items) => UI.Show(new PScreenReceiveItem { ReceiveItemList = [.. items], State = Status.Complete });

    protected override void OnCreate() => receive.Clicked.Add(() => CloseWith(Properties.OnConfirm));

    protected override void OnPropertiesSet()
    {
        foreach (var (state, root) in buttonRoots.Index())
            root.Switch(state == (int)Properties.State);
        message.Text = Properties.State == Status.Complete ? "以下のアイテムを受け取りました。" : "以下のアイテムを受け取りますか？";
        widgetReceiveItem.Fill(Enumerable.Reverse(Properties.ReceiveItemList));
    }

    protected override void CheckProperties() => Properties.ReceiveItemList.Clear();

    protected override void OnHideAnimationEnd() => widgetReceiveItem.RemoveAll();
}

sealed class WidgetReceiveItem : WidgetItemBox<ReceiveItem>;

sealed class PWidgetReceiveItem : PWidgetItemBoxItem<ReceiveItem>
{
    [Authored(Required = true)] ItemFace face = null!;
    [Authored(Required = true, Name = "itemName")] Label Name = null!;
    [Authored(Required = true)] Label Number = null!;

    public override void Reset(ReceiveItem? record)
    {
        base.Reset(record);
        if (record == null)
            return;
        // A card is shown whole, which takes its row.
        if (NetworkDataStorage.Instance.GetByID(record.ID) is { } item && item.GetName() == record.Name)
            face.Show(item);
        else
            face.Show(record.Icon, (DataRarity)record.Rarity);
        Name.Text = record.Name ?? "";
        Number.Text = $"×  {record.Number}";
    }
}
