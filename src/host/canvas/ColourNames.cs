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

    public static void Define(string name, Colour colour) => named[name] = colour;

    /// <summary>The colour of that name, in capitals or not; white where there is none.</summary>
    public static bool TryFind(string name, out Colour colour)
    {
        if (named.TryGetValue(name, out colour))
            return true;
        colour = Colour.White;
        return false;
    }
}
