using System.Text.RegularExpressions;

namespace Builder.Audio;

/// <summary>Pitches are counted in semitones, 60 being the middle C, c4.</summary>
static partial class Pitch
{
    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    public static double Of(double hertz) => 69 + 12 * Math.Log2(hertz / 440);

    /// <summary>The pitch class of a letter with an optional # or b.</summary>
    public static int Class(string name) => "c d ef g a b".IndexOf(char.ToLowerInvariant(name[0])) + (name.Length < 2 ? 0 : name[1] == '#' ? 1 : -1);

    public static bool TryParse(string word, out double value, bool asHertz = false)
    {
        bool matches = Name().IsMatch(word);
        value = matches ? Class(word[..^1]) + 12 * (word[^1] - '0' + 1) : 0;
        if (matches && asHertz)
            value = Hertz(value);
        return matches;
    }

    [GeneratedRegex("^[a-g][#b]?[0-9]$")]
    private static partial Regex Name();
}
