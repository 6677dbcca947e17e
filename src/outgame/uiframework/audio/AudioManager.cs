namespace Audio.Core;

/// <summary>All that is heard in the home: effects and voices here, the music in the other part.</summary>
partial class AudioManager : SingletonComponent<AudioManager>
{
    /// <summary>How many effects, and how many voices, sound at once. Also the answer when none of them is free.</summary>
    public const int Channels = 15;

    const string EffectsBundle = "sfx";

    readonly SoundSource[] seSources = new SoundSource[Channels], voiceSources = new SoundSource[Channels];
    readonly List<string> pauseList = [];
    SoundSource seMixerSource = null!;
    SoundListener _listener = null!;
    float adjustedVoiceVolume;
    Tween? listening;

    /// <summary>Told of every effect that is asked for, heard or not.</summary>
    public Signal<Sound> Played { get; } = new();

    public IReadOnlyList<string> PauseList => pauseList;

    public float SeVolume { get; set; }

    /// <summary>The setting, from 0 to 1. Voices follow it along a curve, so that they are understood at low settings too.</summary>
    public float VoiceVolume
    {
        get => MathF.Asin(adjustedVoiceVolume) * 2 / MathF.PI;
        set => adjustedVoiceVolume = MathF.Sin(Math.Clamp(value, 0, 1) * MathF.PI / 2);
    }

    /// <summary>One of the common effects by its name.</summary>
    public static Sound? Effect(string name) => Assets.Load<Sound>(EffectsBundle, name);

    // Effects

    /// <inheritdoc cref="PlaySE(Sound?, bool, float?)"/>
    public int PlaySE(string name, bool isLoop = false, float? volume = null) => PlaySE(Effect(name), isLoop, volume);

    /// <summary>Answers the channel on which it plays, <see cref="Channels"/> where none is free.</summary>
    /// <param name="volume">In place of the setting.</param>
    public int PlaySE(Sound? clip, bool isLoop = false, float? volume = null)
    {
        if (clip == null)
            return 0;
        Played.Raise(clip);
        return Play(seSources, clip, isLoop, volume ?? SeVolume);
    }

    /// <summary>Plays it once, beside the channels.</summary>
    public void PlaySE(Sound? clip, float volume)
    {
        if (clip != null)
            Played.Raise(clip);
        seMixerSource.PlayOnce(clip, volume);
    }

    public bool IsPlayingSE(int index) => index is >= 0 and < Channels && seSources[index].IsPlaying;

    public SoundSource? GetAudioSourceSE() => Array.Find(seSources, source => !source.IsPlaying);

    public void StopSE()
    {
        Array.ForEach(seSources, Clear);
        seMixerSource.Stop();
    }

    public void StopSE(string name) => Holding(seSources, name).ForEach(Clear);

    public void StopSE(int index)
    {
        if (index is >= 0 and < Channels)
            Clear(seSources[index]);
    }

    /// <summary>Lets go of the effects that have ended.</summary>
    public void DestroySE() => Array.ForEach(Array.FindAll(seSources, source => !source.IsPlaying), Clear);

    public void PauseSE() => Array.ForEach([.. seSources, seMixerSource], source => source.Pause());

    public void ResumeSE() => Array.ForEach([.. seSources, seMixerSource], source => source.Resume());

    public void PauseSE(string name)
    {
        foreach (SoundSource source in Holding(seSources, name).FindAll(source => source.IsPlaying))
        {
            source.Pause();
            pauseList.Add(name);
        }
    }

    public void ResumeSE(string name)
    {
        List<SoundSource> holding = Holding(seSources, name);
        holding.ForEach(source => source.Resume());
        if (holding.Count == 0)
            pauseList.Remove(name);
    }

    public void FadeOutSE(float interval, float value = 0)
    {
        if (SeVolume > 0)
            FadeEffects(-1, interval, value).Then(StopSE);
    }

    /// <summary>Fades and stops every effect but the one on that channel.</summary>
    public void FadeOutSeExceptTarget(int index, float interval, float value = 0)
    {
        if (SeVolume > 0)
            FadeEffects(index, interval, value).Then(() => Array.ForEach([.. seSources.Where((_, channel) => channel != index)], Clear));
    }

    // Voices

    /// <summary>The music steps back for as long as the voice is long. Answers its channel, <see cref="Channels"/> where none is free.</summary>
    public int PlayVoice(Sound? clip, bool isLoop = false)
    {
        int channel = clip == null ? Channels : Play(voiceSources, clip, isLoop, adjustedVoiceVolume);
        if (channel == Channels)
            return channel;
        Duck(DuckedShare);
        CustomClock.Clock(CustomClock.DefaultTimeSpan, null, CancellationToken.None, () => Duck(1), (int)(clip!.Length * 1000), needReachLimit: true);
        return channel;
    }

    /// <summary>Plays it once, over the music as it is.</summary>
    public void PlayVoice(Sound? clip, float? volume) => seMixerSource.PlayOnce(clip, volume ?? adjustedVoiceVolume);

    public void StopVoice(string name) => Holding(voiceSources, name).ForEach(Clear);

    // Volumes

    public void SetVolumeSE(float volume)
    {
        SeVolume = volume;
        ApplyVolumeSE();
    }

    public void SetVolumeVoice(float volume)
    {
        VoiceVolume = volume;
        ApplyVolumeVoice();
    }

    public void ApplyVolumeSE() => Array.ForEach(seSources, source => source.Volume = SeVolume);

    public void ApplyVolumeVoice() => Array.ForEach(voiceSources, source => source.Volume = adjustedVoiceVolume);

    /// <summary>The home stops listening. A run has ears of its own, and hears the home's dialogs with them but not its music.</summary>
    public void Mute(float delay = 0) => Listen(false, delay);

    public void Unmute(float delay = 0) => Listen(true, delay);

    protected override void OnAwake()
    {
        _listener = Object.Add<SoundListener>();
        bgmSource = Object.Add<SoundSource>();
        bgmSource.Loops = true;
        for (int i = 0; i < Channels; i++)
            (seSources[i], voiceSources[i]) = (Object.Add<SoundSource>(), Object.Add<SoundSource>());
        seMixerSource = Object.Add<SoundSource>();
        Control.Used.Add(Answer);
    }

    protected override void OnDestroy() => Control.Used.Remove(Answer);

    void Answer(Control control) => PlaySE(AudioInjector.ClipOf(control));

    void Listen(bool listens, float delay)
    {
        listening?.Kill();
        if (delay > 0)
        {
            listening = Tweens.Pause(delay, Object).Then(() => Listen(listens, 0));
            return;
        }
        _listener.Enabled = listens;
        ApplyVolumeBGM();
    }

    Tween FadeEffects(int spared, float interval, float value) => Tweens.Value(SeVolume, value, interval, volume =>
    {
        for (int i = 0; i < Channels; i++)
        {
            if (i != spared && seSources[i].Sound != null)
                seSources[i].Volume = volume;
        }
    }, Object).Eased(Ease.Linear);

    static int Play(SoundSource[] channels, Sound clip, bool isLoop, float volume)
    {
        int free = Array.FindIndex(channels, source => !source.IsPlaying && !source.Loops);
        if (free < 0)
            return Channels;
        SoundSource source = channels[free];
        (source.Sound, source.Volume, source.Loops) = (clip, volume, isLoop);
        source.Play();
        return free;
    }

    static List<SoundSource> Holding(SoundSource[] channels, string name) => [.. channels.Where(source => source.Sound?.Name == name)];

    static void Clear(SoundSource source)
    {
        source.Stop();
        (source.Sound, source.Loops) = (null, false);
    }
}
