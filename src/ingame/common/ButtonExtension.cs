namespace Teka.Common;

static class ButtonExtension
{
    const double DoubleClickSeconds = 0.3;

    static Button? doubleClick;
    static double lastClick;

    /// <summary>Acts at the moment of the press. A button that cannot be used feels none.</summary>
    public static void AddOnPointerDown(this Button? button, Action action)
    {
        if (button.Exists())
            button.Pressed.Add(action);
    }

    public static void AddOnDoubleClick(this Button? button, Action action)
    {
        if (button.Exists())
            button.Clicked.Add(() => ListenToDoubleClick(button, action));
    }

    public static void ClearOnPointerDown(this Button? button)
    {
        if (button.Exists())
            button.Pressed.Clear();
    }

    /// <summary>A double click uses up both clicks: a third one begins the next.</summary>
    static void ListenToDoubleClick(Button button, Action action)
    {
        bool isSecond = doubleClick == button && Clock.Now - lastClick < DoubleClickSeconds;
        doubleClick = isSecond ? null : button;
        lastClick = Clock.Now;
        if (isSecond)
            action();
    }
}
