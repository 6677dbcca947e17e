/*
 * Plans one job for each story script, each table of cries and the table of phrases; a job writes
 * an Ogg file for each of its sentences that is not silent. LinesOf, CriesOf and PhrasesOf turn
 * their files into the same Sentence records, and JobFor takes whichever reader fits. Reading and
 * speaking happen only when the job runs, and each job builds its own Voices. Both kinds of table
 * pass through RowsOf, which flattens nested YAML into rows.
 */
using Builder.Stories;
using Host;
using TekaTalkPart;
using YamlDotNet.Core;
using YamlDotNet.RepresentationModel;

namespace Builder.Audio;

/// <summary>Gives a voice to all that is said: the lines of the stories, the heroines' cries in a run and their phrases at home. Each sentence is read where it is written.</summary>
sealed class VoiceMaker : Maker
{
    const string Version = "3";

    /// <summary>
    /// The key is matched with the column "hero" and becomes part of the sound's path; the value is
    /// the speaker's name, which must stand in voices.txt or Speak throws.
    /// </summary>
    static readonly Dictionary<string, string> heroines = new() { ["Avrel"] = "アヴレル", ["Nimsa"] = "ニムサ", ["Ostrel"] = "オストレル" };

    public override string Kind => "audio";

    public override IEnumerable<Job> Plan(string contentFolder)
    {
        string voices = Path.Combine(contentFolder, "audio", "voices.txt"), orchestra = Path.Combine(contentFolder, "audio", "orchestra.txt");
        string cries = Path.Combine(contentFolder, "tables", "Tools", "VoiceData"), phrases = Path.Combine(contentFolder, "tables", "Home", "phrases.yaml");
        if (!File.Exists(voices))
            return [];
        return
        [
            .. StoryMaker.ScriptsIn(contentFolder).Select(file => JobFor(file, LinesOf)),
            .. (Directory.Exists(cries) ? Directory.GetFiles(cries, "*.yaml") : []).Select(file => JobFor(file, CriesOf)),
            .. new[] { phrases }.Where(File.Exists).Select(file => JobFor(file, PhrasesOf)),
        ];

        Job JobFor(string file, Func<string, IEnumerable<Sentence>> read) => new($"voices/{Path.GetRelativePath(contentFolder, file)}", Version, [file, voices, orchestra], products =>
        {
            var speakers = new Voices(voices, new(orchestra));
            foreach (Sentence said in read(file))
            {
                // The sentence's own file and line go along, so that a fault in speaking it points
                // to where it is written. Speak gives null for silence, and then no file is made.
                var (bundle, asset) = Assets.Split(said.Sound);
                if (speakers.Speak(said.Speaker, said.Words, new(file, said.Line, said.Words)) is { } recording)
                    OggFile.Write(products.File(bundle, asset + SoundFile.Extension), recording);
            }
        });
    }

    static IEnumerable<Sentence> LinesOf(string file)
    {
        Story story = StoryMaker.Read(file);
        return story.Cues.Where(cue => cue.Kind == CueKind.Say).Select(cue => new Sentence(cue[0]!, cue.Text, $"{Story.Bundle}/{story.VoiceOf(cue)}", cue.Line));
    }

    /// <summary>A row without a heroine is recorded by all three.</summary>
    static IEnumerable<Sentence> CriesOf(string file) =>
        from row in RowsOf(file)
        where row.Cells.ContainsKey("voiceclip")
        from heroine in heroines
        where row["hero"] is "" or "Any" || row["hero"].Equals(heroine.Key, StringComparison.OrdinalIgnoreCase)
        select new Sentence(heroine.Value, row["voicename"], $"{Teka.VoiceActing.VoiceActor.Bundle}{heroine.Key}/{row["voiceclip"]}", row.Line);

    /// <summary>
    /// Outer mappings become rows too; those without a voice read as "" here and drop out.
    /// </summary>
    static IEnumerable<Sentence> PhrasesOf(string file) =>
        RowsOf(file).Where(row => row["Voice"] != "").Select(row => new Sentence(row["CharacterID"], row["Text"], row["Voice"], row.Line));

    /// <summary>Every mapping of a table's file, each with the cells of those around it.</summary>
    static IEnumerable<Row> RowsOf(string file)
    {
        var yaml = new YamlStream();
        try
        {
            yaml.Load(new StringReader(File.ReadAllText(file)));
        }
        catch (YamlException fault)
        {
            // The parser's error is turned into one that names the file and line, like other
            // faults in the content.
            throw new ContentException(file, (int)fault.Start.Line, fault.Message);
        }
        return yaml.Documents.SelectMany(document => Below(document.RootNode, []));

        static IEnumerable<Row> Below(YamlNode node, Dictionary<string, string> shared)
        {
            // A sequence hands the cells around it to each child unchanged; a lone scalar gives no
            // rows.
            if (node is not YamlMappingNode map)
                return (node as YamlSequenceNode)?.SelectMany(child => Below(child, shared)) ?? [];
            // A copy, so that siblings don't see each other's cells. A cell of the same name
            // replaces the outer one: {hero: Avrel, list: [{voiceclip: a}, {voiceclip: b, hero:
            // Nimsa}]} gives three rows, the outer one without a clip, then a for Avrel and b for
            // Nimsa.
            var cells = new Dictionary<string, string>(shared);
            foreach (var (column, cell) in map.Where(pair => pair.Value is YamlScalarNode))
                cells[$"{column}"] = $"{cell}";
            return map.Children.Values.SelectMany(child => Below(child, cells)).Prepend(new(cells, (int)map.Start.Line));
        }
    }

    sealed record Row(Dictionary<string, string> Cells, int Line)
    {
        public string this[string column] => Cells.GetValueOrDefault(column, "");
    }

    /// <param name="Sound">The path under which the game looks for it.</param>
    sealed record Sentence(string Speaker, string Words, string Sound, int Line);
}
