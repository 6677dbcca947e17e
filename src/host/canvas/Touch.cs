namespace Host;

/// <summary>
/// How a pointer changes the look of an object and of all below it. Only the drawing knows: places and tints stay as they are,
/// so nobody has to share them with tweens, and what shrinks under a finger does not slip away from it.
/// </summary>
sealed class Touch
{
    public float Zoom { get; set; } = 1;

    public Colour Shade { get; set; } = Colour.White;

    public bool IsNothing => Zoom == 1 && Shade == Colour.White;
}
