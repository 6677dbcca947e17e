/*
 * Sets up the storage's three shelves on top of ShelfWindow, which does the sorting, filling and
 * choosing. Each shelf gets a query that keeps what the player owns and is run again at each
 * filling. The upgrade toggle belongs to the equipment shelf and also affects the sheet beside it.
 */
using Categories = Outgame.UI.Core.PScreenCommonSort.Categories;

namespace Outgame.UI.Screens;

sealed class PScreenInventoryWindow : PanelProperties
{
    public Material materials = null!;
    public ResearchTicket researchTickets = null!;
    public StrengthenTicket strengthenTicket = null!;
    public DungeonSkipTicket dungeonSkipTicket = null!;
    public Equipment equipments = null!;

    public IEnumerable<IInventoryStorable> Tickets => [.. researchTickets.Rows, .. strengthenTicket.Rows, .. dungeonSkipTicket.Rows];
}

/// <summary>The storage: what the player has.</summary>
sealed class ScreenInventoryWindow() : ShelfWindow<PScreenInventoryWindow>(PScreenCommonSort.Screens.Inventory)
{
    [Authored(Required = true)] WidgetItemBoxInventoryMaterial MaterialBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxResearchTicket ResearchTicketBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxInventoryEquipment EquipmentBoxWidget = null!;
    [Authored(Required = true)] Toggle upgradeView = null!;

    protected override bool ShowsUpgrades => upgradeView.IsOn;

    protected override void OnCreate()
    {
        base.OnCreate();
        // The order of the AddShelf calls is the order of the tabs.
        AddShelf(MaterialBoxWidget, Categories.Material, () => Properties.materials.Rows.Where(row => row.Number > 0));
        AddShelf(ResearchTicketBoxWidget, Categories.Tickets, () => Properties.Tickets.Where(row => row.GetNumber() > 0));
        AddShelf(EquipmentBoxWidget, Categories.Equipment, () => Properties.equipments.Rows.Where(row => row.PickedUp), SetEquipmentUpgradeIcons);
        // Relies on the handler from base.OnCreate running earlier, since that one switches the
        // shelves whose state is read here.
        TabsToggle.Changed.Add(_ => upgradeView.Object.Switch(EquipmentBoxWidget.Object.IsOn));
        upgradeView.Changed.Add(_ =>
        {
            SetEquipmentUpgradeIcons();
            // Sends the chosen equipment again, so that the detail sheet takes over the new
            // ShowsUpgrades.
            SetItem(EquipmentBoxWidget.Get());
        });
    }

    void SetEquipmentUpgradeIcons()
    {
        if (ShowsUpgrades)
            EquipmentBoxWidget.AllSetUpgradesView();
        else
            EquipmentBoxWidget.AllUnsetUpgradesView();
    }
}
