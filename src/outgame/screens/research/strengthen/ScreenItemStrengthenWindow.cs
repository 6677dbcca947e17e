/*
 * Lists the equipment she has picked up and hands the chosen piece to the strengthening bench. A
 * press in the box reaches SetItem, which writes the piece into the records of the four panels
 * through StrengthenProperties.Choose before GoToBench is called. The toggle shows or hides the
 * effects on the cells.
 */
namespace Outgame.UI.Screens;

/// <summary>The equipment that she owns, to choose one for strengthening.</summary>
sealed class ScreenItemStrengthenWindow : WorkshopWindow<PScreenItemStrengthenWindow>
{
    [Authored(Required = true)] WidgetItemBoxStrengthenEquipment equipmentBoxWidget = null!;
    [Authored(Required = true)] Toggle effectToggle = null!;
    [Authored(Required = true)] WidgetItemStrengthenDetail widgetItemStrengthenDetail = null!;

    public void SetItem(Equipment.Item? equipment)
    {
        if (equipment == null)
            return;
        StrengthenProperties.Choose(equipment);
        GoToBench();
    }

    protected override void OnCreate()
    {
        equipmentBoxWidget.Chosen.Add(SetItem);
        effectToggle.Changed.Add(equipmentBoxWidget.ShowUpgrades);
    }

    protected override void Build(bool isFreshEntry, bool keepsPlace)
    {
        int id = ScreenCommonSort.SetProperties(ID, PScreenCommonSort.Screens.Strengthen, PScreenCommonSort.Categories.Equipment);
        List<Equipment.Item> owned = SortConfig.Sort(Properties.equipments.Rows.Where(row => row.PickedUp), id);
        equipmentBoxWidget.Fill(Enumerable.Reverse(SortConfig.SortEquipmentID(owned, id)), keepsPlace);
        // A fresh entry turns the toggle off; otherwise it stays as she left it.
        effectToggle.IsOn &= !isFreshEntry;
        // Called even if the toggle did not change, and after Fill, since it works on the cells
        // that are in the box now.
        equipmentBoxWidget.ShowUpgrades(effectToggle.IsOn);
        widgetItemStrengthenDetail.OpenAtFirstVisit();
    }
}

sealed class WidgetItemBoxStrengthenEquipment : WorkshopList<Equipment.Item>
{
    public void ShowUpgrades(bool isOn)
    {
        // Passing null instead of the item takes the effects off the cell's face.
        foreach (PWidgetItemBoxEquipment cell in box.Cast<PWidgetItemBoxEquipment>())
            cell.Face.ShowEffects(isOn ? cell.Item : null);
    }
}
