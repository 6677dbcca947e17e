/*
 * Combines conditions by and, or and not, and allows such combinations to be nested. The three
 * sealed entry points pack their argument into a Question that remembers how it was asked. Holds
 * then puts this Question to the members, and Ask picks the matching overload on each. A new
 * combination therefore only has to define Holds.
 */
using System.Collections;

namespace Teka;

/// <summary>Conditions joined into one; an absent member holds. Every member is asked in the way in which the whole was asked.</summary>
abstract class MatchCollection(params List<BaseMatch?> matches) : BaseMatch, IEnumerable<BaseMatch?>
{
    /// <summary>
    /// Keeps the very list it was given, so later changes by Add or Remove show in it.
    /// </summary>
    public List<BaseMatch?> MatchingList { get; } = matches;

    public void Add(BaseMatch match)
    {
        // A condition equal to one already listed is not added twice.
        if (!MatchingList.Contains(match))
            MatchingList.Add(match);
    }

    public void Remove(BaseMatch match) => MatchingList.Remove(match);

    public IEnumerator<BaseMatch?> GetEnumerator() => MatchingList.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public sealed override bool IsMatch(IMatchable? matchable) => Holds(new(matchable, null, Entry.Object));
    public sealed override bool IsMatch(GameplayEvent? gameplayEvent) => Holds(new(null, gameplayEvent, Entry.Event));
    public sealed override bool TryManualMatch(IMatchable? source) => Holds(new(source, null, Entry.Manual));

    protected abstract bool Holds(in Question question);

    /// <summary>
    /// Kept apart because members answer differently: a StatusMatch passes an event that is about
    /// no status, but fails an object that is none.
    /// </summary>
    protected enum Entry { Object, Event, Manual }

    /// <summary>What the whole was asked, to be passed on to its members.</summary>
    protected readonly record struct Question(IMatchable? Matchable, GameplayEvent? GameplayEvent, Entry Entry)
    {
        public bool Ask(BaseMatch? match) => Entry switch
        {
            Entry.Object => match.IsMatchOrEmpty(Matchable),
            Entry.Event => match.IsMatchOrEmpty(GameplayEvent),
            _ => match.TryManualMatchOrEmpty(Matchable),
        };
    }
}

class AND(params List<BaseMatch?> matches) : MatchCollection(matches)
{
    protected override bool Holds(in Question question)
    {
        // Stops at the first member that fails; an empty list holds.
        foreach (BaseMatch? match in MatchingList)
            if (!question.Ask(match))
                return false;
        return true;
    }

    public override string ToString() => $"AND ( {string.Concat(MatchingList.Select(match => $"{match},"))})";
}

class OR(params List<BaseMatch?> matches) : MatchCollection(matches)
{
    protected override bool Holds(in Question question)
    {
        // An absent member counts as passing here, so a single null makes the whole hold.
        foreach (BaseMatch? match in MatchingList)
            if (question.Ask(match))
                return true;
        // Reached when no member passed, which for an empty list still means that it holds.
        return MatchingList.Count == 0;
    }
}

/// <summary>The opposite of its first member; without one it holds.</summary>
class NOT(params List<BaseMatch?> matches) : MatchCollection(matches)
{
    /// <summary>
    /// The null check cannot be left to Ask: that would count the absent member as passing, and the
    /// negation would turn it into a failure.
    /// </summary>
    protected override bool Holds(in Question question) => MatchingList.Count == 0 || MatchingList[0] == null || !question.Ask(MatchingList[0]);
}
