using System.Globalization;
using System.Text.RegularExpressions;

namespace TekaTalkPart;

/// <summary>What a line of a script asks for. All but the first three are written as their name, in lower case.</summary>
enum CueKind { Unknown, Say, Tell, Title, Place, Light, Music, Sound, Enter, Exit, Move, Pose, Turn, Hop, Strike, Hit, Mark, Prop, Close, Wide, Shake, Confetti, Hush, Wait }

/// <summary>One line of a script.</summary>
/// <param name="Line">Where it stands, from 1.</param>
/// <param name="Words">What follows its first word; of a spoken line the speaker and her pose.</param>
/// <param name="Text">What is said or told.</param>
sealed record Cue(CueKind Kind, int Line, string[] Words, string Text = "")
{
    /// <summary>Stands in the place of a piece of music or a prop, and ends it.</summary>
    public const string Off = "off";

    public string? this[int index] => Words.ElementAtOrDefault(index);

    public float Number(int index) => float.TryParse(this[index], CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : 0;
}

/// <summary>A scene, as written under <c>content/stories</c>.</summary>
sealed partial record Story(string Name, IReadOnlyList<Cue> Cues)
{
    public const string Bundle = "stories", Extension = ".story";

    static Story() => Assets.Register(Extension, file => Parse(Path.GetFileNameWithoutExtension(file.Name), File.ReadAllText(file.Path)));

    public static Story? Find(string name) => Assets.Load<Story>(Bundle, name.ToLowerInvariant());

    /// <summary>Never fails: the build tells of lines that make no sense, and the player passes over them.</summary>
    public static Story Parse(string name, string text) => new(name,
    [
        .. from row in text.Split('\n').Index()
           let line = row.Item.Trim()
           where line != "" && !line.StartsWith("//", StringComparison.Ordinal)
           select Read(line.Replace('／', '\n'), row.Index + 1),
    ]);

    /// <summary>The name of the sound with which a line is spoken.</summary>
    public string VoiceOf(Cue line) => $"{Name}-{line.Line}";

    static Cue Read(string line, int number)
    {
        if (line is ['（', .. var told, '）'])
            return new(CueKind.Tell, number, [], told);
        if (Spoken().Match(line) is { Success: true } spoken)
            return new(CueKind.Say, number, WordsOf(spoken.Groups[1].Value), spoken.Groups[2].Value);
        string[] words = WordsOf(line);
        bool isKnown = Enum.TryParse(words[0], ignoreCase: true, out CueKind kind) && char.IsAsciiLetterLower(words[0][0]) && kind > CueKind.Tell;
        return isKnown ? new(kind, number, words[1..]) : new(CueKind.Unknown, number, words);
    }

    static string[] WordsOf(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    [GeneratedRegex(@"^([^a-z「][^「]*)「(.+)」$", RegexOptions.Singleline)]
    private static partial Regex Spoken();
}
