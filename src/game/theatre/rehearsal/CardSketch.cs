namespace Teka.Theatre;

public enum SketchKind { Offence, Technique, Assist }

/// <summary>A card as far as a rehearsal needs it: what stands on it, and what one sees when it is played.</summary>
public sealed class CardSketch
{
    [Authored] public string Name { get; set; } = "";
    [Authored] public SketchKind Kind { get; set; }
    [Authored] public int Cost { get; set; } = 1;
    [Authored] public Sprite? Picture { get; set; }
    [Authored] public Sprite? Rarity { get; set; }

    /// <summary>Numbers between asterisks stand out in the colour of the kind.</summary>
    [Authored] public string Rules { get; set; } = "";
    [Authored] public int Damage { get; set; }
    [Authored] public int Block { get; set; }
    [Authored] public int Draws { get; set; }
}
