namespace Teka;

/// <summary>The music of a run: one track fades into the next.</summary>
static class BGM
{
    public static bool IsWaitingFadeBGM { get; private set; }

    public static void Play(EBGM kind) { }
    public static void Stop() => IsWaitingFadeBGM = false;
    public static void SetVolume(float volume) { }
    public static float GetVolume() => 0;
    public static void Preload() { }
}
