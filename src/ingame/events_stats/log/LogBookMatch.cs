/*
 * Turns a written condition such as "Played(type==Attack)>=3" into a test that can be put to a log
 * book. Parse splits the text and picks a constructor by the name before the bracket; the
 * constructor stores a function that reads the number, next to the parsed expectation. Nothing is
 * counted until IsMatch hands a log book to that function, so one match can be asked again while
 * the log grows.
 */
namespace Teka;

/// <summary>A condition on a log book: a number that it keeps, and what that has to be. Without either it always holds.</summary>
class LogBookMatch : BaseMatch
{
    const string EventNamespace = "Teka.EventSystem.";

    /// <summary>
    /// Generic definitions are left out because no event object can have such a type. The closed
    /// StartEvent&lt;PlayerRound&gt; is therefore added by hand, and another closed generic needs
    /// its own Append to be found by name.
    /// </summary>
    static readonly Lazy<Dictionary<string, Type>> eventTypes = new(() => typeof(BaseEvent).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(BaseEvent)) && !type.IsGenericTypeDefinition)
        .Append(typeof(StartEvent<PlayerRound>)).ToDictionary(type => type.ToString()));

    readonly Func<LogBook, int>? count;
    readonly MatchExpression<int>? expected;

    public LogBookMatch(Type? eventType, string countText)
    {
        // Null or a type not derived from BaseEvent leaves both fields null, and IsMatch then
        // accepts every log book.
        if (eventType?.IsSubclassOf(typeof(BaseEvent)) == true)
            (count, expected) = (logbook => logbook.CountEvent(eventType), MatchExpression.CountExpression(countText));
    }

    public LogBookMatch(ECardHistory history, string countText, CardMatch? filter)
        => (count, expected) = (logbook => logbook.CountCards(history, filter), MatchExpression.CountExpression(countText));

    public LogBookMatch(EDamageHistory history, string countText)
        => (count, expected) = (logbook => logbook.GetDamage(history), MatchExpression.CountExpression(countText));

    public LogBookMatch(string countText, PotionMatch? filter)
        => (count, expected) = (logbook => logbook.CountPotions(filter), MatchExpression.CountExpression(countText));

    /// <summary>Reads "AttackEvent()>=2", "Played(type==Attack)>=3" or "Dealt()>10"; none where the name is no event, card history or damage history.</summary>
    public static LogBookMatch? Parse(EArchiveTarget archive, int archiveIndex, string? expression)
    {
        int opening = expression?.IndexOf('(') ?? -1;
        if (opening < 0)
            return null;
        // The last bracket is taken so that brackets inside the filter stay there:
        // "Played(type==Attack)>=3" gives the name "Played" and the count ">=3".
        string name = expression![..opening].Trim(), countText = expression[(expression.LastIndexOf(')') + 1)..].Trim();
        if (MatchExpression.CountExpression(countText) is null or { Operation: EMatchOperation.Any })
            ConditionFaults.Report($"'{expression.Trim()}' always holds; end it with a count such as '>=1'");
        if (GetEventType(name) is { } eventType)
            return new(eventType, countText);
        if (UtilEnum.TryParse(name, out ECardHistory cards))
            return new(cards, countText, RegexUtils.ExtractBetweenOutermost(expression, '(', ')') is { Length: > 0 } filter ? new CardMatch(filter) : null);
        return UtilEnum.TryParse(name, out EDamageHistory damage) ? new(damage, countText) : null;
    }

    /// <summary>The event class of that name, from the closed table of the game's events. The namespace may be left out.</summary>
    public static Type? GetEventType(string? historyType)
    {
        string name = historyType?.Trim() ?? "";
        // "AttackEvent" is looked up as "Teka.EventSystem.AttackEvent"; an unknown name gives
        // null.
        return eventTypes.Value.GetValueOrDefault(name.Contains(EventNamespace) ? name : EventNamespace + name);
    }

    /// <summary>
    /// A missing log book fails even where no condition is set.
    /// </summary>
    public bool IsMatch(LogBook? logbook) => logbook != null && (count == null || expected.IsMatchOrEmpty(count(logbook)));
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as LogBook);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
