/*
 * Sums the children's sizes along its direction and takes the largest across it, then sets them
 * one by one into the box of that size which LayoutGroup has aligned.
 */
using System.Numerics;

namespace Host;

/// <summary>Lays its children out in a row, or in a column from top to bottom.</summary>
public class Row : LayoutGroup
{
    /// <summary>Room between two children; less than nothing lets them overlap.</summary>
    [Authored] public float Gap { get; set => Change(ref field, value); }

    [Authored] public bool Vertical { get; set => Change(ref field, value); }

    protected override Vector2 Needed
    {
        get
        {
            // Widths 50 and 30 with a Gap of 10 need 90; without children the Max keeps this at 0
            // instead of -Gap.
            float along = Math.Max(0, Laid.Count - 1) * Gap, across = 0;
            foreach (SceneObject child in Laid)
            {
                Vector2 size = child.Size;
                along += Vertical ? size.Y : size.X;
                across = Math.Max(across, Vertical ? size.X : size.Y);
            }
            return Vertical ? new(across, along) : new(along, across);
        }
    }

    protected override void Place(Vector2 upperLeft, Vector2 size)
    {
        Vector2 share = Align.Shares();
        foreach (SceneObject child in Laid)
        {
            Vector2 own = child.Size;
            if (Vertical)
            {
                Put(child, upperLeft + new Vector2((size.X - own.X) * share.X, 0));
                upperLeft.Y -= own.Y + Gap;
            }
            else
            {
                // The share counts from the bottom, the drop from the top: 40 high in 100 with
                // share 0.25 drops 45.
                Put(child, upperLeft - new Vector2(0, (size.Y - own.Y) * (1 - share.Y)));
                upperLeft.X += own.X + Gap;
            }
        }
    }
}
