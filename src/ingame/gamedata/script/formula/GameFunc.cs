/*
 * Turns the text between a formula's $ and ; into the object that does the counting. TryParse cuts
 * it into a name and arguments, and the table hands the arguments to the maker kept under that
 * name. A maker may give none, which reaches the caller just as an unknown name does.
 */
namespace Teka.XlsxDataSystem;

/// <summary>The functions of formulas, which count things of the run: <c>$count(Hand);</c>, <c>$stacks(毒);</c>.</summary>
static class GameFunc
{
    public const char OpeningChar = '$', ClosingChar = ';';

    static readonly Dictionary<string, Func<string[], BaseStatFunction?>> functions = new(StringComparer.OrdinalIgnoreCase)
    {
        ["count"] = ZoneCount.TryParse,
        ["stacks"] = arguments => arguments.Length == 0 ? null : new CountStacks(arguments[0]),
        ["status_sum"] = arguments => new CountStacks<Status>(AffinityIn(arguments), -1),
        ["power_sum"] = arguments => new CountStacks<Power>(AffinityIn(arguments), -1),
        ["status_count"] = arguments => new CountStacks<Status>(AffinityIn(arguments), 1),
        ["power_count"] = arguments => new CountStacks<Power>(AffinityIn(arguments), 1),
        ["count_event"] = arguments => EventCount.TryParse(arguments),
        ["countevent"] = arguments => EventCount.TryParse(arguments),
        ["count_rounds"] = CountRounds,
        ["countrounds"] = CountRounds,
    };

    public static bool IsFunction(string funcName) => functions.ContainsKey(funcName.Trim());

    /// <summary>Reads "name(argument,argument)"; none for an unknown name, open brackets or arguments that say too little.</summary>
    public static BaseStatFunction? TryParse(string data)
    {
        int start = data.IndexOf('('), end = data.LastIndexOf(')');
        if (start < 0 || data.Count(letter => letter == '(') != data.Count(letter => letter == ')'))
            return null;
        // In "count(Hand)" the brackets stand at 5 and 10, which leaves "Hand". With nothing
        // between them the list is empty, not null, and each maker must cope with that.
        string[] arguments = end > start ? data[(start + 1)..end].Split(',', StringSplitOptions.RemoveEmptyEntries) : [];
        return functions.GetValueOrDefault(data[..start].Trim())?.Invoke(arguments);
    }

    static string AffinityIn(string[] arguments) => arguments.Length > 0 ? arguments[0] : nameof(EEffectAffinity.All);

    /// <summary>
    /// The event is fixed, so no argument is tried as one. With arguments the scope starts as None,
    /// because EventCount.TryParse takes a section only while the scope is still None.
    /// </summary>
    static EventCount? CountRounds(string[] arguments) =>
        EventCount.TryParse(arguments, typeof(StartEvent<PlayerRound>), arguments.Length == 0 ? EArchiveTarget.Combat : EArchiveTarget.None);
}
