namespace Outgame.UI.Core;

/// <summary>An entrance or an exit.</summary>
abstract class TransitionComponent : Component
{
    /// <param name="callWhenFinished">Within the call, where it takes no time.</param>
    public abstract void Animate(SceneObject target, Action? callWhenFinished);

    /// <summary>Seconds, for which input is blocked.</summary>
    public abstract float GetAnimationTime();
}

/// <summary>Plays the tweens of an id that are written on its object, for a screen that no preset suits.</summary>
sealed class OwnTransition : TransitionComponent
{
    [Authored] string? tweens;

    TweenPlayer? Player => Object.GetAbove<TweenPlayer>();

    public override float GetAnimationTime() => Player?.Duration(tweens) ?? 0;

    public override void Animate(SceneObject target, Action? callWhenFinished)
    {
        Player?.Restart(tweens);
        Tweens.Pause(GetAnimationTime(), Object).Then(() => callWhenFinished?.Invoke());
    }
}
