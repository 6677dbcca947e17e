namespace Host;

/// <summary>Shows a picture in its object's rectangle.</summary>
public class Image : Graphic
{
    [Authored] public Sprite? Sprite { get; set; }

    /// <summary>How much of it is shown, from 0 to 1, for bars and clocks.</summary>
    [Authored] public float Fill { get; set; } = 1;

    /// <summary>Makes the rectangle as large as the picture.</summary>
    public void SetNativeSize() { }

    public override void Draw(Painter painter) { }
}
