using System.Numerics;

namespace Host;

/// <summary>What a key frame or a tween changes, and to which values. Whatever is not written stays as it is.</summary>
public abstract class Change
{
    /// <summary>The name of the changed object, which lies below; empty for the object itself.</summary>
    [Authored] public string Target { get; set; } = "";

    [Authored] public Vector2? Position { get; set; }

    [Authored] public Vector2? Scale { get; set; }

    [Authored] public Vector2? Size { get; set; }

    [Authored] public float? Turn { get; set; }

    [Authored] public float? Alpha { get; set; }

    [Authored] public Colour? Tint { get; set; }

    [Authored] public float? Fill { get; set; }

    /// <summary>Any other number that templates can set, such as "Slider.value"; it becomes <see cref="Value"/>.</summary>
    [Authored] public string Member { get; set; } = "";

    [Authored] public float Value { get; set; }

    internal SceneObject? TargetOf(SceneObject owner) => Target == "" ? owner : owner.Find(Target);

    internal IEnumerable<(Aspect What, Vector4 Value)> Values()
    {
        if (Position is { } position)
            yield return (Aspect.Position, Aspect.Two(position));
        if (Scale is { } scale)
            yield return (Aspect.Scale, Aspect.Two(scale));
        if (Size is { } size)
            yield return (Aspect.Size, Aspect.Two(size));
        if (Turn is { } turn)
            yield return (Aspect.Turn, Aspect.One(turn));
        if (Alpha is { } alpha)
            yield return (Aspect.Alpha, Aspect.One(alpha));
        if (Tint is { } tint)
            yield return (Aspect.Tint, Aspect.Four(tint));
        if (Fill is { } fill)
            yield return (Aspect.Fill, Aspect.One(fill));
        if (Member != "")
            yield return (MemberAspect.Of(Member), Aspect.One(Value));
    }
}
