/*
 * Holds a test for the length of the streak and one for its card type, both optional. The shorter
 * constructors lead into the main one, and nothing can be changed after that.
 */
namespace Teka;

/// <summary>Tests the running combo, whatever it is asked about.</summary>
class ComboMatch(MatchExpression<int>? streak, MatchExpression<ECardType>? comboType) : BaseMatch
{
    /// <summary>
    /// Any leaves the type test null, so readers of ComboType must expect null.
    /// </summary>
    public ComboMatch(int streak, ECardType comboType) : this(new(streak), comboType == ECardType.Any ? null : new(comboType)) { }

    /// <summary>Reads a condition text.</summary>
    public ComboMatch(string data) : this(MatchExpression.CountExpression(data), null) { }

    public MatchExpression<int>? Streak { get; } = streak;
    public MatchExpression<ECardType>? ComboType { get; } = comboType;

    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
}
