using System.Numerics;

namespace Host;

/// <summary>
/// Changes over time: places, sizes, colours, any number. They run once a frame in the order in which they were made, and each ends with the
/// object that it changes. See <see cref="Tween"/> for what can be set on one.
/// </summary>
public static class Tweens
{
    static readonly List<Tween> running = [];

    /// <summary>To a place seen from its anchors, as written in a template.</summary>
    public static Tween Move(SceneObject what, Vector2 to, float seconds) => Start(what, Aspect.Position, Aspect.Two(to), seconds);

    /// <summary>To a place seen from its parent's pivot.</summary>
    public static Tween MoveLocal(SceneObject what, Vector2 to, float seconds) => Start(what, Aspect.LocalPosition, Aspect.Two(to), seconds);

    /// <summary>To a place on the logical screen, whose middle is (0, 0).</summary>
    public static Tween MoveOnScreen(SceneObject what, Vector2 to, float seconds) => Start(what, Aspect.WorldPosition, Aspect.Two(to), seconds);

    public static Tween Scale(SceneObject what, float to, float seconds) => Scale(what, new Vector2(to), seconds);

    public static Tween Scale(SceneObject what, Vector2 to, float seconds) => Start(what, Aspect.Scale, Aspect.Two(to), seconds);

    public static Tween Resize(SceneObject what, Vector2 to, float seconds) => Start(what, Aspect.Size, Aspect.Two(to), seconds);

    /// <summary>To an angle in degrees, counter-clockwise; more than 360 are whole turns.</summary>
    public static Tween Turn(SceneObject what, float to, float seconds) => Start(what, Aspect.Turn, Aspect.One(to), seconds);

    /// <summary>To the same angle by the shorter way round.</summary>
    public static Tween TurnShortest(SceneObject what, float to, float seconds) =>
        Start(what, Aspect.Turn, Aspect.One(what.Turn + MathF.IEEERemainder(to - what.Turn, 360)), seconds);

    /// <summary>Fades a picture by its tint, and whatever has something below it by its canvas group, which is added where there is none.</summary>
    public static Tween Fade(SceneObject what, float to, float seconds) => Start(what, Aspect.Alpha, Aspect.One(to), seconds);

    public static Tween Fade(CanvasGroup what, float to, float seconds) => Start(what, Aspect.GroupAlpha, Aspect.One(to), seconds);

    public static Tween Fade(Graphic what, float to, float seconds) => Start(what, Aspect.GraphicAlpha, Aspect.One(to), seconds);

    public static Tween Tint(Graphic what, Colour to, float seconds) => Start(what, Aspect.GraphicTint, Aspect.Four(to), seconds);

    /// <summary>Leads any number from one value to another.</summary>
    /// <param name="on">Ends the tween when it is destroyed.</param>
    public static Tween Value(float from, float to, float seconds, Action<float> set, SceneObject? on = null) => Run(new ValueTween(on, set, from, to, seconds));

    /// <summary>Writes a text out at an even pace. Its lines lie as they will from the first letter on, and no tag is ever cut.</summary>
    public static Tween Write(Label on, string text, float seconds)
    {
        (on.Text, on.ShownCharacters) = (text, 0);
        return Value(0, 1, seconds, share => on.ShownCharacters = share < 1 ? (int)(share * on.CharacterCount) : int.MaxValue, on.Object).Eased(Ease.Linear);
    }

    /// <summary>Leads an object smoothly through places seen from its anchors, at an even pace.</summary>
    public static Tween Follow(SceneObject what, IReadOnlyList<Vector2> places, float seconds)
    {
        Trail? trail = null;
        return Value(0, 1, seconds, share => what.AnchoredPosition = (trail ??= new([what.AnchoredPosition, .. places])).At(share), what);
    }

    /// <summary>Nothing but time, for sequences and for what follows it.</summary>
    public static Tween Pause(float seconds, SceneObject? on = null) => Value(0, 1, seconds, static _ => { }, on);

    /// <summary>Several as one that ends with the longest.</summary>
    public static Tween Together(params Tween[] tweens) => Run(Sequence.Together(tweens));

    /// <summary>Several as one, each beginning when the one before it has ended.</summary>
    public static Tween InTurn(params Tween[] tweens) => Run(Sequence.InTurn(tweens));

    /// <summary>Jumps to the end of all that run, with what was to follow them. Those without end run on.</summary>
    public static void CompleteAll()
    {
        foreach (Tween tween in running.ToArray())
        {
            if (tween is { IsPlaying: true, IsPart: false })
                Guard.Run(tween.Complete, "completing a tween");
        }
    }

    /// <summary>Ends all that change an object or a component of it, where they are.</summary>
    public static void Kill(SceneObject on)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i] is ValueTween tween && tween.IsOn(on))
                tween.Kill();
        }
    }

    internal static T Run<T>(T tween) where T : Tween
    {
        if (!tween.IsListed && !tween.IsPart)
        {
            tween.IsListed = true;
            running.Add(tween);
        }
        return tween;
    }

    internal static void Tick()
    {
        int kept = 0, count = running.Count;
        for (int i = 0; i < count; i++)
        {
            Tween tween = running[i];
            try
            {
                if (tween is { IsPlaying: true, IsPart: false })
                    tween.Advance();
            }
            catch (Exception error)
            {
                Log.Error(error, "in a tween");
                tween.Kill();
            }
            tween.IsListed = tween is { IsPlaying: true, IsPart: false };
            if (tween.IsListed)
                running[kept++] = tween;
        }
        running.RemoveRange(kept, count - kept);
    }

    /// <summary>Game seconds until the next one ends that has an end.</summary>
    internal static double UntilNextEnd()
    {
        double soonest = double.PositiveInfinity;
        foreach (Tween tween in running)
        {
            if (tween is { IsPlaying: true, IsPart: false, IsEndless: false })
                soonest = Math.Min(soonest, tween.UntilNextEvent * (tween.IsUnscaled ? Clock.Scale : 1));
        }
        return Math.Max(0, soonest);
    }

    internal static void Clear() => running.Clear();

    internal static ValueTween Start(object what, Aspect aspect, Vector4 to, float seconds) => Run(new ValueTween(what, aspect, to, seconds));
}
