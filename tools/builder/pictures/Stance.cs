using System.Xml.Linq;
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>
/// How a picture stands in one of its views: "torso 15, figure 0 0 60, mouth shout, cape off, scene dusk" says turns and shifts as seen in the picture,
/// choices, what is left out and tones.
/// </summary>
sealed class Stance
{
    readonly Dictionary<string, string> chosen = [];
    readonly Dictionary<string, (float Angle, SKPoint Shift)> turns = [];
    readonly bool showsAll;

    Stance(bool showsAll) => this.showsAll = showsAll;

    /// <summary>Nothing is turned, nothing hidden: how parts are cut out.</summary>
    public static readonly Stance Apart = new(showsAll: true);

    public Stance(PictureSource source, XElement? view)
    {
        if (view?.Attribute("data-pose") is { } pose)
            source.Read(pose, text => Read(source, text));
        // Of each kind the first is shown, unless the pose names another. What is called "on" waits to be named.
        foreach (XElement e in source.Root.Descendants())
        {
            if (ChoiceOf(source, e) is var (kind, which))
                chosen.TryAdd(kind, which == "on" ? "off" : which);
        }
    }

    public IReadOnlyDictionary<string, (float Angle, SKPoint Shift)> Turns => turns;

    public IReadOnlyDictionary<string, string> Chosen => chosen;

    public static string? JointOf(XElement e) => (e.Attribute("data-joint") ?? e.Attribute("id"))?.Value;

    /// <summary>"eyes closed": one of the eyes, of which one is shown.</summary>
    public static (string Kind, string Which)? ChoiceOf(PictureSource source, XElement e) => e.Attribute("data-choice") is not { } choice ? null
        : choice.Value.Split(' ') is [var kind, var which] ? (kind, which) : throw source.Fault(choice, "a choice is 'kind which'");

    public bool Hides(PictureSource source, XElement e) => !showsAll
        && ((ChoiceOf(source, e) is var (kind, which) && chosen[kind] != which) || (JointOf(e) is { } joint && chosen.GetValueOrDefault(joint) == "off"));

    /// <summary>The tone in which a named group stands in this view.</summary>
    public string? ToneOf(PictureSource source, XElement e) => e.Attribute("id") is { } id && chosen.GetValueOrDefault(id.Value) is { } tone && source.Palette.HasTone(tone) ? tone : null;

    /// <summary>Where a joint stands.</summary>
    /// <param name="turned">How far its surroundings are turned in the picture; afterwards, how far the joint is.</param>
    public SKMatrix Stand(PictureSource source, XElement e, ref float turned)
    {
        if (JointOf(e) is not { } joint || !turns.TryGetValue(joint, out var turn))
            return SKMatrix.Identity;
        float[] pivot = source.Read(e.Attribute("data-pivot")!, Numbers.All);
        SKPoint shift = SKMatrix.CreateRotationDegrees(-turned).MapVector(turn.Shift);
        SKMatrix stand = SKMatrix.CreateTranslation(shift.X, shift.Y).PreConcat(SKMatrix.CreateRotationDegrees(turn.Angle - turned, pivot[0], pivot[1]));
        turned = turn.Angle;
        return stand;
    }

    bool Read(PictureSource source, string text)
    {
        foreach (string one in text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (one.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries) is not [var name, var what])
                throw new FormatException($"'{one}' says nothing about it");
            if (!char.IsLetter(what[0]))
            {
                if (!source.Root.Descendants().Any(e => e.Attribute("data-pivot") != null && JointOf(e) == name))
                    throw new FormatException($"no joint is called '{name}'");
                float[] v = Numbers.All(what, 1, 3, "angle dx dy");
                turns[name] = (v[0], new(v.ElementAtOrDefault(1), v.ElementAtOrDefault(2)));
                continue;
            }
            bool isChoice = source.Root.Descendants().Any(e => ChoiceOf(source, e) is var (kind, which) && kind == name && which == what);
            bool isNamed = source.Root.Descendants().Any(e => JointOf(e) == name);
            if (!isChoice && !(isNamed && (what == "off" || source.Palette.HasTone(what))))
                throw new FormatException($"'{one}' is no choice, and leaves nothing out that has a name");
            chosen[name] = what;
        }
        return true;
    }
}
