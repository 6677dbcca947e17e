/*
 * Plays a run's sounds through one SoundSource, at volumes scaled by an SfxSheet. Play with a clip
 * or its name sounds at once or after a delay, while Play with an ESFX and Enqueue fill a queue
 * that a single coroutine empties at intervals. Names are resolved through an archive that is
 * filled on first use. While GameTick.IsCriticalFps() holds, new requests for single sounds are
 * dropped, not postponed. A reset of the run scope drops the sheet, the archive and the queue.
 */
namespace Teka;

/// <summary>The sounds of a run. Those of fixed moments and of actions queue up, so that a burst of hits does not become noise; others sound at once.</summary>
static class SFX
{
    public const string Bundle = "SFX", SheetPath = "ScriptableObjects/SfxSheets/SfxSheet_Default";
    const float DefaultCooldown = 0.1f, DefaultStretch = 0.25f;

    static readonly Queue<Entry> queue = [];
    /// <summary>
    /// By name, regardless of case. A null value marks a name for which loading gave nothing, so
    /// that it isn't loaded again at each request.
    /// </summary>
    static Dictionary<string, Sound?>? archive;
    static SfxSheet? sheet;
    static SoundSource? gameSound;
    static Routine? playback;
    static float volume = 1;

    static SFX() => RunScope.OnReset(UnloadAll);

    public static SfxSheet? SFXSheet => sheet ??= ABResourceLoadFactory.Load<SfxSheet>(SheetPath);

    /// <summary>
    /// Without a sheet the scale is 1, and a negative value counts as silence. The two below work
    /// alike.
    /// </summary>
    public static float GlobalVolume => Math.Max(0, SFXSheet?.GlobalVolume ?? 1);
    public static float SFXSheetVolume => Math.Max(0, SFXSheet?.SheetVolumeScale ?? 1);
    public static float ActionSFXVolume => Math.Max(0, SFXSheet?.ActionSfxVolumeScale ?? 1);
    /// <summary>From this damage on a hit sounds critical.</summary>
    public static int CriticalThreshold => SFXSheet?.CriticalThreshold ?? int.MaxValue;

    /// <summary>Lies under the run's screen and is made anew with it.</summary>
    static SoundSource? GameSound
    {
        get
        {
            // Without a canvas there is nothing to hang the source on, so the result can be null
            // and callers then play nothing.
            if (!gameSound.Exists() && GameView.CanvasTransform is { } canvas)
            {
                gameSound = new SceneObject("[Game Sound]", canvas).Add<SoundSource>();
                // The volume may have been set before this source existed, so it is taken from the
                // field.
                gameSound.Volume = volume;
            }
            return gameSound;
        }
    }

    public static void Play(ESFX kind)
    {
        // The three scales multiply: 0.5 for the clip, 0.8 globally and 0.5 for the sheet give
        // 0.2.
        if (SFXSheet?.Find(kind) is { } clip)
            Enqueue(clip.Clip, Math.Max(0, clip.VolumeScale * GlobalVolume * SFXSheetVolume));
    }

    public static void Play(string? clipName, float volume = 1, float startDelay = 0)
    {
        // Asked before GetClip, so that no clip is loaded while frames are short.
        if (!GameTick.IsCriticalFps())
            Play(GetClip(clipName), volume, startDelay);
    }

    public static void Play(Sound? clip, float volume = 1, float startDelay = 0)
    {
        if (clip == null || GameTick.IsCriticalFps())
            return;
        if (startDelay > 0)
            GameTick.RunCoroutine(PlayDelayed(clip, volume, startDelay));
        else
            GameSound?.PlayOnce(clip, volume);
    }

    public static IEnumerator<Wait> PlayDelayed(Sound? clip, float volume, float delay)
    {
        // Asked only before the wait; a sound that has begun its delay is played even if frames
        // run short meanwhile. The source is fetched after the wait, so it is the one that exists
        // by then.
        if (GameTick.IsCriticalFps())
            yield break;
        yield return delay;
        GameSound?.PlayOnce(clip, volume);
    }

    public static void Enqueue(string? clipName, float volume)
    {
        if (!GameTick.IsCriticalFps())
            Enqueue(GetClip(clipName), volume);
    }

    /// <summary>Played when the sounds before it have had their moment, or never when that takes too long.</summary>
    public static void Enqueue(Sound? clip, float volume)
    {
        if (clip == null || GameTick.IsCriticalFps())
            return;
        // The deadline is now plus the clip's length plus the stretch: a clip of 0.5 seconds
        // queued at 10 with a stretch of 0.25 may start until 10.75.
        queue.Enqueue(new(clip, volume, Clock.Now + clip.Length + (SFXSheet?.MaxClipStretch ?? DefaultStretch)));
        // Only one PlayQueue may run, or the intervals would overlap. A running one picks up the
        // new entry by itself.
        if (playback is not { HasEnded: false })
            playback = GameTick.RunCoroutine(PlayQueue());
    }

    public static void LoopWhile(string? clipName, Func<bool> condition) => LoopWhile(GetClip(clipName), condition);

    public static void LoopWhile(Sound? clip, Func<bool> condition)
    {
        if (clip != null)
            GameTick.RunCoroutine(Loop(clip, condition));
    }

    public static Sound? GetClip(string? clipName)
    {
        if (string.IsNullOrEmpty(clipName))
            return null;
        if (archive == null)
            PreloadAll();
        if (!archive!.TryGetValue(clipName, out Sound? clip))
            archive.Add(clipName, clip = ABResourceLoadFactory.Load<Sound>(Bundle, clipName));
        return clip;
    }

    public static void Preload(Sound? clip)
    {
        // A later clip replaces an earlier one of the same name, so in PreloadAll the bundle's
        // clips win over the sheet's.
        if (clip != null)
            (archive ??= NewArchive())[clip.Name] = clip;
    }

    /// <summary>So that no sound waits until it is loaded.</summary>
    public static void PreloadAll()
    {
        if (archive != null)
            return;
        archive = NewArchive();
        SFXSheet?.Clips.ForEach(static clip => Preload(clip.Clip));
        foreach (Sound clip in ABResourceLoadFactory.LoadAll<Sound>(Bundle))
            Preload(clip);
    }

    /// <summary>
    /// A PlayQueue that is waiting isn't stopped here; it finds the queue empty when it goes on,
    /// and ends.
    /// </summary>
    public static void UnloadAll()
    {
        sheet = null;
        archive = null;
        queue.Clear();
    }

    public static void SetVolume(float volume)
    {
        SFX.volume = volume;
        if (gameSound.Exists())
            gameSound.Volume = volume;
    }

    static Dictionary<string, Sound?> NewArchive() => new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Ends an interval after the last one, so that a sound that comes later is heard at once.</summary>
    static IEnumerator<Wait> PlayQueue()
    {
        while (queue.TryDequeue(out Entry entry))
        {
            // Late entries are skipped without a wait, so a stale backlog is gone at once and
            // delays nothing behind it.
            if (entry.Until < Clock.Now)
                continue;
            Play(entry.Clip, entry.Volume);
            // With 0.1 seconds, three waiting sounds start at about 0, 0.1 and 0.2, and the
            // routine ends at about 0.3.
            yield return SFXSheet?.IntervalCooldown ?? DefaultCooldown;
        }
    }

    static IEnumerator<Wait> Loop(Sound clip, Func<bool> condition)
    {
        if (GameSound is not { } source)
            yield break;
        (source.Sound, source.Loops) = (clip, true);
        // Loops share the source with each other, so a second one replaces the sound of the first.
        source.Play();
        while (condition())
            yield return Wait.Watching;
        // The source may be gone with its screen, or another loop may have put its own clip in;
        // only this loop's clip is taken out.
        if (source.Exists() && source.Sound == clip)
            source.Sound = null;
    }

    /// <param name="Until">When it has come too late.</param>
    readonly record struct Entry(Sound Clip, float Volume, double Until);
}
