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
        messageText.Write(text);
        messageText.Turn(!string.IsNullOrEmpty(text));
    }

    public void SetIcon(Sprite? sprite, bool show) => SetPicture(icon, sprite, show);

    /// <summary>None hides it.</summary>
    public void SetBackground(Sprite? sprite) => SetPicture(background, sprite, sprite != null);

    /// <summary>Plays the kind's animation; then the view is free again.</summary>
    public IEnumerator<Wait> StartAnimation(EPopupAnim kind)
    {
        string trigger = UtilEnum.NameOf(kind);
        Animator? animator = GetAnimator();
        if (animator.Exists() && animator.IsActive)
            animator.SetTrigger(animator.HasParameter(trigger) ? trigger : animator.Animation?.Parameters.FirstOrDefault() ?? "");
        yield return Start;
        if (animator.Exists())
            yield return animator.StateLength;
        Hide();
        GameView.Return<PopupView>(this);
    }

    static void SetPicture(Image? image, Sprite? sprite, bool show)
    {
        image.Picture(sprite);
        image.Turn(show);
    }
}
