namespace Teka.Common;

/// <summary>Runs routines that no change of scenes ends, for code that has no component of its own.</summary>
static class CoroutineHandler
{
    static SceneObject? host;

    public static Routine StartStaticCoroutine(IEnumerator<Wait> routine)
    {
        if (!host.Exists())
        {
            host = new(nameof(CoroutineHandler));
            host.Persist();
        }
        return host.StartRoutine(routine);
    }

    public static void StopStaticCoroutine(Routine? handle) => handle?.Stop();
}
