/*
 * Carries the drawing state that shapes inherit down the tree of a picture, as an immutable
 * record. Within derives the look of an element from that of its parent: classes come first,
 * sorted into tones, materials and kinds with the palette's help, and attributes are laid over the
 * result. Each step makes a copy, so siblings do not see each other's changes. Ink then turns the
 * gathered material and tones into colours.
 */
using System.Xml.Linq;
using Host;

namespace Builder.Art;

/// <summary>What a shape inherits from the groups around it.</summary>
sealed record Look
{
    /// <summary>
    /// The palette must hold this material, since Ink throws for a name it does not know.
    /// </summary>
    public string Material { get; init; } = "cream";

    /// <summary>"line", "pin", "glow", "gloom", "serif", "sans" or nothing.</summary>
    public string Kind { get; init; } = "";

    /// <summary>The tones in which it is lit, the nearest first.</summary>
    public IReadOnlyList<string> Light { get; init; } = [];
    /// <summary>
    /// An inner opacity replaces the outer one and is not multiplied with it: 0.5 within 0.8 gives
    /// 0.5.
    /// </summary>
    public float Opacity { get; init; } = 1;

    /// <summary>Paper through which one sees has no light edge.</summary>
    public bool IsSolid { get; init; } = true;
    public float Stroke { get; init; } = 1;
    public float[] Dashes { get; init; } = [];
    public bool EvenOdd { get; init; }
    public float FontSize { get; init; } = 16;
    public string TextAnchor { get; init; } = "start";
    public float LetterSpacing { get; init; }

    public bool IsLine => Kind == "line";

    /// <summary>The look within an element.</summary>
    /// <param name="tone">One more tone, given by the pose.</param>
    public Look Within(PictureSource source, XElement e, string[] classes, string? tone)
    {
        Palette palette = source.Palette;
        // The element's own tones go before the inherited ones, because Palette.Lit applies them
        // from the front.
        string[] tones = [.. classes.Where(palette.HasTone), .. tone == null ? (string[])[] : [tone]];
        Look look = tones.Length > 0 ? this with { Light = [.. tones, .. Light] } : this;
        foreach (string name in classes)
        {
            if (palette.HasMaterial(name))
                look = look with { Material = name };
            else if (name is "line" or "pin" or "glow" or "gloom" or "serif" or "sans")
                look = look with { Kind = name };
        }
        // Attributes come after classes, so a fill beats a material class. The fill "none" falls
        // through and keeps the inherited material.
        foreach (XAttribute attribute in e.Attributes())
        {
            look = attribute.Name.LocalName switch
            {
                "fill" when attribute.Value != "none" => look with { Material = attribute.Value },
                "opacity" => look with { Opacity = source.Read(attribute, Numbers.One), IsSolid = false },
                "stroke-width" => look with { Stroke = source.Read(attribute, Numbers.One) },
                "stroke-dasharray" => look with { Dashes = Paired(source.Read(attribute, Numbers.All)) },
                "fill-rule" => look with { EvenOdd = attribute.Value == "evenodd" },
                "font-size" => look with { FontSize = source.Read(attribute, Numbers.One) },
                "text-anchor" => look with { TextAnchor = attribute.Value },
                "letter-spacing" => look with { LetterSpacing = source.Read(attribute, Numbers.One) },
                _ => look,
            };
        }
        return look;
    }

    public Ink Ink(Palette palette) => palette.Ink(Material, Light);

    /// <summary>
    /// Dashes are pairs of stroke and gap, so an odd list is doubled: 5 3 2 becomes 5 3 2 5 3 2.
    /// </summary>
    static float[] Paired(float[] dashes) => dashes.Length % 2 == 0 ? dashes : [.. dashes, .. dashes];
}
