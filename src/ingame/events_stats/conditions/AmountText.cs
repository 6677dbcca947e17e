namespace Teka;

/// <summary>Reads texts that name a kind and an amount of it in one: "Slash>=10".</summary>
static class AmountText
{
    /// <param name="any">The member that stands for all; naming it is like naming none.</param>
    public static (T? Kind, MatchExpression<int>? Amount) Read<T>(string data, T any) where T : struct, Enum
    {
        // The longest name first, so that no other is found inside it.
        string? name = Enum.GetNames<T>().OrderByDescending(name => name.Length).FirstOrDefault(data.Contains);
        string rest = name == null ? data : data.Replace(name, "");
        MatchExpression<int>? amount = MatchExpression.CountExpression(rest);
        if (rest.Any(char.IsLetter) || (rest.Trim() != "" && (amount == null || amount.Operation == EMatchOperation.Any)))
            ConditionFaults.Report($"'{rest.Trim()}' in '{data}' is neither the name of a {typeof(T).Name} nor an amount such as '>=3'");
        T kind = name == null ? any : Enum.Parse<T>(name);
        return (EqualityComparer<T>.Default.Equals(kind, any) ? null : kind, amount);
    }
}
