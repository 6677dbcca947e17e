namespace Teka;

/// <summary>Finds the written tweens of a view by the moment at which they play.</summary>
static class GameAnimation
{
    public static bool Contains(EntityView? view, ETweenTrigger trigger) => false;
    public static bool Contains(string id) => false;
    public static bool ContainsPath(EntityView? view, ETweenTrigger trigger) => false;
    public static void AddAnimationPath(EntityView? view, ETweenTrigger trigger, PathTween? path) { }
    public static void AddAnimationPath(string id, PathTween? path) { }
    public static void AddAnimationTween(string id, InGameAnimation? animation) { }
    public static void RemoveAnimationTween(string id) { }
    public static bool TryPlayTween(string id) => false;
    public static bool TryPlayPath(string id) => false;
    public static void PlayImmediate(string id) { }
    /// <summary>Plays and waits until it is over.</summary>
    public static IEnumerator<Wait> WaitFor(EntityView? view, ETweenTrigger trigger) { yield break; }
    public static IEnumerator<Wait> WaitFor(string id, ETweenTrigger trigger) { yield break; }
    public static void Rewind(EntityView? view) { }
    public static void Rewind(EntityView? view, ETweenTrigger trigger) { }
    public static void Stop(EntityView? view, ETweenTrigger trigger) { }
    public static void Stop(string id, ETweenTrigger trigger) { }
}

/// <summary>Registers the tweens beside it under a moment of its view.</summary>
class InGameAnimation : Component
{
    public TweenPlayer? TweenAnimationComponent => null;
    public ETweenTrigger Trigger => ETweenTrigger.None;
    public bool WaitForSetup => false;
    public void OverwriteTrigger(ETweenTrigger trigger) { }
    public void Rewind(string id) { }
}
