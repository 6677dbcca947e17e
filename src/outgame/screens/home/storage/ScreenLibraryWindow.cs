/*
 * Sets up the library's five shelves on top of ShelfWindow, in the order of the tabs. Potions,
 * talismans and materials are listed in full, found or not, while cards and equipment first pass
 * through OfKnownHeroines.
 */
using Categories = Outgame.UI.Core.PScreenCommonSort.Categories;

namespace Outgame.UI.Screens;

sealed class PScreenLibraryWindow : PanelProperties
{
    public Card cards = null!;
    public Potion potions = null!;
    public Talisman talismans = null!;
    public Material materials = null!;
    public Equipment equipments = null!;
}

/// <summary>The library: all that there is, grey until the player has had it.</summary>
sealed class ScreenLibraryWindow() : ShelfWindow<PScreenLibraryWindow>(PScreenCommonSort.Screens.Library)
{
    [Authored(Required = true)] WidgetItemBoxCard CardBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxPotion PotionBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxTalisman TalismanBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxLibraryMaterial MaterialBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxLibraryEquipment EquipmentBoxWidget = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        AddShelf(CardBoxWidget, Categories.Card, () => OfKnownHeroines(Properties.cards.Rows));
        AddShelf(PotionBoxWidget, Categories.Potion, () => Properties.potions.Rows);
        AddShelf(TalismanBoxWidget, Categories.Talisman, () => Properties.talismans.Rows);
        AddShelf(MaterialBoxWidget, Categories.Material, () => Properties.materials.Rows);
        AddShelf(EquipmentBoxWidget, Categories.Equipment, () => OfKnownHeroines(Properties.equipments.Rows));
    }

    /// <summary>A heroine's things stay a secret until the first of them is found.</summary>
    static IEnumerable<T> OfKnownHeroines<T>(IEnumerable<T> rows) where T : RunItemRow
    {
        // Collects the types with at least one row picked up; Any and Etc count as known from the
        // start. With one of a heroine's ten cards found, all ten are listed; with none found,
        // none are. Cards and equipment are judged apart, so a found card does not reveal her
        // equipment.
        HashSet<Character.Type> known = [Character.Type.Any, Character.Type.Etc, .. rows.Where(row => row.PickedUp).Select(row => row.DataType)];
        return rows.Where(row => known.Contains(row.DataType));
    }
}
