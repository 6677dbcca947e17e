namespace Teka;

/// <summary>Tells taps, double taps and long presses apart.</summary>
static class GameInput
{
    /// <summary>Clicks closer together than this are a double tap.</summary>
    public const float DoubleTapDelay = 0.35f;
    /// <summary>Seconds of game time from which on a press is a long one.</summary>
    public const float LongPressThreshold = 0.55f;

    /// <summary>A pointer that moves further than this on both axes within a frame does not rest any more.</summary>
    const float RestRadius = 4;

    static float touchDuration, lastTap = float.NegativeInfinity;
    static EntityView? lastTapped;
    static IClickableEntity? longPress;
    static Vector2 position;

    static GameInput() => RunScope.OnReset(() =>
    {
        EndLongPress();
        (lastTap, lastTapped) = (float.NegativeInfinity, null);
    });

    /// <summary>Called once a frame, after the views have heard of the pointer.</summary>
    public static void Tick(float deltaTime)
    {
        Vector2 moved = Vector2.Abs(Pointer.Position - position);
        position = Pointer.Position;
        if (Pointer.HasGoneDown)
        {
            touchDuration = 0;
            GameEvents.RaiseEvent(new PlayerTapEvent(position));
            GameEvents.RaiseEvent(new ShowDetailsEvent());
        }
        else
        {
            touchDuration += deltaTime;
        }
        // The view on which a press began hears nothing of a release elsewhere.
        if (!Pointer.IsDown || (!Pointer.HasGoneDown && moved.X > RestRadius && moved.Y > RestRadius))
            EndLongPress();
        else if (longPress != null && IsLongPress())
            TriggerLongPress();
    }

    /// <summary>A press has begun on the entity's view.</summary>
    public static void StartLongPress(IClickableEntity entity)
    {
        touchDuration = 0;
        longPress = entity;
    }

    public static bool IsLongPress() => touchDuration >= LongPressThreshold;

    /// <summary>Whether the click follows closely on the last one that was asked about. Whoever is quick to press a card and then an enemy taps twice, not double.</summary>
    public static bool IsDoubleTap(PointerEvent pointer, EntityView on)
    {
        bool isDouble = on == lastTapped && pointer.ClickTime - lastTap < DoubleTapDelay;
        (lastTap, lastTapped) = (pointer.ClickTime, on);
        return isDouble;
    }

    public static void EndLongPress()
    {
        touchDuration = 0;
        longPress = null;
    }

    /// <summary>The entity hears no pointers any more.</summary>
    public static void Forget(IClickableEntity entity)
    {
        if (longPress == entity)
            longPress = null;
    }

    public static void TriggerLongPress()
    {
        IClickableEntity? pressed = longPress;
        longPress = null;
        // Whoever it concerns asks whether a long press is going on.
        pressed?.OnLongPress(null);
        EndLongPress();
    }
}
