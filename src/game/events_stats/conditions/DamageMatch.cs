/*
 * Holds a test for the amount of damage and one for its type, both fixed once the object is built.
 */
namespace Teka;

class DamageMatch(MatchExpression<int>? damageAmount, MatchExpression<EDamageType>? damageType) : BaseMatch
{
    public DamageMatch(int amount, EDamageType type) : this(new MatchExpression<int>(amount), new MatchExpression<EDamageType>(type)) { }

    /// <summary>Reads a condition text.</summary>
    public DamageMatch(string data) : this(MatchExpression.CountExpression(data), null) { }

    public MatchExpression<int>? DamageAmount { get; } = damageAmount;
    /// <summary>
    /// A missing type becomes a test with the Any operation, so this is not null even after the
    /// text constructor, which gives only an amount. DamageAmount can be null.
    /// </summary>
    public MatchExpression<EDamageType> DamageType { get; } = damageType ?? new(EMatchOperation.Any, EDamageType.Any);

    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    /// <summary>
    /// A manual match has no rule of its own here and gives the same answer as IsMatch.
    /// </summary>
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
