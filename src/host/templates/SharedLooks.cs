namespace Host;

/// <summary>
/// The colours and text styles of <c>content/templates/styles.xml</c>, for code and for the tags inside texts. Templates don't need them any more: the content builder has
/// written them out there.
/// </summary>
sealed class SharedLooks
{
    /// <summary>Where the content builder puts them.</summary>
    public const string Bundle = "templates", Asset = "styles";

    [Authored] List<NamedColour> colours = [];
    [Authored] List<NamedText> texts = [];

    /// <summary>Makes them known by their names.</summary>
    public static void Load()
    {
        if (Assets.Load<SharedLooks>(Bundle, Asset) is not { } looks)
            return;
        foreach (NamedColour colour in looks.colours)
            ColourNames.Define(colour.Name, colour.Value);
        foreach (NamedText text in looks.texts)
            TextStyles.Define(text.Name, text.Look);
    }
}

sealed class NamedColour
{
    [Authored] public string Name { get; set; } = "";
    [Authored] public Colour Value { get; set; }
}

sealed class NamedText
{
    [Authored] public string Name { get; set; } = "";
    [Authored] public TextStyle Look { get; set; } = TextStyles.Plain;
}
