using System.Numerics;

namespace Host;

/// <summary>
/// Where an object lies: a rectangle with a pivot, hung up at anchors in its parent's rectangle. Y points up, angles run counter-clockwise in degrees.
/// Nothing is cached: reading a place walks up the tree, and the canvas works places out on its way down.
/// </summary>
public sealed partial class SceneObject
{
    Vector2 sizeOffset = new(100, 100);

    /// <summary>The part of the parent's rectangle that the object hangs on, from (0, 0) lower left to (1, 1) upper right. Where both anchors differ, it stretches with the parent.</summary>
    public Vector2 AnchorMin { get; set { field = value; Resized(); } } = new(0.5f);

    /// <inheritdoc cref="AnchorMin"/>
    public Vector2 AnchorMax { get; set { field = value; Resized(); } } = new(0.5f);

    /// <summary>The point of its own rectangle that lies at its position and around which it turns and scales.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>How much larger it is than what its anchors span.</summary>
    public Vector2 SizeOffset
    {
        get => sizeOffset;
        set
        {
            if (sizeOffset == value)
                return;
            sizeOffset = value;
            Resized();
        }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Turn { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Its children stay near their rectangles, so those that are cut off or far from the pointer need not be looked at: for long lists.</summary>
    public bool Culls { get; set; }

    public Vector2 Size
    {
        get => AnchorMin == AnchorMax || Parent == null ? sizeOffset : sizeOffset + (AnchorMax - AnchorMin) * Parent.Size;
        set => SizeOffset = AnchorMin == AnchorMax || Parent == null ? value : value - (AnchorMax - AnchorMin) * Parent.Size;
    }

    /// <summary>The pivot's place, seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => AnchoredPosition + Hook(Parent?.Size ?? default);
        set => AnchoredPosition = value - Hook(Parent?.Size ?? default);
    }

    /// <summary>The pivot's place on the logical screen, whose middle is (0, 0).</summary>
    public Vector2 Position
    {
        get => Parent == null ? LocalPosition : Vector2.Transform(LocalPosition, Parent.ToWorld);
        set => LocalPosition = Parent == null ? value : Parent.FromWorld(value);
    }

    /// <summary>The lower left corner of its rectangle, seen from its pivot.</summary>
    public Vector2 Corner => -Pivot * Size;

    /// <summary>From its own coordinates to the screen's.</summary>
    public Matrix3x2 ToWorld
    {
        get
        {
            Matrix3x2 matrix = Local(Parent?.Size ?? default);
            return Parent == null ? matrix : matrix * Parent.ToWorld;
        }
    }

    public Vector2 FromWorld(Vector2 point) => Matrix3x2.Invert(ToWorld, out Matrix3x2 inverse) ? Vector2.Transform(point, inverse) : default;

    /// <summary>Whether a point of the screen lies in its rectangle.</summary>
    public bool Contains(Vector2 worldPoint)
    {
        Vector2 size = Size, at = FromWorld(worldPoint) + Pivot * size;
        return at.X >= 0 && at.Y >= 0 && at.X <= size.X && at.Y <= size.Y;
    }

    /// <summary>Fills the parent's rectangle.</summary>
    public void Stretch()
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (SizeOffset, AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
    }

    /// <summary>Lies in the middle of the parent, as large as it is.</summary>
    public void Centre()
    {
        Vector2 size = Size;
        AnchorMin = AnchorMax = Pivot = new(0.5f);
        (SizeOffset, AnchoredPosition) = (size, Vector2.Zero);
    }

    /// <summary>Its own place in the parent, whose size is known to who asks.</summary>
    internal Matrix3x2 Local(Vector2 parentSize)
    {
        Vector2 at = AnchoredPosition + Hook(parentSize);
        if (Turn == 0)
            return new(Scale.X, 0, 0, Scale.Y, at.X, at.Y);
        var (sin, cos) = MathF.SinCos(Turn * (MathF.PI / 180));
        return new(Scale.X * cos, Scale.X * sin, -Scale.Y * sin, Scale.Y * cos, at.X, at.Y);
    }

    internal Vector2 SizeIn(Vector2 parentSize) => Parent == null ? sizeOffset : sizeOffset + (AnchorMax - AnchorMin) * parentSize;

    /// <summary>Where the anchors hold the pivot, seen from the parent's pivot.</summary>
    Vector2 Hook(Vector2 parentSize) => Parent == null ? default : parentSize * (AnchorMin + (AnchorMax - AnchorMin) * Pivot - Parent.Pivot);

    (Vector2 Place, float Turn, Vector2 Scale) WorldPlacement
    {
        get
        {
            Matrix3x2 m = ToWorld;
            float width = MathF.Sqrt(m.M11 * m.M11 + m.M12 * m.M12);
            return (m.Translation, MathF.Atan2(m.M12, m.M11) * (180 / MathF.PI), new(width, width == 0 ? 0 : m.GetDeterminant() / width));
        }
        set
        {
            Position = value.Place;
            (Vector2 _, float turn, Vector2 scale) = Parent?.WorldPlacement ?? (default, 0, Vector2.One);
            Turn = value.Turn - turn;
            Scale = new(scale.X == 0 ? 1 : value.Scale.X / scale.X, scale.Y == 0 ? 1 : value.Scale.Y / scale.Y);
        }
    }

    void Resized()
    {
        Stamp();
        Parent?.Stamp();
    }
}
