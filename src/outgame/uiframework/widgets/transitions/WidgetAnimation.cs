namespace Outgame.UI.Widget;

/// <summary>Lets a part of a screen come and go by itself: by presets, or by transitions that are written below it.</summary>
class WidgetAnimation : Component
{
    [Authored] TransitionPreset transition = TransitionPreset.Fade;
    [Authored] TransitionComponent? animIn, animOut;

    /// <summary>By which a screen is asked for it.</summary>
    [Authored] public CharacterAnimation Type { get; set; }

    public void PlayIn(Action? callback = null) => (animIn ??= TweenAnime.On(Object, transition, isOut: false)).Animate(Object, callback);

    public void PlayOut(Action? callback = null) => (animOut ??= TweenAnime.On(Object, transition, isOut: true)).Animate(Object, callback);
}

/// <summary>Its object comes when it is chosen and goes when it is not.</summary>
class PWidgetAnimation : PWidgetSwitch
{
    [Authored] List<Call> inStartCallback = [], inEndCallback = [], outStartCallback = [], outEndCallback = [];

    protected override void Show(bool isPressed)
    {
        WidgetAnimation animation = Object.Force<WidgetAnimation>();
        (isPressed ? inStartCallback : outStartCallback).Raise(Object);
        if (isPressed)
            animation.PlayIn(() => inEndCallback.Raise(Object));
        else
            animation.PlayOut(() => outEndCallback.Raise(Object));
    }
}

/// <summary>A transition along the path of the <see cref="PathTween"/> beside it.</summary>
class TweenPath : TransitionComponent
{
    PathTween? Path => Object.GetAbove<PathTween>();

    public override float GetAnimationTime() => Path is { } path ? path.Delay + path.Duration : 0;

    public override void Animate(SceneObject target, Action? callWhenFinished)
    {
        Path?.Restart();
        Tweens.Pause(GetAnimationTime(), Object).Then(() => callWhenFinished?.Invoke());
    }
}
