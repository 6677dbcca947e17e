namespace Host;

/// <summary>
/// The looks that many templates share: <c>&lt;Style name="cost" …/&gt;</c> names a set of attributes, <c>&lt;Colour name="ink" value="#33203a"/&gt;</c> a colour.
/// A style may itself say <c>style="…"</c> and so build on others.
/// </summary>
sealed class StyleSheet
{
    readonly Dictionary<string, IReadOnlyList<Written>> styles = [];
    readonly Dictionary<string, Colour> colours;

    /// <param name="palette">Colours that are known before the sheet names its own.</param>
    public StyleSheet(Element sheet, Faults faults, IReadOnlyDictionary<string, Colour>? palette = null)
    {
        colours = new(palette ?? new Dictionary<string, Colour>());
        foreach (Element entry in sheet.Children)
        {
            if (entry.Take("name") is not { } name)
                faults.Add(entry, $"a {entry.Name} needs a name");
            else if (entry.Name == "Style")
                AddStyle(name.Text, entry, faults);
            else if (entry.Name == "Colour")
                AddColour(name.Text, entry, faults);
            else
                faults.Add(entry, $"a style sheet holds styles and colours, no {entry.Name}");
        }
    }

    public static StyleSheet Empty { get; } = new(new("Styles", "", 0), []);

    /// <summary>A colour by its name in the sheet or the palette, or by "#rrggbb". A share behind it thins it out: "ink .5".</summary>
    public bool TryColour(string text, out Colour colour)
    {
        int blank = text.LastIndexOf(' ');
        if (blank > 0 && WrittenValue.TryNumber(text.AsSpan(blank + 1), out float alpha) && TryColour(text[..blank].TrimEnd(), out colour))
        {
            colour = colour.WithAlpha(colour.A * alpha);
            return true;
        }
        return colours.TryGetValue(text, out colour) || Colour.TryParse(text, out colour);
    }

    /// <summary>
    /// The colours and text styles as a data file for <see cref="SharedLooks"/>. Of a style that sets more than the look of a text, only that look.
    /// </summary>
    public Element Names()
    {
        var names = new Element(nameof(SharedLooks), "", 0);
        foreach (var (name, colour) in colours)
            names.Children.Add(Entry(nameof(NamedColour), ("name", name), ("value", colour.ToString())));
        foreach (var (name, attributes) in styles)
        {
            Element look = Entry(nameof(TextStyle), ("id", "look"));
            look.Attributes.AddRange(attributes.Where(attribute => AuthoredType.Of(typeof(TextStyle)).Find(attribute.Name) != null));
            if (look.Attributes.Count == 1)
                continue;
            Element text = Entry(nameof(NamedText), ("name", name));
            text.Children.Add(look);
            names.Children.Add(text);
        }
        return names;

        static Element Entry(string type, params (string Name, string Text)[] attributes) =>
            new(type, "", 0) { Attributes = [.. attributes.Select(attribute => new Written(attribute.Name, attribute.Text, "", 0))] };
    }

    /// <summary>Puts what the element's styles say in front of its own attributes, so that its own count.</summary>
    public void Apply(Element element, Faults faults)
    {
        if (element.Take("style") is not { } wanted)
            return;
        int at = 0;
        foreach (string name in wanted.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!styles.TryGetValue(name, out var attributes))
            {
                faults.Add(wanted, $"no style is called '{name}'");
                continue;
            }
            element.Attributes.InsertRange(at, attributes);
            at += attributes.Count;
        }
    }

    void AddStyle(string name, Element entry, Faults faults)
    {
        Apply(entry, faults);
        if (!styles.TryAdd(name, entry.Attributes))
            faults.Add(entry, $"the style '{name}' is there twice");
        foreach (Element child in entry.Children)
            faults.Add(child, "a style holds attributes only");
    }

    void AddColour(string name, Element entry, Faults faults)
    {
        string text = entry["value"] ?? "";
        if (!TryColour(text, out Colour colour))
            faults.Add(entry, $"'{text}' is no colour");
        colours[name] = colour;
    }
}

/// <summary>What is wrong with the files that were read, gathered so that all of it is told at once.</summary>
sealed class Faults : List<WrittenException>
{
    public void Add(Element at, string message) => Add(new WrittenException(at.File, at.Line, message));

    public void Add(Written at, string message) => Add(new WrittenException(at.File, at.Line, message));
}
