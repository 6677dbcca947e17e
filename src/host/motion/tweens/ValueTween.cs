/*
 * Leads up to four numbers from one end to another, either read and written through an aspect of
 * an object or handed to a callback. Begin settles both ends from the given value and what it
 * finds; Show then blends between them, so it relies on Begin having run. Reversed and StartFrom
 * run both at once while the target exists.
 */
using System.Numerics;

namespace Host;

/// <summary>Leads one value to another.</summary>
sealed class ValueTween : Tween
{
    readonly object? on;
    readonly Aspect? aspect;
    readonly Action<float>? set;
    readonly Vector4 given;
    Vector4 from, to;
    /// <summary>
    /// With isFixed set, Begin keeps the end it would otherwise read: from when running forwards,
    /// to when reversed.
    /// </summary>
    bool isFixed, isReversed, isRelative, isSnapped;

    public ValueTween(object on, Aspect aspect, Vector4 to, float seconds) : base(seconds) => (this.on, this.aspect, given) = (on, aspect, to);

    public ValueTween(object? on, Action<float> set, float from, float to, float seconds) : base(seconds)
    {
        (this.on, this.set, this.from, given) = (on, set, Aspect.One(from), Aspect.One(to));
        isFixed = true;
    }

    public override Tween Reversed()
    {
        isReversed = true;
        return ShowStart();
    }

    public override Tween Relative()
    {
        isRelative = true;
        // A reversed start is already on show and moves from given to what was found plus given.
        return isReversed ? ShowStart() : this;
    }

    public override Tween Snapped()
    {
        isSnapped = true;
        return this;
    }

    public bool IsOn(object thing) => on == thing || (on as Component)?.Object == thing;

    /// <summary>
    /// Without an owner, a callback's tween counts as having a target.
    /// </summary>
    private protected override bool HasTarget => on switch
    {
        SceneObject thing => !thing.IsDestroyed,
        Component component => !component.IsDestroyed,
        _ => true,
    };

    private protected override Tween StartFrom(Vector4 value)
    {
        (from, isFixed) = (value, true);
        return ShowStart();
    }

    /// <summary>Nothing else may be seen while the delay lasts.</summary>
    Tween ShowStart()
    {
        if (HasTarget)
        {
            Begin();
            Show(0);
        }
        return this;
    }

    private protected override void Begin()
    {
        if (isReversed)
        {
            // Read once only, as Show(0) then overwrites it: scale 1 reversed from 0.5 would next
            // be read as 0.5.
            if (!isFixed)
                (to, isFixed) = (aspect!.Read(on!), true);
            from = isRelative ? to + given : given;
            return;
        }
        if (!isFixed)
            from = aspect!.Read(on!);
        to = isRelative ? from + given : given;
    }

    /// <summary>One that ended where it had found its object is led there again, even if that has moved since.</summary>
    private protected override void GoBack(bool wasOver)
    {
        // Stopped midway, the object is not at its resting place, so the earlier reading stays.
        if (wasOver && isReversed)
        {
            isFixed = false;
            Begin();
        }
        Show(0);
    }

    private protected override void Show(float seconds)
    {
        // A cycle of zero goes straight to the end instead of dividing by zero; at 1 the exact end
        // is used, free of rounding errors.
        float way = Cycle > 0 ? Ease.At(seconds / Cycle) : 1;
        Vector4 value = way == 1 ? to : from + (to - from) * way;
        // Halves round to the even number: 2.5 gives 2, 3.5 gives 4.
        if (isSnapped)
            value = new(MathF.Round(value.X), MathF.Round(value.Y), MathF.Round(value.Z), MathF.Round(value.W));
        if (set != null)
            set(value.X);
        else
            aspect!.Write(on!, value);
    }
}
