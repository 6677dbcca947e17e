namespace Outgame.UI.Core;

/// <summary>An entrance or an exit.</summary>
abstract class TransitionComponent : Component
{
    /// <param name="callWhenFinished">Within the call, where it takes no time.</param>
    public abstract void Animate(SceneObject target, Action? callWhenFinished);

    /// <summary>Seconds, for which input is blocked.</summary>
    public abstract float GetAnimationTime();
}

/// <summary>Plays a clip of the animator above it, for a screen that no preset suits.</summary>
sealed class ClipTransition : TransitionComponent
{
    [Authored(Required = true)] string clip = "";

    Animator? Animator => Object.GetAbove<Animator>();

    public override float GetAnimationTime() => Animator?.Animation?.Clips.Find(state => state.Id == clip)?.Length ?? 0;

    public override void Animate(SceneObject target, Action? callWhenFinished)
    {
        Animator?.Play(clip);
        Tweens.Pause(GetAnimationTime(), Object).Then(() => callWhenFinished?.Invoke());
    }
}
