/*
 * Walks through a story cue by cue, keeping track of whether a place is set and who is on stage,
 * and collects what is wrong as faults with their lines. For each cue, Follow first updates that
 * state and FaultOf then judges the cue against it: its text, the number of its words, and each
 * word by the kind its form names. At the end the whole scene is timed.
 */
using System.Globalization;
using Host;
using TekaTalkPart;

namespace Builder.Stories;

/// <summary>Reads a script as the stage manager would: is everything there that it asks for, is everybody on stage who is told to do something?</summary>
sealed class StoryCheck(string file, TemplateLibrary library)
{
    const int LettersInLine = 32, LinesOnSheet = 2;
    /// <summary>
    /// Seconds count only letters and digits, while the width of a line on the sheet counts every
    /// character.
    /// </summary>
    const double LongestScene = 120, LettersPerSecond = 9, SecondsPerLine = 0.7;

    /// <summary>What follows each cue's first word; what stands in brackets may be left out.</summary>
    static readonly Dictionary<CueKind, string> forms = new()
    {
        [CueKind.Say] = "ROLE [POSE]",
        [CueKind.Title] = "WORDS",
        [CueKind.Place] = "PLACE",
        [CueKind.Light] = "LIGHT",
        [CueKind.Music] = "MUSIC",
        [CueKind.Sound] = "SOUND",
        [CueKind.Prop] = "PICTURE",
        [CueKind.Wait] = "SECONDS",
        [CueKind.Enter] = "ROLE SPOT [POSE]",
        [CueKind.Exit] = "ACTOR",
        [CueKind.Move] = "ACTOR SPOT",
        [CueKind.Pose] = "ACTOR POSE",
        [CueKind.Mark] = "ACTOR WORDS",
        [CueKind.Turn] = "ACTOR",
        [CueKind.Hop] = "ACTOR",
        [CueKind.Strike] = "ACTOR",
        [CueKind.Hit] = "ACTOR",
        [CueKind.Close] = "ACTOR",
    };

    /// <summary>
    /// Without a cast file nobody is known, and each role named is a fault. Names must differ,
    /// since ToDictionary throws on a second one.
    /// </summary>
    readonly Dictionary<string, Element> roles = library.Find(Cast.Path)?.Children.ToDictionary(role => role["name"] ?? "") ?? [];
    readonly HashSet<string> onStage = [];
    bool hasPlace;

    /// <summary>
    /// The place and the people on stage are not reset here, so each story needs a StoryCheck of
    /// its own.
    /// </summary>
    public List<ContentException> FindFaults(Story story)
    {
        List<ContentException> faults = [];
        foreach (Cue cue in story.Cues)
        {
            // Follow comes first so that an entering role already counts as on stage when its own
            // pose is checked. An exit is taken off only after the check, or it would report its
            // own actor as missing.
            Follow(cue);
            if (FaultOf(cue) is { } fault)
                faults.Add(new(file, cue.Line, fault));
            if (cue.Kind == CueKind.Exit)
                onStage.Remove(cue[0] ?? "");
        }
        // A cue with 18 letters takes 0.7 + 18 / 9 = 2.7 seconds. Cues with neither text nor a
        // wait take none.
        double seconds = story.Cues.Sum(cue => cue.Text != "" ? SecondsPerLine + cue.Text.Count(char.IsLetterOrDigit) / LettersPerSecond : cue.Kind == CueKind.Wait ? cue.Number(0) : 0);
        if (seconds is 0 or > LongestScene)
            faults.Add(new(file, 1, seconds == 0 ? "nothing happens in this scene" : $"it takes {seconds:0} seconds to read; a scene has {LongestScene} at most"));
        return faults;
    }

    /// <summary>
    /// A new place empties the stage, so everybody has to enter again. A faulty entrance still
    /// counts, which spares the later cues a second complaint.
    /// </summary>
    void Follow(Cue cue)
    {
        hasPlace |= cue.Kind == CueKind.Place;
        if (cue.Kind == CueKind.Place)
            onStage.Clear();
        else if (cue.Kind == CueKind.Enter)
            onStage.Add(cue[0] ?? "");
    }

    string? FaultOf(Cue cue)
    {
        // The value of Title serves as the number of names to skip, so the kinds before it are not
        // offered as a guess. This relies on the values running from 0 without gaps.
        if (cue.Kind == CueKind.Unknown)
            return $"'{cue[0]}' is no cue{Spelling.Guess(cue[0]!, NamesOf<CueKind>().Skip((int)CueKind.Title))}; a line is NAME「…」, a direction （…）";
        if (!hasPlace && cue.Kind is CueKind.Say or CueKind.Tell or CueKind.Wait or CueKind.Enter)
            return "the scene needs a place first";
        // Rounds up for each written line, and an empty one takes a line too: 33 letters fill two
        // lines, 65 fill three and are too many.
        if (cue.Text.Split('\n').Sum(line => Math.Max(1, (line.Length + LettersInLine - 1) / LettersInLine)) > LinesOnSheet)
            return $"the sheet holds {LinesOnSheet} lines of {LettersInLine} letters";
        // A kind without a form takes no words at all; "ROLE SPOT [POSE]" takes two or three.
        string[] form = forms.GetValueOrDefault(cue.Kind, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (cue.Words.Length > form.Length || cue.Words.Length < form.Count(word => word[0] != '['))
            return $"this is written: {cue.Kind.ToString().ToLowerInvariant()} {string.Join(' ', form)}";
        // The count was checked above, so form[i] exists for each word. Only the first fault of a
        // cue is told.
        return cue.Words.Select((word, i) => FaultOf(form[i].Trim('[', ']'), word, cue)).FirstOrDefault(fault => fault != null);
    }

    /// <summary>
    /// The order of the arms matters: unknown names are caught first, so HasPose can look up the
    /// role of an entrance without failing. A speaker need not be on stage unless the cue also
    /// names a pose.
    /// </summary>
    string? FaultOf(string what, string word, Cue cue) => what switch
    {
        "ROLE" or "ACTOR" when !roles.ContainsKey(word) => $"'{word}' is not in the cast{Spelling.Guess(word, roles.Keys)}",
        "ROLE" when cue.Kind == CueKind.Enter && !HasPose(word, Actor.FirstPose) => $"{word} has no figure to enter with",
        "ACTOR" or "POSE" when !onStage.Contains(cue[0]!) => $"{cue[0]} is not on stage",
        "POSE" when roles.ContainsKey(cue[0]!) && !HasPose(cue[0]!, word) => $"{cue[0]} has no pose '{word}'",
        "SPOT" when !IsBetween(word, -4, 4) => "a spot is a number from -4, at the left, to 4",
        "SECONDS" when !IsBetween(word, 0, 10) => "a wait is a number of seconds, 10 at most",
        "LIGHT" when !NamesOf<StageLight>().Contains(word) => $"the lights are: {string.Join(", ", NamesOf<StageLight>())}",
        "PLACE" when library.Find(StoryStage.Places + word) == null => $"there is no place '{word}'",
        "MUSIC" when word != Cue.Off && !library.Has(typeof(Sound), word) => $"there is no music '{word}'",
        "SOUND" when !library.Has(typeof(Sound), $"sfx/{word}") => $"there is no sound '{word}'",
        "PICTURE" when word != Cue.Off && !library.Has(typeof(Sprite), word) => $"there is no picture '{word}'",
        _ => null,
    };

    bool HasPose(string role, string pose) => roles[role]["figure"] is { } figure && library.Has(typeof(Figure), $"{figure}#{roles[role]["poses"]}{pose}");

    /// <summary>
    /// Both ends belong to the range, and the decimal sign is a point whatever the machine's
    /// language.
    /// </summary>
    static bool IsBetween(string word, float least, float most) => float.TryParse(word, CultureInfo.InvariantCulture, out float number) && number >= least && number <= most;

    static IEnumerable<string> NamesOf<T>() where T : struct, Enum => Enum.GetNames<T>().Select(name => name.ToLowerInvariant());
}
