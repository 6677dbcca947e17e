namespace Host;

/// <summary>
/// Plays a sound, as a tape does: it keeps its place when it is stopped, and goes on from there. Beside it any number of sounds can be played once.
/// Falls silent when it is disabled or destroyed.
/// </summary>
public class SoundSource : Component
{
    readonly List<Voice> once = [];
    Voice? tape;
    int place;

    /// <summary>What lies on the tape. Another one begins at 0, and waits for <see cref="Play"/>.</summary>
    [Authored]
    public Sound? Sound
    {
        get;
        set
        {
            Halt();
            field = value;
            place = 0;
        }
    }

    /// <summary>From 0; 1 is as loud as it was written. Holds for what is played once, too.</summary>
    [Authored] public float Volume { get; set => field = value > 0 ? value : 0; } = 1;

    /// <summary>How fast and so how high it plays: 2 is an octave up.</summary>
    [Authored]
    public float Pitch
    {
        get;
        set
        {
            CatchUp();
            field = Math.Clamp(value, 0, 8);
        }
    } = 1;

    /// <summary>Whether it goes back to the loop's beginning, exact to the sample, instead of ending.</summary>
    [Authored]
    public bool Loops
    {
        get;
        set
        {
            CatchUp();
            field = value;
        }
    }

    /// <summary>Makes it louder and softer together with others.</summary>
    public SoundGroup? Group { get; set; }

    /// <summary>Where it is, in samples. Can be set while it plays and before.</summary>
    public int Position
    {
        get => IsRunning ? tape!.Position : place;
        set
        {
            bool wasRunning = IsRunning;
            Halt();
            place = Math.Clamp(value, 0, Sound?.Samples ?? 0);
            if (wasRunning)
                Run();
        }
    }

    /// <summary>Whether anything of it sounds, or would if there were a loudspeaker.</summary>
    public bool IsPlaying
    {
        get
        {
            once.RemoveAll(static voice => voice.HasEnded);
            return !IsPaused && (once.Count > 0 || IsRunning);
        }
    }

    internal bool IsPaused { get; private set; }

    internal float Loudness => Volume * (Group?.Volume ?? 1);

    bool IsRunning => tape is { HasEnded: false };

    /// <summary>Plays on from <see cref="Position"/>; a sound that had ended begins anew.</summary>
    public void Play()
    {
        Resume();
        if (!IsRunning)
            Run();
    }

    /// <summary>Plays a sound once, beside whatever else is playing.</summary>
    /// <param name="volume">On top of the source's own.</param>
    public void PlayOnce(Sound? sound, float volume = 1)
    {
        if (sound == null || !IsActive)
            return;
        once.RemoveAll(static voice => voice.HasEnded);
        once.Add(new Voice(this, sound, 0, Math.Max(0, volume), false, Sounds.Mixer));
    }

    /// <summary>Ends everything that it plays. The tape keeps its place.</summary>
    public void Stop()
    {
        Halt();
        foreach (Voice voice in once)
            voice.Stop();
        once.Clear();
        IsPaused = false;
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;
        CatchUp();
        IsPaused = true;
    }

    /// <summary>Goes on after a pause, and only then.</summary>
    public void Resume()
    {
        CatchUp();
        IsPaused = false;
    }

    protected override void OnDisable() => Stop();

    void Run()
    {
        if (Sound == null || !IsActive)
            return;
        tape = new Voice(this, Sound, place, 1, true, Sounds.Mixer);
        place = 0;
    }

    void Halt()
    {
        place = Position;
        tape?.Stop();
        tape = null;
    }

    /// <summary>What is played by the clock has to know how it went until now before that changes.</summary>
    void CatchUp()
    {
        tape?.Follow();
        foreach (Voice voice in once)
            voice.Follow();
    }
}

/// <summary>Sources that are made louder and softer together, such as all voices.</summary>
public sealed class SoundGroup
{
    public float Volume { get; set => field = value > 0 ? value : 0; } = 1;
}
