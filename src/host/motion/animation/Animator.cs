namespace Host;

/// <summary>Plays the states of an authored animation: triggers lead from one to the next, key frames call methods of the object's components by name.</summary>
public class Animator : Component, IMove, IEnds
{
    /// <summary>More changes of state than this in one frame would be a circle of empty states.</summary>
    const int MostChanges = 8;

    /// <summary>What is this close to its end has ended.</summary>
    const double Slack = 1e-4;

    readonly List<string> triggered = [];
    readonly Dictionary<string, float> values = [];
    Playback? playback;
    Clip? clip;
    string? wanted;
    double time;
    long enteredIn;
    bool isAsked, hasBegun, rests;

    /// <summary>The asset that holds states, parameters and clips. Without one nothing plays and every question is answered with no.</summary>
    [Authored]
    public Animation? Animation
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
            if (IsActive)
                Begin();
        }
    }

    /// <summary>Told the name of each state that begins, but for the one with which the object is first shown.</summary>
    public Signal<string> Entered { get; } = new();

    /// <summary>Told the name of each state that is left, by itself or for another one. Playing a state anew does not leave it.</summary>
    public Signal<string> Left { get; } = new();

    /// <summary>Seconds that the state takes which plays now. A trigger changes it with the animator's next turn.</summary>
    public float StateLength => clip?.Length ?? 0;

    /// <summary>How far the state has played, from 0 to 1; goes on beyond where it repeats. 1 where nothing plays.</summary>
    public float StateProgress => clip is { Length: > 0 } ? (float)(time / clip.Length) : 1;

    public string State => clip?.Id ?? "";

    double IEnds.UntilNextEnd
    {
        get
        {
            if (clip == null)
                return double.PositiveInfinity;
            if (isAsked)
                return 0;
            double inside = clip.Loop && clip.Length > 0 ? time % clip.Length : time;
            double soonest = clip.Loop || inside >= clip.Length ? double.PositiveInfinity : clip.Length - inside;
            foreach (Call call in clip.Calls)
            {
                if (call.At > inside)
                    soonest = Math.Min(soonest, call.At - inside);
                else if (clip.Loop)
                    soonest = Math.Min(soonest, call.At + clip.Length - inside);
            }
            return soonest;
        }
    }

    public bool HasParameter(string name) => Animation?.Has(name) == true;

    /// <summary>Asks for a change of state. It stays asked for until a state uses it.</summary>
    public void SetTrigger(string name)
    {
        if (!IsActive || !HasParameter(name))
            return;
        isAsked = true;
        if (!triggered.Contains(name))
            triggered.Add(name);
    }

    public void SetInteger(string name, int value)
    {
        isAsked = true;
        values[name] = value;
    }

    public void SetFlag(string name, bool value) => SetInteger(name, value ? 1 : 0);

    /// <summary>Starts a state at its beginning, with the animator's next turn. Of several calls in a frame the last one counts; on an inactive object it does nothing.</summary>
    public void Play(string state)
    {
        if (!IsActive)
            return;
        if (Animation?.Find(state) == null)
            Log.Warning($"the animator of {Object.Name} has no state {state}");
        else
            (wanted, isAsked) = (state, true);
    }

    public void Move(float seconds)
    {
        if (clip == null)
            return;
        Change();
        isAsked = wanted != null;
        // A state that begins now has seen nothing of the time over which the frame may have leapt.
        if (enteredIn == Clock.FrameCount)
            seconds = Math.Min(seconds, Clock.FrameTime);
        for (int changes = 0; changes < MostChanges && GoOn(ref seconds); changes++) { }
    }

    protected override void OnEnable() => Begin();

    /// <summary>Everything lies as before, so that an object that is used again shows nothing of its past.</summary>
    protected override void OnDisable() => Stop();

    void Begin()
    {
        if (Animation?.Start is { } start)
            Start(start);
    }

    void Stop()
    {
        (clip, wanted, time, isAsked) = (null, null, 0, false);
        triggered.Clear();
        values.Clear();
        if (!Object.IsDestroyed)
            playback?.Restore();
    }

    /// <summary>Changes the state where somebody asked for it.</summary>
    void Change()
    {
        if (wanted is { } state)
        {
            wanted = null;
            Enter(state, isAnew: state == State);
            return;
        }
        // What was asked for first comes first, so that the last wish of a frame is what stays.
        for (int i = 0; i <= triggered.Count; i++)
        {
            string trigger = i < triggered.Count ? triggered[i] : "";
            foreach (Transition transition in Animation!.Ways)
            {
                if (transition.On != trigger || !Applies(transition))
                    continue;
                triggered.Remove(trigger);
                Enter(transition.To);
                return;
            }
        }
    }

    bool Applies(Transition way)
    {
        if (way.On != "" ? !triggered.Contains(way.On) : way.From.Count == 0 && way.To == State)
            return false;
        return (way.From.Count == 0 || way.From.Contains(State)) && StateProgress >= way.EarliestProgress && way.If?.Holds(values) != false;
    }

    void Enter(string state, bool isAnew = false)
    {
        if (Animation!.Find(state) is not { } next)
        {
            Log.Warning($"the animator of {Object.Name} has no state {state}");
            return;
        }
        string before = State;
        Start(next);
        Motions.Note();
        if (isAnew)
            return;
        Left.Raise(before);
        Entered.Raise(state);
    }

    void Start(Clip next)
    {
        (clip, time, enteredIn, hasBegun, rests) = (next, 0, Clock.FrameCount, false, false);
        playback ??= new(Object);
        playback.Begin(next);
        playback.Show(0);
    }

    /// <summary>Plays the state on. Answers whether it ended and another one takes what is left of the time.</summary>
    bool GoOn(ref float seconds)
    {
        if (clip is not { } now || rests)
            return false;
        double from = hasBegun ? time : -1, length = now.Length;
        hasBegun = true;
        time += seconds;
        bool isOver = !now.Loop && time + Slack >= length;
        playback!.Show((float)(isOver ? length : now.Loop && length > 0 ? time % length : time));
        MakeCalls(now, from, isOver ? Math.Max(time, length) : time);
        // Whatever was called may have changed everything.
        if (!isOver || clip != now || !hasBegun)
            return false;
        Motions.Note();
        seconds = (float)Math.Max(0, time - length);
        time = length;
        rests = now.Next == "";
        if (!rests)
            Enter(now.Next);
        return !rests;
    }

    void MakeCalls(Clip now, double from, double to)
    {
        if (now.Calls.Count == 0)
            return;
        bool repeats = now.Loop && now.Length > 0;
        if (repeats)
            from = Math.Max(from, to - now.Length);
        for (double start = repeats ? Math.Floor(Math.Max(0, from) / now.Length) * now.Length : 0; start <= to; start += now.Length)
        {
            foreach (Call call in now.Calls)
            {
                if (start + call.At <= from || start + call.At > to)
                    continue;
                Motions.Note();
                call.Make(Object);
                if (clip != now)
                    return;
            }
            if (!repeats)
                return;
        }
    }
}
