using System.Globalization;

namespace Builder.Audio;

/// <summary>Words with the numbers that follow them, as in "level -3 around c4". A pitch counts as its frequency.</summary>
sealed class Settings
{
    readonly Dictionary<string, Entry> entries = [];

    public Settings()
    {
    }

    public Settings(Line line, IEnumerable<string> words) => Add(line, words);

    public void Add(Line line, IEnumerable<string> words)
    {
        Entry? current = null;
        foreach (string word in words)
        {
            if (double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) || Pitch.TryParse(word, out number, asHertz: true))
                (current ?? throw line.Error($"'{word}' follows no word")).Numbers.Add(number);
            else if (word != "to" && !entries.TryGetValue(word, out current))
                entries[word] = current = new(line);
        }
    }

    /// <summary>All numbers of a word, perhaps none.</summary>
    /// <param name="inGroupsOf">How many belong together.</param>
    public double[] All(string word, int inGroupsOf = 1)
    {
        if (!entries.TryGetValue(word, out Entry? found))
            return [];
        found.IsRead = true;
        return found.Numbers.Count % inGroupsOf == 0 ? [.. found.Numbers] : throw found.Line.Error($"the numbers after '{word}' come in groups of {inGroupsOf}");
    }

    public double Get(string word, double otherwise, int index = 0)
    {
        double[] found = All(word);
        if (found.Length == 0 && entries.TryGetValue(word, out Entry? entry))
            throw entry.Line.Error($"'{word}' needs a number");
        return index < found.Length ? found[index] : otherwise;
    }

    /// <summary>Called when everything known has been read: what is left is a slip of the pen.</summary>
    public void Finish()
    {
        foreach (var (word, entry) in entries)
        {
            if (!entry.IsRead)
                throw entry.Line.Error($"unknown word '{word}'");
        }
    }

    sealed class Entry(Line line)
    {
        public Line Line => line;
        public List<double> Numbers { get; } = [];
        public bool IsRead { get; set; }
    }
}
