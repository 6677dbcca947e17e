namespace Outgame.UI.Screens;

/// <summary>What the device remembers of an event: the results that were seen and the chapters that were read. It holds for one round.</summary>
static class EventMarks
{
    public static string ResultKey(int eventID, int season) => $"Result_{eventID}_{season}";

    public static string StoryKey(EventMarathonStory.Item chapter) => $"{chapter.EventID}-{chapter.Number}";

    /// <summary>Whether it is a league whose last season has closed without her having seen how.</summary>
    public static bool HasUnseenResult(Event.Item held)
        => NetworkDataStorage.Table<EventLeague>().Rows.FirstOrDefault(league => league.DungeonBlockID == held.ID)?.HistoryList.LastOrDefault() is { Value: not null } last
            && Preferences.GetInt(ResultKey(held.ID, last.Key)) == 0;

    /// <summary>An event keeps its id when it comes round again; only its opening date tells. Call it before a mark is read.</summary>
    public static void ForgetPastRounds()
    {
        foreach (Event.Item held in NetworkDataStorage.Table<Event>().Rows)
        {
            (string key, string opening) = ($"EventOpenAt_{held.ID}", $"{held.OpenAt}");
            if (Preferences.GetText(key) == opening)
                continue;
            for (int season = 1; season <= EventLeague.LastSeason; season++)
                Preferences.Delete(ResultKey(held.ID, season));
            foreach (EventMarathonStory.Item chapter in NetworkDataStorage.Table<EventMarathonStory>().GetEnumerableItems((uint)held.ID))
                Preferences.Delete(StoryKey(chapter));
            Preferences.Set(key, opening);
        }
    }
}
