/*
 * Takes requests to show an effect, either through static calls that get a name, a template or a
 * VFX, or through calls on one VFX itself. The static coroutines give the caller a sequence of
 * Wait values to run, while the instance methods return nothing to wait on. Here the coroutines
 * end at their first step, FindVFX gives null and the playing checks give false, so a caller must
 * cope with an effect that is not there.
 */
namespace Teka;

/// <summary>An effect on screen, and the service that plays effects by name.</summary>
class VFX : EntityView
{
    public static IReadOnlyList<VFX> ActiveEffects => [];

    public static void PreloadAll() { }
    public static void UnloadAll() { }
    /// <summary>
    /// Null is a regular result and may be passed straight on, as the template overloads of
    /// PreloadVFX and PlayAt accept it.
    /// </summary>
    public static Template? FindVFX(string? name) => null;
    /// <summary>Whether it plays with every repeat of an action.</summary>
    public static bool IsMultiEffect(Template? template) => false;
    public static void PreloadVFX(Template? template) { }
    public static void PreloadVFX(string? name) { }
    /// <summary>At each effect centre of the target in turn.</summary>
    public static IEnumerator<Wait> PlayAt(string? name, BaseTarget? target, Vector3 offset, bool overrideSorting = false, ESortingLayer layer = ESortingLayer.Default, int order = 0) { yield break; }
    public static IEnumerator<Wait> PlayAt(string? name, SceneObject? center, Vector3 offset, bool overrideSorting = false, ESortingLayer layer = ESortingLayer.Default, int order = 0) { yield break; }
    /// <summary>
    /// A call that gives a scale must also give all three sorting arguments, whereas the overload
    /// without a scale lets them fall back to false, Default and 0.
    /// </summary>
    public static IEnumerator<Wait> PlayAt(string? name, SceneObject? center, Vector3 offset, Vector3 scale, bool overrideSorting, ESortingLayer layer, int order) { yield break; }
    public static IEnumerator<Wait> PlayAt(Template? template, SceneObject? center, Vector3 offset, bool overrideSorting = false, ESortingLayer layer = ESortingLayer.Default, int order = 0) { yield break; }
    public static IEnumerator<Wait> PlayAt(Template? template, SceneObject? center, Vector3 offset, Vector3 scale, bool overrideSorting, ESortingLayer layer, int order) { yield break; }
    public static IEnumerator<Wait> Play(VFX? effect) { yield break; }
    public static void PlayDamage(EDamageVFX kind, SceneObject? center, int index) { }
    public static int GreatDamage() => 25;
    public static bool IsPlaying(VFX? effect) => false;
    public static bool IsPlayingAny() => false;

    public float Cooldown => 0;
    public bool MultiEffect => true;
    public void PlayAt(SceneObject? center, Vector3 offset) { }
    public void PlayAt(SceneObject? center, Vector3 offset, Vector3 scale, bool overrideSorting, ESortingLayer layer, int order) { }
    public void OverrideSorting(ESortingLayer layer, int order) { }
    public void Play() { }
    public void Stop() { }
    public void StopAndHide() { }
    /// <summary>
    /// Virtual, so a derived effect can replace it; the two TrashDelayed overloads can't be
    /// overridden.
    /// </summary>
    public virtual void Trash() { }
    public void TrashDelayed() { }
    public void TrashDelayed(float delay) { }
}
