/*
 * Describes a window's button: its label, the actions of a tap, its sound and whether the tap
 * closes the window. The factories fix label and sound for the usual accept and cancel buttons.
 */
namespace Teka.UI;

/// <summary>What a window's button says and does.</summary>
class WindowButton
{
    /// <summary>
    /// Wraps the action in a fresh list; null gives a button that only plays its sound.
    /// </summary>
    public WindowButton(string label, Action? onClick, ESFX tapSFX = ESFX.TapMisc, bool isCloseWindow = true)
        : this(label, onClick == null ? [] : new List<Action> { onClick }, tapSFX, isCloseWindow) { }

    /// <param name="onClick">Adopted: the sound of the tap is added to it.</param>
    public WindowButton(string label, List<Action>? onClick, ESFX tapSFX = ESFX.TapMisc, bool isCloseWindow = true)
    {
        Label = label;
        IsCloseWindow = isCloseWindow;
        TapSFX = tapSFX;
        OnClick = onClick ?? [];
        // Added at the end, so it plays after the given actions. A list shared by two buttons
        // would collect both sounds, so each needs its own.
        OnClick.Add(() => SFX.Play(TapSFX));
    }

    public string Label { get; }
    public bool IsCloseWindow { get; }
    public List<Action> OnClick { get; }
    public ESFX TapSFX { get; }

    public static WindowButton AcceptButton(Action? onClick, bool isCloseWindow = true) => new("決定", onClick, ESFX.TapAccept, isCloseWindow);
    public static WindowButton AcceptButton(List<Action>? onClick, bool isCloseWindow = true) => new("決定", onClick, ESFX.TapAccept, isCloseWindow);
    public static WindowButton CancelButton(Action? onClick, bool isCloseWindow = true) => new("キャンセル", onClick, ESFX.TapCancel, isCloseWindow);
    public static WindowButton CancelButton(List<Action>? onClick, bool isCloseWindow = true) => new("キャンセル", onClick, ESFX.TapCancel, isCloseWindow);
}
