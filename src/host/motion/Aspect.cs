using System.Numerics;

namespace Host;

/// <summary>Something of an object that tweens and clips can change little by little. Every value is held as up to four numbers.</summary>
abstract class Aspect
{
    public static readonly Aspect
        Position = new Aspect<SceneObject>(o => Two(o.AnchoredPosition), (o, v) => o.AnchoredPosition = Two(v)),
        LocalPosition = new Aspect<SceneObject>(o => Two(o.LocalPosition), (o, v) => o.LocalPosition = Two(v)),
        WorldPosition = new Aspect<SceneObject>(o => Two(o.Position), (o, v) => o.Position = Two(v)),
        Scale = new Aspect<SceneObject>(o => Two(o.Scale), (o, v) => o.Scale = Two(v)),
        Size = new Aspect<SceneObject>(o => Two(o.SizeOffset), (o, v) => o.SizeOffset = Two(v)),
        Turn = new Aspect<SceneObject>(o => One(o.Turn), (o, v) => o.Turn = v.X),
        Alpha = new Aspect<SceneObject>(o => One(AlphaOf(o)), (o, v) => SetAlpha(o, v.X)),
        Tint = new Aspect<SceneObject>(o => Four(o.Graphic?.Tint ?? Colour.White), (o, v) => o.Graphic?.Tint = Four(v)),
        Fill = new Aspect<SceneObject>(o => One((o.Graphic as Image)?.Fill ?? 1), (o, v) => (o.Graphic as Image)?.Fill = v.X),
        GraphicAlpha = new Aspect<Graphic>(g => One(g.Tint.A), (g, v) => g.Tint = g.Tint.WithAlpha(v.X)),
        GraphicTint = new Aspect<Graphic>(g => Four(g.Tint), (g, v) => g.Tint = Four(v)),
        GroupAlpha = new Aspect<CanvasGroup>(g => One(g.Alpha), (g, v) => g.Alpha = v.X);

    /// <summary>What it is read from and written to when it is meant for an object; null where that has nothing of the kind.</summary>
    public virtual object? OwnerOn(SceneObject thing) => thing;

    public abstract Vector4 Read(object of);

    public abstract void Write(object to, Vector4 value);

    public static Vector4 One(float value) => new(value, 0, 0, 0);

    public static Vector4 Two(Vector2 value) => new(value, 0, 0);

    public static Vector4 Four(Colour value) => new(value.R, value.G, value.B, value.A);

    static Vector2 Two(Vector4 value) => new(value.X, value.Y);

    static Colour Four(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    /// <summary>A picture without anything below it fades by its tint, everything else by a canvas group.</summary>
    static float AlphaOf(SceneObject of) => FadesByTint(of) ? of.Graphic!.Tint.A : of.Group?.Alpha ?? 1;

    static void SetAlpha(SceneObject of, float alpha)
    {
        if (FadesByTint(of))
            of.Graphic!.Tint = of.Graphic.Tint.WithAlpha(alpha);
        else if (!of.IsDestroyed)
            of.Force<CanvasGroup>().Alpha = alpha;
    }

    static bool FadesByTint(SceneObject of) => of is { Group: null, Graphic: not null, Children.Count: 0 };
}

sealed class Aspect<T>(Func<T, Vector4> read, Action<T, Vector4> write) : Aspect where T : class
{
    public override Vector4 Read(object of) => read((T)of);

    public override void Write(object to, Vector4 value) => write((T)to, value);
}
