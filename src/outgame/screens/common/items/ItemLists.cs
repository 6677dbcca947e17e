namespace Outgame.UI.Widget;

/// <summary>A list of items of which one is chosen. Its screen listens to <c>Chosen</c>, which tells null where there is nothing to show.</summary>
abstract class ItemList<T> : WidgetItemBox<T> where T : class, IInventoryStorable
{
    /// <summary>Rows go before all cells, empty cells after all.</summary>
    public override PWidgetItemBoxItem<T> Add(T? record)
    {
        PWidgetItemBoxItem<T> cell = base.Add(record);
        if (record == null)
            cell.Object.MoveToFront();
        return cell;
    }

    public override void Override(T? record)
    {
        (currentItem, itemID) = (record, record?.GetID() ?? 0);
        UnsetForOthers();
    }

    public override void Override(int id)
    {
        itemID = id;
        currentItem = box.Find(cell => cell.Item?.GetID() == id)?.Item ?? currentItem;
        UnsetForOthers();
    }

    /// <summary>Chooses what is seen first, as a tab opens. What is not owned is not chosen.</summary>
    public void OnInitialized()
    {
        PWidgetItemBoxItem<T>? first = GetFirstItem();
        if (first is OwnedItemCell<T> { IsFiller: false, IsOwned: false })
        {
            currentItem = first.Item;
            Chosen.Raise(null);
        }
        else
        {
            Set(first?.Item);
        }
    }
}

class WidgetItemBoxCard : ItemList<Card.Item>;

class WidgetItemBoxPotion : ItemList<Potion.Item>;

class WidgetItemBoxTalisman : ItemList<Talisman.Item>;

class WidgetItemBoxLibraryMaterial : ItemList<Material.Item>;

class WidgetItemBoxInventoryMaterial : ItemList<Material.Item>;

class WidgetItemBoxLibraryEquipment : ItemList<Equipment.Item>;

class WidgetItemBoxInventoryEquipment : ItemList<Equipment.Item>
{
    public void AllSetUpgradesView() => box.ForEach(cell => ((PWidgetItemBoxEquipment)cell).ShowEquipmentUpgrade());

    public void AllUnsetUpgradesView() => box.ForEach(cell => ((PWidgetItemBoxEquipment)cell).HideEquipmentUpgrade());
}

/// <summary>A strip of prizes.</summary>
class WidgetItemBoxCommonItem : WidgetItemBoxReusable<IInventoryStorable>
{
    /// <summary>Adds an item by its packed id, with how many of it. Null for an id that names none.</summary>
    public PWidgetItemBoxCommonItem? Add(int id, int count)
    {
        if (NetworkDataStorage.Instance.GetByID(id) is not { } item)
            return null;
        var cell = (PWidgetItemBoxCommonItem)Add(item);
        cell.SetCountText(true, count);
        return cell;
    }
}

class WidgetItemBoxDegreeItem : WidgetItemBoxReusable<Degree.Item>;
