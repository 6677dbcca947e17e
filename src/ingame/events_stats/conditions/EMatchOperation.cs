/*
 * Lists the comparisons that MatchExpression can make; None and undefined values match nothing,
 * while Any passes.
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
