namespace Teka;

/// <summary>A look of text that several kinds of popups share. It is stamped onto labels that had another one before.</summary>
class FontSettings : Sheet
{
    [Authored] public Face FontAsset { get; set; }
    [Authored] public bool Bold { get; set; }
    [Authored] public Colour ColorVertex { get; set; } = Colour.White;
    /// <summary>The colour into which the letters run towards their feet.</summary>
    [Authored] public Colour FootColour { get; set; } = Colour.Clear;
    [Authored] public float OutlineWidth { get; set; }
    [Authored] public Colour OutlineColour { get; set; } = TextStyles.Plain.OutlineColour;
    [Authored] public int FontSize { get; set; } = 16;
    [Authored] public bool Wrapping { get; set; } = true;
    [Authored] public Overflow Overflow { get; set; }
    [Authored] public bool RichText { get; set; } = true;
    [Authored] public bool RaycastTarget { get; set; } = true;

    public void Apply(Label? label)
    {
        if (!label.Exists())
            return;
        label.Look = new()
        {
            Face = FontAsset, Bold = Bold, FontSize = FontSize, Colour = ColorVertex, FootColour = FootColour, OutlineWidth = OutlineWidth, OutlineColour = OutlineColour,
        };
        label.Wrap = Wrapping;
        label.Overflow = Overflow;
        label.ReadsTags = RichText;
        label.TakesPointer = RaycastTarget;
    }
}
