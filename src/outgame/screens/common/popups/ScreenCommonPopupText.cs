namespace Outgame.UI.Common;

sealed class PScreenCommonPopupText : DialogProperties
{
    public enum ScreenInside { Text = 0, WebView = 1, Image = 2 }

    public string? HeaderText, BodyText, Url;
    public Sprite? Image;
    public ScreenInside InsidesType = ScreenInside.WebView;

    /// <summary>Runs after the close button has asked for the close.</summary>
    public Action? CloseButtonCallback;

    /// <summary>The close button cannot be pressed. It serves one showing.</summary>
    public bool ForbidClose;
}
