using System.Globalization;

namespace Host;

/// <summary>A span from which a number is picked by chance. Written as "0.5 2", or as one number that always holds.</summary>
public readonly record struct FromTo(float From, float To)
{
    public static implicit operator FromTo(float value) => new(value, value);

    internal float Pick() => From == To ? From : Chance.Looks.Range(From, To);

    public static FromTo Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (1 or 2))
            throw new FormatException($"'{text}' is neither a number nor two");
        return new(float.Parse(words[0], CultureInfo.InvariantCulture), float.Parse(words[^1], CultureInfo.InvariantCulture));
    }
}
