namespace Outgame.UI.Animation;

/// <summary>A timeline that calls methods of the screen around it at set frames. It stops and rewinds itself behind its last track's end.</summary>
class ScriptableAnimator : Component, IUpdate
{
    [Authored] List<Call> onStart = [], onFinished = [];

    Routine? holding;

    [Authored] public List<ScriptableAnimation> Animations { get; set; } = [];

    /// <summary>Frames a second, as the tracks count them.</summary>
    [Authored] public int FrameRate { get; set; } = 30;

    public Signal Started { get; } = new();

    public Signal Finished { get; } = new();

    public bool IsPlaying { get; private set; }

    /// <summary>Frames of the game since <see cref="Play"/>.</summary>
    public int FrameCount { get; private set; }

    public float Seconds { get; private set; }

    public int DurationFrames => Animations.Aggregate(0, static (last, track) => Math.Max(last, track.EndFrame));

    public float DurationSeconds => (float)DurationFrames / FrameRate;

    /// <summary>From the beginning. Every track is stopped first.</summary>
    public void Play()
    {
        foreach (ScriptableAnimation track in Animations)
        {
            track.Animator = this;
            track.Stop();
        }
        onStart.Raise(Object);
        Started.Raise();
        (FrameCount, Seconds) = (0, 0);
        Restart();
    }

    /// <summary>Pauses.</summary>
    public void Stop()
    {
        IsPlaying = false;
        holding?.Stop();
    }

    /// <summary>Goes on after a pause.</summary>
    public void Restart()
    {
        Stop();
        IsPlaying = true;
        holding = StartRoutine(HoldClock());
    }

    /// <summary>Stops behind its end; nothing more is called.</summary>
    public void End()
    {
        Stop();
        (FrameCount, Seconds) = (DurationFrames + 1, DurationSeconds + 1);
    }

    public void Rewind()
    {
        Stop();
        (FrameCount, Seconds) = (0, 0);
    }

    public void RegisterAnimation(ScriptableAnimation track)
    {
        track.Animator = this;
        Animations.Add(track);
    }

    public void Update()
    {
        if (!IsPlaying)
            return;
        FrameCount++;
        Seconds += Clock.FrameTime;
        for (int i = 0; i < Animations.Count; i++)
            Animations[i].Follow(this);
        if (!IsPlaying || Seconds <= DurationSeconds)
            return;
        Rewind();
        onFinished.Raise(Object);
        Finished.Raise();
    }

    /// <summary>It counts frames, so a headless run must not leap over them.</summary>
    IEnumerator<Wait> HoldClock()
    {
        while (true)
            yield return IsActive ? default : Wait.Watching;
    }
}

/// <summary>A track of a timeline. A <c>Call</c> inside it is made at its start frame; its end frame only counts into the timeline's length.</summary>
class ScriptableAnimation
{
    public enum State { Stopped = 0, Playing = 1, Finished = 2 }

    [Authored] List<Call> animationStartEvent = [];
    [Authored] List<Call> animationStopEvent = [];
    [Authored] List<Call> animationFinishEvent = [];

    [Authored] public int StartFrame { get; set; }

    [Authored] public int EndFrame { get; set; }

    [Authored] public bool IsOn { get; set; } = true;

    /// <summary>When it is finished it may start again.</summary>
    [Authored] public bool Loop { get; set; }

    public ScriptableAnimator? Animator { get; set; }

    public State CurrentState { get; private set; }

    public int CurrentFrame { get; private set; }

    public void Play() => Enter(State.Playing, animationStartEvent);

    public void Stop() => Enter(State.Stopped, animationStopEvent);

    public void Finish()
    {
        if (!IsOn)
            return;
        CurrentFrame = 0;
        Enter(State.Finished, animationFinishEvent);
        if (Loop)
            CurrentState = State.Stopped;
    }

    internal void Follow(ScriptableAnimator timeline)
    {
        Animator = timeline;
        if (CurrentState == State.Playing)
            CurrentFrame++;
        else if (CurrentState == State.Stopped && (float)StartFrame / timeline.FrameRate <= timeline.Seconds)
            Play();
    }

    void Enter(State state, List<Call> calls)
    {
        if (!IsOn)
            return;
        CurrentState = state;
        if (Animator != null)
            calls.Raise(Animator.Object);
    }
}
