/*
 * Reads condition texts into separate tests and runs those tests against an entity or the model
 * behind it. The text constructor splits its input into clauses and hands each to TryParse, where
 * a derived class takes its own properties and passes the rest down to id, name and description. A
 * clause that cannot be read goes to ConditionFaults and sets no test. When a question arrives,
 * the untyped class sorts it into entity or model, and the generic class casts it to T or U. A
 * failed cast gives null, and null fails.
 */
using System.Globalization;

namespace Teka;

/// <summary>A condition on an entity or on its model.</summary>
abstract class EntityMatch : BaseMatch
{
    /// <summary>
    /// The kind decides which overload answers; null and objects that are neither entity nor model
    /// fail.
    /// </summary>
    public override bool IsMatch(IMatchable? matchable) => matchable switch
    {
        BaseEntity entity => IsMatch(entity),
        EntityModel model => IsMatch(model),
        _ => false,
    };

    public abstract bool IsMatch(BaseEntity? entity);
    public abstract bool IsMatch(EntityModel? entityModel);
}

/// <summary>Tests id, name and description. Every test that is not set passes.</summary>
/// <remarks>The constructor that takes a text reads it through <see cref="TryParse"/> before the derived constructor runs.</remarks>
abstract class EntityMatch<T, U> : EntityMatch where T : class, IEntity where U : EntityModel
{
    protected EntityMatch() { }

    /// <param name="data">Such as "type==Skill,cost&lt;=1".</param>
    protected EntityMatch(string data)
    {
        foreach (string clause in data.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            string symbol = RegexUtils.ExtractLogicSymbols(clause);
            // Splits at each character of the symbol, not at the symbol as a whole. For "cost>=2"
            // the empty piece between '>' and '=' is dropped, leaving "cost" and "2". A value that
            // holds one of these characters itself gives a third piece, and the clause is refused.
            string[] sides = symbol == "" ? [] : clause.Split(symbol.ToCharArray(), StringSplitOptions.RemoveEmptyEntries);
            // Taken before parsing, so that an unchanged count afterwards shows that the property
            // had a test already, as in "cost>=1,cost<=3". The count is a reflection over the
            // public properties and stays 0 while nobody listens, hence the check of IsListening
            // further down.
            int tests = CountTests();
            if (sides.Length != 2)
                ConditionFaults.Report($"'{clause.Trim()}' is no comparison such as 'cost>=2'");
            else if (!TryParse(MatchExpression.OperationOf(symbol), sides[0].Trim(), sides[1].Trim()))
                ConditionFaults.Report($"'{clause.Trim()}' tests nothing that a {GetType().Name} knows");
            else if (CountTests() == tests && ConditionFaults.IsListening)
                ConditionFaults.Report($"'{clause.Trim()}' replaces an earlier test; join the two by and(…)");
            else if (symbol == "==" && sides[1].Trim().Equals("any", StringComparison.OrdinalIgnoreCase))
                ConditionFaults.Report($"'{clause.Trim()}' holds for nothing; leave the test out to allow any");
        }
    }

    public MatchExpression<string>? IDMatch { get; set; }
    public MatchExpression<string>? NameMatch { get; set; }
    public MatchExpression<string>? DescriptionMatch { get; set; }

    /// <summary>
    /// One of the two casts gives null for an object of the other kind, and null fails, so trying
    /// both is enough.
    /// </summary>
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source as T) || IsMatch(source as U);
    public override bool IsMatch(BaseEntity? entity) => IsMatch(entity as T);
    public override bool IsMatch(EntityModel? entityModel) => IsMatch(entityModel as U);

    /// <summary>
    /// The description is compared last and fetched only if a test for it is set, which spares
    /// GetRawDescription in the common case.
    /// </summary>
    public virtual bool IsMatch(T? entity)
        => entity != null && IDMatch.IsMatchOrEmpty(entity.GetID()) && NameMatch.IsMatchOrEmpty(entity.GetName())
        && (DescriptionMatch == null || DescriptionMatch.IsMatch(entity.GetRawDescription()));

    public virtual bool IsMatch(U? model)
        => model != null && IDMatch.IsMatchOrEmpty(model.ID) && NameMatch.IsMatchOrEmpty(model.Name) && DescriptionMatch.IsMatchOrEmpty(model.Description);

    public override string ToString() => $"{GetType().Name}:: [ID => {Print(IDMatch)}][Name => {Print(NameMatch)}][Description => {Print(DescriptionMatch)}]";

    protected static string Print(object? test) => test?.ToString() ?? "Null";

    /// <summary>Takes one property of the text, such as "rarity" with its operation and value. Answers whether it knows the property and could read the value.</summary>
    protected virtual bool TryParse(EMatchOperation operation, string property, string value)
    {
        switch (property.ToLowerInvariant())
        {
            case "id":
                IDMatch = new(operation, value);
                return true;
            case "name":
                NameMatch = new(operation, value);
                return true;
            case "description":
                DescriptionMatch = new(operation, value);
                return true;
            // Derived classes end up here with a property of their own whose value they could not
            // read; false makes the constructor report the clause.
            default:
                return false;
        }
    }

    /// <summary>
    /// Null for anything but a whole number, sign allowed: "-3" is read, "2.5" is not.
    /// </summary>
    protected static MatchExpression<int>? ReadNumber(EMatchOperation operation, string value)
        => int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? new(operation, number) : null;

    protected static MatchExpression<E>? ReadMember<E>(EMatchOperation operation, string value) where E : struct, Enum
        => UtilEnum.TryParse(value, out E member) ? new(operation, member) : null;

    /// <summary>How many tests are set, for those who want to know whether one replaced another.</summary>
    int CountTests() => ConditionFaults.IsListening ? GetType().GetProperties().Count(test => test.GetValue(this) != null) : 0;
}
