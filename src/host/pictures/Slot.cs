using SkiaSharp;

namespace Host;

public enum SlotAnchor { Start, Middle, End }

/// <summary>A place in a picture where the game writes: a name, a number, the rules of a card.</summary>
public sealed record Slot(string Name)
{
    /// <summary>The point of the first line's baseline at which the text is anchored, seen from the upper left corner of the picture's frame, y down.</summary>
    public SKPoint Place { get; init; }
    public SlotAnchor Anchor { get; init; }
    public float Size { get; init; }
    public Colour Colour { get; init; }
    public bool IsSerif { get; init; }
    public float LetterSpacing { get; init; }

    /// <summary>How many lines it is made for, and how far apart their baselines lie.</summary>
    public int Lines { get; init; } = 1;
    public float LineHeight { get; init; }

    /// <summary>The look of what stands out in the text, such as its numbers.</summary>
    public Colour AccentColour { get; init; }
    public float AccentSize { get; init; }

    /// <summary>How the letters lie where they are not upright, such as on a floor: a turn and a slant about <see cref="Place"/>.</summary>
    public SKMatrix Slant { get; init; } = SKMatrix.Identity;

    internal void Write(BinaryWriter to)
    {
        to.Write(Name);
        foreach (float value in (float[])[Place.X, Place.Y, Size, LetterSpacing, LineHeight, AccentSize, Slant.ScaleX, Slant.SkewX, Slant.SkewY, Slant.ScaleY])
            to.Write(value);
        to.Write((byte)Anchor);
        to.Write(IsSerif);
        to.Write((byte)Lines);
        to.Write((uint)Colour.ToSkia());
        to.Write((uint)AccentColour.ToSkia());
    }

    internal static Slot Read(BinaryReader from)
    {
        var slot = new Slot(from.ReadString())
        {
            Place = new(from.ReadSingle(), from.ReadSingle()),
            Size = from.ReadSingle(),
            LetterSpacing = from.ReadSingle(),
            LineHeight = from.ReadSingle(),
            AccentSize = from.ReadSingle(),
            Slant = new(from.ReadSingle(), from.ReadSingle(), 0, from.ReadSingle(), from.ReadSingle(), 0, 0, 0, 1),
        };
        return slot with { Anchor = (SlotAnchor)from.ReadByte(), IsSerif = from.ReadBoolean(), Lines = from.ReadByte(), Colour = Colour.Of(from.ReadUInt32()), AccentColour = Colour.Of(from.ReadUInt32()) };
    }
}
