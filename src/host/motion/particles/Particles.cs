/*
 * Simulates a burst or stream of particles and keeps the live ones packed at the front of an
 * array, which the drawing half of the class reads. Begin resets the counters; from then on each
 * Move cuts its time into small steps, and in each step LetOut adds what is due before Fly ages
 * and moves what is in the air. Play, Stop and Clear walk down the object tree, so one call
 * reaches nested effects too.
 */
using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>Scraps, sparks and smoke.</summary>
public partial class Particles : Graphic, IMove, IEnds
{
    /// <summary>The longest step that still looks right; longer ones are cut up.</summary>
    const float LongestStep = 1 / 20f;

    const int MostSteps = 20, MostAtOnce = 1000;

    static readonly Curve fadingAtTheEnd = new((0, 1), (0.65f, 1), (1, 0));

    /// <summary>
    /// Entries from count on are stale. The array keeps its length when an effect starts anew.
    /// </summary>
    Particle[] flying = [];
    int count;
    /// <summary>
    /// time runs from Begin and includes the delay; owed is the fraction of a particle carried to
    /// the next step.
    /// </summary>
    float time, owed;
    int bursts;
    long startedIn;
    bool letsOut;
    Vector2 lastPlace;

    public Particles() => TakesPointer = false;

    /// <summary>Whether it lets particles out or has any in the air.</summary>
    public bool IsPlaying => letsOut || count > 0;

    /// <summary>How many are in the air.</summary>
    public int Count => count;

    double IEnds.UntilNextEnd
    {
        get
        {
            if (!IsPlaying || (letsOut && Loop))
                return double.PositiveInfinity;
            // While it still lets out, the last particle may leave at the very end and live the
            // longest life, so this is an upper bound.
            float longest = letsOut ? Delay + Duration - time + Life.To : 0;
            for (int i = 0; i < count; i++)
                longest = Math.Max(longest, flying[i].Life - flying[i].Age);
            return longest;
        }
    }

    /// <summary>Starts anew, with all particles below its object.</summary>
    public void Play() => Each(Object, static particles => particles.Begin());

    /// <summary>Lets no more out; those in the air fly on.</summary>
    public void Stop() => Each(Object, static particles => particles.letsOut = false);

    /// <summary>Takes away those in the air.</summary>
    public void Clear() => Each(Object, static particles => particles.count = 0);

    public void Move(float seconds)
    {
        if (!IsPlaying)
            return;
        // In the frame in which it began, no more than one frame's time may pass.
        if (startedIn == Clock.FrameCount)
            seconds = Math.Min(seconds, Clock.FrameTime);
        // 0.12 seconds become three steps of 0.04. Above one second the limit of 20 holds and the
        // steps grow longer instead.
        int steps = Math.Clamp((int)MathF.Ceiling(seconds / LongestStep), 1, MostSteps);
        for (int i = 0; i < steps; i++)
        {
            if (letsOut)
                LetOut(seconds / steps);
            Fly(seconds / steps);
        }
        lastPlace = Trailing ? Object.Position : default;
        if (!IsPlaying)
            Motions.Note();
    }

    protected override void OnEnable()
    {
        if (AutoPlay)
            Begin();
    }

    /// <summary>
    /// With both reset IsPlaying is false, so without AutoPlay nothing resumes when it is enabled
    /// again.
    /// </summary>
    protected override void OnDisable() => (letsOut, count) = (false, 0);

    void Begin()
    {
        (count, bursts, time, owed, letsOut) = (0, 0, 0, 0, true);
        startedIn = Clock.FrameCount;
        lastPlace = Object.Position;
    }

    void LetOut(float seconds)
    {
        float before = time - Delay;
        time += seconds;
        float now = time - Delay;
        if (now < 0)
            return;
        // Counts all bursts due since the start, so a long step catches up. With BurstEvery 0.5,
        // Duration 1 and now at 1.2 it is 3: at 0, 0.5 and 1.
        int wanted = BurstEvery > 0 ? (int)(Math.Min(now, Loop ? now : Duration) / BurstEvery) + 1 : 1;
        for (; bursts < wanted; bursts++)
        {
            for (int left = (int)MathF.Round(Burst.Pick()); left > 0; left--)
                Add(0);
        }
        // The part of this step that lies between the end of the delay and the end of the
        // duration. At a rate of 30, 0.05 seconds owe 1.5: one is added and 0.5 stays owed.
        float span = (Loop ? now : Math.Min(now, Duration)) - Math.Max(0, before);
        for (owed += Math.Max(0, span) * Rate; owed >= 1; owed--)
            Add(Chance.Looks.Value * seconds);
        letsOut = Loop || now < Duration;
    }

    /// <param name="age">How long ago in this frame it was let out, so that a fast stream has no gaps.</param>
    void Add(float age)
    {
        if (count == flying.Length)
        {
            if (count >= MostAtOnce)
                return;
            // Guesses the need from burst, rate and life to avoid repeated growing: 10, 20 and 1
            // give 36 places. At the limit new particles are dropped silently.
            Array.Resize(ref flying, Math.Min(MostAtOnce, Math.Max(count * 2, (int)(Burst.To + Rate * Life.To * 1.1f) + 4)));
        }
        Chance looks = Chance.Looks;
        // The square root spreads points evenly over the circle; without it they would crowd in
        // the middle.
        Vector2 at = Shape switch
        {
            EmitterShape.Line => new(looks.Range(-0.5f, 0.5f) * Area.X, 0),
            EmitterShape.Circle => Aim(looks.Range(0f, 360f)) * MathF.Sqrt(looks.Value) * Area / 2,
            EmitterShape.Rectangle => new Vector2(looks.Range(-0.5f, 0.5f), looks.Range(-0.5f, 0.5f)) * Area,
            _ => default,
        };
        // A point exactly in the middle has no outward direction, and normalizing it would give
        // NaN, so it takes the aimed one.
        Vector2 way = Outwards && at != default ? Vector2.Normalize(at) : Aim(Direction + looks.Range(-0.5f, 0.5f) * Spread);
        if (Trailing)
        {
            // Trailing particles are kept in world space, which Begin(canvas) undoes when drawing.
            // The random share of the last movement strews them along the way instead of in
            // clumps.
            Matrix3x2 toWorld = Object.ToWorld;
            (at, way) = (Vector2.Transform(at, toWorld), Vector2.TransformNormal(way, toWorld));
            at += (lastPlace - Object.Position) * looks.Value;
        }
        flying[count++] = new()
        {
            Place = at,
            Speed = way * Speed.Pick(),
            Age = age,
            Life = Math.Max(0.01f, Life.Pick()),
            Size = Size.Pick(),
            Turn = StartTurn.Pick(),
            Spin = Spin.Pick(),
            Phase = looks.Range(0f, MathF.Tau),
            Pace = looks.Range(0.75f, 1.25f),
            Kind = looks.Range(0, 1 << 16),
            Colour = looks.Pick(Colours) is { A: > 0 } colour ? colour : Colour.White,
        };
    }

    void Fly(float seconds)
    {
        // Exponential, so the slowing does not depend on how the time is cut: two half steps
        // multiply to the same factor as a whole one.
        float slowing = MathF.Exp(-Drag * seconds);
        for (int i = 0; i < count; i++)
        {
            ref Particle one = ref flying[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
            {
                // The last one fills the gap, and i steps back so that it is still moved in this
                // step. Order is not kept.
                one = flying[--count];
                i--;
                continue;
            }
            one.Speed *= slowing;
            one.Speed.Y -= Gravity * seconds;
            one.Place += one.Speed * seconds;
            one.Turn += one.Spin * seconds;
            one.Phase += one.Pace * seconds;
        }
    }

    static Vector2 Aim(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new(cos, sin);
    }

    static void Each(SceneObject at, Action<Particles> call)
    {
        if (at.IsDestroyed)
            return;
        // An inactive or missing effect is skipped, but the walk still goes on to the children.
        if (at.Graphic is Particles { IsActive: true } own)
            call(own);
        for (int i = 0; i < at.Children.Count; i++)
            Each(at.Children[i], call);
    }
}

/// <summary>One of them. It knows nothing of its effect, so that many lie close together.</summary>
struct Particle
{
    /// <summary>
    /// Place and Speed have y up, in the object's space or, when trailing, the world's. Turn and
    /// Spin are in degrees.
    /// </summary>
    public Vector2 Place, Speed;
    public float Age, Life, Size, Turn, Spin;

    /// <summary>Where it is in its swinging and tumbling, and how fast it does so.</summary>
    public float Phase, Pace;

    /// <summary>Any number, from which its shape is chosen.</summary>
    public int Kind;

    public Colour Colour;
}
