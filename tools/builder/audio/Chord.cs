namespace Builder.Audio;

/// <summary>A chord symbol: its pitch classes from the root up, and the bass under it.</summary>
sealed record Chord(double Start, int[] Classes, int Bass)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10],
        ["aug"] = [0, 4, 8], ["7#5"] = [0, 4, 8, 10], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["7sus4"] = [0, 5, 7, 10],
        ["9"] = [0, 4, 7, 10, 2], ["m9"] = [0, 3, 7, 10, 2], ["add9"] = [0, 4, 7, 2], ["7b9"] = [0, 4, 7, 10, 1], ["mmaj7"] = [0, 3, 7, 11],
    };

    public static Chord Parse(string symbol, double start, int up, Line line)
    {
        string[] parts = symbol.Split('/');
        int letters = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        if (parts[0][0] is < 'A' or > 'G' || !kinds.TryGetValue(parts[0][letters..], out int[]? kind))
            throw line.Error($"'{symbol}' is no chord");
        int root = Pitch.Class(parts[0][..letters]) + up;
        return new Chord(start, [.. kind.Select(step => (root + step + 24) % 12)], (parts.Length > 1 ? Pitch.Class(parts[1]) + up + 24 : root + 24) % 12);
    }

    /// <summary>
    /// One of three voices near a pitch, counted from below; a fuller chord leaves its root to the bass.
    /// Each class has one place there, so that common tones stay and others step.
    /// </summary>
    public double Voice(int number, double around)
    {
        int size = Classes.Length;
        double[] near = [.. Classes.Where((_, index) => index switch { 0 => size < 4, 2 => size < 5, _ => true }).Select(step => Near(step, around)).Order()];
        return near[(number - 1) % near.Length] + 12 * ((number - 1) / near.Length);
    }

    public static double Near(int step, double around) => around - 6 + (step - (around - 6) % 12 + 12) % 12;
}
