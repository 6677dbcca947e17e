namespace Teka;

/// <summary>Tells taps, double taps and long presses apart.</summary>
static class GameInput
{
    public const float DoubleTapDelay = 0.35f;
    public const float LongPressThreshold = 0.55f;

    public static void Tick(float deltaTime) { }

    public static void StartLongPress(IClickableEntity entity) { }

    public static bool IsLongPress() => false;

    public static bool IsDoubleTap(PointerEvent pointer) => false;

    public static void EndLongPress() { }

    public static void TriggerLongPress() { }

    /// <summary>The pointer in world coordinates of the run's canvas.</summary>
    public static Vector2 TouchPosition() => default;
}
