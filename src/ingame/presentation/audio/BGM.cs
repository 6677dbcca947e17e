using TekaTalkPart;

namespace Teka;

/// <summary>The music of a run. Two sources take turns: while one track fades out, the next one fades in. They outlive scenes.</summary>
static class BGM
{
    public const string DefaultSheet = "battle_bgm/BgmSheet_Default";
    const float TalkFadeSpeed = 0.45f, MinFadeSpeed = 0.01f;

    static SoundSource? mainPlayer, subPlayer;
    static BgmCollection? current;
    static BgmSheet? sheet;
    static string? sheetPath;
    static Routine? fade, watch;
    static float settingsVolume = 1;
    /// <summary>Counts the stops, so that changes from before one know that they are off.</summary>
    static int stops;

    static BGM() => RunScope.OnReset(Stop);

    public static bool IsWaitingFadeBGM => fade is { HasEnded: false };
    public static SoundSource MainPlayer => mainPlayer = Existing(mainPlayer, "[BGM PLAYER]");
    public static SoundSource SubPlayer => subPlayer = Existing(subPlayer, "[FADE OUT]");

    public static float MaxVolume => (current?.MaxVolume ?? 1) * (BgmSheet?.GlobalVolume ?? 1) * settingsVolume;

    /// <summary>That of the dungeon where it has one of its own.</summary>
    public static BgmSheet? BgmSheet
    {
        get
        {
            string path = string.IsNullOrEmpty(Dungeon.BGM) ? DefaultSheet : Dungeon.BGM;
            if (sheet == null || path != sheetPath)
                (sheet, sheetPath) = (ABResourceLoadFactory.Load<BgmSheet>(path) ?? ABResourceLoadFactory.Load<BgmSheet>(DefaultSheet), path);
            return sheet;
        }
    }

    public static void Preload() => _ = BgmSheet;

    /// <summary>Changes are made one after another, in the order in which they were asked for.</summary>
    public static void Play(EBGM kind)
    {
        if (BgmSheet?.GetBgmCollection(kind) is { } collection)
            fade = MainPlayer.StartRoutine(FadeBGM(collection, fade));
    }

    /// <summary>Falls silent at once, and no change that was asked for is made any more.</summary>
    public static void Stop()
    {
        stops++;
        fade = null;
        watch?.Stop();
        mainPlayer?.Stop();
        subPlayer?.Stop();
    }

    public static void SetVolume(float volume) => settingsVolume = MainPlayer.Volume = SubPlayer.Volume = volume;

    public static float GetVolume() => MainPlayer.Sound != null ? MainPlayer.Volume : SubPlayer.Sound != null ? SubPlayer.Volume : 0;

    static IEnumerator<Wait> FadeBGM(BgmCollection collection, Routine? before)
    {
        int began = stops;
        Sound? clip = Chance.Looks.Pick(collection.Clips);
        if (before is { HasEnded: false })
            yield return Wait.For(before);
        if (began != stops)
            yield break;
        current = collection;
        watch?.Stop();
        bool isMain = MainPlayer.Sound != null && MainPlayer.IsPlaying;
        var (outgoing, incoming) = isMain ? (MainPlayer, SubPlayer) : (SubPlayer, MainPlayer);
        (incoming.Sound, incoming.Volume) = (clip, 0);
        incoming.Play();
        float speed = Math.Max(MinFadeSpeed, collection.FadeSpeed * (BgmSheet?.GlobalFadeSpeed ?? 1));
        while (incoming.Volume < MaxVolume)
        {
            outgoing.Volume -= speed * Clock.FrameTime;
            incoming.Volume = Math.Min(MaxVolume, incoming.Volume + speed * Clock.FrameTime);
            yield return Wait.Watching;
            if (began != stops)
                yield break;
        }
        outgoing.Stop();
        (outgoing.Sound, outgoing.Volume) = (null, 0);
        watch = incoming.StartRoutine(Watch(incoming));
    }

    /// <summary>Makes way for talk, and begins the track anew after it.</summary>
    static IEnumerator<Wait> Watch(SoundSource source)
    {
        bool hasMadeWay = false;
        while (source.Sound != null && source.IsPlaying)
        {
            bool isTalking = TalkPartBoot.Instance.Talking;
            if (hasMadeWay && !isTalking)
                source.Position = 0;
            hasMadeWay = isTalking && source.Volume == 0;
            float step = TalkFadeSpeed * Clock.FrameTime;
            source.Volume = isTalking ? source.Volume - step : Math.Min(MaxVolume, source.Volume + step);
            yield return Wait.Watching;
        }
    }

    static SoundSource Existing(SoundSource? source, string name)
    {
        if (source.Exists())
            return source;
        var holder = new SceneObject(name);
        holder.Persist();
        source = holder.Add<SoundSource>();
        source.Loops = true;
        return source;
    }
}
