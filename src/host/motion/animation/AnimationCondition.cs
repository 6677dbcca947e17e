/*
 * Parse turns a written condition into a list of comparisons with numbers, and Holds checks that
 * list against an animator's values. Flags are numbers too, so one kind of test serves both.
 */
using System.Globalization;

namespace Host;

/// <summary>What flags and numbers must be, all of it at once.</summary>
public sealed class AnimationCondition
{
    readonly List<(string Name, char Compare, float With)> tests = [];

    internal IEnumerable<string> Names => tests.Select(test => test.Name);

    public static AnimationCondition Parse(string text)
    {
        var condition = new AnimationCondition();
        // Empty parts are kept, so an empty text or a trailing comma ends in the FormatException.
        foreach (string part in text.Split(',', StringSplitOptions.TrimEntries))
        {
            string[] words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // "isPressed" becomes isPressed > 0 and "not isPressed" becomes isPressed = 0, so a
            // negative number satisfies neither.
            condition.tests.Add(words switch
            {
                [var flag] => (flag, '>', 0),
                ["not", var flag] => (flag, '=', 0),
                [var number, "=" or "<" or ">", var with] when float.TryParse(with, CultureInfo.InvariantCulture, out float value) => (number, words[1][0], value),
                _ => throw new FormatException($"'{part}' is no condition: write a flag, 'not' and a flag, or such as 'count > 2'"),
            });
        }
        return condition;
    }

    internal bool Holds(Dictionary<string, float> values)
    {
        foreach (var (name, compare, with) in tests)
        {
            // A value that was never set counts as 0, so "not isPressed" holds from the start.
            float value = values.GetValueOrDefault(name);
            if (!(compare switch { '=' => value == with, '<' => value < with, _ => value > with }))
                return false;
        }
        return true;
    }
}
