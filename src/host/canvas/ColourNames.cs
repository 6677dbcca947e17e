using System.Collections.Concurrent;

namespace Host;

/// <summary>Colours that have a name: the ordinary ones, and those that the style sheets add.</summary>
public static class ColourNames
{
    /// <summary>Templates are read on other threads while the style sheets' colours come in.</summary>
    static readonly ConcurrentDictionary<string, Colour> named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Colour.White,
        ["black"] = Colour.Black,
        ["clear"] = Colour.Clear,
        ["grey"] = new(0.5f, 0.5f, 0.5f),
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 0.92f, 0.016f),
        ["orange"] = new(1, 0.5f, 0),
        ["purple"] = new(0.63f, 0.13f, 0.94f),
    };

    static readonly ConcurrentDictionary<Colour, Colour> inks = [];

    /// <summary>A name such as "#82faff on paper" says which ink stands for that bright colour among dark letters.</summary>
    public static void Define(string name, Colour colour)
    {
        const string Paper = " on paper";
        named[name] = colour;
        if (name.EndsWith(Paper, StringComparison.Ordinal))
            inks[Colour.Parse(name[..^Paper.Length])] = colour;
    }

    /// <summary>The ink for a colour that was chosen for a dark ground; the colour itself where it needs none.</summary>
    public static Colour OnPaper(Colour bright) => inks.TryGetValue(bright, out Colour ink) ? ink : bright;

    /// <summary>The colour of that name, in capitals or not; white where there is none.</summary>
    public static bool TryFind(string name, out Colour colour)
    {
        if (named.TryGetValue(name, out colour))
            return true;
        colour = Colour.White;
        return false;
    }
}
