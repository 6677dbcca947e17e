namespace Teka.Common;

/// <summary>The blackout between two scenes. It outlives them.</summary>
static class ScreenFader
{
    const float UsualSeconds = 0.5f;

    /// <summary>In front of every panel; what dialogs have to say can still be read.</summary>
    const ESortingLayer Layer = ESortingLayer.UIPanelHigh;
    const int Order = 1000;

    static Blackout? blackout;
    static Routine? fade;

    public static bool IsFade => fade is { HasEnded: false };

    /// <summary>Off while a story scene plays.</summary>
    public static Canvas? Canvas => Overlay.Get<Canvas>();

    static Blackout Overlay => blackout.Exists() ? blackout : blackout = MakeOverlay();

    /// <summary>From black to the picture. Nothing happens while another fade runs.</summary>
    public static void FadeIn(float seconds) => Start(1, 0, seconds);

    /// <summary>To black, which stays until the next <see cref="FadeIn"/>.</summary>
    public static void FadeOut(float seconds) => Start(0, 1, seconds);

    public static IEnumerator<Wait> WaitForFader()
    {
        while (IsFade)
            yield return default;
    }

    static void Start(float from, float to, float seconds)
    {
        if (!IsFade)
            fade = Overlay.StartRoutine(Fade(from, to, seconds > 0 ? seconds : UsualSeconds));
    }

    static IEnumerator<Wait> Fade(float from, float to, float seconds)
    {
        Overlay.Enabled = true;
        for (float passed = 0; passed <= seconds; passed += Clock.FrameTime)
        {
            Overlay.Opacity = float.Lerp(from, to, passed / seconds);
            yield return default;
        }
        Overlay.Opacity = to;
        Overlay.Enabled = to > 0;
        // Whoever hears of the end may start the next fade.
        fade = null;
        GameEvents.RaiseEvent(to > 0 ? new FadeOutCompleteEvent() : new FadeInCompleteEvent());
    }

    static Blackout MakeOverlay()
    {
        var top = new SceneObject(nameof(ScreenFader)) { Size = Screen.Size };
        top.Persist();
        SortingLayerManager.EnableSorting(top.Add<Canvas>(), Layer, Order);
        var overlay = top.Add<Blackout>();
        overlay.Enabled = false;
        return overlay;
    }

    /// <summary>Made here and not from a template, since it also has to cover what goes wrong with those. While it is seen, no press gets through.</summary>
    sealed class Blackout : Graphic
    {
        public float Opacity { set => Tint = Colour.Black.WithAlpha(value); }

        public override void Draw(Painter painter) => painter.Canvas.DrawRect(painter.Bounds, painter.Tinted(Tint));
    }
}
