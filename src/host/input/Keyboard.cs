using System.Numerics;

namespace Host;

/// <summary>The keys that the game knows besides typed text.</summary>
public enum Key { None, Escape, Enter, Backspace, Delete, Tab, Space, Left, Right, Up, Down, Home, End, PageUp, PageDown, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, Copy, Cut, Paste }

/// <summary>What was typed in this frame.</summary>
public static class Keyboard
{
    static readonly List<Key> reportedKeys = [], pressed = [];
    static string reportedText = "";

    /// <summary>Characters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Text that an input method is still putting together.</summary>
    public static string Composition { get; set; } = "";

    /// <summary>Where on the logical screen somebody is writing: the lower end of the caret.</summary>
    public static Vector2? WritingAt { get; set; }

    internal static bool HoldsClock => reportedKeys.Count > 0 || reportedText != "";

    /// <summary>The keys that went down in this frame, in their order.</summary>
    public static IReadOnlyList<Key> Pressed => pressed;

    public static bool HasGoneDown(Key key) => pressed.Contains(key);

    public static void Press(Key key) => reportedKeys.Add(key);

    public static void Type(string text) => reportedText += text;

    /// <summary>Whoever looks later in this frame finds nothing: the key that has left one line must not act in the next.</summary>
    internal static void UseUp()
    {
        pressed.Clear();
        Typed = "";
    }

    internal static void Tick()
    {
        pressed.Clear();
        pressed.AddRange(reportedKeys);
        reportedKeys.Clear();
        (Typed, reportedText) = (reportedText, "");
    }

    internal static void Reset()
    {
        reportedKeys.Clear();
        pressed.Clear();
        (reportedText, Typed, Composition, WritingAt) = ("", "", "", null);
    }
}
