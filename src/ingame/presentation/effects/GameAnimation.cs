/*
 * Keeps two static registries under the same keys: lists of tween animations, and single paths.
 * Registering turns AutoPlay off, so that playback is started from here. PlayImmediate tries the
 * tweens and falls back to the path, while WaitFor plays the tweens and then the path. Rewind and
 * Stop reach the tweens only. Components such as AnimationPath register themselves when created
 * and must call Forget when destroyed, since the registries outlive them.
 */
namespace Teka;

/// <summary>Finds the written tweens of a view by the moment at which they play. The key is the view's id with the moment's name behind it.</summary>
static class GameAnimation
{
    static readonly Dictionary<string, PathTween> tweenPaths = [];
    static readonly Dictionary<string, List<InGameAnimation>> animations = [];

    /// <summary>
    /// The count is checked first, which spares building a key while nothing is registered.
    /// </summary>
    public static bool Contains(EntityView? view, ETweenTrigger trigger) => animations.Count > 0 && view.Exists() && Contains(KeyOf(view, trigger));

    public static bool Contains(string id) => animations.ContainsKey(id);

    public static bool ContainsPath(EntityView? view, ETweenTrigger trigger) => view.Exists() && tweenPaths.ContainsKey(KeyOf(view, trigger));

    public static void AddAnimationPath(EntityView? view, ETweenTrigger trigger, PathTween? path)
    {
        if (view.Exists())
            AddAnimationPath(KeyOf(view, trigger), path);
    }

    /// <summary>A later path takes the place of an earlier one.</summary>
    public static void AddAnimationPath(string id, PathTween? path)
    {
        if (!path.Exists())
            return;
        path.AutoPlay = false;
        tweenPaths[id] = path;
    }

    public static void AddAnimationTween(string id, InGameAnimation? animation)
    {
        // The key is entered even if the animation brings no tween player; Contains and
        // TryPlayTween then answer true for it, and PlayImmediate does not go on to the path.
        if (!animations.TryGetValue(id, out var entries))
            animations.Add(id, entries = []);
        if (animation?.TweenAnimationComponent is not { } tweens)
            return;
        tweens.AutoPlay = false;
        entries.Add(animation);
    }

    public static void RemoveAnimationTween(string id) => animations.Remove(id);

    public static bool TryPlayTween(string id)
    {
        if (!animations.TryGetValue(id, out var entries))
            return false;
        foreach (InGameAnimation entry in entries)
            entry.TweenAnimationComponent?.Restart();
        return true;
    }

    public static bool TryPlayPath(string id)
    {
        if (!tweenPaths.TryGetValue(id, out PathTween? path))
            return false;
        path.Restart();
        return true;
    }

    /// <summary>
    /// Does not wait, and plays the path only where no tweens are registered under the id.
    /// </summary>
    public static void PlayImmediate(string id)
    {
        if (!TryPlayTween(id))
            TryPlayPath(id);
    }

    /// <summary>Plays and waits until it is over.</summary>
    public static IEnumerator<Wait> WaitFor(EntityView? view, ETweenTrigger trigger)
    {
        if (view.Exists())
            yield return Wait.For(WaitFor(KeyOf(view, trigger), trigger));
    }

    public static IEnumerator<Wait> WaitFor(string id, ETweenTrigger trigger)
    {
        if (animations.TryGetValue(id, out var entries))
        {
            float duration = 0;
            string name = UtilEnum.NameOf(trigger);
            // Works on a copy, because the loop can pause for frames below, and entries added or
            // forgotten meanwhile would break an enumeration of the list itself.
            foreach (InGameAnimation entry in entries.ToArray())
            {
                // Looks again each frame until the dungeon is ready; an entry destroyed in the
                // meantime ends the wait.
                while (entry is { IsDestroyed: false, WaitForSetup: true } && !Dungeon.IsReady)
                    yield return default;
                if (entry.TweenAnimationComponent is not { } tweens)
                    continue;
                tweens.Restart(name);
                // The entries run side by side, so the longest counts: 0.3 and 0.5 seconds make a
                // wait of 0.5.
                duration = Math.Max(duration, tweens.Duration(name));
            }
            yield return duration;
        }
        // Looked up only after the tweens are over, so a path removed during that wait is not
        // played.
        if (tweenPaths.TryGetValue(id, out PathTween? path))
        {
            path.Restart();
            yield return path.Delay + path.Duration;
        }
    }

    public static void Rewind(EntityView? view)
    {
        foreach (ETweenTrigger trigger in Enum.GetValues<ETweenTrigger>())
            Rewind(view, trigger);
    }

    public static void Rewind(EntityView? view, ETweenTrigger trigger) => Each(view, trigger, static (tweens, name) => tweens.Rewind(name));

    public static void Stop(EntityView? view, ETweenTrigger trigger) => Each(view, trigger, static (tweens, name) => tweens.Pause(name));

    public static void Stop(string id, ETweenTrigger trigger) => Each(id, trigger, static (tweens, name) => tweens.Pause(name));

    /// <summary>Drops an entry whose object is destroyed.</summary>
    internal static void Forget(string id, InGameAnimation animation)
    {
        // The key goes with its last entry, so that Contains answers false again.
        if (animations.TryGetValue(id, out var entries) && entries.Remove(animation) && entries.Count == 0)
            animations.Remove(id);
    }

    internal static void Forget(string id, PathTween path)
    {
        // A path that was replaced under this key must not remove its successor when it is
        // destroyed later.
        if (tweenPaths.GetValueOrDefault(id) == path)
            tweenPaths.Remove(id);
    }

    /// <summary>
    /// Every lookup by view depends on this form, so whoever registers by string has to build the
    /// key the same way.
    /// </summary>
    internal static string KeyOf(EntityView view, ETweenTrigger trigger) => view.GetUniqueID() + UtilEnum.NameOf(trigger);

    static void Each(EntityView? view, ETweenTrigger trigger, Action<TweenPlayer, string> call)
    {
        if (animations.Count > 0 && view.Exists())
            Each(KeyOf(view, trigger), trigger, call);
    }

    static void Each(string id, ETweenTrigger trigger, Action<TweenPlayer, string> call)
    {
        if (!animations.TryGetValue(id, out var entries))
            return;
        // Runs over the live list, so the call must not add or forget entries.
        foreach (InGameAnimation entry in entries)
        {
            if (entry.TweenAnimationComponent is { } tweens)
                call(tweens, UtilEnum.NameOf(trigger));
        }
    }
}
