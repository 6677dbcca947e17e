/*
 * Reads the orchestra's text and builds its instruments by name. A line that is not indented opens
 * an instrument, and the indented ones below it are gathered until the next such line or the end,
 * when Complete builds it. Layers look up other instruments through Find while they are built, so
 * the order of the text counts.
 */
namespace Builder.Audio;

/// <summary>All instruments, as written in "orchestra.txt". One for each piece that is played: an instrument keeps the waves that it has made.</summary>
sealed class Orchestra
{
    readonly Dictionary<string, Instrument> instruments = [];

    public Orchestra(string path)
    {
        List<Line>? about = null;
        foreach (Line line in Line.Read(path))
        {
            if (line.Indented)
                (about ?? throw line.Error("the name of an instrument comes first")).Add(line);
            else
            {
                Complete(about);
                about = [line];
            }
        }
        // The last instrument has no successor to complete it.
        Complete(about);
    }

    public Instrument Find(string name, Line line) =>
        instruments.TryGetValue(name, out var found) ? found : throw line.Error($"the orchestra has no '{name}'");

    void Complete(List<Line>? about)
    {
        if (about == null)
            return;
        Line head = about[0];
        string name = head.Words[0], kind = head.Words.ElementAtOrDefault(1) ?? "";
        if (kind == "layers")
        {
            // The name is entered after its layers are built, so they cannot find the instrument
            // itself. If a name comes twice, the later one replaces the earlier, but layers built
            // in between keep the earlier.
            instruments[name] = new Layered([.. about.Skip(1).Select(line => new Layer(line, this))]) { Body = [] };
            return;
        }
        var text = new Settings();
        foreach (Line line in about.Skip(1))
            text.Add(line, line.Words);
        double level = text.Get("level", 0);
        Biquad[] body = [.. text.All("body", inGroupsOf: 3).Chunk(3).Select(peak => Biquad.Peak(peak[0], peak[1], peak[2]))];
        instruments[name] = kind switch
        {
            "struck" => new Struck(text) { Body = body, Level = level },
            "plucked" => new Plucked(text) { Body = body, Level = level },
            "sustained" => new Sustained(text) { Body = body, Level = level },
            _ => throw head.Error($"'{kind}' is not struck, plucked, sustained or layers"),
        };
        text.Finish();
    }
}
