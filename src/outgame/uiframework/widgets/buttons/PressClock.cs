namespace Outgame.UI.Widget;

/// <summary>Tells short, long and held presses apart. It counts real time in whole steps, so the frame rate has no say in it.</summary>
/// <param name="timedPress">Told once while the pointer is still down, a step after the press has become a long one.</param>
sealed class PressClock(Action shortPress, Action longPress, Action timedPress)
{
    Routine? watching;
    double begun;
    int step, limit;
    bool isTimed;

    public bool IsPressed { get; private set; }

    int Counted => (int)((Clock.RealNow - begun) * 1000 / step + 0.01) * step;

    /// <param name="longPressTime">Milliseconds, as is the step.</param>
    public void Press(SceneObject on, int longPressTime, float updateInterval)
    {
        Cancel();
        (begun, step, limit, isTimed, IsPressed) = (Clock.RealNow, Math.Max(1, (int)updateInterval), longPressTime, false, true);
        if (limit <= 0)
            Time();
        else
            watching = on.StartRoutine(Watch());
    }

    public void Release()
    {
        if (!IsPressed)
            return;
        Cancel();
        if (Counted < limit)
        {
            shortPress();
            return;
        }
        Time();
        longPress();
    }

    /// <summary>Ends the press as if it had never been.</summary>
    public void Cancel()
    {
        IsPressed = false;
        watching?.Stop();
    }

    IEnumerator<Wait> Watch()
    {
        while (Counted - step < limit)
            yield return default;
        Time();
    }

    void Time()
    {
        if (isTimed)
            return;
        isTimed = true;
        timedPress();
    }
}
