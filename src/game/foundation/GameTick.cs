namespace Teka;

/// <summary>Runs the routines of the game. Its host belongs to the scene in which it was made and ends with it.</summary>
static class GameTick
{
    public delegate void UpdateEvent(float deltaTime);

    public const float CriticalSeconds = 0.1f;

    public static readonly Wait wait50ms = 0.05f;
    public static readonly Wait wait100ms = 0.1f;
    public static readonly Wait wait150ms = 0.15f;
    public static readonly Wait wait300ms = 0.3f;
    public static readonly Wait wait500ms = 0.5f;
    public static readonly Wait wait1Second = 1f;
    public static readonly Wait wait1s700ms = 1.7f;
    public static readonly Wait wait2Seconds = 2f;

    /// <summary>Starts a routine: its first step runs before this returns.</summary>
    public static Routine? RunCoroutine(IEnumerator<Wait> routine) => null;

    public static void StopRunningCoroutine(Routine? routine) { }

    /// <summary>Forgets the host without ending its routines; the next use makes a new one.</summary>
    public static void Clear() { }

    public static Wait WaitForSeconds(float seconds) => seconds;

    public static IEnumerator<Wait> WaitUntil(Func<bool> condition) { yield break; }

    public static IEnumerator<Wait> WaitUntil(Func<bool> condition, float maxWait) { yield break; }

    /// <summary>The last frame was so slow that sounds and effects are left out.</summary>
    public static bool IsCriticalFps() => false;

    public static void AddUpdateCallback(UpdateEvent callback) { }

    public static void RemoveUpdateCallback(UpdateEvent callback) { }
}
