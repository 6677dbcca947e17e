/*
 * Joins several conditions into one that is itself a condition, so collections can be nested. The
 * base class keeps the list, and the derived classes decide how the answers of the parts are
 * combined.
 */
namespace Teka;

/// <summary>Conditions joined into one.</summary>
abstract class MatchCollection(params BaseMatch[] matches) : BaseMatch
{
    /// <summary>
    /// Copies the array, so later changes to it do not show here; the conditions themselves are
    /// shared.
    /// </summary>
    public List<BaseMatch> MatchingList { get; } = [.. matches];

    public void Add(BaseMatch match) { }
    public void Remove(BaseMatch match) { }
}

class AND(params BaseMatch[] matches) : MatchCollection(matches)
{
    /// <summary>
    /// Stops at the first part that fails: with answers true, false, true the third is not asked.
    /// With no parts the result is true.
    /// </summary>
    public override bool IsMatch(IMatchable? matchable) => MatchingList.TrueForAll(match => match.IsMatch(matchable));
    public override bool IsMatch(GameplayEvent? gameplayEvent) => MatchingList.TrueForAll(match => match.IsMatch(gameplayEvent));
    /// <summary>
    /// Asks each part for its manual match and not for IsMatch, so a part with its own manual rule
    /// keeps it.
    /// </summary>
    public override bool TryManualMatch(IMatchable? source) => MatchingList.TrueForAll(match => match.TryManualMatch(source));
}

class OR(params BaseMatch[] matches) : MatchCollection(matches)
{
    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
}

class NOT(params BaseMatch[] matches) : MatchCollection(matches)
{
    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
}
