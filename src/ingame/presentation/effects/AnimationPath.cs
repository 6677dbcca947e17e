namespace Teka;

/// <summary>Has the path beside it play at a moment of the view around it, unless tweens do so already.</summary>
class AnimationPath : Component
{
    PathTween? path;
    string? key;

    [Authored] public ETweenTrigger Trigger { get; set; }

    protected override void OnCreate()
    {
        path = Get<PathTween>();
        if (path == null || Object.GetAbove<EntityView>() is not { } view || GameAnimation.Contains(view, Trigger))
            return;
        key = GameAnimation.KeyOf(view, Trigger);
        GameAnimation.AddAnimationPath(key, path);
    }

    protected override void OnDestroy()
    {
        if (key != null && path != null)
            GameAnimation.Forget(key, path);
    }
}
