namespace Outgame.UI.Common;

sealed class PScreenCommonPopupOK : DialogProperties
{
    public string? HeaderText, BodyText;

    /// <summary>Without one the button keeps its own caption.</summary>
    public string? ButtonText;

    /// <summary>A press beside the dialog then counts as its button.</summary>
    public bool IsCloseButtonHidden;

    /// <summary>They run after the close has been asked for.</summary>
    public Action? YesButtonCallback, CloseButtonCallback;
}

/// <summary>A notice with one button.</summary>
sealed class ScreenCommonPopupOK : DialogController<PScreenCommonPopupOK>
{
    [Authored(Required = true)] Label title = null!, body = null!;
    [Authored(Required = true)] Button yes = null!;
    [Authored(Required = true)] SceneObject close = null!;

    Action? onYes, onClose;

    public override void OnDismiss() => CloseWith(onClose);

    protected override void OnCreate() => yes.Clicked.Add(() => CloseWith(onYes));

    protected override void OnPropertiesSet()
    {
        title.Text = Properties.HeaderText ?? "";
        body.Text = Properties.BodyText ?? "";
        yes.SetCaption(Properties.ButtonText);
        close.Switch(!Properties.IsCloseButtonHidden);
        onYes = Properties.YesButtonCallback;
        onClose = Properties.IsCloseButtonHidden ? onYes : Properties.CloseButtonCallback;
    }
}
