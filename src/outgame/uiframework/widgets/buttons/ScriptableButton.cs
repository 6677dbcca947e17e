namespace Outgame.UI.Widget;

/// <summary>The base of buttons that tell short, long and held presses apart. A <see cref="Button"/> beside it gives it motion and sound.</summary>
abstract class ScriptableButton : Component, IPointerDown, IPointerUp
{
    readonly PressClock press;

    protected ScriptableButton() => press = new(
        () => Run(ShortPress, ScriptableShortPress), () => Run(LongPress, ScriptableLongPress), () => Run(TimedPress, ScriptableTimedPress));

    /// <summary>Milliseconds from which a press is a long one.</summary>
    [Authored] public int LongPressTime { get; set; } = 1000;

    /// <summary>Milliseconds that the press is counted in.</summary>
    [Authored] public int UpdateInterval { get; set; } = 90;

    [Authored] public Image? PressArea { get; set; }

    // What others hang on a press, such as a tutorial. It follows the button's own answer.
    public Action? ScriptableShortPress { get; set; }
    public Action? ScriptableLongPress { get; set; }
    public Action? ScriptableTimedPress { get; set; }

    public void CleanScriptablePresses() => ScriptableShortPress = ScriptableLongPress = ScriptableTimedPress = null;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (Get<Button>()?.IsUsable != false)
            press.Press(Object, LongPressTime, UpdateInterval);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.IsDragging || pointer.Over?.IsUnder(Object) != true)
            press.Cancel();
        else
            press.Release();
    }

    public abstract void ShortPress();

    /// <summary>Let go after a long press.</summary>
    public virtual void LongPress() { }

    /// <summary>Held for long enough, and still down.</summary>
    public virtual void TimedPress() { }

    protected override void OnCreate() => Object.Force<Button>();

    protected override void OnDisable() => press.Cancel();

    static void Run(Action own, Action? extra)
    {
        own();
        extra?.Invoke();
    }
}
