/*
 * Compares the value of one chosen stat with an expression, whether the owner is given directly or
 * comes as the subject of a stat event.
 */
namespace Teka.StatSystem;

/// <summary>Tests one stat of a character.</summary>
class StatMatch(EStat targetStat, MatchExpression<int>? statMatch) : BaseMatch
{
    public EStat TargetStat { get; } = targetStat;
    public MatchExpression<int>? Expression { get; } = statMatch;

    /// <summary>
    /// A missing owner or stat fails even without an expression; with none set, having the stat is
    /// enough.
    /// </summary>
    public bool IsMatch(IHasStatCollection? owner) => owner?.GetStat(TargetStat) is { } stat && Expression.IsMatchOrEmpty(stat.Value);
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as IHasStatCollection);
    /// <summary>Events that are not about stats pass.</summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent is not BaseStatEvent statEvent || IsMatch(statEvent.Subject);
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
