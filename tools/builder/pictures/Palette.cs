/*
 * Loads the materials, tones and depths of a palette file and answers with colours. Of hands out
 * the palette, reading the file again when its path or date differs from the last one. The
 * constructor fills the three dictionaries and reports bad entries with their line. Afterwards Ink
 * looks up a material and passes its colours through Lit, once for each tone in order, while Edge
 * and Flat derive single colours from the result.
 */
using System.Text.Json;
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>The papers from which every picture is cut, the tones in which they can be lit, and how deep their shadows are: content/art/palette.json.</summary>
sealed class Palette
{
    readonly Dictionary<string, Ink> materials = [];
    readonly Dictionary<string, Tone> tones = [];
    readonly Dictionary<string, Depth> depths = [];
    readonly string path;
    readonly DateTime date;
    SKColor edgeTowards;
    /// <summary>
    /// Brighter sheets go further towards the edge colour. Without an "edge" entry both stay 0, and
    /// Edge returns the sheet's own colour.
    /// </summary>
    float edgeLeast, edgeMore;

    static Palette? last;

    Palette(string path, DateTime date)
    {
        (this.path, this.date) = (path, date);
        // The name of the entry being read is kept in at, for the message and the search for its
        // line. It is assigned within the index or argument, which C# evaluates before the value
        // is parsed, so it is already right when parsing throws.
        string text = File.ReadAllText(path), at = "";
        try
        {
            using var json = JsonDocument.Parse(text);
            foreach (JsonProperty entry in json.RootElement.GetProperty("materials").EnumerateObject())
                materials[at = entry.Name] = Material(Words(entry));
            foreach (JsonProperty entry in json.RootElement.GetProperty("tones").EnumerateObject())
            {
                at = entry.Name;
                string[] words = Words(entry, 3, "dark light keep");
                tones[at] = new(Hex(words[0]), Hex(words[1]), Numbers.One(words[2]));
            }
            foreach (JsonProperty entry in json.RootElement.GetProperty("light").EnumerateObject())
                ReadLight(at = entry.Name, entry);
        }
        catch (JsonException error)
        {
            // JsonException counts lines from 0.
            throw new ContentException(path, (int)(error.LineNumber ?? 0) + 1, error.Message);
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException or KeyNotFoundException)
        {
            int place = Math.Max(0, text.IndexOf($"\"{at}\"", StringComparison.Ordinal));
            throw new ContentException(path, text.AsSpan(0, place).Count('\n') + 1, $"{at}: {error.Message}");
        }
    }

    /// <summary>All pictures of a build share one; it is read again when it has changed.</summary>
    public static Palette Of(string path)
    {
        DateTime date = File.GetLastWriteTimeUtc(path);
        // A palette that fails to load throws before the assignment, so last keeps the previous
        // one.
        return last is { } known && known.path == path && known.date == date ? known : last = new(path, date);
    }

    public IReadOnlyCollection<string> Materials => materials.Keys;

    public bool HasMaterial(string name) => materials.ContainsKey(name);

    public bool HasTone(string name) => tones.ContainsKey(name);

    /// <summary>
    /// Null tells an unknown name from a depth whose values are all 0.
    /// </summary>
    public Depth? Depth(string name) => depths.TryGetValue(name, out Depth depth) ? depth : null;

    /// <param name="material">A name or "#hex".</param>
    public Ink Ink(string material, IReadOnlyList<string> light)
    {
        // A hex colour becomes a flat ink without a lookup. Any other name must be in the
        // dictionary, or this throws.
        Ink ink = material[0] == '#' ? new(Blend.Flat, [Hex(material)]) : materials[material];
        return light.Count > 0 ? ink with { Colours = [.. ink.Colours.Select(colour => Lit(colour, light))] } : ink;
    }

    /// <summary>The same colour in other light.</summary>
    public SKColor Lit(SKColor colour, IReadOnlyList<string> light)
    {
        foreach (string name in light)
        {
            Tone tone = tones[name];
            // The brightness of the colour picks a place between the tone's dark and light, and
            // Keep draws the result back towards the colour itself. White under a tone whose light
            // is #808080 with a keep of 0.25 becomes #a0a0a0. The next tone starts from that
            // result.
            colour = Mix(Mix(tone.Dark, tone.Light, Brightness(colour)), colour, tone.Keep);
        }
        return colour;
    }

    /// <summary>The one colour of lines and letters.</summary>
    public static SKColor Flat(Ink ink) => ink.Colours.Length == 3 ? ink.Colours[1] : Mix(ink.Colours[0], ink.Colours[^1], 0.5f);

    /// <summary>What shows of a sheet where the light meets its cut.</summary>
    public SKColor Edge(Ink ink) => Mix(ink.Colours[0], edgeTowards, edgeLeast + edgeMore * Brightness(ink.Colours[0]));

    /// <summary>
    /// The length and the "#" are checked first because SKColor.TryParse also takes shorter forms
    /// and ones with alpha.
    /// </summary>
    public static SKColor Hex(string text) => text.Length == 7 && text[0] == '#' && SKColor.TryParse(text, out SKColor colour) ? colour : throw new FormatException($"'{text}' is no colour like #1c4b6d");

    /// <summary>
    /// An entry that is neither "edge" nor an array is passed over without a fault.
    /// </summary>
    void ReadLight(string name, JsonProperty entry)
    {
        if (name == "edge")
        {
            string[] words = Words(entry, 3, "towards least more");
            (edgeTowards, edgeLeast, edgeMore) = (Hex(words[0]), Numbers.One(words[1]), Numbers.One(words[2]));
        }
        else if (entry.Value.ValueKind == JsonValueKind.Array)
        {
            // GetSingle throws InvalidOperationException for what is no number, which the
            // constructor catches.
            float[] v = [.. entry.Value.EnumerateArray().Select(value => value.GetSingle())];
            depths[name] = v.Length == 5 ? new(v[0], v[1], v[2], v[3], v[4]) : throw new FormatException("a depth is [right, down, blur, opacity, edge]");
        }
    }

    static string[] Words(JsonProperty entry) => entry.Value.GetString()!.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static string[] Words(JsonProperty entry, int count, string meaning) => Words(entry) is var words && words.Length == count ? words : throw new FormatException($"should be '{meaning}'");

    static Ink Material(string[] words)
    {
        // A first word that is a colour means that no direction was given, and the gradient runs
        // across.
        string way = words[0][0] == '#' ? "" : words[0];
        SKColor[] colours = [.. words.Skip(way == "" ? 0 : 1).Select(Hex)];
        Blend blend = way switch
        {
            "" => Blend.Across,
            "down" => Blend.Down,
            "round" => Blend.Round,
            "middle" => Blend.Middle,
            _ => throw new FormatException($"a gradient runs 'down', 'round' or from the 'middle', not '{way}'"),
        };
        // One colour is flat whatever the direction: "down #1c4b6d" has no gradient.
        return colours.Length switch
        {
            0 => throw new FormatException("a material has no colour"),
            1 => new(Blend.Flat, colours),
            _ => new(blend, colours),
        };
    }

    /// <summary>
    /// Gives a at t = 0 and b at t = 1. The result is opaque.
    /// </summary>
    static SKColor Mix(SKColor a, SKColor b, float t)
    {
        // An edge may ask for a t above 1; clamping keeps the cast to byte from wrapping round.
        byte One(byte x, byte y) => (byte)Math.Clamp(MathF.Round(x + (y - x) * t), 0, 255);
        return new(One(a.Red, b.Red), One(a.Green, b.Green), One(a.Blue, b.Blue));
    }

    /// <summary>
    /// The weights add up to 1, so the result lies from 0 to 1 and can serve as a t for Mix.
    /// </summary>
    static float Brightness(SKColor colour) => (0.3f * colour.Red + 0.59f * colour.Green + 0.11f * colour.Blue) / 255;

    readonly record struct Tone(SKColor Dark, SKColor Light, float Keep);
}
