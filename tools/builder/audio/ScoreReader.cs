/*
 * Turns the lines of a score file into a Score with its tracks, tempos and events. Read hands each
 * line to Take, which treats it as a header, a phrase, a section or the bars of a track; AddBars
 * cuts the bars and puts phrases in their place. A section's bars follow its heading, so its
 * layout waits in finish until the next section or the end. AddSection then sets the tempo, Slots
 * and Divide give each word its time, and AddPart makes events of them. Tracks, phrases and
 * sections must be written above the lines that use them.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Builder.Audio;

/// <summary>Reads a score; docs/content.md describes the format.</summary>
sealed partial class ScoreReader(Orchestra orchestra)
{
    static readonly Dictionary<string, double> dynamics = new()
    {
        ["ppp"] = -17, ["pp"] = -12.5, ["p"] = -8, ["mp"] = -4, ["mf"] = 0, ["f"] = 3.5, ["ff"] = 7,
    };

    readonly Score score = new();
    readonly Dictionary<string, List<Bar>> phrases = [];
    readonly Dictionary<string, Dictionary<string, List<Bar>>> sections = [];
    Dictionary<string, List<Bar>> section = [];
    /// <summary>
    /// The list that an indented line without a track name continues; null right after a section
    /// line, so that no bars are added to a list inherited through 'like'.
    /// </summary>
    List<Bar>? open;
    Line? loop;
    Action finish = () => { };

    /// <summary>The words between two bar lines, moved up by semitones and by steps of the key.</summary>
    sealed record Bar(Line Line, string[] Words, int Up = 0, int Steps = 0);

    sealed record Slot(Bar Bar, string Word, double Start, double Length);

    public Score Read(string path)
    {
        foreach (Line line in Line.Read(path))
        {
            try
            {
                Take(line, line.Words);
            }
            catch (Exception error) when (error is ArgumentException or IndexOutOfRangeException or FormatException)
            {
                throw line.Error("something is missing here or is no number");
            }
        }
        // The last section has no successor to close it, and the loop can be checked only against
        // the full length: in 3/4, eight bars are 24 quarters, so a loop to bar 9 would need 27
        // and is refused.
        finish();
        if (score.Loop is var (from, to) && (from < 1 || from > to || to * score.Bar > score.Length + 0.01))
            throw loop!.Error("a loop runs forwards, within the bars of the piece");
        return score;
    }

    void Take(Line line, string[] words)
    {
        if (line.Indented && IsTrack(words[0]))
            AddBars(section[words[0]] = open = [], line, line.Text.TrimStart()[words[0].Length..]);
        else if (line.Indented)
            AddBars(open ?? throw line.Error($"no track is called '{words[0]}'"), line, line.Text);
        else if (words[0] == "phrase")
            AddBars(phrases[words[1]] = open = [], line, string.Join(' ', words[2..]));
        else if (words[0] == "section")
        {
            // The section above must be laid out before finish is overwritten below, or its notes
            // would be lost.
            finish();
            bool like = words.Length > 3 && words[2] == "like";
            // The copy is a new dictionary over the same lists: a track written here gets a list
            // of its own, and the older section keeps its bars.
            var written = sections[words[1]] = section = like ? new(Known(sections, words[3], line)) : [];
            var settings = new Settings(line, words[(like ? 4 : 2)..]);
            open = null;
            finish = () => AddSection(line, written, settings);
        }
        else
            Header(line, words);
    }

    bool IsTrack(string word) => word == "chords" || score.Tracks.Any(track => track.Name == word);

    static T Known<T>(Dictionary<string, T> all, string name, Line line) =>
        all.TryGetValue(name, out T? found) ? found : throw line.Error($"'{name}' is not written above");

    void Header(Line line, string[] words)
    {
        double Number(int index) => double.TryParse(words.ElementAtOrDefault(index), CultureInfo.InvariantCulture, out double number)
            ? number : throw line.Error($"'{words[0]}' needs a number");
        switch (words[0])
        {
            case "title": break;
            case "tempo": score.Tempo = Number(1); break;
            case "seed": score.Seed = (uint)Number(1); break;
            case "hall": score.Hall = Number(1); break;
            case "swing": score.Swing = Number(1); break;
            case "loudness": score.Loudness = Number(1); break;
            case "loop": (loop, score.Loop) = (line, ((int)Number(1), (int)Number(3))); break;
            case "metre":
                string[] parts = words[1].Split('/');
                (score.Beats, score.Beat) = (int.Parse(parts[0]), 4.0 / int.Parse(parts[1]));
                break;
            case "key":
                int[] steps = words.Contains("minor") ? [0, 2, 3, 5, 7, 8, 10] : [0, 2, 4, 5, 7, 9, 11];
                // Sorted from c upwards, not from the key note, because Step searches it in that
                // order: g major becomes 0 2 4 6 7 9 11. The added 12 keeps a cb from going below
                // zero.
                score.Scale = [.. steps.Select(step => (step + Pitch.Class(words[1]) + 12) % 12).Order()];
                break;
            case "track":
                var text = new Settings(line, words[3..]);
                // Settings hands pitches over as frequencies, so 'around c4' arrives as about
                // 261.63 and is turned back into 60. Finish must come after the last Get, since it
                // rejects words not yet read.
                score.Tracks.Add(new Track(words[1], orchestra.Find(words[2], line), (text.Get("right", 0) - text.Get("left", 0)) / 100,
                    text.Get("level", 0), Math.Round(Pitch.Of(text.Get("around", 261.63))), text.Get("far", 30) / 100, text.Get("loose", 1)));
                text.Finish();
                break;
            default: throw line.Error($"unknown word '{words[0]}'");
        }
    }

    void AddBars(List<Bar> bars, Line line, string text)
    {
        // Marks alone make no bar: they wait here for the next part that has something to play.
        // Empty parts, as before a leading '|', are skipped.
        string[] waiting = [];
        foreach (string part in text.Split('|'))
        {
            string[] words = [.. waiting, .. Word().Matches(part).Select(match => match.Value)], played = [.. words.Where(word => word[0] != ':')];
            waiting = played.Length == 0 ? words : [];
            if (played.Length == 0)
                continue;
            Match use = PhraseUse().Match(played[0]);
            if (played is ["%"])
                bars.Add(bars.LastOrDefault() ?? throw line.Error("nothing to repeat"));
            else if (played.Length == 1 && phrases.TryGetValue(use.Groups["name"].Value, out var phrase))
            {
                int Number(string group, int otherwise) => use.Groups[group] is { Success: true } found ? int.Parse(found.Value, NumberStyles.AllowLeadingSign) : otherwise;
                int first = Number("first", 1), last = Number("last", use.Groups["first"].Success ? first : phrase.Count);
                // The shifts add to those the phrase's bars already carry. Copies are changed, so
                // the phrase itself can be used again unmoved.
                var moved = phrase[(first - 1)..last].Select(bar => bar with { Up = bar.Up + Number("up", 0), Steps = bar.Steps + Number("steps", 0) }).ToList();
                moved[0] = moved[0] with { Words = [.. words.Where(word => word[0] == ':'), .. moved[0].Words] };
                bars.AddRange(moved);
            }
            else
                bars.Add(new Bar(line, words));
        }
    }

    void AddSection(Line line, Dictionary<string, List<Bar>> parts, Settings settings)
    {
        int bars = parts.Values.Select(part => part.Count).DefaultIfEmpty(0).Max();
        if (bars == 0)
            throw line.Error("an empty section");
        // The start must be read before the tempo entry is added, as that entry lengthens the
        // score.
        double start = score.Length, tempo = settings.Get("tempo", score.Tempo);
        score.Tempos.Add((start, bars * score.Bar, tempo, settings.Get("tempo", tempo, 1)));
        settings.Finish();
        List<Chord> chords = [];
        if (parts.TryGetValue("chords", out var harmony))
            chords = [.. Slots(harmony, bars, start).Where(slot => slot.Word != "-").Select(slot => Chord.Parse(slot.Word, slot.Start, slot.Bar.Up, slot.Bar.Line))];
        foreach (Track track in score.Tracks)
        {
            // An empty part must stay out, because Slots takes the bar's index modulo the part's
            // length.
            if (parts.TryGetValue(track.Name, out var part) && part.Count > 0)
                AddPart(track, Slots(part, bars, start), chords, start + bars * score.Bar);
        }
    }

    /// <summary>Cuts bars into even slots; a part that is too short starts again.</summary>
    IEnumerable<Slot> Slots(List<Bar> bars, int count, double start) =>
        Enumerable.Range(0, count).SelectMany(i => Divide(bars[i % bars.Count], bars[i % bars.Count].Words, start + i * score.Bar, score.Bar, true));

    /// <summary>
    /// Gives each word or bracketed group an equal share and divides a group again within its own:
    /// in 4/4, 'c4 [d4 e4] f4 g4' puts d4 at 1 and e4 at 1.5, each half a quarter long. Marks take
    /// no time and share the start of what follows.
    /// </summary>
    IEnumerable<Slot> Divide(Bar bar, string[] words, double start, double length, bool whole)
    {
        var pieces = new List<string[]>();
        for (int i = 0; i < words.Length; i++)
        {
            int from = i;
            for (int depth = 0; (depth += words[i] == "[" ? 1 : words[i] == "]" ? -1 : 0) > 0; i++)
            {
                if (i + 1 == words.Length)
                    throw bar.Line.Error("a '[' without its ']'");
            }
            pieces.Add(words[from..(i + 1)]);
        }
        int slots = pieces.Count(piece => piece[0][0] != ':');
        int finer = slots % score.Beats == 0 ? slots / score.Beats : 0;
        // A whole bar may hold a number of notes that divides its beats, or its beats times a
        // power of two: with 4 beats, 1, 2, 4, 8 and 16 pass while 3, 6 and 12 fail. Groups in
        // brackets are not held to this, so triplets go there. AddBars lets no bar through without
        // a word to play, so slots is not zero here.
        if (whole && score.Beats % slots != 0 && (finer == 0 || (finer & (finer - 1)) != 0))
            throw bar.Line.Error($"{slots} notes do not divide a bar of {score.Beats} beats: {string.Join(' ', words)}");
        foreach (string[] piece in pieces)
        {
            double width = piece[0][0] == ':' ? 0 : length / slots;
            if (piece[0] == "[")
            {
                foreach (Slot slot in Divide(bar, piece[1..^1], start, width, false))
                    yield return slot;
            }
            else
                yield return new Slot(bar, piece[0], start, width);
            start += width;
        }
    }

    void AddPart(Track track, IEnumerable<Slot> slots, List<Chord> chords, double end)
    {
        var marks = new List<(double Start, double From, double To)>();
        // A '-' at the start of a section goes on holding the track's last note from an earlier
        // section.
        Event? last = track.Events.LastOrDefault();
        int octave = 4, first = track.Events.Count;
        foreach (Slot slot in slots)
        {
            if (slot.Word[0] == ':')
            {
                string[] names = slot.Word[1..].Split('-');
                marks.Add((slot.Start, Known(dynamics, names[0], slot.Bar.Line), Known(dynamics, names[^1], slot.Bar.Line)));
            }
            else if (slot.Word == "-" && last != null)
                last.Length += slot.Length;
            else if (slot.Word is "." or "-")
                last = null;
            else
            {
                string[] names = slot.Word[0] == '(' ? slot.Word[1..slot.Word.LastIndexOf(')')].Split(' ', StringSplitOptions.RemoveEmptyEntries) : [slot.Word];
                Chord? chord = chords.LastOrDefault(chord => chord.Start <= slot.Start + 0.001);
                double[] pitches = [.. names.SelectMany(name => Pitches(name, slot.Bar, track, chord, ref octave)).Order()];
                // A single note has no ')', so LastIndexOf gives -1 and Marks receives the whole
                // word, name included.
                last = new Event(slot.Start, pitches, slot.Word[(slot.Word.LastIndexOf(')') + 1)..]) { Length = slot.Length };
                track.Events.Add(last);
            }
        }
        // Only now are all marks known. Loudness runs in a straight line from a mark to the next
        // one or the section's end: with ':p-f' lasting 4 quarters, a note at 2 gets -8 + 11.5 / 2
        // = -2.25. Notes before the first mark stay at 0, the same as mf.
        foreach (Event note in track.Events[first..])
        {
            int mark = marks.FindLastIndex(mark => mark.Start <= note.Start + 0.001);
            if (mark < 0)
                continue;
            double until = mark + 1 < marks.Count ? marks[mark + 1].Start : end;
            note.Loudness = marks[mark].From + (marks[mark].To - marks[mark].From) * (note.Start - marks[mark].Start) / (until - marks[mark].Start);
        }
    }

    double[] Pitches(string word, Bar bar, Track track, Chord? chord, ref int octave)
    {
        Match match = NoteWord().Match(word);
        if (!match.Success)
            throw bar.Line.Error($"'{word}' is no note");
        if (!track.Instrument.Pitched && word[0] == 'x')
            return [60];
        string name = match.Groups["note"].Value;
        if (name != "")
        {
            // A note without a digit takes the octave of the one before it; AddPart begins each
            // part in octave 4.
            octave = match.Groups["octave"].Value is { Length: > 0 } digits ? int.Parse(digits) : octave;
            return [Step(Pitch.Class(name) + 12 * (octave + 1), bar.Steps) + bar.Up];
        }
        if (chord == null)
            throw bar.Line.Error($"'{word}' needs chords");
        int shift = 12 * match.Groups["shift"].Value.Sum(sign => sign == '+' ? 1 : -1);
        char voice = match.Groups["voice"].Value[0];
        // T, F and S pick the second, third and fourth class of the chord, or its last one if it
        // has fewer.
        return voice switch
        {
            'x' => [.. Enumerable.Range(1, 3).Select(number => chord.Voice(number, track.Around) + shift)],
            'R' => [Chord.Near(chord.Bass, track.Around) + shift],
            'T' or 'F' or 'S' => [Chord.Near(chord.Classes[Math.Min("TFS".IndexOf(voice) + 1, chord.Classes.Length - 1)], track.Around) + shift],
            _ => [chord.Voice(voice - '0', track.Around) + shift],
        };
    }

    /// <summary>Moves a pitch along the key's scale; a note foreign to the key keeps its distance from the one below.</summary>
    int Step(int pitch, int steps)
    {
        if (steps == 0)
            return pitch;
        int degree = Array.FindLastIndex(score.Scale, step => step <= pitch % 12), octave = pitch / 12;
        // A pitch below the scale's lowest note belongs to the seventh degree of the octave
        // underneath: in d major, c4 counts from the b below, and one step up makes it d4.
        if (degree < 0)
            (degree, octave) = (6, octave - 1);
        // Rounding down, not towards zero, also wraps steps that leave the scale at the bottom: in
        // c major, c4 moved by -1 has turns -1, and 60 + 11 - 12 - 0 is 59, the b below.
        int moved = degree + steps, turns = (int)Math.Floor(moved / 7.0);
        return pitch + score.Scale[moved - 7 * turns] + 12 * turns - score.Scale[degree];
    }

    /// <summary>
    /// The order of the alternatives matters: a phrase with its bar numbers and a chord with its
    /// blanks must be taken whole before lone brackets are split off.
    /// </summary>
    [GeneratedRegex(@"[a-z]\w+\[[\d-]+\]\S*|\([^)]*\)[^\s\]]*|[\[\]]|[^\s\[\]]+")]
    private static partial Regex Word();

    [GeneratedRegex(@"^(?<name>[a-z]\w*)(\[(?<first>\d+)(-(?<last>\d+))?\])?(?<up>[+-]\d+)?(\^(?<steps>-?\d+))?$")]
    private static partial Regex PhraseUse();

    [GeneratedRegex(@"^((?<note>[a-g][#b]?)(?<octave>\d?)|(?<voice>[1-9xRTFS])(?<shift>[+-]*))[!?'/=<>]*$")]
    private static partial Regex NoteWord();
}
