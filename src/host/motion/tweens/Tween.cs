using System.Numerics;

namespace Host;

/// <summary>
/// The handle of a change over time: see <see cref="Tweens"/>. It plays from the moment it is made. What has to do with its course is set
/// right then: <c>Tweens.Move(card, to, 0.3f).Eased(Ease.OutBack).After(0.1f).Then(Land)</c>.
/// A routine waits for its end with <c>yield return tween</c>.
/// </summary>
public abstract class Tween
{
    /// <summary>What is this close to its end has ended, so that a tween of exactly one frame takes one frame.</summary>
    const float Slack = 1e-4f;

    Action? starting, ended;
    Routine? handle;
    long madeIn = Clock.FrameCount;
    double time;
    float delay;
    int cycles = 1, cycle;
    bool turnsBack, hasBegun, isOver, isKilled;

    private protected Tween(float seconds)
    {
        Cycle = Math.Max(0, seconds);
        IsPlaying = true;
    }

    /// <summary>Turns false when it has ended, is paused or killed, or when what it changes is destroyed.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds with its delay, without its repeats.</summary>
    public float Duration => delay + Cycle;

    /// <summary>Whether it never ends by itself.</summary>
    public bool IsEndless => cycles == int.MaxValue;

    internal bool IsUnscaled { get; private set; }

    /// <summary>Whether it stands among those that run.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Set when a sequence plays it.</summary>
    internal bool IsPart { get; set; }

    /// <summary>Seconds with its delay and its repeats; infinite without end.</summary>
    internal double Length => IsEndless ? double.PositiveInfinity : delay + (double)Cycle * cycles;

    /// <summary>Whether there is anything left to play on.</summary>
    internal bool IsPossible => !isKilled && HasTarget;

    /// <summary>Seconds until it ends, or until something is called that was hung on it.</summary>
    internal virtual double UntilNextEvent => !hasBegun && starting != null ? delay - time : Length - time;

    /// <summary>Seconds from one end to the other.</summary>
    private protected float Cycle { get; private set; }

    private protected Ease Ease { get; private set; } = Ease.OutQuad;

    /// <summary>Waits before it begins. What it starts from is read only then.</summary>
    public Tween After(float seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    public Tween Eased(Ease ease)
    {
        Ease = ease;
        return this;
    }

    /// <summary>Plays several times, each from the beginning, or to and fro.</summary>
    public Tween Repeat(int times, bool toAndFro = false)
    {
        (cycles, turnsBack) = (Math.Max(1, times), toAndFro);
        return this;
    }

    public Tween Endless(bool toAndFro = false) => Repeat(int.MaxValue, toAndFro);

    /// <summary>Starts from a given value instead of the present one. Shown at once, so that nothing flashes up during a delay.</summary>
    public Tween From(float value) => StartFrom(Aspect.One(value));

    /// <inheritdoc cref="From(float)"/>
    public Tween From(Vector2 value) => StartFrom(Aspect.Two(value));

    /// <inheritdoc cref="From(float)"/>
    public Tween From(Colour value) => StartFrom(Aspect.Four(value));

    /// <summary>Runs from the value that was given to the one that it finds.</summary>
    public virtual Tween Reversed() => this;

    /// <summary>The value that was given is added to the one that it starts from.</summary>
    public virtual Tween Relative() => this;

    /// <summary>Shows whole numbers only.</summary>
    public virtual Tween Snapped() => this;

    /// <summary>Goes by real time, whatever the time scale.</summary>
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    /// <summary>Called when the delay is over, before the first change.</summary>
    public Tween First(Action action)
    {
        starting += action;
        return this;
    }

    /// <summary>Called when it has ended; not when it is killed.</summary>
    public Tween Then(Action action)
    {
        ended += action;
        return this;
    }

    public void Pause()
    {
        IsPlaying = false;
        handle?.Stop();
    }

    /// <summary>Goes on after a pause.</summary>
    public void Resume()
    {
        if (isOver || IsPlaying || !IsPossible)
            return;
        IsPlaying = true;
        madeIn = Clock.FrameCount;
        Tweens.Run(this);
    }

    /// <summary>Goes back to the beginning, delay included, and plays from there.</summary>
    public void Restart()
    {
        Rewind();
        Resume();
    }

    /// <summary>Shows the beginning again and stops there.</summary>
    public void Rewind()
    {
        if (hasBegun && HasTarget)
            GoBack(wasOver: isOver);
        time = 0;
        cycle = 0;
        isOver = isKilled = false;
        Pause();
    }

    /// <summary>Jumps to the end, with what was to follow it. One without end stays as it is.</summary>
    public void Complete()
    {
        if (!isOver && !IsEndless && IsPossible)
            Seek(Length);
    }

    /// <summary>Ends it where it is; nothing follows.</summary>
    public void Kill()
    {
        isOver = isKilled = true;
        Pause();
    }

    public static implicit operator Wait(Tween? tween) => Wait.For(tween?.Handle);

    /// <summary>A routine handle that ends with the tween.</summary>
    Routine Handle
    {
        get
        {
            if (handle is not { HasEnded: false })
            {
                handle = new(null, Enumerable.Empty<Wait>().GetEnumerator());
                if (!IsPlaying)
                    handle.Stop();
            }
            return handle;
        }
    }

    /// <summary>Whether what it changes is still there.</summary>
    private protected abstract bool HasTarget { get; }

    private protected virtual Tween StartFrom(Vector4 value) => this;

    /// <summary>Reads what it starts from.</summary>
    private protected abstract void Begin();

    /// <summary>Shows it at a time of its cycle.</summary>
    private protected abstract void Show(float seconds);

    /// <summary>Told between two cycles of which each starts from the beginning.</summary>
    private protected virtual void BeginAgain() { }

    /// <summary>Shows the state before the first change.</summary>
    /// <param name="wasOver">Whether it had come to its end.</param>
    private protected virtual void GoBack(bool wasOver) => Show(0);

    internal void Advance()
    {
        if (!HasTarget)
        {
            Kill();
            return;
        }
        // What began in this frame has seen nothing of the time over which the frame may have leapt.
        bool isNew = madeIn == Clock.FrameCount;
        Seek(time + (IsUnscaled ? isNew ? Clock.RealFrameTime : Clock.RealAdvance : isNew ? Clock.FrameTime : Clock.Advance));
    }

    /// <summary>Shows it at a time, counted from the beginning of its delay. Sequences move their parts by it, backwards too.</summary>
    internal void Seek(double to)
    {
        time = to;
        if (!hasBegun)
        {
            if (to + Slack < delay)
                return;
            hasBegun = true;
            starting?.Invoke();
            Begin();
        }
        bool wasOver = isOver;
        isOver = to + Slack >= Length;
        if (isOver && wasOver)
            return;
        double inside = Math.Max(0, to - delay);
        int now = isOver ? cycles - 1 : Cycle > 0 ? (int)(inside / Cycle) : 0;
        if (now != cycle && !turnsBack)
            BeginAgain();
        cycle = now;
        float seconds = isOver ? Cycle : (float)(inside - (double)now * Cycle);
        Show(turnsBack && now % 2 == 1 ? Cycle - seconds : seconds);
        if (!isOver)
            return;
        // Whoever waits or follows finds it ended, and may start it anew.
        Pause();
        Motions.Note();
        ended?.Invoke();
    }
}
