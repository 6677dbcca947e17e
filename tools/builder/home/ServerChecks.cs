/*
 * Checks the calendar's rules and what missions and login bonuses build on them. HomeTableMaker
 * finds both classes by reflection and creates them without arguments, so a new check needs no
 * registration but must keep an empty constructor. They only read the book and yield faults; blank
 * numbers read as 0, so a missing From or Goal fails its lower bound.
 */
using Builder.Tables;

namespace Builder.HomeTables;

/// <summary>The rules of the calendar make sense, and rows name only those that there are.</summary>
sealed class CalendarCheck : HomeCheck
{
    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        List<HomeRow> rules = book["ServerCalendar"];
        // Finds the first rule of that name, so a second one with the same name is not found as
        // itself and is reported below.
        HomeRow? Rule(string? name) => rules.Find(rule => rule.Text("Name") == name);

        foreach (HomeRow row in book.All.Where(row => row.Text("Calendar") is { } name && Rule(name) == null))
            yield return row.Fault("ServerCalendar has no such rule", "Calendar");
        foreach (HomeRow rule in rules)
        {
            var (from, to) = (rule.Number("From"), rule.Number("To"));
            if (rule.Text("Name") == null || Rule(rule.Text("Name")) != rule)
                yield return rule.Fault("every rule has a name of its own", "Name");
            if (from < 1 || to < from)
                yield return rule.Fault("it begins on day 1 or later, and does not end before that", "From");
            // Both ends count as open days: From 1 and To 7 need Every to be at least 7, since 6
            // >= 6 is a fault. Parts are exempt.
            if (rule.Text("Within") == null && to - from >= rule.Number("Every"))
                yield return rule.Fault("it would come round before it has closed", "Every");
            // Parts nest one level deep, and their days are counted on the same scale as the
            // whole's: within 1 to 28, a part may run from 8 to 14.
            if (rule.Text("Within") is { } name && (Rule(name) is not { } whole || whole.Text("Within") != null || from < whole.Number("From") || to > whole.Number("To")))
                yield return rule.Fault("a part lies within the days of a rule that is no part itself", "Within");
        }
    }
}

/// <summary>What counting missions and stamping login days rely on.</summary>
sealed class MissionCheck : HomeCheck
{
    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        // A blank SubID is a fault although it would read as 0, so "any" has to be written out.
        foreach (HomeRow row in book["Mission"].Where(row => row.Text("SubID") == null || row.Number("CategoryID") is < 1 or > 4 || row.Number("Goal") < 1 || row.Number("RewardNum") < 1))
            yield return row.Fault("a mission has a category from 1 to 4, a SubID (0 for any), a goal and a reward");
        foreach (var chain in book["Mission"].GroupBy(row => (row.Number("CategoryID"), row.Number("TypeID"), row.Number("SubID"))))
        {
            // The first row of the chain sets the calendar for the others; blank is a value like
            // any other.
            foreach (HomeRow row in chain.Where(row => row.Text("Calendar") != chain.First().Text("Calendar")))
                yield return row.Fault("missions of one category, type and sub id share a counter, so they follow the same calendar", "Calendar");
        }
        foreach (HomeRow bonus in book["LoginBonus"])
        {
            long[] days = [.. book["LoginBonusPrize"].Where(prize => prize.Number("LoginBonusID") == bonus.Number("ID")).Select(prize => prize.Number("Date"))];
            int board = bonus.Text("Type") is "welcome" or "comeback" ? 7 : 31;
            // Prizes must also stand in order: days 1, 2, 4 fail at the third place, and 2, 1 at
            // the first.
            if (days.Length == 0 || days.Length > board || days.Where((day, place) => day != place + 1).Any())
                yield return bonus.Fault($"its prizes count from day 1 without a gap, up to {board}");
        }
    }
}
