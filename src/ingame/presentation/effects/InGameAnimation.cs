namespace Teka;

/// <summary>Has the tweens beside it play at a moment of its view.</summary>
class InGameAnimation : Component
{
    TweenPlayer? tweens;
    string? key;

    /// <summary>Goes back to the beginning when it is hidden.</summary>
    [Authored] public bool AutoRewind { get; set; }
    [Authored] public ETweenTrigger Trigger { get; set; }
    /// <summary>Whose moment it is; the view around it where none is named.</summary>
    [Authored] EntityView? animationView;
    /// <summary>Waits until the map has come to rest.</summary>
    [Authored] public bool WaitForSetup { get; set; }

    public TweenPlayer? TweenAnimationComponent => (tweens ??= Get<TweenPlayer>()).Exists() ? tweens : null;

    public void OverwriteTrigger(ETweenTrigger trigger) => Trigger = trigger;

    public void Rewind(string id) => TweenAnimationComponent?.Rewind(id);

    protected override void OnCreate()
    {
        animationView ??= Object.GetAbove<EntityView>();
        if (TweenAnimationComponent is not { } own || !animationView.Exists())
            return;
        if (Trigger != ETweenTrigger.None)
            own.DefaultId = UtilEnum.NameOf(Trigger);
        key = GameAnimation.KeyOf(animationView, Trigger);
        GameAnimation.AddAnimationTween(key, this);
    }

    protected override void OnDisable()
    {
        if (AutoRewind && Trigger != ETweenTrigger.None && !GameState.IsOngoing(EGameState.MapPreview))
            GameAnimation.Rewind(animationView, Trigger);
    }

    protected override void OnDestroy()
    {
        if (key != null)
            GameAnimation.Forget(key, this);
    }
}
