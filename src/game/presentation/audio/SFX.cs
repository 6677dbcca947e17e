namespace Teka;

/// <summary>The sounds of a run.</summary>
static class SFX
{
    public static float ActionSFXVolume => 1;
    public static float GlobalVolume => 1;
    public static float SFXSheetVolume => 1;

    public static void Play(ESFX kind) { }
    public static void Play(string? clipName, float volume = 1, float startDelay = 0) { }
    public static void Play(Sound? clip, float volume = 1, float startDelay = 0) { }
    public static IEnumerator<Wait> PlayDelayed(Sound? clip, float volume, float delay) { yield break; }
    /// <summary>Played when the sounds before it have had their moment.</summary>
    public static void Enqueue(string? clipName, float volume) { }
    public static void Enqueue(Sound? clip, float volume) { }
    public static void LoopWhile(string? clipName, Func<bool> condition) { }
    public static void LoopWhile(Sound? clip, Func<bool> condition) { }
    public static Sound? GetClip(string? clipName) => null;
    public static void Preload(Sound? clip) { }
    public static void PreloadAll() { }
    public static void UnloadAll() { }
    public static void SetVolume(float volume) { }
    /// <summary>From this damage on a hit sounds critical.</summary>
    public static int CriticalThreshold => 20;
}
