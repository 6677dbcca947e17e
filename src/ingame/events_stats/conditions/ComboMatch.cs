/*
 * Compares the count and type that Combo holds at the moment of asking with two optional
 * expressions. All three entries lead to the same test without an argument, so null or a foreign
 * event changes nothing.
 */
namespace Teka;

/// <summary>Tests the running combo, whatever it is asked about.</summary>
class ComboMatch(MatchExpression<int>? streak, MatchExpression<ECardType>? comboType) : BaseMatch
{
    public ComboMatch(int streak, ECardType comboType) : this(new(streak), comboType == ECardType.Any ? null : new(comboType)) { }

    /// <param name="data">Such as "Skill>=3". Combos know no kinds of attacks.</param>
    public ComboMatch(string data) : this(AmountText.Read(data, ECardType.Any)) { }

    /// <summary>
    /// Each kind of attack is turned into plain Attack before it is compared. A text without a type
    /// leaves the type test null, so "&gt;=3" accepts a combo of any type.
    /// </summary>
    ComboMatch((ECardType? Type, MatchExpression<int>? Amount) read)
        : this(read.Amount, read.Type is not { } type ? null : new(CardUtils.IsAttackCard(type) ? ECardType.Attack : type)) { }

    public MatchExpression<int>? Streak { get; } = streak;
    public MatchExpression<ECardType>? ComboType { get; } = comboType;

    public override bool IsMatch(IMatchable? matchable) => IsMatch();
    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatch();
    public override bool TryManualMatch(IMatchable? source) => IsMatch();

    bool IsMatch() => Streak.IsMatchOrEmpty(Combo.ComboCount) && ComboType.IsMatchOrEmpty(Combo.ComboType);
}
