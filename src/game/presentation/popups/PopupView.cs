namespace Teka.Popups;

/// <summary>The paper on which a popup stands. Its animator has a trigger for each kind.</summary>
class PopupView : EntityView
{
    /// <summary>By then the animator plays the state that was asked for.</summary>
    const float Start = 0.15f;

    [Authored] Label? messageText;
    [Authored] Image? icon;
    [Authored] Image? background;
    [Authored] SceneObject? vfxCenter;

    public Label? MessageText => messageText;

    public override SceneObject? GetVFXTransform() => vfxCenter.Exists() ? vfxCenter : Rect;

    public void SetMessage(string? text)
    {
        if (!messageText.Exists())
            return;
        messageText.Text = text ?? "";
        messageText.Object.Switch(messageText.Text != "");
    }

    public void SetIcon(Sprite? sprite, bool show) => SetPicture(icon, sprite, show);

    /// <summary>None hides it.</summary>
    public void SetBackground(Sprite? sprite) => SetPicture(background, sprite, sprite != null);

    /// <summary>Plays the kind's animation; then the view is free again.</summary>
    public IEnumerator<Wait> StartAnimation(EPopupAnim kind)
    {
        if (GetAnimator() is { } animator && animator.Exists() && animator.IsActive)
            animator.SetTrigger(animator.HasParameter(kind.ToString()) ? kind.ToString() : animator.Animation?.Parameters.FirstOrDefault() ?? "");
        yield return Start;
        if (GetAnimator() is { } playing && playing.Exists())
            yield return playing.StateLength;
        Hide();
        GameView.Return<PopupView>(this);
    }

    static void SetPicture(Image? image, Sprite? sprite, bool show)
    {
        if (!image.Exists())
            return;
        image.Sprite = sprite;
        image.Object.Switch(show);
    }
}
