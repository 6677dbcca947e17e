namespace Outgame.UI.Common;

sealed class PScreenCommonPopupText : DialogProperties
{
    public enum ScreenInside { Text = 0, WebView = 1, Image = 2 }

    public string? HeaderText, BodyText, Url;
    public Sprite? Image;
    public ScreenInside InsidesType = ScreenInside.WebView;

    /// <summary>Runs after the close has been asked for.</summary>
    public Action? CloseButtonCallback;

    /// <summary>The close button cannot be pressed. It serves one showing.</summary>
    public bool ForbidClose;
}

/// <summary>A text, a page or a picture, and no button but the one that closes it.</summary>
sealed class ScreenCommonPopupText : DialogController<PScreenCommonPopupText>
{
    /// <summary>A text of more letters gets the whole sheet.</summary>
    const int ShortText = 100;

    [Authored(Required = true)] Label title = null!, body = null!;
    [Authored(Required = true)] Image DisplayImage = null!;
    [Authored(Required = true)] WidgetWebView WebView = null!;
    [Authored(Required = true)] Button close = null!;
    [Authored(Required = true)] Vector2 smallSize;

    Vector2 fullSize;

    public override void OnDismiss() => CloseWith(Properties.CloseButtonCallback);

    protected override void OnCreate() => fullSize = Object.Size;

    protected override void OnPropertiesSet()
    {
        PScreenCommonPopupText.ScreenInside inside = Properties.InsidesType;
        title.Text = Properties.HeaderText ?? "";
        body.Text = inside == PScreenCommonPopupText.ScreenInside.Text ? Properties.BodyText ?? "" : "";
        Object.Size = inside == PScreenCommonPopupText.ScreenInside.Text && body.Text.Length <= ShortText ? smallSize : fullSize;
        DisplayImage.Sprite = Properties.Image;
        DisplayImage.Object.Switch(inside == PScreenCommonPopupText.ScreenInside.Image);
        WebView.Object.Switch(inside == PScreenCommonPopupText.ScreenInside.WebView);
        if (!string.IsNullOrEmpty(Properties.Url))
            WebView.URL = Properties.Url;
        close.UnlockButton(!Properties.ForbidClose);
        Properties.ForbidClose = false;
    }

    protected override void OnShowAnimationEnd()
    {
        if (WebView.Object.IsOn)
            WebView.Show();
    }

    protected override void OnHideAnimationEnd() => WebView.Hide();
}
