namespace Teka;

/// <summary>The blackout between two scenes. It outlives them.</summary>
static class ScreenFader
{
    public static bool IsFade => false;
    /// <summary>Off while a story scene plays.</summary>
    public static Canvas? Canvas => null;

    public static void FadeIn(float seconds) { }
    public static void FadeOut(float seconds) { }
    public static IEnumerator<Wait> WaitForFader() { yield break; }
}
