/*
 * Pairs a comparison operation with the value to compare against, as an untyped base class and a
 * generic subclass that fixes the type of the value. The factories take the operation directly or
 * get it from ExtractOperation. Other conditions hold such expressions as nullable properties, and
 * IsMatchOrEmpty is the call that accepts a missing one.
 */
namespace Teka;

enum EMatchOperation
{
    None = 0,
    Any = 1,
    Equals = 2,
    NotEquals = 3,
    Contains = 4,
    NotContains = 5,
    Greater = 6,
    GreaterOrEqual = 7,
    Less = 8,
    LessOrEqual = 9,
    StartsWith = 10,
    NotStartsWith = 11,
    EndsWith = 12,
    NotEndsWith = 13,
    Modulus = 14,
}

/// <summary>An operation and a value, such as "at least 3". Values of different kinds never match.</summary>
class MatchExpression(EMatchOperation operation, IComparable? matchingValue)
{
    public EMatchOperation Operation { get; } = operation;
    public IComparable? MatchingValue { get; } = matchingValue;

    public static MatchExpression<T> New<T>(EMatchOperation operation, T? value) where T : IComparable => new(operation, value);
    /// <summary>Reads the operation from the text.</summary>
    public static MatchExpression<T> New<T>(string data, T? value) where T : IComparable => new(ExtractOperation(data), value);
    public static EMatchOperation ExtractOperation(string? data) => EMatchOperation.Any;
    public static MatchExpression<string> StringExpression(string data) => new(ExtractOperation(data), data);
    public static MatchExpression<int>? CountExpression(string? data, int modifier = 0) => null;

    public bool IsMatch(IComparable? comparable) => false;
    public override string ToString() => $"{Operation} {MatchingValue}";
}

class MatchExpression<T>(EMatchOperation operation, T? value) : MatchExpression(operation, value) where T : IComparable
{
    /// <summary>
    /// For a value type the default is a real value and not null: a new
    /// MatchExpression&lt;int&gt;() holds 0 and prints as "Any 0".
    /// </summary>
    public MatchExpression() : this(EMatchOperation.Any, default) { }

    /// <summary>
    /// A value on its own means equality, so new MatchExpression&lt;int&gt;(3) prints as "Equals
    /// 3".
    /// </summary>
    public MatchExpression(T? value) : this(EMatchOperation.Equals, value) { }
}

static class ExpressionExtension
{
    /// <summary>
    /// Without an expression the conditional call yields null, which ?? turns into true, so a
    /// criterion that was left out blocks nothing. An expression that exists decides alone, also
    /// for a null comparable.
    /// </summary>
    public static bool IsMatchOrEmpty(this MatchExpression? expression, IComparable? comparable) => expression?.IsMatch(comparable) ?? true;
}
