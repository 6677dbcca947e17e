namespace Outgame.UI.Widget;

/// <summary>A cell that shows an item's row on an <see cref="ItemFace"/>.</summary>
abstract class ItemCell<T> : PWidgetItemBoxItem<T> where T : class, IInventoryStorable
{
    public ItemFace Face => field ??= Object.GetBelow<ItemFace>()!;

    public override void Reset(T? record)
    {
        base.Reset(record);
        Face.Show(record);
        GetButton()?.Enabled = Clickable && !IsFiller;
    }
}

/// <summary>A cell of what the player collects: grey until it is hers, and from then on it can be chosen and says how far it is researched.</summary>
abstract class OwnedItemCell<T> : ItemCell<T> where T : class, IInventoryStorable
{
    public bool IsOwned => Item != null && Owns(Item);

    public override void Reset(T? record)
    {
        Clickable = record != null && Owns(record);
        base.Reset(record);
        Face.IsGrey = !IsFiller && !IsOwned;
        if (IsOwned && record!.IsResearchable())
            Face.ShowProgress(record.GetProgress());
    }

    public void Click()
    {
        if (IsOwned)
            Choose();
    }

    public override void Do() => Click();

    public override void ShortPress() => Click();

    /// <summary>A slow click is still a click.</summary>
    public override void LongPress() => Click();

    public override void Undo(int id) => Face.IsChosen = IsOwned && Item!.GetID() == id;

    protected virtual bool Owns(T row) => row.GetIsPickedUp();
}

class PWidgetItemBoxCard : OwnedItemCell<Card.Item>;

class PWidgetItemBoxPotion : OwnedItemCell<Potion.Item>;

class PWidgetItemBoxTalisman : OwnedItemCell<Talisman.Item>;

class PWidgetItemBoxMaterial : OwnedItemCell<Material.Item>
{
    public override void Reset(Material.Item? record)
    {
        base.Reset(record);
        if (IsOwned)
            Face.ShowStock(record!.GetNumber());
    }
}

class PWidgetItemBoxEquipment : OwnedItemCell<Equipment.Item>
{
    public void ShowEquipmentUpgrade() => Face.ShowEffects(Item);

    public void HideEquipmentUpgrade() => Face.ShowEffects(null);

    public void ShowUpgradeInfo(int slot) => ItemDetails.Open(ItemFace.EffectIn(Item, slot));

    protected override void OnCreate()
    {
        base.OnCreate();
        Face.OnEffectPressed(ShowUpgradeInfo);
    }
}

/// <summary>Any item as a prize or a part of something else. It cannot be chosen; a press tells what it is.</summary>
class PWidgetItemBoxCommonItem : ItemCell<IInventoryStorable>
{
    [Authored] string countFormat = "×{0}";

    bool _isUpdateCard;

    public override void Reset(IInventoryStorable? record)
    {
        base.Reset(record);
        _isUpdateCard = false;
    }

    public void SetCountText(bool active, int count) => Face.Count = active ? string.Format(countFormat, count) : "";

    /// <summary>Shows a card as its better version.</summary>
    public void SetPlusActive(bool active) => Face.ShowUpgraded(Item, _isUpdateCard = active);

    public void SetGetObject(bool active) => Face.IsGot = active;

    public void SetGrayout(bool active) => Face.IsGrey = active;

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item, isUpgraded: _isUpdateCard);
}

/// <summary>A title as a prize: its word on a plate.</summary>
class PWidgetItemBoxDegreeItem : PWidgetItemBoxItem<Degree.Item>
{
    [Authored(Required = true)] Label word = null!;

    public override void Reset(Degree.Item? record)
    {
        base.Reset(record);
        word.Text = record?.GetName() ?? "";
        SetGrayout(false);
    }

    public void SetGrayout(bool active) => Object.SetGrey(active);
}
