/*
 * Holds the criteria for a section of play: an index, a log book condition, a count, a total count
 * and a global flag. TurnMatch, RoundMatch, BattleMatch and DungeonMatch pass these up unchanged.
 * The base stores no kind of section, so only the class tells which is meant. DungeonMatch adds
 * expressions for an id and a name.
 */
namespace Teka;

/// <summary>A condition on a turn, a round, a battle or the dungeon: how many there were, and what its log book says.</summary>
abstract class SectionMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : BaseMatch
{
    /// <summary>Sections of all actors count, not only those of the one that is tested.</summary>
    public bool IsGlobal { get; } = isGlobal;
    public int Index { get; } = index;
    /// <summary>
    /// Null when the criterion was not given, as with the two counts below; check for that before
    /// use.
    /// </summary>
    protected LogBookMatch? LogMatch { get; } = logMatch;
    protected MatchExpression<int>? CountMatch { get; } = countMatch;
    protected MatchExpression<int>? TotalCountMatch { get; } = totalCountMatch;

    public static BaseMatch New(EArchiveTarget archive, int index, string argumentString, bool isGlobal) => new AND();

    /// <summary>
    /// Reachable only from this class and its subclasses; outside callers come in through the
    /// public overloads.
    /// </summary>
    protected bool IsMatch(IGameSection? section) => false;
    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
}

/// <summary>
/// Adds no members. The arguments go to the base by position, and countMatch and totalCountMatch
/// have the same type, so swapping them would still compile.
/// </summary>
class TurnMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal);

class RoundMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal);

class BattleMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal);

/// <summary>
/// The id and name expressions have no defaults and must be passed, if only as null; the rest can
/// be left out.
/// </summary>
class DungeonMatch(MatchExpression<string>? idMatch, MatchExpression<string>? nameMatch, int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal)
{
    /// <summary>
    /// Kept at this level and not passed to the base, so the shared section logic does not see the
    /// id or the name.
    /// </summary>
    protected MatchExpression<string>? IDMatch { get; } = idMatch;
    protected MatchExpression<string>? NameMatch { get; } = nameMatch;
}
