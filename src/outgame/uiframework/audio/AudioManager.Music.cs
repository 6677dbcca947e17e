namespace Audio.Core;

// One piece of music at a time. Where a piece loops stands in its score, and the mixer goes back there exact to the sample.
partial class AudioManager
{
    public const float BgmVolumeAdjustment = 0.6f;

    /// <summary>What is left of the music while somebody speaks.</summary>
    const float DuckedShare = 0.2f;

    const string TitleTrack = "bgm_title_001";

    static readonly string[] homeTracks = ["bgm_home_001", "bgm_home_002a", "bgm_home_002b", "bgm_home_003a"];

    SoundSource bgmSource = null!;
    float adjustedBgmVolume;

    /// <summary>How far the piece has faded in, from 0 to 1.</summary>
    float level;

    /// <summary>The piece that waits for its turn; the rise of the one that plays; the fades that will end it.</summary>
    Tween? coming, rising;
    readonly List<Tween> leaving = [];

    /// <summary>The name of the piece that is on, also where the game was built without sound.</summary>
    public string? Track { get; private set; }

    public float BgmVolumeSilenceModifier { get; private set; } = 1;

    /// <summary>The setting, from 0 to 1; heard from the next <see cref="ApplyVolumeBGM"/> or piece on.</summary>
    public float BgmVolume
    {
        get => adjustedBgmVolume / BgmVolumeAdjustment;
        set => adjustedBgmVolume = value * BgmVolumeAdjustment;
    }

    /// <summary>Has the title's music at hand.</summary>
    public void Initialize() => _ = Music(TitleTrack);

    /// <summary>Has the home's music at hand.</summary>
    public void SetBGMSources() => Array.ForEach(homeTracks, name => _ = Music(name));

    public bool IsPlayingBGM() => Track != null && (bgmSource.Sound == null || bgmSource.IsPlaying);

    public bool IsPlayingBGM(string name) => Track == name && IsPlayingBGM();

    /// <summary>At once and at full volume.</summary>
    public void PlayBGM(string name)
    {
        if (IsKnown(name))
            PlayAtOnce(name, Music(name));
    }

    /// <inheritdoc cref="PlayBGM(string)"/>
    public void PlayBGM(Sound clip) => PlayAtOnce(clip.Name, clip);

    /// <summary>
    /// The old piece plays on until the delay is over, then the new one rises from silence. The piece that is on stays, even if it was told to go.
    /// </summary>
    public void EasedPlayBGM(string name, Ease ease, float time, float delay = 0)
    {
        if (!IsKnown(name))
            return;
        coming?.Kill();
        if (Track != name)
        {
            coming = Tweens.Pause(delay, Object).Then(() =>
            {
                Begin(name, Music(name));
                rising = Fade(1, time).Eased(ease);
            });
        }
        else if (leaving.Count > 0)
        {
            EndFades();
            rising = Fade(1, time).Eased(ease);
        }
    }

    /// <summary>After a run, a story or the gacha the home is heard again.</summary>
    public void PlayHomeMusic()
    {
        if (IsPlayingBGM(homeTracks[0]))
            return;
        Unmute();
        EasedStopBGM(Ease.OutQuad, 1);
        EasedPlayBGM(homeTracks[0], Ease.InQuint, 0.5f, delay: 1);
    }

    /// <summary>Fades out the piece that is on now, and no other that may have begun meanwhile.</summary>
    public void EasedStopBGM(Ease ease, float time, float delay = 0)
    {
        if (Track != null)
            leaving.Add(Tweens.Pause(delay, Object).Then(() => Leave(0, time, ease)));
    }

    /// <summary>Fades evenly to a volume, then stops.</summary>
    public void FadeOutBGM(float interval, float value = 0)
    {
        if (adjustedBgmVolume > 0 && Track != null)
            Leave(value / adjustedBgmVolume, interval, Ease.Linear);
    }

    /// <summary>Fades evenly to a volume.</summary>
    public void FadeInBGM(float interval, float value)
    {
        rising?.Kill();
        rising = Fade(adjustedBgmVolume > 0 ? value / adjustedBgmVolume : 1, interval).Eased(Ease.Linear);
    }

    public void StopBGM()
    {
        EndFades();
        bgmSource.Stop();
        (bgmSource.Sound, Track) = (null, null);
        SetLevel(0);
    }

    public void PauseBGM() => bgmSource.Pause();

    public void ResumeBGM() => bgmSource.Resume();

    public void RestartBgmAt(int pcm)
    {
        bgmSource.Position = pcm;
        bgmSource.Play();
    }

    public void SetVolumeBGM(float volume)
    {
        BgmVolume = volume;
        ApplyVolumeBGM();
    }

    public void ApplyVolumeBGM() => bgmSource.Volume = _listener.Enabled ? adjustedBgmVolume * BgmVolumeSilenceModifier * level : 0;

    static Sound? Music(string name) => Assets.Load<Sound>(name == TitleTrack ? "streaming_bgm" : "home_bgm", name);

    static bool IsKnown(string name)
    {
        bool isKnown = name == TitleTrack || homeTracks.Contains(name) || Music(name) != null;
        if (!isKnown)
            Log.Warning($"{name} not found!");
        return isKnown;
    }

    void PlayAtOnce(string name, Sound? clip)
    {
        coming?.Kill();
        if (Track != name)
            Begin(name, clip);
        else if (leaving.Count == 0)
            return;
        EndFades();
        SetLevel(1);
    }

    void Begin(string name, Sound? clip)
    {
        StopBGM();
        (bgmSource.Sound, Track) = (clip, name);
        bgmSource.Play();
    }

    void Leave(float to, float time, Ease ease)
    {
        rising?.Kill();
        leaving.Add(Fade(to, time).Eased(ease).Then(StopBGM));
    }

    void EndFades()
    {
        rising?.Kill();
        leaving.ForEach(fade => fade.Kill());
        leaving.Clear();
    }

    Tween Fade(float to, float time) => Tweens.Value(level, to, time, SetLevel, Object);

    void SetLevel(float to)
    {
        level = to;
        ApplyVolumeBGM();
    }

    void Duck(float share)
    {
        BgmVolumeSilenceModifier = share;
        ApplyVolumeBGM();
    }
}
