using static Outgame.UI.Core.PScreenCommonSort;

namespace Outgame.UI.Core;

sealed class PScreenCommonSort : DialogProperties
{
    public enum Screens { Study = 100, DungeonSetup = 200, Inventory = 300, Library = 400, Icon = 500, Title = 600, Strengthen = 700 }
    public enum Categories { None, Card, Potion, Equipment, Talisman, Material, Tickets, Icon, Title }

    /// <summary>Is refreshed when the settings have changed.</summary>
    public ScreenEnumerations RootScreen;
    public Screens Screen = Screens.Study;
    public Categories Category;
    public Character Character = null!;
    public Card Card = null!;
    public Equipment Equipment = null!;

    /// <summary>Under which <see cref="SortConfig"/> knows the list.</summary>
    public int SettingsID => (int)Screen + (int)Category;

    /// <summary>Rarity, category, status, heroine and kind of equipment, as they are saved.</summary>
    public int[] SavedFilters =>
        [SortConfig.GetRarity(SettingsID), SortConfig.GetCategory(SettingsID), SortConfig.GetStatus(SettingsID), SortConfig.GetCharacter(SettingsID), SortConfig.GetEquipType(SettingsID)];
}

/// <summary>Edits how a list is ordered and filtered, and offers only what means something for it.</summary>
sealed class ScreenCommonSort : DialogController<PScreenCommonSort>
{
    const int All = ~0, NoSSR = ~(int)SortConfig.Rarity.SSR, NoC = ~(int)SortConfig.Rarity.C, Materials = (int)(SortConfig.Category.Ink | SortConfig.Category.Herb | SortConfig.Category.Ore);

    [Authored(Required = true)] WidgetToggle orderToggle = null!, sortToggle = null!;
    [Authored(Required = true)] SceneObject sortByStudy = null!, sortByDate = null!, filter = null!;
    /// <summary>In the order of <see cref="PScreenCommonSort.SavedFilters"/>.</summary>
    [Authored(Required = true)] List<SortMenuController> sortMenuControllers = [];
    [Authored(Required = true)] Button allResetButton = null!, okButton = null!;

    /// <summary>Says which list the sort button stands for now. Answers the id of its settings.</summary>
    public static int SetProperties(ScreenEnumerations rootScreen, PScreenCommonSort.Screens screen, Categories category)
    {
        var record = UIManager.Instance.Record<PScreenCommonSort>();
        (record.RootScreen, record.Screen, record.Category) = (rootScreen, screen, category);
        UIManager.Instance.UpdateScreen(ScreenEnumerations.ScreenCommonSortButton);
        return record.SettingsID;
    }

    protected override void OnCreate()
    {
        allResetButton.Clicked.Add(() => sortMenuControllers.ForEach(row => row.Bits = 0));
        okButton.Clicked.Add(Confirm);
    }

    protected override void OnPropertiesSet()
    {
        bool isResearched = Properties.Category is <= Categories.Equipment;
        sortByStudy.Switch(isResearched && Properties.Screen != PScreenCommonSort.Screens.DungeonSetup);
        sortByDate.Switch(isResearched);
        orderToggle.Set(SortConfig.GetOrder(Properties.SettingsID));
        sortToggle.Set(SortConfig.GetSort(Properties.SettingsID));
        int[] offered = Offered();
        foreach (var (row, values, saved) in sortMenuControllers.Zip(offered, Properties.SavedFilters))
            row.Show(values, saved);
        filter.Switch(offered.Any(values => values != 0));
    }

    /// <summary>For each filter, the bits of the values that can be chosen.</summary>
    int[] Offered()
    {
        int found = (int)SortConfig.Status.Exaction, reachable = (int)SortConfig.Status.Unlock;
        int status = Properties.Screen switch { PScreenCommonSort.Screens.DungeonSetup => 0, PScreenCommonSort.Screens.Library => All, _ => ~(found | reachable) };
        return Properties.Category switch
        {
            Categories.None => [All, All, All, Heroines([]), All],
            Categories.Card => [NoSSR, ~Materials, status, Heroines(Properties.Card.Rows), 0],
            Categories.Potion => [NoSSR, 0, status, 0, 0],
            Categories.Equipment => [NoC, 0, status & ~reachable, Heroines(Properties.Equipment.Rows), All],
            Categories.Talisman => [NoSSR, 0, 0, 0, 0],
            Categories.Material => [NoSSR, Materials, 0, 0, 0],
            Categories.Tickets => [NoC, 0, 0, 0, 0],
            _ => [0, 0, 0, 0, 0],
        };
    }

    /// <summary>Those of whom the player has found something.</summary>
    static int Heroines(IEnumerable<RunItemRow> rows) =>
        rows.Where(row => row.PickedUp && row.DataType != Character.Type.Any).Aggregate((int)SortConfig.Character.Common, (bits, row) => bits | 1 << ((int)row.DataType - 1));

    void Confirm()
    {
        int id = Properties.SettingsID;
        int[] filters = [.. sortMenuControllers.Select(row => row.Bits)];
        if (orderToggle.Get() != SortConfig.GetOrder(id) || sortToggle.Get() != SortConfig.GetSort(id) || !filters.SequenceEqual(Properties.SavedFilters))
        {
            SortConfig.Save(id, orderToggle.Get(), sortToggle.Get(), filters[0], filters[1], filters[2], filters[3], filters[4]);
            UI.UpdateScreen(Properties.RootScreen, ScreenEnumerations.ScreenCommonSortButton);
        }
        Close();
    }
}

/// <summary>One filter: a toggle for each of its bits.</summary>
sealed class SortMenuController : Component
{
    [Authored(Required = true)] Dictionary<int, Toggle> filterToggles = [];

    public int Bits
    {
        get => filterToggles.Where(value => value.Value.IsOn).Sum(value => value.Key);
        set
        {
            foreach (var (bit, toggle) in filterToggles)
                toggle.IsOn = (value & bit) != 0;
        }
    }

    /// <summary>A value that is not offered is off: nobody could ever take it back.</summary>
    public void Show(int offered, int saved)
    {
        Object.Switch(offered != 0);
        Bits = saved & offered;
        foreach (var (bit, toggle) in filterToggles)
            toggle.Object.Switch((offered & bit) != 0);
    }
}

sealed class PScreenCommonSortButton : PanelProperties;

/// <summary>Opens the dialog, and wears a mark while its list is filtered.</summary>
sealed class ScreenCommonSortButton : PanelController<PScreenCommonSortButton>
{
    [Authored(Required = true)] SceneObject filterBadge = null!;

    protected override void OnPropertiesSet() => filterBadge.Switch(UI.Record<PScreenCommonSort>().SavedFilters.Any(bits => bits != 0));
}
