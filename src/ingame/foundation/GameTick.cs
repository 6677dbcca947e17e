namespace Teka;

/// <summary>Runs the routines of the game. Its host belongs to the scene in which it was made and ends with it.</summary>
class GameTick : Component, IUpdate
{
    /// <summary>A frame this long is a slow one.</summary>
    public const float CriticalSeconds = 0.1f;

    public static readonly Wait wait50ms = 0.05f;
    public static readonly Wait wait100ms = 0.1f;
    public static readonly Wait wait150ms = 0.15f;
    public static readonly Wait wait300ms = 0.3f;
    public static readonly Wait wait500ms = 0.5f;
    public static readonly Wait wait1Second = 1f;
    public static readonly Wait wait1s700ms = 1.7f;
    public static readonly Wait wait2Seconds = 2f;

    static GameTick? instance;

    static GameTick() => RunScope.OnReset(Clear);

    /// <summary>The current host, made where there is none. Once the game quits no new one is made.</summary>
    public static GameTick? Instance
    {
        get
        {
            if (!instance.Exists())
                instance = Frame.HasQuit ? null : new SceneObject("[Game Tick]").Add<GameTick>();
            return instance;
        }
    }

    /// <summary>Starts a routine: its first step runs before this returns. Once the game quits nothing starts.</summary>
    public static Routine? RunCoroutine(IEnumerator<Wait> routine) => Frame.HasQuit ? null : Instance?.StartRoutine(routine);

    public static void StopRunningCoroutine(Routine? routine)
    {
        if (!Frame.HasQuit)
            routine?.Stop();
    }

    /// <summary>Forgets the host without ending its routines; the next use makes a new one.</summary>
    public static void Clear() => instance = null;

    public static Wait WaitForSeconds(float seconds) => seconds;

    /// <summary>Takes a frame even if the condition holds already.</summary>
    public static IEnumerator<Wait> WaitUntil(Func<bool>? condition) => WaitUntil(condition, float.PositiveInfinity);

    /// <param name="maxWait">Seconds of game time after which it ends in any case.</param>
    public static IEnumerator<Wait> WaitUntil(Func<bool>? condition, float maxWait)
    {
        if (condition == null)
            yield break;
        float waited = 0;
        do
        {
            yield return default;
            if (condition())
                yield break;
            waited += Clock.FrameTime;
        }
        while (waited < maxWait);
    }

    /// <summary>The last frame was so slow that sounds and effects are left out.</summary>
    public static bool IsCriticalFps() => Clock.RealFrameTime >= CriticalSeconds;

    public void Update()
    {
        // The host of the last scene may still be there.
        if (this != instance)
            return;
        GameInput.Tick(Clock.FrameTime);
#if DEBUG
        GameDebug.Tick(Clock.FrameTime);
#endif
    }

    protected override void OnCreate() => Frame.Quitting += OnQuit;

    protected override void OnDestroy() => Frame.Quitting -= OnQuit;

    void OnQuit()
    {
        if (this == instance)
            GameEvents.RaiseEvent(new ApplicationQuitEvent());
    }
}
