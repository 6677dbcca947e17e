/*
 * Tests the amount and the type of damage, both optional, on a Damage object or a damage event;
 * anything else fails, null included. The entries take the two values out and share one private
 * test, and the manual test goes the way of the object.
 */
namespace Teka;

class DamageMatch(MatchExpression<int>? damageAmount, MatchExpression<EDamageType>? damageType) : BaseMatch
{
    public DamageMatch(int amount, EDamageType type) : this(new MatchExpression<int>(amount), new MatchExpression<EDamageType>(type)) { }

    /// <param name="data">Such as "Slash>=10".</param>
    public DamageMatch(string data) : this(AmountText.Read(data, EDamageType.Any)) { }

    /// <summary>
    /// AmountText gives no type when the text names none or names Any, so "&gt;=10" tests the
    /// amount alone.
    /// </summary>
    DamageMatch((EDamageType? Type, MatchExpression<int>? Amount) read) : this(read.Amount, read.Type is { } type ? new(type) : null) { }

    public MatchExpression<int>? DamageAmount { get; } = damageAmount;
    public MatchExpression<EDamageType>? DamageType { get; } = damageType;

    public override bool IsMatch(IMatchable? matchable) => matchable is Damage damage && IsMatch(damage.Amount, damage.DamageType);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent is BaseDamageEvent damageEvent && IsMatch(damageEvent.DamageAmount, damageEvent.DamageType);
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);

    bool IsMatch(int amount, EDamageType type) => DamageAmount.IsMatchOrEmpty(amount) && DamageType.IsMatchOrEmpty(type);
}
