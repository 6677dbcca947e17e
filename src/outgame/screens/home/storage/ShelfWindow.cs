/*
 * Pairs each tab with a shelf that is filled when its tab is opened. Subclasses call AddShelf in
 * OnCreate, after the base; from then on a change of tab runs ShowShelf, which switches the
 * shelves and fills the open one. A chosen item goes through SetItem into the record of the detail
 * sheet, along with this window's ID.
 */
using Categories = Outgame.UI.Core.PScreenCommonSort.Categories;

namespace Outgame.UI.Screens;

/// <summary>What storage and library share: a shelf behind each tab, sorted as the player has asked, and the chosen thing told of beside it.</summary>
abstract class ShelfWindow<TRecord>(PScreenCommonSort.Screens sortGroup) : PanelController<TRecord> where TRecord : PanelProperties, new()
{
    [Authored(Required = true)] protected WidgetToggle TabsToggle = null!;

    readonly List<Shelf> shelves = [];

    int currentToggle;

    protected virtual bool ShowsUpgrades => false;

    public void SetItem(IInventoryStorable? item)
    {
        var details = UI.Record<PScreenInventoryItemDetail>();
        (details.Item, details.CallerScreenId, details.ShowEquipmentUpgrades) = (item, ID, ShowsUpgrades);
        UI.UpdateScreen(ScreenEnumerations.ScreenInventoryItemDetail);
    }

    /// <summary>The shelf behind the next tab. It is filled only while it is seen.</summary>
    protected void AddShelf<T>(ItemList<T> list, Categories category, Func<IEnumerable<T>> rows, Action? afterFilling = null) where T : class, IInventoryStorable
    {
        list.Chosen.Add(SetItem);
        shelves.Add(new(list.Object, list.RemoveAll, () =>
        {
            // The rows are queried and sorted at each filling, so new data and new sort settings
            // take effect. Equipment gets a second sort by its ID, and the result goes into the
            // list reversed.
            int settings = ScreenCommonSort.SetProperties(ID, sortGroup, category);
            List<T> sorted = SortConfig.Sort(rows(), settings);
            list.Fill(Enumerable.Reverse(category == Categories.Equipment ? SortConfig.SortEquipmentID(sorted, settings) : sorted));
            afterFilling?.Invoke();
            list.OnInitialized();
        }));
    }

    protected override void OnCreate() => TabsToggle.Changed.Add(ShowShelf);

    /// <summary>
    /// Pressing the current tab again leads through Changed to ShowShelf, which refills it.
    /// </summary>
    protected override void OnPropertiesSet() => TabsToggle.TogglePress(currentToggle);

    protected override void OnHideAnimationEnd()
    {
        shelves.ForEach(shelf => shelf.Empty());
        // The next opening starts at the first tab.
        currentToggle = 0;
    }

    void ShowShelf(int tab)
    {
        currentToggle = tab;
        foreach (var (index, shelf) in shelves.Index())
            shelf.Object.Switch(index == tab);
        // Tab numbers index the shelves directly, so each tab needs its own AddShelf.
        shelves[tab].Fill();
    }

    sealed record Shelf(SceneObject Object, Action Empty, Action Fill);
}
