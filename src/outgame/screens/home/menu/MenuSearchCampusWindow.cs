namespace Outgame.UI.Screens;

/// <summary>The home's way to the search. It wears a badge while a heroine is back and waits.</summary>
sealed class MenuSearchCampusWindow : Component
{
    [Authored(Required = true)] SceneObject _bach = null!;

    public void Prepare(SearchCampus searchCampus)
        => _bach.Switch(searchCampus.Rows.Any(place => place.ActiveCampus is { } search && GameTime.HasDatePassed(search.start_time, TimeSpan.FromHours(search.hours))));
}
