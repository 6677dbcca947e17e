/*
 * Plays three rounds of 28 days with irregular visits and checks at each visit what the listed
 * events show. The sets carry the past from visit to visit: they pair an event or a season with
 * the opening time of its round, so the same event counts as new in a later round. A visit looks
 * first and books a score only afterwards, so its expectations rest on earlier visits.
 */
using Outgame.UI.Screens;

namespace Tests.Screens;

/// <summary>Three rounds of the calendar, as a player lives through them.</summary>
public sealed class RoundsTests : EventTest
{
    /// <summary>The days that lie between her visits. None is longer than the week for which a closed event stays.</summary>
    static readonly int[] away = [1, 5, 7, 2, 3];

    [Theory]
    [InlineData(0)]
    [InlineData(3653)]
    public void Each_round_begins_afresh_and_shows_its_results_and_its_ending_once(int daysLater)
    {
        ComeBackAfter(daysLater);
        HashSet<(int Event, long? Round)> played = [], ended = [];
        HashSet<(long? Round, int Season)> seasons = [], results = [];
        // Both parts of the step use the same entry of away; the index moves on only in the
        // second. Visits fall on days 0, 1, 6, 13, 15, 18, 19 and so on, and the extra week lets
        // the last events close.
        for (int visit = 0, day = 0; day < 3 * 28 + 7; day += away[visit % away.Length], ComeBackAfter(away[visit++ % away.Length]))
        {
            Visitor.Open(LayoutEnumerations.FooterEventEntrance);
            List<Event.Item> bills = [.. Visitor.Find<WidgetItemBoxEventItem>().Cells.Select(cell => cell.Item!)];
            Event.Item open = Assert.Single(bills, held => !held.HasClosed);
            foreach (Event.Item held in bills)
            {
                Enter(Table<DungeonBlock>().GetItem(held.ID)!.SubName);
                if (SeeResult())
                    Assert.True(results.Add((held.OpenAt, UI.Record<PScreenEventLeagueResult>().Season)));
                if (held.EventType == Event.Type.Marathon)
                    Assert.Equal(played.Contains((held.ID, held.OpenAt)), Visitor.Text("rank") != "-");
                Press("Story");
                StoryBoxItem ending = Chapters[^1];
                Assert.Equal(held.HasClosed, ending.IsOpen);
                if (!ending.IsOpen)
                    continue;
                // Add answers true just the first time in a round, which is when the ending must
                // still carry its mark.
                Assert.Equal(ended.Add((held.ID, held.OpenAt)), IsNew(ending));
                Press(ending.Chapter.ScenarioName);
                Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenEventStorySelect), "the chapters");
                Visitor.Settle();
                Assert.Contains(ending.Chapter.ScenarioID, Visitor.Skipped);
                Assert.False(IsNew(ending));
            }
            if (day >= 3 * 28)
                continue;
            played.Add((open.ID, open.OpenAt));
            if (Table<EventLeague>().GetItem(open.ID) is { } league)
                seasons.Add((open.OpenAt, league.Season));
            // The league's rank picks the stage: rank 2 gives L_2, rank 3 gives L_1.
            Book(open.EventType switch { Event.Type.Marathon => "M_1", Event.Type.Gacha => "G_1", _ => $"L_{4 - (int)Table<EventLeague>().GetItem(open.ID)!.Rank}" }, 20_000);
        }
        Assert.True(ended.Count >= 9, $"she has seen {ended.Count} endings");
        Assert.True(results.Count >= 3, $"she has seen {results.Count} results");
        Assert.Subset(seasons, results);
        // Subset takes the larger set first, so the two calls together demand equal sets, save for
        // the seasons of a round that is still open, whose results may be outstanding.
        Assert.Subset(results, seasons.Where(season => Table<Event>().GetItem(6001) is { } now && !(now.OpenAt == season.Round && now.IsValidTime)).ToHashSet());
    }

    static bool IsNew(StoryBoxItem chapter)
        => HeadlessDriver.Active().Any(thing => thing.Name == "fresh" && thing.Parent!.Parent!.Get<PWidgetItemBoxEventStoryItem>()?.Item?.PrefKey == chapter.PrefKey);
}
