/*
 * Measures where things lie on the screen, so that pointers and texts can be placed by them. Of
 * gathers the visible pictures below an object, falls back on its rectangle, and cuts the result
 * to the screen, whose middle is the origin.
 */
namespace Teka.TutorialSystem;

/// <summary>An upright rectangle of the screen.</summary>
readonly record struct ScreenArea(Vector2 Min, Vector2 Max)
{
    static readonly Vector2 fingertip = new(80);
    /// <summary>
    /// Turned inside out, so that With returns the other area unchanged and Size is zero.
    /// </summary>
    static readonly ScreenArea nothing = new(new(float.MaxValue), new(float.MinValue));

    public static ScreenArea Whole => new(Screen.Size / -2, Screen.Size / 2);

    public Vector2 Middle => (Min + Max) / 2;
    /// <summary>
    /// Areas that do not meet leave Max below Min: 0 to 10 within 20 to 30 gives -10, which counts
    /// as 0.
    /// </summary>
    public Vector2 Size => Vector2.Max(Max - Min, default);
    public bool IsEmpty => Size.X * Size.Y == 0;

    public static ScreenArea Around(Vector2 middle, Vector2 size) => new(middle - size / 2, middle + size / 2);

    /// <summary>What the pictures of a thing cover, as far as they are on screen; its own rectangle where it has none, and a fingertip's room at least.</summary>
    public static ScreenArea Of(SceneObject thing)
    {
        ScreenArea area = Pictures(thing) is { IsEmpty: false } seen ? seen : Rectangle(thing);
        // Cutting comes last, so a fingertip centred on the right edge keeps 40 of its 80 units.
        return (area.IsEmpty ? Around(area.Middle, fingertip) : area).Within(Whole);
    }

    public ScreenArea Within(ScreenArea other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public ScreenArea Grown(float by) => new(Min - new Vector2(by), Max + new Vector2(by));

    ScreenArea With(ScreenArea other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    static ScreenArea Pictures(SceneObject thing)
    {
        // An object that is off hides its children too, whereas one without a picture of its own
        // still has them counted.
        if (!thing.IsOn)
            return nothing;
        ScreenArea area = thing.Get<Graphic>() is (Image or Puppet) and { Enabled: true, Tint.A: > 0 } ? Rectangle(thing) : nothing;
        for (int i = 0; i < thing.Children.Count; i++)
            area = area.With(Pictures(thing.Children[i]));
        return area;
    }

    static ScreenArea Rectangle(SceneObject thing)
    {
        Matrix3x2 world = thing.ToWorld;
        Vector2 corner = thing.Corner, size = thing.Size;
        ScreenArea area = nothing;
        // All four corners are needed because a thing may be turned: 100 by 40 at a right angle
        // covers 40 by 100.
        foreach (Vector2 share in (ReadOnlySpan<Vector2>)[Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One])
            area = area.With(Around(Vector2.Transform(corner + size * share, world), default));
        return area;
    }
}
