using System.Numerics;

namespace Host;

/// <summary>
/// Places its children one after another. Children that are switched off take no room, and one that stretches with its parent is left alone:
/// it is the background. A child is as large as its rectangle, whatever its scale.
/// </summary>
public abstract class LayoutGroup : Component, ILayout
{
    int seenStamp = -1;
    Vector2 seenSize;

    /// <summary>Room that stays free on the left and right, and above and below.</summary>
    [Authored] public Vector2 Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children lie when there is more room than they need.</summary>
    [Authored] public Align Align { get; set => Change(ref field, value); }

    /// <summary>Makes its own rectangle as large as its children need.</summary>
    [Authored] public bool FitsContent { get; set => Change(ref field, value); }

    /// <summary>The children that take room, in order.</summary>
    protected List<SceneObject> Laid { get; } = [];

    /// <summary>How much room the children need, without padding.</summary>
    protected abstract Vector2 Needed { get; }

    /// <summary>Which sides follow the children.</summary>
    protected virtual (bool Width, bool Height) Follows => (true, true);

    /// <summary>Places the children in a box, y up, as seen from the lower left corner of the object.</summary>
    protected abstract void Place(Vector2 upperLeft, Vector2 size);

    public void Measure()
    {
        if (!FitsContent || IsSettled)
            return;
        Gather();
        Vector2 needed = Needed + 2 * Padding, size = Object.Size;
        var (width, height) = Follows;
        needed = new(width ? needed.X : size.X, height ? needed.Y : size.Y);
        if (needed != size)
            Object.Size = needed;
    }

    public void Arrange()
    {
        if (IsSettled)
            return;
        Gather();
        Vector2 size = Object.Size, needed = Needed, share = Align.Shares();
        Vector2 lowerLeft = Padding + (size - 2 * Padding - needed) * share;
        Place(new(lowerLeft.X, lowerLeft.Y + needed.Y), needed);
        (seenStamp, seenSize) = (Object.LayoutStamp, size);
    }

    /// <summary>Places the children anew, even those that were only moved by hand.</summary>
    internal void Unsettle() => seenStamp = -1;

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        Unsettle();
    }

    /// <summary>Puts a child's rectangle with its upper left corner at a place.</summary>
    protected void Put(SceneObject child, Vector2 upperLeft)
    {
        Vector2 size = child.Size;
        child.LocalPosition = Object.Corner + upperLeft + new Vector2(0, -size.Y) + child.Pivot * size;
    }

    void Gather()
    {
        Laid.Clear();
        for (int i = 0; i < Object.Children.Count; i++)
        {
            SceneObject child = Object.Children[i];
            if (child.IsOn && child.AnchorMin == child.AnchorMax)
                Laid.Add(child);
        }
    }

    bool IsSettled => seenStamp == Object.LayoutStamp && seenSize == Object.Size;
}
