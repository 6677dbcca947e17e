namespace Server;

/// <summary>The home's tables as the content has them. All dates of the calendar fall on the change of a day, so they are written once a day.</summary>
sealed class MasterData
{
    readonly Table[] tables;
    readonly Dictionary<string, ServerCalendarRow> rules;
    volatile Tables? latest;

    public MasterData(string folder)
    {
        tables = [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal).Select(file => new Table(File.ReadAllBytes(file)))];
        rules = tables.FirstOrDefault(table => table.Name == "ServerCalendar")?.As<ServerCalendarRow>().Rows.ToDictionary(rule => rule.Name) ?? [];
    }

    public Tables On(long day)
    {
        if (latest is { } known && known.Day == day)
            return known;
        var calendar = new Calendar(rules, day);
        return latest = new Tables(day, calendar, tables.Select(table => table.FollowsCalendar ? table.DatedBy(calendar) : table));
    }
}
