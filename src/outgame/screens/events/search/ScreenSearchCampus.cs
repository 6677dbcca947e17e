/*
 * Lists the places that can be searched and leads each press to the step its state calls for.
 * OnPropertiesSet turns table rows into SearchPlace snapshots; a press comes back through
 * ButtonClick, which stores the place's id and number in the properties before the next dialog
 * opens, because the character selection reads them from there. StopSearch serves both an early
 * recall and the collecting of a finished search: it books the reply, opens the result and has
 * this screen filled again.
 */
using Protocol;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

sealed class PScreenSearchCampus : PanelProperties
{
    public Character Character = null!;
    public SearchCampus SearchCampus = null!;
    public SearchCampusDropList SearchCampusDropList = null!;

    /// <summary>Of the place whose button was pressed last.</summary>
    public int AreaNumber, CampusID;

    public static string AreaName(int number) => $"校内探索エリア{number}";

    /// <summary>
    /// Null when the table has no row for CampusID, so callers must check before they fill anything
    /// from it.
    /// </summary>
    public SearchCampus.Item? GetItem() => SearchCampus.GetItem(CampusID);

    public IEnumerable<SearchCampusDropList.Item> DropsOf(SearchCampus.Item place) => SearchCampusDropList.Rows.Where(drop => drop.CampusDropListID == place.CampusDropListId);
}

/// <summary>The places that can be searched, and who is where.</summary>
sealed class ScreenSearchCampus : PanelController<PScreenSearchCampus>
{
    /// <summary>
    /// Applied last in PickUpsOf, after ranking, merging of equal items and dropping of money and
    /// unknown ids, so fewer may be shown. The rank is amount times rate, then rarity: 3 pieces at
    /// rate 10 (30) come before 1 piece at rate 20 (20).
    /// </summary>
    const int MaxPickUpItemNum = 5;
    const string HelpKey = "IsShowSearchCampusHelp";

    [Authored(Required = true)] WidgetSearchWindowList places = null!;
    [Authored(Required = true)] WidgetDungeonDetail help = null!;

    protected override void OnCreate() => places.Chosen.Add(ButtonClick);

    protected override void OnPropertiesSet()
    {
        // A place whose time is over stays listed while a search is active there, so that the
        // heroine can still be called back. Numbers count the filtered rows from 1 and are no
        // fixed property of a place.
        places.Fill(Properties.SearchCampus.Rows.Where(row => row.IsValidTime || row.ActiveCampus != null).Select((row, index) =>
            new SearchPlace(row, index + 1, Properties.Character.GetItem(row.ActiveCampus?.character_id ?? 0), PickUpsOf(row))), keepsPlace: IsBeingShown);
        // The help opens by itself once; the flag is saved right after that, and later fillings
        // stop here.
        if (Preferences.GetInt(HelpKey) != 0)
            return;
        help.OpenDetail();
        Preferences.Set(HelpKey, 1);
        Preferences.Save();
    }

    protected override void OnHideAnimationEnd() => places.RemoveAll();

    /// <summary>What is found most of, money aside.</summary>
    List<IInventoryStorable> PickUpsOf(SearchCampus.Item place) =>
    [
        .. Properties.DropsOf(place)
            .OrderByDescending(drop => (drop.CampusDropNum * drop.CampusDropEmRate, PackedId.RarityOf(drop.ItemID ?? 0)))
            .Select(drop => drop.ItemID ?? 0).Distinct().Where(id => id != PackedId.Giff)
            .Select(id => NetworkDataStorage.Instance.GetByID(id)).OfType<IInventoryStorable>().Take(MaxPickUpItemNum),
    ];

    void ButtonClick(SearchPlace? place)
    {
        if (place == null)
            return;
        (Properties.CampusID, Properties.AreaNumber) = (place.Row.ID, place.AreaNumber);
        // No search leads to the choice of a heroine, a running one to a question first, a
        // finished one straight to its result. The state is that of the list's last filling.
        if (place.Search is not { } search)
            UI.Show(ScreenEnumerations.ScreenSearchCampusCharacterSelect);
        else if (place.State == SearchState.Searching)
            UI.Show(new PScreenSearchCampusInterrupt { OnCancelledSearch = () => StopSearch(search.character_id, place.Row.ID) });
        else
            StopSearch(search.character_id, place.Row.ID);
    }

    static void StopSearch(int charaId, int campusId) =>
        ServerCall.Send<SearchCampusStop.Response>(ApiName.SearchCampusStop, new SearchCampusStop.Request { campus_id = campusId }, reply =>
        {
            // Booked before any screen is shown or updated, so that they read the new holdings and
            // the freed place.
            NetworkDataStorage.Instance.Apply(reply.info, [.. NetworkDataStorage.Holdings, Category.SearchCampus, Category.Mission, Category.Storage]);
            UI.Show(new PScreenSearchCampusComplete { CharacterID = charaId, DropList = reply.drop ?? [] });
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuHeader, ScreenEnumerations.ScreenSearchCampus);
            Purses.Refresh();
        });
}

sealed class PScreenSearchCampusInterrupt : DialogProperties
{
    public Action? OnCancelledSearch;
}

/// <summary>Asks before a heroine is called back early.</summary>
sealed class ScreenSearchCampusInterrupt : DialogController<PScreenSearchCampusInterrupt>
{
    [Authored(Required = true)] Button cancel = null!;

    /// <summary>
    /// The action is read at the press, not at creation, so it is the one given for the current
    /// opening.
    /// </summary>
    protected override void OnCreate() => cancel.Clicked.Add(() => CloseWith(Properties.OnCancelledSearch));
}
