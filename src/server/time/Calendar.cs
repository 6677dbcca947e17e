namespace Server;

/// <summary>"Every 28 days, from day 8 to day 18", both included. Day 1 of the very first round was a Monday.</summary>
/// <param name="Within">Another rule, whose rounds this one is a part of, as a season is of its league. It then needs no <paramref name="Every"/>.</param>
sealed record ServerCalendarRow(string Name, int Every, int From, int To, string? Within);

/// <summary>One time that something comes round. Its number only grows.</summary>
readonly record struct Round(long Number, long OpenAt, long CloseAt)
{
    public bool IsOpen(long now) => now >= OpenAt && now < CloseAt;
}

/// <summary>The calendar that never runs out, as it stands on one day.</summary>
sealed class Calendar(IReadOnlyDictionary<string, ServerCalendarRow> rules, long today)
{
    /// <summary>So long after its close a round keeps its dates, for endings and last results.</summary>
    public const int DaysKept = 7;

    const long firstMonday = -3;

    /// <summary>The round whose dates the tables show: the one that is open or has just closed, else the next.</summary>
    public Round Current(string name)
    {
        ServerCalendarRow whole = WholeOf(name);
        long lastOpened = (today - firstMonday - (whole.From - 1)) / whole.Every;
        bool isOver = today >= Days.Of(Numbered(whole.Name, lastOpened).CloseAt) + DaysKept;
        return Numbered(name, isOver ? lastOpened + 1 : lastOpened);
    }

    /// <summary>Any round, such as the one in which a player was last seen.</summary>
    public Round Numbered(string name, long number)
    {
        ServerCalendarRow rule = Rule(name);
        long dayOne = firstMonday + number * WholeOf(name).Every;
        return new Round(number, Days.StartOf(dayOne + rule.From - 1), Days.StartOf(dayOne + rule.To));
    }

    ServerCalendarRow WholeOf(string name) => Rule(name).Within is { Length: > 0 } whole ? Rule(whole) : Rule(name);

    ServerCalendarRow Rule(string name) => rules.GetValueOrDefault(name) ?? throw new InvalidDataException($"the calendar has no rule \"{name}\"");
}
