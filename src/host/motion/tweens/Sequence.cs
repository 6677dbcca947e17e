/*
 * Lays its parts on one timeline, each with the second at which it starts, and passes the time on
 * by seeking each part to it. Together starts them all at 0, InTurn where the one before has
 * ended. The time shown last is kept, since Show goes through the parts forwards or backwards by
 * it.
 */
namespace Host;

/// <summary>Plays tweens together or one after another, as if they were one.</summary>
sealed class Sequence : Tween
{
    readonly (Tween What, double At)[] parts;
    float shown;

    Sequence((Tween, double)[] parts, double seconds) : base((float)seconds)
    {
        this.parts = parts;
        // The default easing would bend the timeline and with it the pace of each part.
        Eased(Ease.Linear);
        foreach (var (part, _) in parts)
            part.IsPart = true;
    }

    internal override double UntilNextEvent
    {
        get
        {
            double left = base.UntilNextEvent;
            foreach (var (part, at) in parts)
            {
                double end = at + part.Length - shown;
                if (end > 0 && part.IsPossible)
                    left = Math.Min(left, end);
            }
            return left;
        }
    }

    public static Sequence Together(Tween[] tweens) => new([.. tweens.Select(tween => (tween, 0.0))], tweens.Max(End) ?? 0);

    public static Sequence InTurn(Tween[] tweens)
    {
        double at = 0;
        var parts = new (Tween, double)[tweens.Length];
        for (int i = 0; i < tweens.Length; i++)
        {
            parts[i] = (tweens[i], at);
            at += End(tweens[i]) ?? 0;
        }
        return new(parts, at);
    }

    /// <summary>One without end counts with a single round.</summary>
    static double? End(Tween tween) => tween.IsEndless ? tween.Duration : tween.Length;

    /// <summary>It goes on while anything of it can be seen.</summary>
    private protected override bool HasTarget => Array.Exists(parts, static part => part.What.IsPossible);

    private protected override void Begin() { }

    /// <summary>
    /// Runs the parts out to their ends, then back to their starts, so that the next round finds
    /// them as the first did.
    /// </summary>
    private protected override void BeginAgain()
    {
        Show(Cycle);
        Show(0);
    }

    private protected override void Show(float seconds)
    {
        float to = Cycle > 0 ? Ease.At(seconds / Cycle) * Cycle : 0;
        if (to >= shown)
        {
            foreach (var (part, at) in parts)
            {
                if (to >= at && part.IsPossible)
                    part.Seek(to - at);
            }
        }
        else
        {
            // Last part first, so that the earliest has the final word where two change the same
            // thing. With parts at 0 and 0.3, going from 0.6 to 0.2 seeks the second to 0, then
            // the first to 0.2.
            for (int i = parts.Length - 1; i >= 0; i--)
            {
                var (part, at) = parts[i];
                if (shown >= at && part.IsPossible)
                    part.Seek(Math.Max(0, to - at));
            }
        }
        shown = to;
    }
}
