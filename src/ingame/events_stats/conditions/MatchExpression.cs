/*
 * Compares a tested value with a stored one by a single operation. The static part maps symbols in
 * condition texts to operations and builds expressions, while the generic part does the comparing.
 * For each T it prepares once how a value becomes text, becomes a number and is ordered, and every
 * expression of that T shares these. Typed callers reach IsMatch(T) directly; the untyped overload
 * checks the kind and then goes the same way. The extension methods at the end let a missing
 * expression pass, on which the optional tests of the match classes rely.
 */
using System.Globalization;
using System.Reflection;

namespace Teka;

/// <summary>An operation and a value, such as "at least 3". Values of different kinds never match.</summary>
abstract class MatchExpression(EMatchOperation operation)
{
    /// <summary>
    /// The symbols are matched whole, so "&gt;=" is looked up as one key and not as "&gt;" followed
    /// by "=".
    /// </summary>
    static readonly Dictionary<string, EMatchOperation> operations = new()
    {
        [""] = EMatchOperation.Any,
        ["=="] = EMatchOperation.Equals,
        ["!="] = EMatchOperation.NotEquals,
        ["⊇"] = EMatchOperation.Contains,
        ["!⊇"] = EMatchOperation.NotContains,
        [">"] = EMatchOperation.Greater,
        [">="] = EMatchOperation.GreaterOrEqual,
        ["<"] = EMatchOperation.Less,
        ["<="] = EMatchOperation.LessOrEqual,
        ["^"] = EMatchOperation.StartsWith,
        ["!^"] = EMatchOperation.NotStartsWith,
        ["$"] = EMatchOperation.EndsWith,
        ["!$"] = EMatchOperation.NotEndsWith,
        ["%"] = EMatchOperation.Modulus,
    };

    public EMatchOperation Operation { get; } = operation;
    public abstract IComparable? MatchingValue { get; }

    public static MatchExpression<T> New<T>(EMatchOperation operation, T? value) where T : IComparable => new(operation, value);

    /// <summary>Reads the operation from the text.</summary>
    public static MatchExpression<T> New<T>(string data, T? value) where T : IComparable => new(ExtractOperation(data), value);

    public static EMatchOperation ExtractOperation(string? data) => OperationOf(RegexUtils.ExtractLogicSymbols(data));

    /// <summary>
    /// An unknown symbol yields Any, so the expression built with it lets values pass instead of
    /// failing them.
    /// </summary>
    public static EMatchOperation OperationOf(string symbol) => operations.GetValueOrDefault(symbol, EMatchOperation.Any);

    /// <summary>The operation in the text, with all the rest as its value.</summary>
    public static MatchExpression<string> StringExpression(string data)
    {
        // With the symbol "^", "^Fire" becomes StartsWith with the value "Fire". Replace removes
        // each occurrence of the symbol, and it throws on an empty search text, hence the separate
        // case.
        string symbol = RegexUtils.ExtractLogicSymbols(data);
        return new(OperationOf(symbol), symbol == "" ? data : data.Replace(symbol, ""));
    }

    /// <summary>The operation in the text with its first number, which has no sign; none without a number.</summary>
    public static MatchExpression<int>? CountExpression(string? data, int modifier = 0)
        => int.TryParse(RegexUtils.Numbers(data), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? new(ExtractOperation(data), modifier + number) : null;

    /// <summary>A test for one member of an enumeration, which everything passes when it is the member that stands for any.</summary>
    public static MatchExpression<T> TestFor<T>(T value, T any) where T : struct, Enum
        => new(EqualityComparer<T>.Default.Equals(value, any) ? EMatchOperation.Any : EMatchOperation.Equals, value);

    /// <summary>For values whose kind is not known; tests of the same kind go to <see cref="MatchExpression{T}.IsMatch(T)"/>, which needs no memory.</summary>
    public abstract bool IsMatch(IComparable? comparable);
}

class MatchExpression<T>(EMatchOperation operation, T? value) : MatchExpression(operation) where T : IComparable
{
    /// <summary>
    /// Enum members take their text from UtilEnum.NameOf. T has no enum constraint here, so the
    /// method is bound by reflection, once per T, and called through a delegate from then on.
    /// </summary>
    static readonly Func<T, string> textOf = typeof(T).IsEnum
        ? typeof(UtilEnum).GetMethod(nameof(UtilEnum.NameOf), BindingFlags.Static | BindingFlags.Public)!.MakeGenericMethod(typeof(T)).CreateDelegate<Func<T, string>>()
        : member => member.ToString() ?? "";

    // A cast through object would put each number on the heap.
    static readonly Func<T, double> numberOf = (Delegate)(double (int whole) => whole) as Func<T, double>
        ?? (Delegate)(double (float number) => number) as Func<T, double>
        ?? (member => double.TryParse(textOf(member), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : 0);

    /// <summary>
    /// Strings are ordered by character code: "Strike" and "strike" are not equal. For other types
    /// the cast gives null and their default order applies.
    /// </summary>
    static readonly IComparer<T> order = StringComparer.Ordinal as IComparer<T> ?? Comparer<T>.Default;

    /// <summary>
    /// Made once, so that text comparisons need not convert the stored value on each test.
    /// </summary>
    readonly string valueText = value == null ? "" : textOf(value);

    /// <summary>
    /// Passes everything of its kind. For an int the stored value is then 0 and not null.
    /// </summary>
    public MatchExpression() : this(EMatchOperation.Any, default) { }

    public MatchExpression(T? value) : this(EMatchOperation.Equals, value) { }

    public T? Value { get; } = value;
    public override IComparable? MatchingValue => Value;

    /// <summary>
    /// The kind is checked before the operation: an int expression refuses the text "3" even under
    /// Any. Only a null on either side skips that check.
    /// </summary>
    public override bool IsMatch(IComparable? comparable)
        => comparable == null || Value == null ? Operation == EMatchOperation.Any : comparable is T sameKind && IsMatch(sameKind);

    public bool IsMatch(T? tested)
    {
        // Null cannot be compared, so it fails all operations but Any, NotEquals and the other
        // negations included.
        if (tested == null || Value == null)
            return Operation == EMatchOperation.Any;
        // The tested value stands on the left: an expression of GreaterOrEqual 2 passes 3, as
        // Compare(3) is above 0, and fails 1.
        return Operation switch
        {
            EMatchOperation.Any => true,
            EMatchOperation.Equals => Compare(tested) == 0,
            EMatchOperation.NotEquals => Compare(tested) != 0,
            EMatchOperation.Greater => Compare(tested) > 0,
            EMatchOperation.GreaterOrEqual => Compare(tested) >= 0,
            EMatchOperation.Less => Compare(tested) < 0,
            EMatchOperation.LessOrEqual => Compare(tested) <= 0,
            EMatchOperation.Contains => textOf(tested).Contains(valueText, StringComparison.Ordinal),
            EMatchOperation.NotContains => !textOf(tested).Contains(valueText, StringComparison.Ordinal),
            EMatchOperation.StartsWith => StartsWith(textOf(tested)),
            EMatchOperation.NotStartsWith => !StartsWith(textOf(tested)),
            EMatchOperation.EndsWith => EndsWith(textOf(tested)),
            EMatchOperation.NotEndsWith => !EndsWith(textOf(tested)),
            EMatchOperation.Modulus => IsMultiple(numberOf(tested), numberOf(Value)),
            _ => false,
        };
    }

    public override string ToString() => $"{Operation} {valueText}";

    int Compare(T tested) => order.Compare(tested, Value);

    /// <summary>
    /// Ignores case, unlike EndsWith and Contains. An empty text starts with nothing, not even an
    /// empty value, so NotStartsWith passes it.
    /// </summary>
    bool StartsWith(string text) => text != "" && text.StartsWith(valueText, StringComparison.OrdinalIgnoreCase);

    bool EndsWith(string text) => text != "" && text.EndsWith(valueText, StringComparison.Ordinal);

    /// <summary>
    /// Zero is not taken as a multiple: with a divisor of 3, 6 passes while 7 and 0 fail. A text
    /// that is no number was read as 0 and fails likewise.
    /// </summary>
    static bool IsMultiple(double number, double divisor) => number != 0 && divisor != 0 && number % divisor == 0;
}

static class ExpressionExtension
{
    /// <summary>A test that is not set passes.</summary>
    public static bool IsMatchOrEmpty(this MatchExpression? expression, IComparable? comparable) => expression?.IsMatch(comparable) ?? true;
    /// <summary>
    /// Being generic, it hands the value on as T, so a number is not boxed as it would be in the
    /// untyped overload.
    /// </summary>
    public static bool IsMatchOrEmpty<T>(this MatchExpression<T>? expression, T? value) where T : IComparable => expression?.IsMatch(value) ?? true;
}
