namespace Teka;

static class ButtonExtension
{
    /// <summary>Acts at the moment of the press, whether the button is interactable or not: the action tests that itself.</summary>
    public static void AddOnPointerDown(this Button? button, Action action) { }
    public static void AddOnDoubleClick(this Button? button, Action action) { }
    public static void ClearOnPointerDown(this Button? button) { }
}
