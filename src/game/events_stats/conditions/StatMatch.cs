/*
 * Ties one stat to a number expression. General matchables are cast to IHasStatCollection with
 * "as", so a subject without stats reaches the owner overload as null instead of throwing.
 */
namespace Teka.StatSystem;

class StatMatch(EStat targetStat, MatchExpression<int>? statMatch) : BaseMatch
{
    public EStat TargetStat { get; } = targetStat;
    public MatchExpression<int>? Expression { get; } = statMatch;

    public bool IsMatch(IHasStatCollection? owner) => false;
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as IHasStatCollection);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
