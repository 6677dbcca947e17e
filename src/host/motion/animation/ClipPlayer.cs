namespace Host;

/// <summary>Plays one clip by hand: it can be set to a time, run at any speed, backwards too, and be stopped.</summary>
public class ClipPlayer : Component, IMove, IEnds
{
    Playback? playback;
    Clip? shown;
    long startedIn;

    /// <summary>The asset that holds the clips.</summary>
    [Authored] public Animation? Animation { get; set; }

    /// <summary>The clip that plays; the asset's first one where nothing is set.</summary>
    [Authored] public string Clip { get; set; } = "";

    /// <summary>Seconds from the clip's beginning. Setting it shows the clip as it is then, at once.</summary>
    public float Time
    {
        get;
        set
        {
            field = value;
            Sample();
        }
    }

    [Authored] public float Speed { get; set; } = 1;

    public float Length => Found?.Length ?? 0;

    public bool IsPlaying { get; private set; }

    double IEnds.UntilNextEnd => !IsPlaying || Speed == 0 || Found is not { Loop: false } clip ? double.PositiveInfinity : (Speed > 0 ? clip.Length - Time : Time) / Math.Abs(Speed);

    Clip? Found => Clip == "" ? Animation?.Start : Animation?.Find(Clip);

    /// <summary>Plays a clip from the present time on.</summary>
    public void Play(string clip)
    {
        Clip = clip;
        if (Found == null)
            Log.Warning($"{Object.Name} has no clip {clip}");
        (IsPlaying, startedIn) = (Found != null, Clock.FrameCount);
    }

    /// <summary>Shows the clip as it is at its present time, without playing.</summary>
    public void Sample()
    {
        if (Object.IsDestroyed || Found is not { } clip)
            return;
        playback ??= new(Object);
        if (clip != shown)
            playback.Begin(shown = clip);
        playback.Show(Time);
    }

    public void Stop() => IsPlaying = false;

    public void Move(float seconds)
    {
        if (!IsPlaying || Speed == 0 || Found is not { } clip)
            return;
        float to = Time + Speed * (startedIn == Clock.FrameCount ? Math.Min(seconds, Clock.FrameTime) : seconds);
        if (clip is { Loop: true, Length: > 0 })
        {
            Time = to - MathF.Floor(to / clip.Length) * clip.Length;
            return;
        }
        IsPlaying = Speed > 0 ? to < clip.Length : to > 0;
        Time = Math.Clamp(to, 0, clip.Length);
        if (!IsPlaying)
            Motions.Note();
    }
}
