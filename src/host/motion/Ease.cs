/*
 * Turns a share of elapsed time into a share of the way, by a named formula or by a curve. The
 * static fields build the named eases once, most Out forms and the InOut forms by mirroring an In
 * form. Name enters each in a table, where Parse looks before it reads the text as a curve.
 */
namespace Host;

/// <summary>
/// How a movement spreads over its time: for each share of the time, the share of the way. Written by name ("OutBack")
/// or as the points of an own curve ("0 0, 0.4 1.2, 1 1").
/// </summary>
public sealed class Ease
{
    /// <summary>How far the eases called "back" swing beyond their ends.</summary>
    const float Overshoot = 1.70158f;

    /// <summary>
    /// Has to stand above the eases: static fields are set in written order, and Name fills this
    /// table while they are built.
    /// </summary>
    static readonly Dictionary<string, Ease> named = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// An In form comes before the forms made from it, which read its shape at once.
    /// </summary>
    public static readonly Ease
        Linear = Name("Linear", t => t),
        InSine = Name("InSine", t => 1 - MathF.Cos(t * MathF.PI / 2)),
        InQuad = Name("InQuad", t => t * t),
        InCubic = Name("InCubic", t => t * t * t),
        InQuart = Name("InQuart", t => t * t * t * t),
        InQuint = Name("InQuint", t => t * t * t * t * t),
        InExpo = Name("InExpo", t => MathF.Pow(2, 10 * (t - 1))),
        InBack = Name("InBack", t => t * t * ((Overshoot + 1) * t - Overshoot)),
        InElastic = Name("InElastic", t => 1 - Swing(1 - t)),
        InBounce = Name("InBounce", t => 1 - Bounce(1 - t)),
        OutSine = Out("OutSine", InSine),
        OutQuad = Out("OutQuad", InQuad),
        OutCubic = Out("OutCubic", InCubic),
        OutQuart = Out("OutQuart", InQuart),
        OutQuint = Out("OutQuint", InQuint),
        OutExpo = Out("OutExpo", InExpo),
        OutBack = Out("OutBack", InBack),
        OutElastic = Name("OutElastic", Swing),
        OutBounce = Name("OutBounce", Bounce),
        InOutSine = InOut("InOutSine", InSine),
        InOutQuad = InOut("InOutQuad", InQuad),
        InOutCubic = InOut("InOutCubic", InCubic),
        InOutQuart = InOut("InOutQuart", InQuart),
        InOutQuint = InOut("InOutQuint", InQuint),
        InOutExpo = InOut("InOutExpo", InExpo),
        InOutBack = InOut("InOutBack", InBack),
        InOutElastic = InOut("InOutElastic", InElastic),
        InOutBounce = InOut("InOutBounce", InBounce);

    readonly Func<float, float> shape;
    readonly string name;

    Ease(string name, Func<float, float> shape) => (this.name, this.shape) = (name, shape);

    /// <summary>
    /// The ends of a curve are not pinned as those of a named ease are, so one that ends at 0 leads
    /// back to the start.
    /// </summary>
    public static implicit operator Ease(Curve curve) => new(curve.ToString(), curve.At);

    /// <param name="share">Of the time, from 0 to 1.</param>
    public float At(float share) => shape(Math.Clamp(share, 0, 1));

    public static Ease Parse(string text)
    {
        if (named.TryGetValue(text, out Ease? ease))
            return ease;
        // Any letter marks the text as an unknown name, so a number like 1e-3 is refused too.
        return text.Any(char.IsLetter) ? throw new FormatException($"'{text}' is none of {string.Join(", ", named.Keys)}") : Curve.Parse(text);
    }

    public override string ToString() => name;

    /// <summary>All of them begin and end exactly where they should.</summary>
    static Ease Name(string name, Func<float, float> shape) => named[name] = new(name, t => t is 0 or 1 ? t : shape(t));

    /// <summary>The same movement run backwards.</summary>
    static Ease Out(string name, Ease ease) => Name(name, t => 1 - ease.shape(1 - t));

    /// <summary>
    /// With InQuad, 0.25 gives 0.5² / 2 = 0.125 and 0.75 gives 1 - 0.125 = 0.875; both halves meet
    /// at 0.5.
    /// </summary>
    static Ease InOut(string name, Ease ease) => Name(name, t => t < 0.5f ? ease.shape(2 * t) / 2 : 1 - ease.shape(2 - 2 * t) / 2);

    /// <summary>
    /// At 1 this yields about 1.0005, which Name replaces by exactly 1.
    /// </summary>
    static float Swing(float t) => MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * 2 * MathF.PI / 0.3f) + 1;

    static float Bounce(float t)
    {
        const float Height = 7.5625f, Width = 2.75f;
        // Each arm shifts t before the second factor is read, so the shifted t is squared.
        // Neighbouring arcs meet at 1: at 1 / 2.75 the second gives 0.25 + 0.75.
        return t switch
        {
            < 1 / Width => Height * t * t,
            < 2 / Width => Height * (t -= 1.5f / Width) * t + 0.75f,
            < 2.5f / Width => Height * (t -= 2.25f / Width) * t + 0.9375f,
            _ => Height * (t -= 2.625f / Width) * t + 0.984375f,
        };
    }
}
