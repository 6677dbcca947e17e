using System.Numerics;

namespace Host;

/// <summary>Makes its object as large as a text: that of its own label, or that of a label below it, such as the words in a speech bubble.</summary>
public class FitText : Component, ILayout
{
    (int Stamp, float Width) seen = (-1, 0);

    [Authored] public Label? Label { get; set; }

    /// <summary>Room on each side of the text.</summary>
    [Authored] public Vector2 Padding { get; set; }

    /// <summary>Lines end here at the latest; 0: only where the text breaks them, or at the rectangle's edge where the label wraps.</summary>
    [Authored] public float MaxWidth { get; set; }

    public void Measure()
    {
        if ((Label ?? Object.Graphic as Label) is not { } label)
            return;
        float width = Object.Size.X;
        if (seen == (label.Stamp, width))
            return;
        bool keepsWidth = label.Wrap && MaxWidth == 0;
        Vector2 size = keepsWidth ? label.SizeWithin(width - 2 * Padding.X) : label.SizeWithin(null);
        if (MaxWidth > 0)
        {
            label.Wrap = size.X > MaxWidth;
            if (label.Wrap)
                size = label.SizeWithin(MaxWidth);
        }
        // A hair wider, so that rounding breaks no line.
        Object.Size = new Vector2(keepsWidth ? width : MathF.Ceiling(size.X) + 2 * Padding.X, size.Y + 2 * Padding.Y);
        seen = (label.Stamp, Object.Size.X);
    }

    public void Arrange() { }
}
