/*
 * The choice of what to research, with a tab each for cards, potions and equipment. Build filters,
 * sorts and fills all three lists and then presses a tab, so that TabChanged shows its list and
 * hint and points the sort settings at its category. A chosen row goes through SetItem to
 * StudyProperties.Choose and on to the bench. The lists share ResearchList, whose Obstacle names
 * the reason why a row is held back.
 */
using Protocol.Rules;
using static Outgame.UI.Core.PScreenCommonSort;

namespace Outgame.UI.Screens;

/// <summary>All that can be researched: cards, potions and equipment, a tab each.</summary>
sealed class ScreenItemStudyWindow : WorkshopWindow<PScreenItemStudyWindow>
{
    [Authored(Required = true)] WidgetItemBoxResearchCard cardBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxResearchPotion potionBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxResearchEquipment equipmentBoxWidget = null!;
    [Authored(Required = true)] WidgetToggle widgetToggle = null!;
    [Authored(Required = true)] WidgetItemStudyDetail widgetItemStudyDetail = null!;

    /// <summary>What researching each kind is good for.</summary>
    [Authored(Required = true)] List<SceneObject> hints = [];

    /// <summary>
    /// Kept between visits, so that coming back opens the same tab; a fresh entry goes to tab 0.
    /// </summary>
    int currerntTab;

    public void SetItem(ResearchableRow? item)
    {
        if (item == null)
            return;
        StudyProperties.Choose(item);
        GoToBench();
    }

    protected override void OnCreate()
    {
        widgetToggle.Changed.Add(TabChanged);
        cardBoxWidget.Chosen.Add(SetItem);
        potionBoxWidget.Chosen.Add(SetItem);
        equipmentBoxWidget.Chosen.Add(SetItem);
    }

    protected override void Build(bool isFreshEntry, bool keepsPlace)
    {
        // Finished cards are let in whatever else holds; unfinished ones must be researchable and
        // not attached.
        Fill(cardBoxWidget, Properties.cards.Rows.Where(card => card.IsResearched || (card.IsResearchable() && !card.IsAttached)), Categories.Card);
        Fill(potionBoxWidget, Properties.potions.Rows, Categories.Potion);
        Fill(equipmentBoxWidget, Properties.equipments.Rows, Categories.Equipment);
        widgetToggle.TogglePress(isFreshEntry ? 0 : currerntTab);
        widgetItemStudyDetail.OpenAtFirstVisit();

        void Fill<T>(WorkshopList<T> list, IEnumerable<T> rows, Categories category) where T : ResearchableRow
        {
            // What is finished stays out of sight until she changes the filter.
            int id = (int)PScreenCommonSort.Screens.Study + (int)category;
            // Written only where no setting exists yet, and before the sort, so that the first
            // visit uses it and her own choice is not overwritten.
            if (!Preferences.Has(SortConfig.GetKey(id, "Status")))
                Preferences.Set(SortConfig.GetKey(id, "Status"), (int)SortConfig.Status.InResearch);
            // Rows that were not picked up are left out unless they are finished.
            List<T> sorted = SortConfig.Sort(rows.Where(row => row.IsResearched || row.PickedUp), id);
            // Equipment is sorted a second time by SortEquipmentID; then each list is turned
            // round, so the sorted order runs from last to first.
            list.Fill(Enumerable.Reverse(category == Categories.Equipment ? SortConfig.SortEquipmentID(sorted, id) : sorted), keepsPlace);
        }
    }

    /// <summary>
    /// The index has to mean the same in the three lists, in hints and in Categories, where potion
    /// and equipment must follow Card in this order.
    /// </summary>
    void TabChanged(int index)
    {
        currerntTab = index;
        foreach (var (tab, list) in new Component[] { cardBoxWidget, potionBoxWidget, equipmentBoxWidget }.Index())
        {
            list.Object.Switch(tab == index);
            hints[tab].Switch(tab == index);
        }
        ScreenCommonSort.SetProperties(ID, PScreenCommonSort.Screens.Study, Categories.Card + index);
    }
}

abstract class ResearchList<T> : WorkshopList<T> where T : ResearchableRow
{
    /// <summary>
    /// Null means that nothing stands in the way.
    /// </summary>
    protected override string? Obstacle(T row) => row.IsResearched ? "研究ずみ" : null;
}

sealed class WidgetItemBoxResearchCard : ResearchList<Card.Item>;

sealed class WidgetItemBoxResearchPotion : ResearchList<Potion.Item>;

sealed class WidgetItemBoxResearchEquipment : ResearchList<Equipment.Item>
{
    /// <summary>
    /// The base is asked first, so a finished piece is called finished even if an event holds it.
    /// </summary>
    protected override string? Obstacle(Equipment.Item row) => base.Obstacle(row) ?? (IsEventTarget(row) ? "イベント対象" : null);

    /// <summary>
    /// A piece whose event is not in the table is not held. The present time is read at each call,
    /// so the answer can change while the list is open.
    /// </summary>
    static bool IsEventTarget(Equipment.Item row)
        => NetworkDataStorage.Table<Event>().GetItem(row.EventID) is { } owner && Workshop.IsHeldByEvent(owner.Window, owner.EventType == Event.Type.Gacha, GameTime.UnixNow);
}
